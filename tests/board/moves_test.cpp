/*
 * Covers ordinary moves and the end of a level: which group a finger takes, how columns refill,
 * what large groups leave behind, which cubes are drawn, when a hint appears, and how bonus,
 * shield and revival work. Tests paint a template, play it, and read the cells, goals, moves and
 * points. The fixture's goal of 9000 yellows keeps a level from being won, so the tests of winning
 * set it to 0. Two long runs at the end look for flaws in the grid after many moves.
 */
#include "board/board_fixture.h"

#include "board/obstacles/win_condition.h"
#include "engine/time.h"
#include "platform/preferences.h"
#include "platform/random.h"
#include "playtest/level_audit.h"

using namespace surroundings;
using boardPlay::Result;

using Moves = BoardTest;

TEST_F(Moves, AGroupAcrossTheSeamGoesAndItsColumnsRefill) {
    paint({2, 28}, 4, red);
    level.setData("c2", 10);
    play();
    Block* above = &cubeAt({3, 0});

    EXPECT_EQ(tap({2, 0}), (std::set<Cell>{{2, 28}, {2, 29}, {2, 0}, {2, 1}}));
    // The very cube that stood in row 3 must now be in row 2: columns refill by sinking, not by
    // recolouring what is there.
    EXPECT_EQ(&cubeAt({2, 0}), above);
    EXPECT_EQ(goal("color2"), 6);
    EXPECT_EQ(movesLeft(), 19);
    EXPECT_EQ(game().actualPoints, 105);
}

TEST_F(Moves, ATooSmallGroupAndADragCostNothing) {
    paint({2, 0}, 2, red);
    paint({5, 0}, 3, purple);
    // Raises the minimum above the red pair, so tapping it must take nothing and cost no move.
    level.setData("minimunNumBlockSelection", 3);
    play();
    EXPECT_TRUE(tap({2, 0}).empty());
    const float yaw = rig().yaw();
    driver.drag({270, 480}, {400, 480});
    boardPlay::waitForBoard(driver);
    // Shows that the drag did turn the tower, so the unchanged move count means something.
    EXPECT_NE(rig().yaw(), yaw);
    EXPECT_EQ(movesLeft(), 20);
}

TEST_F(Moves, APressMaySlideUpAndDownAndTakesTheLastGroupThatItTouched) {
    paint({0, 0}, 3, red);
    paint({4, 0}, 3, purple);
    level.setData("c2", 10);
    level.setData("c4", 10);
    play();
    // Worked out before the first drag. Row 0 lies below the purple group, so its cubes stay where
    // they are when that group goes.
    const Vec2 lowest = boardPlay::reachCell(driver, {0, 0});
    driver.drag(boardPlay::reachCell(driver, {2, 0}), boardPlay::reachCell(driver, {4, 0}));
    boardPlay::waitForBoard(driver);
    EXPECT_EQ(goal("color4"), 7);
    // The finger starts on the reds and ends higher up, over cubes that form no group, so the reds
    // still count as the last group touched.
    driver.drag(lowest, lowest + Vec2(0, 100));
    boardPlay::waitForBoard(driver);
    EXPECT_EQ(goal("color2"), 7);
    EXPECT_EQ(movesLeft(), 18);
}

TEST_F(Moves, LargeGroupsShowAndLeaveTheirPowerUp) {
    paint({0, 0}, 5, red);
    paint({0, 7}, 5, purple, {1, 0});
    paint({0, 9}, 8, red);
    paint({0, 18}, 11, purple);
    play();
    // The size and direction decide the kind: five in a row give 1, five in a column give 2, eight
    // give 3 and eleven give 4. The decal must promise the same kind before the tap.
    for (const auto& [col, kind] : {std::pair(0, 1), {7, 2}, {9, 3}, {18, 4}}) {
        // Read before the tap, which replaces the cube's look with the power-up.
        const int color = cubeAt({0, col}).color;
        EXPECT_EQ(cubeAt({0, col}).comboDecalIndex, kind);
        tap({0, col});
        ASSERT_TRUE(cubeAt({0, col}).powerUpInstance) << kind;
        EXPECT_EQ(cubeAt({0, col}).powerUpInstance->powerUpType, kind);
        EXPECT_EQ(cubeAt({0, col}).powerUpInstance->colorTarget, color);
    }
}

TEST_F(Moves, OnlyTheFarSideIsHidden) {
    play();
    for (const int facing : {0, 9, 17, 29}) {
        rig().faceColumn(facing);
        driver.step(2);
        // Fifteen columns around the one in front must be drawn, and the one half a turn away must
        // not. Facing 0 and 29 carries the range over the seam.
        for (int away = -7; away <= 7; ++away) EXPECT_FALSE(cubeAt({4, board().size().wrap(facing + away)}).ocluded);
        EXPECT_TRUE(cubeAt({4, board().size().wrap(facing + 15)}).ocluded);
    }
}

TEST_F(Moves, AnItemThatFallsWhileItsColumnComesRoundIsShown) {
    play();
    putPowerUp({2, 0}, effect::horizontalArrow);
    board().addItem({conditionType::moneyBox}, {5, 15});
    const Block& carrier = cubeAt({5, 15});
    boardPlay::tapCell(driver, {2, 0});
    // The turn must begin during the fall: the cube set off while hidden, and its item has to
    // appear when column 15 comes to the front.
    driver.waitFor("the fall", [&] { return carrier.isBussyFalling; });
    rig().faceColumn(15);
    boardPlay::waitForBoard(driver);
    EXPECT_EQ(levelAudit::findUndrawn(), "");
}

TEST_F(Moves, AnIdlePlayerIsShownAGroupOfAGoalColour) {
    // Two blocks of 27, three rows by nine columns from 26 over the seam to 4. The chequered row 4
    // keeps them apart.
    for (const int row : {1, 2, 3, 5, 6, 7}) paint({row, 26}, 9, red);
    level.setData("c2", 500);
    play();
    const auto marked = [] {
        return std::ranges::count_if(board().blockGrid, [](Block* cube) { return bool(cube->selectionMarker); });
    };
    driver.wait(9);
    // Nothing yet after nine seconds; by eleven one block is marked, and only one.
    EXPECT_EQ(marked(), 0);
    driver.wait(2);
    EXPECT_EQ(marked(), 27);
    driver.drag({270, 480}, {400, 480});
    EXPECT_EQ(marked(), 27) << "the other group may be on the far side";
    tap({7, 0});
    // A drag leaves the hint alone, but a move must clear it.
    EXPECT_EQ(marked(), 0);
}

TEST_F(Moves, OrnamentsStandAtTheirFrequency) {
    level.setData("ornamentFrecuency", 11);
    play();
    EXPECT_TRUE(cubeAt({2, 10}).staticBlock);
    EXPECT_TRUE(cubeAt({2, 10}).ornamentInstance);
}

TEST_F(Moves, APreviewLeavesALaserAloneAndTheBlastChargesItOnce) {
    play();
    putPowerUp({5, 0}, effect::horizontalArrow);
    const WinCondition& laser = *board().addItem({conditionType::laserManual}, {5, 3});

    // Calls the press directly, so the preview can be seen before anything is fired. tap() then
    // presses again and lets go, and the whole sequence may charge the laser only once.
    board().On_TouchDown(&cubeAt({5, 0}));
    EXPECT_EQ(laser.timerCounter, 0);
    EXPECT_FALSE(tap({5, 0}).contains({5, 3}));
    EXPECT_EQ(laser.timerCounter, 1);
}

using LevelEnd = BoardTest;

TEST_F(LevelEnd, MovesLeftOverBecomeABonus) {
    paint({2, 0}, 2, red);
    // Yellow is no longer asked for, so two reds win the level with 7 of the 8 moves left.
    level.setData("c1", 0);
    level.setData("c2", 2);
    level.setData("moves", 8);
    play();
    boardPlay::tapCell(driver, {2, 0});
    driver.waitFor("the bonus", [] { return game().winSecuenceFire; });
    // Set only once the bonus has begun, which is the part that it cuts short.
    board().skipEndingSecuenceFlag = true;
    driver.waitFor("the result", [] { return board().verdictShown; });
    // The pair's 40 points and 700 for each of the 7 moves left make 4940.
    EXPECT_EQ(game().actualPoints, 40 + 7 * (200 + 500));
    EXPECT_EQ(gameTime::scale(), 1) << "the ending runs faster, the result and the map do not";
    EXPECT_EQ(movesLeft(), 0);
}

TEST_F(LevelEnd, TheBonusEndsOnATowerWithNoRoomForIt) {
    constexpr int staticCube = 98;
    // Fixed cubes fill every row first, and the red pair is painted over them; the other order
    // would bury it.
    for (int row = 0; row < rows; ++row) paint({row, 0}, 30, staticCube);
    paint({0, 0}, 2, red);
    level.setData("c1", 0);
    level.setData("c2", 2);
    play();
    EXPECT_EQ(boardPlay::playToTheEnd(driver), Result::Won);
    // A bonus that kept looking for a free cube would never get here.
    driver.waitFor("the result", [] { return board().verdictShown; });
}

TEST_F(LevelEnd, TheShieldRevivesOnceAndAReviveMendsEverySpentCounter) {
    paint({9, 0}, 2, red);
    level.setData("moves", 1);
    // In place before play(), so the level starts with the colour power-up that is counted below.
    platform::prefs().setInt("BoxPowerActive", 1);
    play();
    const auto isColorPowerUp = [](const Block* cube) {
        return cube->powerUpInstance && cube->powerUpInstance->powerUpType == effect::color;
    };
    EXPECT_EQ(std::ranges::count_if(board().blockGrid, isColorPowerUp), 1);
    tap({9, 0});
    EXPECT_EQ(boardPlay::result(), Result::Playing);
    // The tap spent the only move. The revival gives 5 and no verdict is shown.
    EXPECT_EQ(movesLeft(), 5);

    // Now another counter runs out while moves remain, so a revival that only added moves would
    // not be enough.
    levelData().updateLooseCondition("bbombs", 1);
    driver.waitFor("the offer", [] { return board().verdictShown; });
    EXPECT_EQ(boardPlay::result(), Result::Lost);
    board().revive();
    driver.wait(3);
    EXPECT_EQ(boardPlay::result(), Result::Playing);
}

class Endurance : public BoardTest {
protected:
    Endurance() {
        constexpr int randomCube = -1, staticCube = 98;
        // paint() adds one, so -1 is stored as 0 and 98 as 99. The row above the top is filled
        // too.
        for (int row = 0; row <= rows; ++row) paint({row, 0}, 30, randomCube);
        // A fixed row and a fixed column give the falling cubes something to get past.
        paint({3, 4}, 3, staticCube);
        paint({7, 20}, 3, staticCube, {1, 0});
        // Goal and moves are set far too high for either to end the run.
        level.setData("c1", 900000);
        level.setData("moves", 9000);
    }
};

TEST_F(Endurance, TheGridStaysSoundOverThousandsOfMoves) {
    play();
    for (int move = 0; move < 2000; ++move) {
        ASSERT_TRUE(boardPlay::playMove(driver)) << "move " << move;
        ASSERT_EQ(boardPlay::findFlaw(board()), "") << "move " << move;
    }
    // 2000 of the 9000 moves are gone, so each playMove() cost exactly one.
    EXPECT_EQ(movesLeft(), 7000);
}

TEST_F(Endurance, TheGridStaysSoundUnderTapsThatNeverWait) {
    level.setData("avalibleMaterials", 3);
    play();
    // A fixed seed, so a failing flurry can be repeated.
    Random finger(7);
    for (int flurry = 0; flurry < 60; ++flurry) {
        // Each flurry keeps to a few neighbouring columns, so its taps often hit cubes that are
        // still moving.
        const int col = finger.integer(0, 27);
        for (int taps = 0; taps < 60; ++taps)
            boardPlay::tapCell(driver, {finger.integer(0, rows), col + finger.integer(0, 3)});
        // The grid can be judged only at rest, so the wait comes after the whole flurry and not
        // between taps.
        boardPlay::waitForBoard(driver);
        ASSERT_EQ(boardPlay::findFlaw(board()), "") << "flurry " << flurry;
    }
}
