/*
 * Turns two tables of 50 rows into level settings, one row for each level in order. tapMode and
 * pathMode copy the columns of a row by field name and leave the other fields at the defaults that
 * the struct declares. find goes the other way and reads a whole number back by its key.
 */
#include "data/level_defaults.h"

#include <utility>

namespace {

// The rows are filled by position, so the order of these fields is the order of the columns.
// Swapping two of the same type would still compile and exchange their values in all levels. The
// first row reads as ornamentFrecuency 83, ren 10, rotationSpeed 6, upSpeed 3, numChars 4, waves
// 2, towerHealt 2 and npcBaseSpeed 0.08.
struct TapRow {
    int ornamentFrecuency, ren;
    float rotationSpeed, upSpeed;
    int numChars, waves, towerHealt;
    float npcBaseSpeed;
};

// avalibleMaterials comes first here, so rows cannot be moved between the two tables. {2, 83, 10,
// 6, 3, 1} means avalibleMaterials 2, ornamentFrecuency 83, ren 10, rotationSpeed 6, upSpeed 3 and
// numChars 1.
struct PathRow {
    int avalibleMaterials, ornamentFrecuency, ren;
    float rotationSpeed, upSpeed;
    int numChars;
};

// clang-format off
constexpr TapRow tapRows[] = {
    {83, 10,  6, 3,  4, 2, 2, 0.08f}, {83, 12,  7, 3,  6, 2, 3, 0.08f},
    {73, 13,  8, 4,  6, 2, 3, 0.09f}, {73, 14,  9, 4,  6, 2, 3, 0.09f},
    {63, 16, 10, 5,  6, 3, 3, 0.10f}, {63, 17, 11, 5, 12, 3, 4, 0.11f},
    {53, 19, 12, 6, 12, 3, 4, 0.11f}, {53, 20, 13, 6, 12, 3, 4, 0.11f},
    {43, 22, 14, 7, 15, 3, 5, 0.12f}, {43, 23, 14, 8, 15, 3, 5, 0.12f},
    {73, 13,  8, 4,  6, 2, 3, 0.10f}, {73, 14,  8, 4,  6, 2, 3, 0.10f},
    {63, 16, 10, 5,  9, 3, 3, 0.11f}, {63, 17, 11, 5,  9, 3, 3, 0.11f},
    {53, 19, 12, 6, 12, 3, 4, 0.12f}, {53, 20, 13, 6, 12, 3, 4, 0.12f},
    {43, 22, 14, 7, 16, 4, 4, 0.13f}, {43, 22, 14, 7, 16, 4, 4, 0.13f},
    {43, 23, 15, 8, 20, 4, 5, 0.14f}, {43, 24, 15, 8, 20, 4, 5, 0.14f},
    {73, 16,  8, 4,  9, 3, 3, 0.12f}, {73, 16,  9, 4,  9, 3, 3, 0.12f},
    {63, 19, 10, 5, 12, 3, 4, 0.13f}, {63, 19, 11, 5, 12, 3, 4, 0.13f},
    {53, 20, 12, 6, 12, 3, 4, 0.14f}, {53, 20, 13, 6, 12, 3, 4, 0.14f},
    {43, 21, 14, 7, 16, 4, 4, 0.15f}, {43, 22, 14, 7, 16, 4, 4, 0.15f},
    {43, 22, 14, 7, 20, 4, 5, 0.16f}, {43, 23, 14, 7, 20, 4, 5, 0.16f},
    {63, 16, 10, 5, 16, 4, 4, 0.12f}, {63, 18, 11, 6, 16, 4, 4, 0.12f},
    {53, 19, 12, 6, 16, 4, 4, 0.13f}, {53, 20, 13, 6, 16, 4, 4, 0.13f},
    {43, 22, 14, 7, 20, 5, 4, 0.14f}, {43, 23, 15, 7, 20, 5, 4, 0.14f},
    {33, 23, 16, 8, 25, 5, 5, 0.15f}, {33, 23, 16, 8, 25, 5, 5, 0.15f},
    {33, 24, 16, 8, 25, 5, 5, 0.16f}, {33, 25, 17, 9, 25, 5, 5, 0.16f},
    {57, 16, 10, 5, 20, 4, 5, 0.12f}, {57, 18, 11, 6, 20, 4, 5, 0.12f},
    {57, 19, 12, 7, 20, 4, 5, 0.13f}, {47, 20, 13, 7, 20, 4, 5, 0.13f},
    {47, 22, 14, 8, 25, 5, 5, 0.14f}, {47, 23, 15, 8, 25, 5, 5, 0.14f},
    {37, 24, 16, 9, 25, 5, 5, 0.15f}, {37, 25, 17, 9, 25, 5, 5, 0.15f},
    {37, 25, 18, 9, 30, 6, 5, 0.16f}, {27, 25, 19, 9, 30, 6, 5, 0.17f},
};

// The place of a row is its level, so adding or removing one renumbers all that follow. The values
// do not simply climb: level 10 has 5 materials and level 11 goes back to 3.
constexpr PathRow pathRows[] = {
    {2, 83, 10,  6, 3, 1}, {3, 73, 12,  7, 4, 2}, {3, 73, 13,  8, 4, 2}, {3, 73, 14,  9, 4, 3},
    {4, 63, 16, 10, 5, 3}, {4, 63, 17, 11, 5, 3}, {4, 53, 19, 12, 6, 4}, {4, 53, 20, 13, 6, 4},
    {5, 43, 22, 14, 7, 4}, {5, 43, 23, 15, 8, 5}, {3, 73, 13,  8, 4, 2}, {3, 73, 14,  9, 4, 3},
    {4, 63, 16, 10, 5, 3}, {4, 63, 17, 11, 5, 3}, {4, 53, 19, 12, 6, 4}, {4, 53, 20, 13, 6, 4},
    {5, 43, 22, 14, 7, 4}, {5, 43, 22, 14, 7, 4}, {5, 43, 22, 15, 8, 5}, {5, 43, 23, 15, 8, 5},
    {3, 73, 16,  8, 4, 3}, {3, 73, 16,  9, 4, 3}, {4, 63, 19, 10, 5, 4}, {4, 63, 20, 11, 5, 4},
    {4, 53, 21, 12, 6, 4}, {4, 53, 21, 13, 6, 4}, {5, 43, 22, 14, 7, 5}, {5, 43, 22, 14, 8, 5},
    {5, 43, 23, 15, 8, 5}, {5, 43, 23, 16, 9, 5}, {3, 63, 16, 10, 5, 4}, {4, 63, 18, 11, 5, 4},
    {4, 53, 19, 12, 6, 4}, {4, 53, 19, 12, 6, 4}, {5, 43, 22, 14, 7, 4}, {5, 43, 22, 15, 7, 4},
    {5, 33, 23, 16, 8, 5}, {5, 33, 24, 16, 8, 5}, {5, 33, 25, 16, 9, 5}, {5, 33, 25, 16, 9, 5},
    {3, 57, 16, 10, 5, 5}, {4, 57, 18, 11, 5, 5}, {4, 57, 19, 12, 6, 5}, {4, 47, 21, 13, 6, 5},
    {5, 47, 22, 14, 7, 5}, {5, 47, 23, 15, 7, 5}, {5, 37, 24, 16, 8, 5}, {5, 37, 25, 16, 8, 5},
    {5, 37, 26, 17, 9, 5}, {5, 27, 27, 17, 9, 5},
};
// clang-format on

constexpr int tapMoves = 30;

} // namespace

std::optional<int> LevelDefaults::find(std::string_view key) const {
    // Built on each call from the current fields, so later changes to a level are found too. The
    // float settings are left out, and a new whole-number field is found only once it has a line
    // here.
    const std::pair<std::string_view, std::optional<int>> settings[] = {
        {"minimunNumBlockSelection", minimunNumBlockSelection},
        {"avalibleMaterials", avalibleMaterials},
        {"ornamentFrecuency", ornamentFrecuency},
        {"ren", ren},
        {"col", col},
        {"numChars", numChars},
        {"waves", waves},
        {"towerHealt", towerHealt},
        {"c1", c1},
        {"c2", c2},
        {"c3", c3},
        {"c4", c4},
        {"c5", c5},
        {"bubbles", bubbles},
        {"moves", moves},
        {"ironclad", ironclad},
    };
    // Keys must match to the letter, unusual spellings included. An empty result means an unknown
    // key or a towerHealt that was not set, while an unset c4 comes back as -1.
    for (const auto& [name, value] : settings)
        if (name == key) return value;
    return std::nullopt;
}

std::vector<LevelDefaults> LevelDefaults::tapMode() {
    std::vector<LevelDefaults> levels;
    // Named initialisers must keep the order in which the struct declares its fields. Those not
    // named take its defaults, so each tap level gets avalibleMaterials 5, col 30 and
    // minimunNumBlockSelection 3.
    for (const TapRow& row : tapRows)
        levels.push_back({.ornamentFrecuency = row.ornamentFrecuency,
                          .ren = row.ren,
                          .rotationSpeed = row.rotationSpeed,
                          .upSpeed = row.upSpeed,
                          .numChars = row.numChars,
                          .waves = row.waves,
                          .towerHealt = row.towerHealt,
                          .npcBaseSpeed = row.npcBaseSpeed,
                          .moves = tapMoves});

    // Index 3 is level 4. The reference is taken after the loop, since a later push_back could
    // move the elements and leave it dangling. c4, c5 and ironclad stay at -1 here as well.
    LevelDefaults& onlyOneWithGoals = levels[3];
    onlyOneWithGoals.c1 = 7;
    onlyOneWithGoals.c2 = 22;
    onlyOneWithGoals.c3 = 7;
    onlyOneWithGoals.bubbles = 15;
    return levels;
}

std::vector<LevelDefaults> LevelDefaults::pathMode() {
    std::vector<LevelDefaults> levels;
    // Path rows name no moves, so these levels keep -1 where tap levels have 30. Likewise waves
    // stays 1, npcBaseSpeed 0.5 and towerHealt empty.
    for (const PathRow& row : pathRows)
        levels.push_back({.ornamentFrecuency = row.ornamentFrecuency,
                          .ren = row.ren,
                          .rotationSpeed = row.rotationSpeed,
                          .upSpeed = row.upSpeed,
                          .numChars = row.numChars,
                          .avalibleMaterials = row.avalibleMaterials});
    return levels;
}
