#pragma once

/// The path mode's search for the smallest move that would give a character a new ledge.

#include "board/rules/grid.h"

#include <array>
#include <functional>
#include <optional>

namespace suggestions {

struct Cube {
    int color = 0;
    bool open = false;
    bool isStatic = false;
};

using Triple = std::array<Cell, 3>;

/// Three closed cubes of one colour by the ledge on which the character stands: the nearest, lower columns first.
std::optional<Triple> minimunBlockCombination(const TowerGrid<Cube>& cubes, TowerSize size, Cell start, bool canJump);

} // namespace suggestions
