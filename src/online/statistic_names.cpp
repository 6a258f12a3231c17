/*
 * Turns level numbers into statistic names and back. Story and extra levels are folded into the
 * available range and padded to four digits; event levels are neither. On the way back, one
 * function gives positive numbers to story levels and the other to event levels, and each leaves
 * the rest at 0 or less.
 */
#include "online/statistic_names.h"

#include "map/drum_rules.h"
#include "platform/log.h"

#include <charconv>

namespace statisticNames {

namespace {

constexpr std::string_view storyPrefix = "lvl_";
constexpr std::string_view extraPrefix = "lvl_dlc_";
constexpr std::string_view eventPrefix = "lvl_se_";
constexpr int highestNumber = 9999;

int fold(int level, int available) {
    // With 100 available, level 250 becomes 50, while level 200 leaves 0 and so becomes 100.
    const int rest = available == 0 ? level : level % available;
    return rest == 0 ? available : rest;
}

std::string numbered(std::string_view prefix, int number) {
    return number < 1 || number > highestNumber ? "" : fmt::format("{}{:04}", prefix, number);
}

/// What stands between `prefix` and its next occurrence, or the end; 0 when that is no whole number.
int numberAfter(std::string_view name, std::string_view prefix) {
    // The name must contain the prefix, which the callers check first.
    name.remove_prefix(name.find(prefix) + prefix.size());
    name = name.substr(0, name.find(prefix));
    int number = 0;
    const char* end = name.data() + name.size();
    return std::from_chars(name.data(), end, number).ptr == end ? number : 0;
}

} // namespace

std::string ofStoryLevel(int level, int available) {
    const int number = fold(level, available);
    if (number < 1) logWarning("Statistic Name : Invalid Level ( < 1 ).");
    return numbered(storyPrefix, number);
}

std::string ofExtraLevel(int level, int available) {
    return numbered(extraPrefix, fold(level, available));
}

std::string ofEventLevel(int level) {
    if (level >= 1 && level <= drumRules::eventLevels) return fmt::format("{}{}", eventPrefix, level);
    logWarning("Statistic Name : Invalid Level ( < 1 or > 5 ).");
    return "";
}

int levelOf(const std::string& name) {
    if (name == contest) return -1;
    // Tested before the story prefix, which every event name contains as well. "lvl_se_3" gives
    // -4.
    if (name.find(eventPrefix) != name.npos) return -numberAfter(name, eventPrefix) - 1;
    return name.find(storyPrefix) != name.npos ? numberAfter(name, storyPrefix) : 0;
}

int eventLevelOf(const std::string& name) {
    if (name == contest) return -1;
    // Undoes the mapping of `levelOf`: -4 becomes 3, while story level 12 becomes -13.
    return name.find(storyPrefix) != name.npos ? -levelOf(name) - 1 : 0;
}

} // namespace statisticNames
