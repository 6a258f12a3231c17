#pragma once

#include "storage/level_template.h"
#include "storage/star_table.h"

struct LevelPlan;

/// A level as it is to ship.
struct TunedLevel {
    LevelTemplate level;
    StarTable::Level stars;
};

/// Lets the bot rehearse a level with moves to spare. One such play tells how many moves its seed needs, so a few
/// dozen give the win rate of every budget at once.
struct Tuner {
    int plays;
    int firstSeed;

    /// Draws the plan again and again until it takes about the planned length and is seldom lost to its hazards, then
    /// sets the moves and the stars. Throws when no drawing will do.
    TunedLevel design(const LevelPlan& plan) const;
    /// Sets only the moves and the stars of a tower that is given.
    TunedLevel fit(const LevelPlan& plan, const LevelTemplate& level) const;
};
