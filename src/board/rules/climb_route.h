#pragma once

/// The way that an invader takes up the wall: straight up, but out from under falling cubes and around ornaments.

#include "board/rules/grid.h"

#include <functional>
#include <vector>

class Random;

namespace climbing {

/// What a climber cares about in a cell.
struct Hold {
    bool isStatic = false;
    bool hasOrnament = false;
    bool isLeaving = false;   ///< opened, and about to drop off the tower
    bool isUnsettled = false; ///< moving, or no cube at all
};

struct Wall {
    TowerSize size;
    std::function<Hold(Cell)> at;
};

/// The cells to pass after `start`, up to the entry row where that can be reached. Unsettled cells are left out.
std::vector<Cell> routeFrom(const Wall& wall, Cell start, Random& random);

} // namespace climbing
