/*
 * Converts between CSV text and a table of star thresholds, in which a level's number is its
 * line's position counted from 1. `load` picks the map's asset and hands it to `parse`; `write`
 * produces text in the same layout.
 */
#include "storage/star_table.h"

#include "platform/assets.h"
#include "platform/log.h"
#include "storage/csv.h"
#include "storage/level_template.h"

#include <fmt/ranges.h>

namespace {

// Counted from 0: in "10,20,30,,hard" the thresholds fill columns 0 to 2, column 3 is empty and
// the mark is in column 4.
constexpr size_t hardColumn = 4;
constexpr std::array endlessThresholds{7000, 14000, 21000};

} // namespace

StarTable StarTable::parse(std::string_view text, std::string_view name) {
    std::vector<csv::Line> lines = csv::read(text);
    // The line after the final line feed is no level: its zeros would give three stars for nothing.
    if (lines.back().empty()) lines.pop_back();

    StarTable table;
    for (size_t line = 0; line < lines.size(); ++line) {
        Level& level = table.levels.emplace_back();
        for (size_t star = 0; star < level.thresholds.size(); ++star)
            level.thresholds[star] = csv::integerAt(lines, line, star, name);
        // Any text in the column marks the level as hard, and a shorter line means that it is not.
        level.hard = lines[line].size() > hardColumn && !lines[line][hardColumn].empty();
    }
    return table;
}

std::string StarTable::write() const {
    std::string text;
    for (const Level& level : levels)
        text += fmt::format("{}{}\n", fmt::join(level.thresholds, ","), level.hard ? ",,hard" : "");
    return text;
}

std::string StarTable::nameOf(MapKind map) {
    return map == MapKind::Event ? "starsse" : map == MapKind::Extra ? "starsdlc" : "stars";
}

StarTable StarTable::load(MapKind map) {
    logInfo("Opening star file");
    const std::string path = levelFiles::assetPath(nameOf(map));
    const std::optional<std::string> text = platform::assets().read(path);
    if (!text) {
        logWarning("There is no star table {}", path);
        return {};
    }
    try {
        return parse(*text, path);
    } catch (const csv::Error& error) {
        logError("{}", error.what());
        // One bad cell discards the whole table, not just its line.
        return {};
    }
}

std::optional<std::array<int, 3>> StarTable::thresholds(int level) const {
    // Tested before the range check, so endless levels have thresholds even when the table is
    // empty.
    if (level >= levelFiles::firstEndlessLevel) return endlessThresholds;
    if (level < 1 || level > std::ssize(levels)) return std::nullopt;
    return levels[level - 1].thresholds;
}

std::vector<int> StarTable::hardLevels() const {
    std::vector<int> numbers;
    for (int i = 0; i < std::ssize(levels); ++i)
        if (levels[i].hard) numbers.push_back(i + 1);
    return numbers;
}
