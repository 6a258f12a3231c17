#include "playtest/sweep_roads.h"

#include <fmt/format.h>

#include <bit>

namespace {

struct Place {
    std::string_view name;
    /// The saves.
    std::string_view before;
    std::string_view arrival = "scene Map\nwait 4";
};

constexpr Place places[] = {
    {"the first map", "progress 4"},
    {"the map with the boosters locked", "progress 12"},
    {"the map", "progress 30"},
    {"the map of a later world", "progress 208"},
    {"the map with the story won", "progress 560"},
    {"a new day", "progress 12\nclock 2026-03-03T10:00:00"},
    {"a full star jar", "progress 12\npref uistarsaved 30"},
    {"a present", "progress 17\npref LastCompletedLevel 6\npref middleLevelIndex 6"},
    {"the first pack", "progress 7\npref backflvl 1"},
    {"the question for a rating", "progress 27\npref backflvl 1"},
    {"a post card", "progress 13\npref SreenshotUnlock 0"},
    {"an offer", "progress 18\npref promo1 1"},
    {"the extra map", "progress 70", "scene Map_SpecialLevels\nwait 3"},
    {"the event's map", "clock 2018-09-10T10:00:00\nprogress 30", "scene MapSpecialEvent\nwait 3"},
    {"a level with the boosters locked", "progress 11", "level 12"},
    {"a level", "progress 30", "level 31"},
    {"an offer of moves", "progress 30\ntemplate 31 tests/play/level/hopeless.csv", "level 31\nmoves 1\nautoplay"},
    {"a loss", "progress 30\ntemplate 31 tests/play/level/hopeless.csv",
     "level 31\nmoves 1\nautoplay\ntap ExtraMovesWindow/Close\nwait 4"},
    {"a win", "progress 30\ntemplate 31 tests/play/level/easy.csv", "level 31\ntap cell 0 0\nwait visible Skip\ntap Skip\nwait visible PauseWindow"},
    {"an endless run", "progress 30", "level 10000"},
    {"the end of an endless run", "progress 30", "level 10000\nmoves 4\nautoplay\ntap ExtraMovesWindow/Close\nwait 8"},
};

/// What changes what is possible.
struct Circumstance {
    /// The states whose number has an odd count of these bits take the second lines.
    unsigned mask;
    std::string_view usual, other;
};

constexpr unsigned states = 16;
/// Each mask has an odd number of bits and differs from the others, so that any three circumstances meet in all eight
/// ways, and the last state is the opposite of the first, the last but one of the second, and so on.
constexpr Circumstance circumstances[] = {
    {0b0001, "", "pref allowDataCollection 0"},
    {0b0010, "", "offline"},
    {0b0100, "pref coins 5000", "pref coins 0"},
    {0b1000, "pref Lifes 4", "pref Lifes 0"},
    {0b0111, "pref AreaPowerUp 3\npref ColorPowerUp 1\npref NumberArrowPowers 1\npref NumberBoxesPowers 2", ""},
    // The portal's free spin is there, or it is used and the two for videos are left, or those are used as well.
    {0b1011, "", "pref RouletteLastTime \"2026-03-02 09:30:00\"\npref RouletteRemainingShifts 2"},
    {0b1101, "", "pref RouletteRemainingShifts 0"},
};
constexpr unsigned accountMask = 0b1110;

bool has(unsigned state, unsigned mask) {
    return std::popcount(state & mask) % 2 == 1;
}

std::string setUp(const Place& place, unsigned state) {
    std::string lines = "seed 1\n";
    // Nobody logs in without consent.
    if (has(state, accountMask) && !has(state, circumstances[0].mask))
        lines += "progress 10\nscene Map\nlogin Ana\nquit\n";
    lines += fmt::format("{}\npref FirstCoins 1\n", place.before);
    for (const Circumstance& each : circumstances)
        lines += fmt::format("{}\n", has(state, each.mask) ? each.other : each.usual);
    return lines + fmt::format("{}\n", place.arrival);
}

} // namespace

std::vector<std::vector<Road>> sweepRoads() {
    std::vector<std::vector<Road>> roads(states);
    for (unsigned state = 0; state < states; ++state)
        for (const Place& place : places)
            roads[state].push_back({fmt::format("{}, {}", place.name, state), setUp(place, state)});
    return roads;
}
