/*
 * Plays the characters that climb the tower: how they arrive in waves, climb, fall, wear helmets,
 * reach the top and come back after a revival, and how the flying ones hop and lay. invade() sets
 * up the template and so has to come before play(). drop() and moveElsewhere() then recolour live
 * cubes to make a pair and spend a move on it, which also lets every invader take its turn.
 * Results are read from the goal counters and from the characters themselves.
 */
#include "board/board_fixture.h"
#include "board/characters/fliying_npc.h"
#include "board/characters/navigator.h"
#include "board/characters/npc.h"
#include "board/legacy/earlier_obstacles.h"

#include <ranges>

using namespace surroundings;

namespace {

class Invaders : public BoardTest {
protected:
    /// In waves of one for each column.
    void invade(std::initializer_list<int> columns, int count) {
        for (const int column : columns) level.setSpawner(column);
        // Both keys get the same number, so the goal asks for exactly as many as will come.
        level.setData("numChars", count);
        level.setData("chars", count);
    }
    static NPC& invader(int slot = 0) { return *board().NpcChars[slot]; }
    /// A move that touches nobody. There is always a pair to tap in column 20.
    void moveElsewhere() {
        // The top two rows are used, so the tap disturbs nothing above them.
        for (const int row : {rows - 1, rows - 2}) cubeAt({row, 20}).setMaterial(red);
        tap({rows - 1, 20});
    }
    void drop(Cell first) {
        // Taking a cell and the one above it lowers the rest of that column by two.
        for (const int row : {first.row, first.row + 1}) cubeAt({row, first.col}).setMaterial(red);
        tap(first);
    }
};

TEST_F(Invaders, FallOnlyToCubesFromTheirOwnCellOrAbove) {
    invade({3, 6, 9}, 6);
    play();
    drop({0, 3});
    EXPECT_EQ(goal("chars"), 5) << "its own cube, in the bottom row";
    drop({0, 5});
    drop({6, 7});
    EXPECT_EQ(goal("chars"), 5) << "the columns beside it";
    // Three moves have passed, and it began in row 0.
    EXPECT_EQ(invader(1).cell(), (Cell{3, 6})) << "one cell a move";

    drop({1, 6});
    // Rows 1 and 2 vanish below its cube, taking it from row 3 to row 1; the climb after the move
    // brings it to row 2.
    EXPECT_EQ(invader(1).cell(), (Cell{2, 6})) << "it rides down two rows on its cube, and climbs one";
    drop({7, 6});
    // The invaders in columns 6 and 9 fall to cubes from above them. That ends the first wave of
    // three, and the other three arrive.
    drop({8, 9});
    EXPECT_EQ(goal("chars"), 3);
    EXPECT_EQ(board().characters().size(), 3u) << "the second wave";
}

TEST_F(Invaders, AHelmetTakesOneHit) {
    invade({3, 6, 9, 12}, 4);
    level.setData("ironclad", 3);
    play();
    // Every third invader wears a helmet, beginning with the first: slots 0 and 3 have two hit
    // points, slots 1 and 2 have one.
    for (int slot = 0; slot < 4; ++slot) EXPECT_EQ(invader(slot).hitPoints, slot % 3 == 0 ? 2 : 1);
    drop({5, 3});
    EXPECT_EQ(invader().hitPoints, 1);
    drop({5, 3});
    EXPECT_EQ(goal("chars"), 3);
}

TEST_F(Invaders, OneFreedJustBeforeAWaveStaysOnTheBoard) {
    invade({15}, 3);
    play();
    const Ref<Neddle> marker = invader().npcMarker;
    EXPECT_TRUE(marker->neddleIsOn) << "column 15 is on the far side";
    // The wave's only invader dies, so the next wave is due just as the freed one joins. Both must
    // be standing afterwards.
    invader().killNPC();
    board().forceSpawnCharOnBlock(cubeAt({2, 4}));
    boardPlay::waitForBoard(driver);
    EXPECT_EQ(board().characters().size(), 2u);
    EXPECT_FALSE(marker);
    drop({7, 4});
    // From 3, one went with killNPC() and one with this drop.
    EXPECT_EQ(goal("chars"), 1);
}

TEST_F(Invaders, ArriveOnlyFromTheTopRowAndComeBackAfterARevival) {
    invade({3}, 1);
    play();
    // Nine moves lift it from row 0 to row 9, the top. Standing there is danger, not yet an
    // arrival.
    for (int move = 1; move < rows; ++move) moveElsewhere();
    EXPECT_EQ(invader().ren, rows - 1);
    EXPECT_EQ(game().winChars, 0);
    EXPECT_TRUE(board().danger);

    board().shieldUp = true;
    // The tenth move would be the arrival. The shield is spent instead, and the invader is put
    // back in the lower half.
    moveElsewhere();
    driver.wait(3);
    EXPECT_FALSE(board().shieldUp);
    ASSERT_EQ(board().characters().size(), 1u);
    EXPECT_LT(board().characters().front()->ren, 5);
    EXPECT_EQ(boardPlay::result(), boardPlay::Result::Playing);
}

TEST_F(Invaders, NoneIsLostToTheGoalAfterARevival) {
    invade({3, 6, 9}, 3);
    play();
    // Returns nothing, as ASSERT_TRUE requires, and a failed one leaves only this lambda.
    const auto arrive = [&](std::size_t count) {
        for (NPC* npc : board().characters() | std::views::take(count)) npc->reachTop();
        driver.wait(3);
        ASSERT_TRUE(board().verdictShown);
        driver.run("pref coins 500\n tap AddMoves\n wait 3");
        EXPECT_EQ(board().characters().size(), 3u);
    };
    arrive(3);
    // Here two are still on the tower, so only the one that arrived has to be made up.
    arrive(1);
}

TEST_F(Invaders, OneFromAJailIsNotTakenFromTheWaves) {
    invade({15}, 2);
    play();
    board().forceSpawnCharOnBlock(cubeAt({2, 4}));
    boardPlay::waitForBoard(driver);
    for (NPC* npc : board().characters()) npc->killNPC();
    // Two have died, but only one came from the waves, so one of the planned two is still to come.
    EXPECT_EQ(game().leftChars, 1);
}

TEST_F(Invaders, TheHealthBarShowsWhereOneIsJailed) {
    play();
    driver.run("expect hidden Health");
    // Written straight into the template, without the one that paint() adds. Index 5 from the top
    // is also cell row 5, and the second play() loads it.
    level.tower[5][5] = 180;
    play();
    driver.run("expect visible Health");
}

TEST_F(Invaders, OneCanBePutBackAndHeldBack) {
    play();
    board().run(earlier::respawnCoroutine(board(), 0, {2, 3}));
    driver.wait(1.5f);
    // Set on the live invader, it keeps it in {2, 3} through a move that would otherwise lift it.
    invader().secondBlockPatch = true;
    moveElsewhere();
    EXPECT_EQ(invader().cell(), (Cell{2, 3}));
}

TEST_F(Invaders, AFlyingVoodieHopsLaysAndFallsToACube) {
    constexpr int yarnBall = 80;
    level.setData("flyingVoodies", 2);
    level.setData("flyingVoodieSpawnCondition1", yarnBall);
    play();
    board().addFlyingVoodie(4, 5);
    const FliyingNPC& voodie = *board().flyingVoodieList.front();
    moveElsewhere();
    // Copied now, because voodie refers to the live flier, whose cell changes with the next move.
    const Cell perch{voodie.ren, voodie.col};
    EXPECT_NE(perch, (Cell{4, 5}));
    moveElsewhere();
    EXPECT_TRUE(cubeAt(perch).winConditionInstance);

    board().addFlyingVoodie(2, 12);
    drop({7, 12});
    EXPECT_EQ(goal("flyingVoodies"), 2) << "it does not wait for what falls on it";

    std::size_t flies = 2;
    // Whether a flier is caught is left to chance, so up to ten are tried, each in a fresh column.
    // The step also counts the round that succeeds, so flies is the number added and one fewer
    // remains.
    for (int col = 8; goal("flyingVoodies") == 2 && col < 18; ++col, ++flies) {
        board().addFlyingVoodie(2, col);
        drop({2, col});
    }
    EXPECT_EQ(goal("flyingVoodies"), 1) << "sooner or later the cube behind it catches it at its take-off";
    EXPECT_EQ(board().flyingVoodieList.size(), flies - 1);
}

TEST_F(Invaders, AFlyingVoodieWithNowhereToGoStays) {
    // Fixed cubes everywhere leave no cell to hop to or lay on.
    for (LevelTemplate::Row& row : level.tower) row.fill(99);
    level.setData("flyingVoodieSpawnCondition1", 80);
    play();
    board().addFlyingVoodie(4, 5);
    for (int move = 0; move < 5; ++move) board().flyingVoodiesFly();
    EXPECT_TRUE(board().flyingVoodieIn(4, 5));
}

} // namespace
