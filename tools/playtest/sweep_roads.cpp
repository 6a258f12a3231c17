#include "playtest/sweep_roads.h"

#include <fmt/format.h>

#include <algorithm>
#include <bit>

namespace {

struct Place {
    std::string_view name;
    std::string_view saves;
    std::string_view arrival = "scene Map";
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
    {"a paid week of the portal", "progress 30\npref RuletaES 1\npref PreRoulleteThrows 0"},
    {"the first pack", "progress 7\npref backflvl 1"},
    {"the question for a rating", "progress 27\npref backflvl 1"},
    {"a post card", "progress 13\npref SreenshotUnlock 0"},
    {"an offer", "progress 18\npref promo1 1"},
    {"the extra map", "progress 70", "scene Map_SpecialLevels"},
    {"the event's map", "clock 2018-09-10T10:00:00\nprogress 30", "scene MapSpecialEvent"},
    {"a level with the boosters locked", "progress 11", "level 12"},
    {"a level", "progress 30", "level 31"},
    {"an offer of moves", "progress 30\ntemplate 31 tests/play/level/hopeless.csv", "level 31\nmoves 1\nautoplay"},
    {"a loss", "progress 30\ntemplate 31 tests/play/level/hopeless.csv",
     "level 31\nmoves 1\nautoplay\ntap ExtraMovesWindow/Close\nwait 4"},
    {"a win", "progress 30\ntemplate 31 tests/play/level/easy.csv",
     "level 31\ntap cell 0 0\nwait visible Skip\ntap Skip\nwait visible PauseWindow"},
    {"a win on the extra map", "progress before 2 extra\ntemplate 2 tests/play/level/easy.csv extra",
     "level 2 extra\ntap cell 0 0\nwait visible Skip\ntap Skip\nwait visible PauseWindow"},
    {"an endless run", "progress 30", "level 10000"},
    {"the end of an endless run", "progress 30", "level 10000\nmoves 4\nautoplay\ntap ExtraMovesWindow/Close\nwait 8"},
};

/// Something that changes what is possible.
struct Circumstance {
    /// It is so in the states whose number shares an odd count of bits with this.
    unsigned mask;
    std::string_view otherwise, lines;

    bool holdsIn(unsigned state) const { return std::popcount(state & mask) % 2 == 1; }
};

// The masks differ and have an odd count of bits each, so any three circumstances meet in all eight ways.
constexpr unsigned states = 16;
constexpr Circumstance withoutConsent{0b0001, "", "pref allowDataCollection 0"};
constexpr Circumstance loggedIn{0b0111, "", ""};
constexpr Circumstance others[] = {
    {0b0010, "online", "offline"},
    {0b0100, "pref coins 5000", "pref coins 0"},
    {0b1000, "pref Lifes 4", "pref Lifes 0"},
    {0b1110, "", "pref AreaPowerUp 3\npref ColorPowerUp 1\npref NumberArrowPowers 1\npref NumberBoxesPowers 2"},
    // The portal's free spin is there; or it is used, and those for videos are left, or used as well.
    {0b1011, "", "pref RouletteLastTime \"2026-03-02 09:30:00\""},
    {0b1101, "pref RouletteRemainingShifts 2", "pref RouletteRemainingShifts 0"},
};

Road roadTo(const Place& place, unsigned state, bool landscape) {
    // Nobody logs in without consent.
    Road road{fmt::format("{}, in state {}", place.name, state),
              loggedIn.holdsIn(state) && !withoutConsent.holdsIn(state),
              fmt::format("seed 1\nclock 2026-03-02T10:00:00\n{}\npref FirstCoins 1\n", place.saves)};
    const auto add = [&](const Circumstance& each) {
        const std::string_view lines = each.holdsIn(state) ? each.lines : each.otherwise;
        if (!lines.empty()) road.lines += fmt::format("{}\n", lines);
    };
    add(withoutConsent);
    std::ranges::for_each(others, add);
    if (landscape) road.lines += "window 960 540\n";
    road.lines += fmt::format("{}\n", place.arrival);
    return road;
}

} // namespace

const char* const Road::logIn = "progress 10\nscene Map\nlogin Ana\nquit\n";

std::vector<std::vector<Road>> sweepRoads() {
    std::vector<std::vector<Road>> roads(states);
    for (unsigned state = 0; state < states; ++state) {
        for (const Place& place : places)
            roads[state].push_back(roadTo(place, state, (&place - places + state) % 2 == 1));
        // What many places share is pressed at the first of them, which is a different one in each state.
        std::ranges::rotate(roads[state], roads[state].begin() + state * std::size(places) / states);
    }
    return roads;
}
