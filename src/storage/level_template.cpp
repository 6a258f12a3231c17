/*
 * Turns the CSV text of a level into a fixed block of settings and a tower, and back, and answers
 * questions about the settings by key. One table ties each key to its cell, and the getters and
 * setters that take a key look it up there, so moving an entry moves reads and writes together.
 * Getters answer `absent` for a key they don't know, while setters throw. The entry columns and
 * the serve count have fixed places outside that table.
 */
#include "storage/level_template.h"

#include "storage/csv.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <algorithm>

namespace {

// Goals stand in rows 0 and 2 with their meta cells in rows 1 and 3, which leaves the last
// settings row free for the entry columns.
constexpr int spawnerRow = 4;
constexpr int serveCountRow = 2;

// Decides what a 0 means and whether the cell below belongs to the key: "moves" at 0 reads as 0,
// but "c1" at 0 reads as -1.
enum class Kind {
    Parameter, ///< Read as it stands.
    Optional,  ///< An empty cell means that the level does without.
    Obstacle,  ///< Optional, and has a meta cell below.
};

// An entry without a kind is an obstacle and also claims the cell at `row + 1`. That cell must lie
// within the settings and belong to no other entry, or setting one would overwrite the other.
struct Setting {
    std::string_view key;
    int row;
    int column;
    Kind kind = Kind::Obstacle;
};

// clang-format off
constexpr Setting layout[] = {
    {"minimunNumBlockSelection", 0, 0, Kind::Parameter}, {"avalibleMaterials", 0, 1, Kind::Parameter},
    {"ornamentFrecuency", 0, 2, Kind::Parameter},        {"ren", 0, 3, Kind::Parameter},
    {"numChars", 0, 4, Kind::Parameter},                 {"waves", 0, 5, Kind::Parameter},
    {"towerHealt", 0, 6, Kind::Parameter},               {"moves", 0, 7, Kind::Parameter},
    {"arcade", 1, 3, Kind::Parameter},

    {"c1", 0, 8, Kind::Optional},       {"c2", 0, 9, Kind::Optional},       {"c3", 0, 10, Kind::Optional},
    {"c4", 0, 11, Kind::Optional},      {"c5", 0, 12, Kind::Optional},      {"c6", 2, 8, Kind::Optional},
    {"c7", 2, 9, Kind::Optional},       {"chars", 1, 4, Kind::Optional},    {"ironclad", 1, 5, Kind::Optional},
    {"ringLeft", 1, 6, Kind::Optional}, {"ringRight", 1, 7, Kind::Optional},

    {"flyingVoodieSpawnCondition1", 2, 29, Kind::Optional}, {"flyingVoodieSpawnCondition2", 1, 29, Kind::Optional},
    {"flyingVoodieSpawnCondition3", 1, 28, Kind::Optional}, {"flyingVoodieSpawnRate", 3, 29, Kind::Optional},

    {"prisoners", 0, 13},    {"moneyBoxs", 0, 14},     {"balls", 0, 15},            {"ices", 0, 16},
    {"bubbles", 0, 17},      {"legos", 0, 18},         {"colorLegos", 0, 19},       {"jails", 0, 20},
    {"pup1", 0, 22},         {"pup2", 0, 23},          {"pup3", 0, 24},             {"rewards", 0, 25},
    {"moles", 0, 26},

    {"clams", 2, 1},         {"targets", 2, 2},        {"jellys", 2, 3},            {"ufos", 2, 4},
    {"curtains", 2, 5},      {"honeyCombs", 2, 6},     {"lightSeries", 2, 7},       {"bbombs", 2, 10},
    {"bchameleons", 2, 11},  {"randBlocks", 2, 12},    {"randObjects", 2, 13},      {"toasters", 2, 14},
    {"poolColors", 2, 15},   {"pool8s", 2, 16},        {"voodieJails", 2, 17},      {"sewingMachines", 2, 18},
    {"sandClocks", 2, 19},   {"secuencers", 2, 20},    {"magnets", 2, 21},          {"matchers", 2, 22},
    {"ballons", 2, 23},      {"laserManuals", 2, 24},  {"voodieBallons", 2, 25},    {"randomSecuencers", 2, 26},
    {"randBObjects", 2, 27}, {"flyingVoodies", 2, 28},
};
// clang-format on

const Setting* findSetting(std::string_view key) {
    const auto* found = std::find_if(std::begin(layout), std::end(layout), [&](auto& each) { return each.key == key; });
    return found == std::end(layout) ? nullptr : found;
}

int orAbsent(int cell) {
    return cell == 0 ? LevelTemplate::absent : cell;
}

// A short line is filled up with zeros. Cells past the 30th are still read, but only zeros may
// stand there: 32 cells ending in two zeros pass, while a 5 in one of them throws.
LevelTemplate::Row readRow(const std::vector<csv::Line>& lines, size_t line, std::string_view name) {
    LevelTemplate::Row row{};
    for (size_t cell = 0; cell < lines[line].size(); ++cell) {
        const int value = csv::integerAt(lines, line, cell, name);
        if (cell < row.size())
            row[cell] = value;
        else if (value != 0)
            throw csv::Error(name, line, cell, fmt::format("a row has {} cells", row.size()));
    }
    return row;
}

} // namespace

LevelTemplate LevelTemplate::parse(std::string_view text, std::string_view name) {
    const std::vector<csv::Line> lines = csv::read(text);
    if (lines.size() < reservedRows)
        throw csv::Error(name, lines.size(), 0,
                         fmt::format("a template begins with {} rows of settings", reservedRows));

    LevelTemplate result;
    for (size_t line = 0; line < reservedRows; ++line) result.settings[line] = readRow(lines, line, name);
    // Lines after the eleventh tower row are neither kept nor checked. A file of exactly five
    // lines gives an empty tower.
    for (size_t line = reservedRows; line < lines.size() && result.tower.size() < maxGridHeight; ++line)
        result.tower.push_back(readRow(lines, line, name));
    return result;
}

std::string LevelTemplate::write() const {
    std::vector<std::string> lines;
    lines.reserve(settings.size() + tower.size());
    for (const Row& row : settings) lines.push_back(fmt::to_string(fmt::join(row, ",")));
    for (const Row& row : tower) lines.push_back(fmt::to_string(fmt::join(row, ",")));
    // A line feed at the end would come back from `parse` as an extra row of zeros, so a tower of
    // 9 rows would return with 10 and no longer compare equal.
    return fmt::to_string(fmt::join(lines, "\n"));
}

// "col" is answered from the constant and has no cell, so `setData` refuses it.
int LevelTemplate::data(std::string_view key) const {
    if (key == "col") return columns;
    const Setting* setting = findSetting(key);
    if (!setting) return absent;
    const int cell = settings[setting->row][setting->column];
    return setting->kind == Kind::Parameter ? cell : orAbsent(cell);
}

// An empty meta cell gives -1, which `initialAmount` turns into -1 and `frequency` into 0, because
// division truncates toward zero. A cell of 300 gives the amount 0 at frequency 3.
int LevelTemplate::metaData(std::string_view key) const {
    // The spawn rate stands among the meta cells, with no goal of its own above it.
    if (key == "flyingVoodieSpawnRate") return data(key);
    const Setting* setting = findSetting(key);
    if (!setting || setting->kind != Kind::Obstacle) return absent;
    return orAbsent(settings[setting->row + 1][setting->column]);
}

std::vector<int> LevelTemplate::spawners() const {
    std::vector<int> marked;
    for (int column = 0; column < columns; ++column)
        if (settings[spawnerRow][column] == 1) marked.push_back(column);
    return marked;
}

// Unlike a goal, an unset cell stays 0 here, and a template with 0 is never served as an
// alternative.
int LevelTemplate::serveCount() const {
    return settings[serveCountRow][0];
}

void LevelTemplate::setData(std::string_view key, int value) {
    const Setting* setting = findSetting(key);
    if (!setting) throw std::invalid_argument(fmt::format("a template has no cell \"{}\"", key));
    settings[setting->row][setting->column] = value;
}

// The amount must fit in the two last digits: 12 at frequency 3 is stored as 312, but an amount of
// 120 would read back as 20 at frequency 1. The spawn rate is no obstacle, so it is set through
// `setData`.
void LevelTemplate::setMetaData(std::string_view key, int initialAmount, int frequency) {
    const Setting* setting = findSetting(key);
    if (!setting || setting->kind != Kind::Obstacle)
        throw std::invalid_argument(fmt::format("a template has no meta cell \"{}\"", key));
    if (initialAmount < 0 || initialAmount >= booleanIsCondition || frequency < 0)
        throw std::invalid_argument(
            fmt::format("\"{}\" cannot hold {} at frequency {}", key, initialAmount, frequency));
    settings[setting->row + 1][setting->column] = initialAmount + booleanIsCondition * frequency;
}

void LevelTemplate::setSpawner(int column, bool spawns) {
    // The array index itself is unchecked, so the range has to be tested before the write.
    if (column < 0 || column >= columns) throw std::invalid_argument(fmt::format("there is no column {}", column));
    settings[spawnerRow][column] = spawns;
}

void LevelTemplate::setServeCount(int loads) {
    settings[serveCountRow][0] = loads;
}
