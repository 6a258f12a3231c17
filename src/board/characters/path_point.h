#pragma once

#include "board/rules/grid.h"
#include "engine/math.h"

/// One point of a character's path.
struct PathPoint {
    /// How the character goes on to the next point. Invaders only scale; the rest belongs to the path mode.
    enum class Tag { Stand, Walk, Grab, Climb, Jump, Fall, Scale, ScaleLR };

    Vec3 position{0};
    Cell cell;
    Tag tag = Tag::Stand;
};
