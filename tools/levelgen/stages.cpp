#include "levelgen/stages.h"

#include "levelgen/features.h"

#include <algorithm>

namespace {

using enum Stage::Digit;

struct Casting {
    std::vector<std::string_view> features;
    Stage stage;
};

// clang-format off
const std::vector<std::string_view> oneGroup = {
    ".......",
    ".......",
    ".aa....",
    ".aaX...",
    "......."};

const Casting castings[] = {
    {{"sturdy blocks", "honeycombs", "targets", "eggs", "fairy lights", "turtles"}, {{
        ".......",
        ".......",
        "..a.b..",
        ".aaXbb.",
        "......."}}},
    {{"cupcakes", "column dragons"}, {{
        ".......",
        "...c...",
        "...c...",
        ".aaXbb.",
        "......."}}},
    // The colour that opens it is left to chance.
    {{"dark surprises"}, {{
        ".......",
        "...c...",
        "...c...",
        ".aaXbb.",
        "..dd..."}}},
    {{"curtains"}, {{
        ".......",
        ".......",
        "...a...",
        "..aXa..",
        "......."}, OfGroup}},
    {{"flies"}, {{
        ".......",
        "..aaa..",
        "...a...",
        "...X...",
        "......."}}},
    // The first move makes a balloon, and the group over it lets that rise.
    {{"balloon pumps"}, {{
        "...b...",
        "...b...",
        ".a.....",
        ".aaX...",
        "......."}}},
    {{"dark pumps"}, {{
        ".......",
        ".......",
        ".a..*..",
        ".aaX...",
        "......."}}},
    // The first move turns the ring, which brings the lone cube to its like.
    {{"rings"}, {{
        ".......",
        "...a...",
        "...a.bb",
        "..a....",
        "......."}}},
    // The game scatters it, so there is a group beside every cell.
    {{"jelly"}, {{
        "aabbaab",
        "ccddccb",
        "aabbaad",
        "ccddccd",
        "aabbaaa"}}},
    {{"signals"}, {oneGroup, First}},
    {{"column robots"}, {oneGroup, Charged}},
};
// clang-format on

} // namespace

char Stage::partAt(int row, int x) const {
    const auto y = std::ssize(rows) - 2 + newcomersRow - row;
    return y >= 0 && y < std::ssize(rows) ? rows[y][x] : '.';
}

const Stage& Stage::of(const Feature& feature) {
    static const Stage plain{oneGroup};
    for (const Casting& casting : castings)
        if (std::ranges::count(casting.features, feature.name) > 0) return casting.stage;
    return plain;
}
