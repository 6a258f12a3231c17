/*
 * Draws small walls as text and checks the route that a climber takes up them. Each letter becomes
 * a hold with its own flags, and the route is compared cell by cell, without the starting cell.
 */
#include "board/rules/climb_route.h"

#include "platform/random.h"

#include <gtest/gtest.h>

#include <string>

namespace {

/// Rows from the entry row down: 'v' is about to fall, '~' is moving, '#' is static and 'O' an ornament. The climber
/// starts in column 2 of the bottom row.
std::vector<Cell> routeOn(const std::vector<std::string>& rows) {
    const TowerSize size{static_cast<int>(rows.size()), static_cast<int>(rows[0].size())};
    const auto at = [&](Cell cell) {
        // The first string is the top row, while cells count rows from the bottom, so the index is
        // turned round.
        const char mark = rows[size.entryRow() - cell.row][cell.col];
        return climbing::Hold{mark == '#' || mark == 'O', mark == 'O', mark == 'v', mark == '~'};
    };
    Random random;
    return climbing::routeFrom({size, at}, {0, 2}, random);
}

// The climber moves sideways in its own row first when the column above is about to fall, and
// climbs straight on after that.
TEST(ClimbRoute, GoesUpAndOutOfHarmsWay) {
    const struct {
        const char* what;
        std::vector<std::string> wall;
        std::vector<Cell> route;
    } cases[] = {
        {"straight up", {".....", ".....", "....."}, {{1, 2}, {2, 2}}},
        {"a tie goes to the higher column", {"..v..", ".....", "....."}, {{0, 3}, {1, 3}, {2, 3}}},
        {"the nearer safe column", {"..vv.", ".....", "....."}, {{0, 1}, {1, 1}, {2, 1}}},
        {"hemmed in, and over a moving cube", {".....", "..~..", ".#.#."}, {{2, 2}}},
        {"around an ornament, on its safe side", {".vv..", "..O..", "....."}, {{0, 3}, {1, 3}, {2, 3}}},
    };
    for (const auto& each : cases) EXPECT_EQ(routeOn(each.wall), each.route) << each.what;
}

TEST(ClimbRoute, EndsWhereOrnamentsLeaveNoWayUp) {
    // A roof that cannot be passed must not make the search run on: the route stays in the bottom
    // row and within its 6 columns.
    for (const char* roof : {"OOOOOO", ".vOOv."}) {
        const std::vector<Cell> route = routeOn({"......", roof, "......"});
        EXPECT_LE(route.size(), 6u);
        EXPECT_EQ(route.back().row, 0);
    }
}

} // namespace
