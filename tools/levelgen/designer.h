#pragma once

#include "storage/level_template.h"

struct LevelPlan;

/// What the tuner turns until a level plays as planned.
struct Knobs {
    /// How much there is to do, against the plan's own estimate.
    float size = 1;
    /// How much there is of what can lose the level.
    float danger = 1;
    /// Cubes to collect beside the planned goals, in shares of one feature.
    float filler = 0;
    /// Colours more than planned, or fewer.
    int moreColours = 0;
    /// Another take draws the same plan differently.
    int take = 0;
};

/// Draws a plan's tower and sets its goals. The moves are only a guess. The same arguments give the same level.
LevelTemplate designLevel(const LevelPlan& plan, const Knobs& knobs);

/// A tower of random cubes with no goal and no moves.
LevelTemplate blankLevel(int rows, int colours);
