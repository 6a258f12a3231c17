/*
 * Checks the rules of the board as plain functions, without a running game: how columns drop,
 * which cubes form a group, which cells a blast takes, what a group or a pair of power-ups makes,
 * which columns are hidden and what a cell code means. Most tests walk a table of inputs and
 * expected results. Columns and hidden bands are written as strings, so a failure prints a picture
 * that can be read.
 */
#include "board/rules/blast_shapes.h"
#include "board/rules/cell_code.h"
#include "board/rules/column_map.h"
#include "board/rules/far_side.h"
#include "board/rules/flood_fill.h"
#include "board/rules/power_up_rules.h"

#include <gtest/gtest.h>

#include <set>
#include <string>

namespace {

// Row 10 is the entry row above the visible ones. Groups and blasts keep out of it, so a full
// column has 10 cells.
constexpr TowerSize tower{11, 30};

/// From the bottom up: . empty, o loose, # static, A anchor, B balloon.
constexpr std::string_view slotLetters = ".o#AB";

// The place of a letter in slotLetters is the value of its slot, so the letters must stay in the
// order of the enum.
ColumnMap column(std::string_view picture) {
    std::vector<ColumnSlot> slots;
    for (const char letter : picture) slots.push_back(static_cast<ColumnSlot>(slotLetters.find(letter)));
    return ColumnMap(slots);
}

std::string afterDrop(ColumnMap& map) {
    // Cubes are moved down from the bottom row up, so each one finds the slots below it already
    // settled. Balloons rise afterwards, from the top down for the same reason, and only once they
    // have been loaded.
    for (int row = 0; row < map.rows(); ++row) map.getDisplacementForBlock(row);
    map.loadBalloons();
    for (int row = map.rows() - 2; row >= 0; --row) map.getDisplacementUpForBlock(row);
    std::string picture;
    for (int row = 0; row < map.rows(); ++row) picture += slotLetters[static_cast<size_t>(map[row])];
    return picture;
}

} // namespace

TEST(ColumnMap, CubesFallPastStaticsStopOnAnchorsAndRideBalloons) {
    const struct {
        const char *before, *after;
        int refill;
    } cases[] = {
        {"o..ooo", "oooo..", 2}, {".#oooo", "o#ooo.", 1}, {"..#o#o", "oo#.#.", 2}, {".Aoooo", ".Aoooo", 0},
        {".A.ooo", ".Aooo.", 1}, {"Bo...o", "...BBo", 0}, {"B.A.oo", ".BAoo.", 1}, {"oB....", "oB....", 4},
    };
    // A static lets cubes past: ".#oooo" becomes "o#ooo." and needs 1 new cube. An anchor holds
    // them: ".Aoooo" keeps its hole at the bottom and asks for none.
    for (const auto& [before, after, refill] : cases) {
        ColumnMap map = column(before);
        EXPECT_EQ(afterDrop(map), after) << before;
        EXPECT_EQ(map.getEmptyCount(), refill) << before;
    }
}

TEST(FloodFill, MeasuresAGroupAcrossTheSeamAndKeepsOutOfTheEntryRow) {
    std::set<Cell> sameColor = {{9, 29}, {9, 0}, {9, 1}, {8, 1}, {10, 0}, {5, 5}};
    std::vector<Cell> group;
    const GroupExtent extent = groups::floodFill(tower, {9, 0}, [&](Cell cell) {
        // Erasing a cell marks it as visited, so no cell joins twice and the search comes to an
        // end.
        if (!sameColor.erase(cell)) return false;
        group.push_back(cell);
        return true;
    });
    EXPECT_EQ(group, (std::vector<Cell>{{9, 0}, {9, 29}, {9, 1}, {8, 1}}));
    // The extent counts steps and not cells: columns 29, 0 and 1 are two steps wide across the
    // seam, and rows 8 and 9 one step high. The cube in row 10 has the colour but stays out, as
    // does the one at {5, 5}, which touches nothing.
    EXPECT_EQ(extent.width(), 2);
    EXPECT_EQ(extent.height(), 1);
}

TEST(BlastShapes, TakeTheirCellsClippedAtTheEdges) {
    using enum BlastShape;
    const struct {
        BlastShape shape;
        int row;
        size_t cells;
    } cases[] = {
        {Row, 4, 30},       {Column, 4, 10},    {Bomb, 4, 13},         {Bomb, 0, 9},     {Cross, 0, 39},
        {ThreeRows, 4, 90}, {ThreeRows, 9, 60}, {ThreeColumns, 4, 30}, {BigBomb, 4, 41}, {TripleCross, 4, 111},
    };
    // Column 29 makes the wide shapes cross the seam, where nothing is lost, while the bottom and
    // the entry row cut them off. A bomb has 13 cells in row 4 but 9 in row 0, and a cross has 30
    // + 10 - 1 = 39, its centre counted once.
    for (const auto& [shape, row, cells] : cases)
        EXPECT_EQ(blastCells(shape, tower, {row, 29}).size(), cells) << static_cast<int>(shape) << " in row " << row;
    EXPECT_EQ(blastCells(Row, {11, 29}, {4, 3}).size(), 29u);
    EXPECT_EQ(blastCells(Cross, {21, 6}, {0, 3}).size(), 25u);
}

TEST(BlastShapes, SpreadOutwardsFromTheOrigin) {
    // The blast runs both ways round the ring and meets at column 2, which must be listed once
    // only.
    EXPECT_EQ(blastCells(BlastShape::Row, {3, 4}, {1, 0}), (std::vector<Cell>{{1, 0}, {1, 1}, {1, 3}, {1, 2}}));
    EXPECT_EQ(blastCells(BlastShape::Column, {5, 4}, {1, 2}), (std::vector<Cell>{{1, 2}, {2, 2}, {0, 2}, {3, 2}}));
}

TEST(PowerUpRules, GroupsLeaveWhatThePlayerHasReached) {
    const struct {
        int cubes;
        bool wide;
        int level, kind;
    } cases[] = {{4, true, 99, 0}, {5, true, 3, 1},  {7, false, 99, 2}, {12, true, 2, 0},
                 {12, true, 4, 1}, {12, true, 6, 3}, {10, true, 7, 3},  {11, true, 7, 4}};
    // A big group falls back to the best kind that the level allows: 12 cubes make nothing at
    // level 2, kind 1 at level 4 and kind 3 at level 6.
    for (const auto& [cubes, wide, level, kind] : cases)
        EXPECT_EQ(effect::powerUpForGroup(cubes, wide, level), kind) << cubes << " cubes at level " << level;
}

TEST(PowerUpRules, TouchingPowerUpsCombine) {
    const std::pair<std::vector<int>, int> cases[] = {
        {{3}, 3},     {{1, 1}, 11},       {{1, 2}, 21},    {{2, 1}, 22},    {{3, 1}, 31},
        {{2, 3}, 32}, {{3, 3}, 33},       {{1, 4}, 41},    {{4, 2}, 42},    {{3, 4}, 43},
        {{4, 4}, 44}, {{1, 3, 3, 3}, 31}, {{1, 3, 4}, 43}, {{1, 4, 3}, 41}, {{2, 4, 4}, 44},
    };
    for (const auto& [kinds, code] : cases) {
        std::vector<effect::Member> members;
        // The order of the members counts: 1 then 2 gives 21, but 2 then 1 gives 22. Only a colour
        // member carries a target, so codes above 40 must report 5 and the others 0.
        for (const int kind : kinds) members.push_back({kind, kind == effect::color ? 5 : 0});
        const effect::Combination combination = effect::combine(members);
        EXPECT_EQ(combination.code, code);
        EXPECT_EQ(combination.colorTarget, code > 40 ? 5 : 0) << code;
    }
}

TEST(FarSide, HidesTheBandBehindTheFacingColumn) {
    const auto hidden = [](float yaw, TowerSize size) {
        std::string picture;
        for (int col = 0; col < size.cols; ++col) picture += farSideAt(yaw, size).hides(col) ? '#' : '.';
        return picture;
    };
    EXPECT_EQ(hidden(0, tower), "..#############...............");
    EXPECT_EQ(hidden(300, tower), "##########.................###");
    EXPECT_EQ(hidden(200, {11, 16}), "#..........#####");
    // The two conversions must undo each other for each column, and the column half a turn away,
    // 15 further on, must be hidden.
    for (int col = 0; col < tower.cols; ++col) {
        const float yaw = yawFacing(col, tower);
        EXPECT_EQ(facingColumn(yaw, tower), col);
        EXPECT_TRUE(farSideAt(yaw, tower).hides(tower.wrap(col + 15)));
    }
}

TEST(CellCodes, NameTheCubeAndTheItem) {
    // Stands for a code that leaves the colour open, since the table holds plain numbers.
    constexpr int random = -1;
    const struct {
        int code, color;
        bool item;
    } cases[] = {{0, random, false}, {3, 2, false},       {9, 1, true},        {23, 2, true},
                 {80, random, true}, {115, random, true}, {209, random, true}, {99, random, false}};
    for (const auto& [code, color, item] : cases) {
        const CellCode cell = readCellCode(code, 7);
        EXPECT_EQ(cell.color.value_or(random), color) << code;
        EXPECT_EQ(cell.hasItem, item) << code;
    }
    EXPECT_TRUE(readCellCode(98, 7).hasEater);
    EXPECT_TRUE(readCellCode(99, 7).isStatic);
}
