#pragma once

#include "storage/level_template.h"
#include "storage/star_table.h"

struct LevelPlan;

/// A level as it is to ship.
struct TunedLevel {
    LevelTemplate level;
    StarTable::Level stars;
};

/// Lets both players rehearse a level. It gets the moves with which the thorough one wins as often as planned, or more
/// where the casual one needs them to be safely above its floor. The same plan and game give the same level.
struct Tuner {
    /// By each player, of a drawing that is taken. The casual one plays twice that where the moves depend on it.
    int plays;
    int firstSeed;

    /// Draws the plan again and again until it takes about the planned length and suits both players, then sets the
    /// moves and the stars. A plan that no drawing suits is made simpler.
    TunedLevel design(const LevelPlan& plan) const;
    /// Sets only the moves and the stars of a tower that is given. Throws when no moves make it fair.
    TunedLevel fit(const LevelPlan& plan, const LevelTemplate& level) const;
};
