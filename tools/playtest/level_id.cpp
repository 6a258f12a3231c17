/*
 * Lists the levels, names them and their maps, and turns a command line into a choice of levels
 * and a way to play them. LevelChoice starts from LevelId::all and lets each filter remove levels
 * from that list, so filters combine and their order does not matter. Bad words and an empty
 * choice end in a PlayFailure.
 */
#include "playtest/level_id.h"

#include "playtest/workers.h"
#include "storage/level_template.h"
#include "tutorial/lesson_script.h"

#include <fmt/format.h>

#include <algorithm>

namespace {

bot::Style styleNamed(std::string_view name) {
    if (name != "thorough" && name != "casual") throw PlayFailure("the players are thorough and casual");
    return name == "casual" ? bot::Style::Casual : bot::Style::Thorough;
}

} // namespace

// The story is walked up to storyStarLines, but past storyLevels only the numbers that are lessons
// get in.
std::vector<LevelId> LevelId::all() {
    std::vector<LevelId> levels;
    for (int number = 1; number <= storyStarLines; ++number)
        if (const LevelId level{MapKind::Story, number}; number <= storyLevels || level.isLesson())
            levels.push_back(level);
    for (int number = 1; number <= eventLevels; ++number) levels.push_back({MapKind::Event, number});
    for (int number = 1; number <= extraLevels; ++number) levels.push_back({MapKind::Extra, number});
    return levels;
}

// The lesson numbers belong to the story, so an event level with the same number is no lesson.
bool LevelId::isLesson() const {
    return map == MapKind::Story && std::ranges::count(lessons::levels(), number) > 0;
}

std::string LevelId::title() const {
    return fmt::format("{} {}", nameOf(map), number);
}

std::string LevelId::templateName() const {
    return levelFiles::nameOf(map, number);
}

std::string_view nameOf(MapKind map) {
    return map == MapKind::Event ? "event" : map == MapKind::Extra ? "extra" : "story";
}

// Searching through nameOf keeps the two directions in step, so a name is spelled in one place
// only.
MapKind mapNamed(std::string_view name) {
    for (const MapKind map : {MapKind::Story, MapKind::Event, MapKind::Extra})
        if (nameOf(map) == name) return map;
    throw PlayFailure("the maps are story, event and extra");
}

LevelChoice::LevelChoice(const Arguments& arguments, int defaultSeeds, int defaultFirstSeed)
    : levels(LevelId::all()), seeds(defaultSeeds), firstSeed(defaultFirstSeed), jobs(workers::coreCount()) {
    // Every option has one value, and the range two numbers.
    if (arguments.size() % 2 != 0) throw PlayFailure("an option lacks its value, or the range its end");
    // Words are taken in pairs. A pair that starts with no known option is read as the range's two
    // numbers.
    for (std::size_t at = 0; at < arguments.size(); at += 2) {
        const std::string& word = arguments[at];
        if (word == "--map")
            std::erase_if(levels, [map = mapNamed(arguments[at + 1])](LevelId level) { return level.map != map; });
        else if (word == "--player")
            style = styleNamed(arguments[at + 1]);
        else if (word == "--seeds")
            seeds = arguments.integer(at + 1);
        else if (word == "--first-seed")
            firstSeed = arguments.integer(at + 1);
        else if (word == "--jobs")
            jobs = arguments.integer(at + 1);
        else if (word == "--every")
            std::erase_if(levels, [every = std::max(arguments.integer(at + 1), 1)](LevelId level) {
                // With 5 this keeps levels 5, 10, 15 and so on. A value below 1 is raised to 1,
                // which keeps them all and avoids a division by zero.
                return level.number % every != 0;
            });
        else
            std::erase_if(levels, [from = arguments.integer(at), to = arguments.integer(at + 1)](LevelId level) {
                // Both ends belong to the range, so "12 12" leaves level 12 of each map that is
                // still in the list.
                return level.number < from || level.number > to;
            });
    }
    if (levels.empty()) throw PlayFailure("there are no such levels");
    if (seeds < 1 || jobs < 1) throw PlayFailure("the seeds and the jobs must be 1 or more");
}
