/*
 * Tests the older mode's route finding, walk planning and hints without a scene, on towers drawn
 * as text. A Sketch answers which cells are ledges and where the character stands; PathSearch
 * picks a goal and yields the cells of the walk, and planWalk() turns those into tagged steps.
 * Expected cells count rows from the bottom, although the drawings read from the top. Columns wrap
 * at the right edge, as on the round tower.
 */
#include "board/legacy/suggestions.h"
#include "board/legacy/walk_plan.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <string>

namespace {

using enum NPC::npcType;
using Tag = PathPoint::Tag;

/// Rows from the top down: '#' is a ledge, '@' the character, and a digit a colour.
struct Sketch {
    std::vector<std::string> rows;

    // Takes its width from the first string, so there must be one, and the others must be as long.
    TowerSize size() const { return {static_cast<int>(rows.size()), static_cast<int>(rows[0].size())}; }
    char at(Cell cell) const { return rows[rows.size() - 1 - cell.row][cell.col]; }
    PathSearch::IsOpen isOpen() const {
        // Holds a pointer to this sketch, which must outlive any search that uses the function.
        return [this](Cell cell) { return at(cell) == '#'; };
    }
    Cell start() const {
        Cell cell;
        // Reads from the bottom left, along each row and then up. The '@' is its only end, so
        // every sketch that is walked needs one.
        while (at(cell) != '@')
            cell = cell.col + 1 < size().cols ? Cell{cell.row, cell.col + 1} : Cell{cell.row + 1, 0};
        return cell;
    }
    std::vector<Cell> walk(NPC::npcType kind) const {
        PathSearch search(size(), isOpen());
        search.findGoal(start(), kind);
        return search.walkFrom(start());
    }
};

TEST(PathSearch, EachKindClimbsWhatItCan) {
    const Sketch step{{"......", "......", "......", ".@#..."}};
    const Sketch wall{{"......", "......", "..#...", ".@#..."}};
    const Sketch wideGap{{"........", "........", "......#.", ".@....#.", ".#...##.", "........", "........"}};
    const struct {
        const Sketch& wall;
        NPC::npcType kind;
        int rowReached;
    } cases[] = {{step, soldier, 1}, {wall, soldier, 0}, {wall, archer, 0}, {wall, goblin, 2}, {wideGap, spider, 3}};
    // A cube one row high lifts the soldier from row 0 to 1. Two rows stop the soldier and the
    // archer, but the goblin climbs to row 2. The spider ends in row 3, level with its start.
    for (const auto& each : cases) EXPECT_EQ(each.wall.walk(each.kind).back().row, each.rowReached) << int(each.kind);
}

TEST(PathSearch, ASoldierWadesThroughAGapThatOthersJump) {
    const Sketch gap{{"........", "........", "...@....", ".#.#....", "..#.....", "........"}};
    const auto tags = [&](NPC::npcType kind) {
        std::vector<Tag> found;
        for (const auto& step : planWalk(gap.walk(kind), kind, gap.size(), gap.isOpen()).steps)
            found.push_back(step.tag);
        return found;
    };
    // The ledges at {2, 3} and {2, 1} have a lower one between them at {1, 2}. The soldier goes
    // down onto it and up again, where the archer makes a single jump.
    EXPECT_EQ(tags(soldier), (std::vector{Tag::Walk, Tag::Fall, Tag::Climb, Tag::Walk, Tag::Stand, Tag::Stand}));
    EXPECT_EQ(tags(archer), (std::vector{Tag::Jump, Tag::Fall, Tag::Stand, Tag::Stand}));
}

TEST(PathSearch, ALedgeAllRoundTheTowerEnds) {
    const Sketch ring{{"....", "@...", "####"}};
    PathSearch search(ring.size(), ring.isOpen());
    const auto goal = search.findGoal(ring.start(), soldier);
    ASSERT_TRUE(goal);
    // The predicate rules out every cell, so the patch gets no help from it.
    search.patchPath(*goal, 1, [](Cell) { return false; });
    EXPECT_EQ(search.printManhathan(), " 1000 1000 1000 1000 \n 1012 1013 1014 1015 \n 1000 1000 1000 1000 \n");
    // A ring has no end of its own, so the walk must be cut off: at most its four columns and one
    // cell more.
    EXPECT_LE(search.walkFrom(ring.start()).size(), 5u);
    EXPECT_EQ(PathSearch(ring.size(), ring.isOpen()).processMiddleColumnNonVisited({0, 0}).row, 0);
}

TEST(PathSearch, TheMiddleOfALedgeMayLieAcrossTheSeam) {
    const Sketch tower{{"........", "@.......", "#...####"}};
    // The ledge runs over columns 4, 5, 6, 7 and 0, so its middle is 6. Without the wrap it would
    // seem to be two separate ledges.
    EXPECT_EQ(PathSearch(tower.size(), tower.isOpen()).processMiddleColumnNonVisited({0, 0}), (Cell{0, 6}));
}

TEST(Suggestions, OnlyAJumperIsOfferedALedgeBeyondAGap) {
    const Sketch tower{{"........", "........", ".@......", ".#.11...", "....1...", "........"}};
    TowerGrid<suggestions::Cube> cubes(tower.size());
    for (int r = 0; r < tower.size().rows; ++r)
        for (int c = 0; c < tower.size().cols; ++c)
            cubes(r, c) = {tower.at({r, c}) == '1' ? -2 : r * 8 + c, tower.at({r, c}) == '#'};
    // Cells other than '1' get a colour of their own, from 0 to 47, so the three cubes marked -2
    // are the only possible match. Column 2 is the gap: with the last argument false nothing may
    // be offered, with true the triple beyond it is.
    EXPECT_FALSE(suggestions::minimunBlockCombination(cubes, tower.size(), tower.start(), false));
    EXPECT_EQ(suggestions::minimunBlockCombination(cubes, tower.size(), tower.start(), true),
              (suggestions::Triple{{{2, 3}, {2, 4}, {1, 4}}}));
}

} // namespace
