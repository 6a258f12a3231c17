/*
 * Follows single cubes through their life on a real board: leaving, returning for reuse, carrying
 * items and changing colour. Most tests paint a template, call play(), and then put items or
 * power-ups straight onto the running board, because play() loads the level afresh. They either
 * tap and watch the cubes move, or call a cube's own methods and read the counters. The last test
 * needs no board at all.
 */
#include "board/board_fixture.h"

#include "board/block_eater.h"
#include "board/obstacles/win_condition.h"
#include "engine/physics.h"
#include "engine/scene.h"
#include "level/game_huds.h"

using enum conditionType;

namespace {

class Cubes : public BoardTest {
protected:
    static WinCondition& putItem(Cell cell, conditionType kind, int hits = 1) {
        WinCondition& item = *board().addItem({kind}, cell);
        item.hits = hits;
        return item;
    }
};

TEST_F(Cubes, AGroupLeavesTogetherAndItsCubesComeBackClean) {
    paint({4, 0}, 4, red);
    play();
    std::vector<Block*> group;
    // The cubes are held by pointer because, once they leave, the same cells hold others.
    for (int col = 0; col < 4; ++col) group.push_back(&cubeAt({4, col}));
    boardPlay::tapCell(driver, {4, 0});

    driver.waitFor("the drop", [&] { return group[0]->object().position().y < 3.9f * Block::blockHeight; });
    for (const Block* cube : group) EXPECT_NEAR(cube->object().position().y, group[0]->object().position().y, 0.1f);
    driver.wait(2);
    for (const Block* cube : group) {
        // The same objects are used again, so flags, markers and scale must be back to their
        // starting state.
        EXPECT_FALSE(cube->open || cube->isDetached || cube->isInMotion() || cube->selectionMarker);
        EXPECT_NEAR(cube->object().scale().x, 1, 0.001f);
    }
}

TEST_F(Cubes, ACubeBrokenInMidAirIsNotDestroyedAgainInItsNextCell) {
    paint({9, 0}, 2, red);
    play();
    Block& cube = cubeAt({9, 0});
    Ref<Object> ledge;
    // A sensor two rows below the top cube, so the falling cube is broken on its way down instead
    // of at the bottom.
    buildObjects([&] {
        ledge = scenes::active().add("Ledge", cubeAt({7, 0}).jumpPoint());
        ledge->tag = "Ornament";
        ledge->add<Collider>(Vec3(0.05f)).senses = true;
    });
    boardPlay::tapCell(driver, {9, 0});

    float lowest = 100;
    driver.waitFor("the pool", [&] {
        // A height under -1 means that the cube has been put away; lowest keeps the last heights
        // before that.
        if (cube.object().position().y < -1) return true;
        lowest = std::min(lowest, cube.object().position().y);
        return false;
    });
    // The cube must go to the pool from above one block height. A lower reading would mean that it
    // fell on after it broke.
    EXPECT_GT(lowest, Block::blockHeight);
    EXPECT_FALSE(tween::isRunning(cube.object()));
    boardPlay::waitForBoard(driver);
    EXPECT_EQ(boardPlay::findFlaw(board()), "");
}

TEST_F(Cubes, ItemsAreReachedOnlyTheWayThatTheirKindAllows) {
    struct Case {
        conditionType kind;
        bool hidesCube, fromNextDoor, byBlast;
    };
    // Each kind gets its own row in column 0, so the eight cases do not touch one another's cubes.
    // Only bbomb leaves its cube's colour in view.
    const Case cases[] = {{ball, true, true, true},           {bbomb, false, false, true},
                          {iceGenerator, true, false, false}, {ballon, true, false, true},
                          {prisoner, true, false, false},     {moneyBox, true, false, true},
                          {matcher, true, true, false},       {laserManual, true, true, false}};
    play();
    int row = 0;
    for (const Case& each : cases) {
        SCOPED_TRACE(nameOf(each.kind));
        Block& cube = cubeAt({row, 0});
        putItem({row++, 0}, each.kind);
        EXPECT_EQ(cube.color == Block::underItemColor, each.hidesCube);
        EXPECT_EQ(cube.isShown(), !each.hidesCube);
        EXPECT_EQ(cube.isValidWinCondition(red), each.fromNextDoor);
        EXPECT_EQ(cube.isValidForPU(), each.byBlast);
        cube.inmediateFreeWinCondition();
        // Removing the item has to give back the colour that underItemColor replaced.
        EXPECT_EQ(cube.color, cube.originalColor);
    }
}

TEST_F(Cubes, SandClocksGiveMovesAndOnlyABoosterTakesAnEightBallSafely) {
    play();
    Counters& left = surroundings::levelData().looseConditions;
    putItem({0, 0}, sandClock, 2);
    // The answer is the number of hits still to come: 1, then 0. Both hits together raise the
    // moves from 20 to 26.
    EXPECT_EQ(cubeAt({0, 0}).updateConditionHits(red), 1);
    EXPECT_EQ(cubeAt({0, 0}).updateConditionHits(red), 0);
    EXPECT_EQ(left["moves"], 26);

    // With safeAction set the hit leaves the allowance at 1; the same hit without it brings the
    // count to 0.
    putItem({1, 0}, pool8).safeAction = true;
    cubeAt({1, 0}).updateConditionHits(red);
    EXPECT_EQ(left["pool8s"], 1);
    putItem({2, 0}, pool8);
    cubeAt({2, 0}).updateConditionHits(red);
    EXPECT_EQ(left["pool8s"], 0);
}

TEST_F(Cubes, ARewardOpenedOnTheFarSideIsCounted) {
    play();
    putPowerUp({5, 0}, effect::horizontalArrow);
    putItem({5, 15}, reward);
    // Column 15 is half a turn from column 0. The check makes sure that the reward really is
    // hidden when the arrow reaches it.
    ASSERT_TRUE(cubeAt({5, 15}).ocluded);
    tap({5, 0});
    EXPECT_EQ(surroundings::hud().rewardCounter, 1);
}

TEST_F(Cubes, AStackOfPrisonersIsFreedWhenItReachesTheGround) {
    level.setData("prisoners", 5);
    paint({0, 0}, 2, red);
    play();
    for (const int row : {1, 2, 4}) putItem({row, 0}, prisoner);
    tap({0, 0});
    driver.wait(0.5f);
    // Everything in column 0 sinks one row: 1 to 0, 2 to 1 and 4 to 3. The prisoner on the ground
    // is freed, then the one directly above it, which takes the goal from 5 to 3. An ordinary cube
    // in row 2 parts the third from them, so it stays.
    EXPECT_EQ(goal("prisoners"), 3);
    EXPECT_TRUE(cubeAt({0, 0}).isShown());
    EXPECT_TRUE(cubeAt({3, 0}).holds(prisoner));
}

TEST_F(Cubes, ANewColourDiffersFromTheOldUnlessThereIsOnlyOne) {
    play();
    Block& cube = cubeAt({0, 0});
    // Repeated because a single draw could differ from the old colour by luck.
    for (int i = 0; i < 20; ++i) {
        const int before = cube.color;
        cube.changeMaterial();
        EXPECT_NE(cube.color, before);
    }
    // With one colour left no different one exists, so changeMaterial() must settle for the same
    // one and return.
    board().avalibleMaterials = 1;
    cube.setMaterial(yellow);
    cube.changeMaterial();
    EXPECT_EQ(cube.color, yellow);
}

TEST(Eater, LeavesThePieceThatFitsItsTurn) {
    BlockEater head;
    EXPECT_EQ(head.chooseNextPiece(), BlockEater::Tail);
    // Directions run in a ring of four. One step on, as 0 to 1 or 3 to 0, gives piece 3; one step
    // back, as 0 to 3, gives 2; straight on or a full reversal gives 1.
    for (const auto [from, to, piece] : {std::array{0, 1, 3}, {3, 0, 3}, {0, 3, 2}, {2, 1, 2}, {0, 2, 1}, {1, 1, 1}}) {
        head.lastDir = from;
        head.dir = to;
        EXPECT_EQ(head.chooseNextPiece(), piece) << from << " to " << to;
    }
}

} // namespace
