#pragma once

#include "map/drum_rules.h"
#include "playtest/bot.h"
#include "playtest/script.h"
#include "storage/map_kind.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

/// One level of one map.
struct LevelId {
    static constexpr int storyLevels = drumRules::storyLevels;
    static constexpr int levelsPerWorld = drumRules::levelsPerWorld;
    static constexpr int lastBeginnerLevel = 20;
    static constexpr int eventLevels = drumRules::eventLevels;
    static constexpr int extraLevels = drumRules::extraLevels;
    /// The story's star table must reach this far, since scores that come from the backend can.
    static constexpr int storyStarLines = 1050;

    MapKind map = MapKind::Story;
    int number = 1;

    /// Every level that ships, map by map: those on the maps, and the lessons beyond the story's end.
    static std::vector<LevelId> all();

    /// A lesson's tower is made by hand to fit its script.
    bool isLesson() const;
    /// One of the first, which nobody should lose.
    bool isForBeginners() const { return map == MapKind::Story && number <= lastBeginnerLevel; }
    /// Counted from 0. Only the story has more than one.
    int world() const { return (number - 1) / levelsPerWorld; }
    /// The game's seed for a play. Each level has its own, or a lucky seed would be lucky in all that are alike.
    int drawsFor(int seed) const { return seed * storyStarLines + number; }
    /// As in "story 12".
    std::string title() const;
    std::string templateName() const;

    bool operator==(const LevelId&) const = default;
};

std::string_view nameOf(MapKind map);
/// Throws a `PlayFailure` for a name that no map has.
MapKind mapNamed(std::string_view name);

/// A command line's `[--map MAP] [--player STYLE] [--seeds N] [--first-seed N] [--jobs N] [--every N] [FROM TO]`.
struct LevelChoice {
    /// Throws a `PlayFailure` for words that make no sense, and when they choose no level.
    LevelChoice(const Arguments& arguments, int defaultSeeds, int defaultFirstSeed);

    std::vector<LevelId> levels;
    bot::Style style = bot::Style::Thorough;
    int seeds;
    int firstSeed;
    int jobs;
};
