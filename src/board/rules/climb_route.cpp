#include "board/rules/climb_route.h"

#include "platform/random.h"

namespace climbing {
namespace {

bool blocksTheWay(const Hold& hold) {
    return hold.isStatic && hold.hasOrnament;
}

/// An ornament is a roof: nothing that falls above it is a danger.
bool isDangerAbove(const Wall& wall, Cell cell) {
    while (++cell.row < wall.size.rows) {
        const Hold hold = wall.at(cell);
        if (blocksTheWay(hold)) return false;
        if (hold.isLeaving || hold.isUnsettled) return true;
    }
    return false;
}

/// Steps to the nearest safe column on one side; the column count or more when that side is blocked.
int findNearestSafeCol(const Wall& wall, Cell cell, int side) {
    for (int steps = 1; steps < wall.size.cols; ++steps) {
        cell.col = wall.size.wrap(cell.col + side);
        const Hold hold = wall.at(cell);
        if (hold.isStatic || hold.hasOrnament) return steps + wall.size.cols;
        if (!isDangerAbove(wall, cell)) return steps;
    }
    return wall.size.cols - 1;
}

} // namespace

std::vector<Cell> routeFrom(const Wall& wall, Cell start, Random& random) {
    const TowerSize size = wall.size;
    std::vector<Cell> route;
    Cell here = start;
    const auto stepTo = [&](Cell next) {
        here = next;
        if (!wall.at(here).isUnsettled) route.push_back(here);
    };
    const auto beside = [&](int side) { return Cell{here.row, size.wrap(here.col + side)}; };

    if (isDangerAbove(wall, here)) {
        const int left = findNearestSafeCol(wall, here, -1);
        const int right = findNearestSafeCol(wall, here, 1);
        if (const int steps = std::min(left, right); steps < size.cols)
            for (int i = 0; i < steps; ++i) stepTo(beside(left < right ? -1 : 1));
    }

    // A ring of ornaments, or two of them between dangerous columns, would keep it sidestepping for ever.
    for (int sidesteps = 0; here.row < size.entryRow() && sidesteps < size.cols;) {
        if (const Cell above{here.row + 1, here.col}; !blocksTheWay(wall.at(above))) {
            stepTo(above);
            sidesteps = 0;
            continue;
        }
        const int side = random.real(0, 1.99f) >= 1 ? -1 : 1;
        stepTo(beside(isDangerAbove(wall, beside(side)) ? -side : side));
        ++sidesteps;
    }
    return route;
}

} // namespace climbing
