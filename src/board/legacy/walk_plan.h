#pragma once

/// Turns the cells of a path-mode walk into the places on the cubes that the character passes, and how it moves.

#include "board/legacy/path_search.h"

struct WalkPlan {
    /// The points of a cube; `Lower` and `Higher` are its sides towards those columns.
    enum class Anchor { Walk, Jump, Lower, Higher, Centre, Rim, Roof };

    struct Step {
        Cell cell;
        Anchor anchor;
        PathPoint::Tag tag;
    };

    std::vector<Step> steps;
    /// The closed cubes under the cells that have no floor. A spider spins webs on them.
    std::vector<Cell> gaps;
};

/// `walk` is as `PathSearch::walkFrom` gives it.
WalkPlan planWalk(const std::vector<Cell>& walk, NPC::npcType kind, TowerSize size, const PathSearch::IsOpen& isOpen);
