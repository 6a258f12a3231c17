/*
 * Plays the older path and swap modes, where a finger traces cubes or exchanges two of them
 * instead of tapping a group. Each test writes the template itself and starts the mode with a
 * driver command, because the fixture's play() would enter the ordinary level. Cells opened, stock
 * kept and the level's result are then checked.
 */
#include "board/board_fixture.h"
#include "board/booster.h"
#include "board/characters/npc.h"
#include "platform/assets.h"

using namespace surroundings;

namespace {

class PathModeLevel : public BoardTest {
protected:
    void playPaths() {
        // Three cubes make the shortest path, as the seam test relies on.
        level.setData("minimunNumBlockSelection", 3);
        level.setData("numChars", 1);
        level.setData("waves", 1);
        platform::assets().substitute("TowerTemplates/tc1 - 1.csv", level.write());
        driver.run("progress 30\n older level 1 path");
    }
};

TEST_F(PathModeLevel, APathCrossesTheSeamAndShortensWhenRetraced) {
    paint({5, 28}, 4, red);
    playPaths();
    driver.run("trace 5 28 lllr\n wait board");
    // Three steps left lead from column 28 over 29 and 0 to 1. The step back drops column 1, and
    // the three that remain are just enough to open.
    for (const int col : {28, 29, 0, 1}) EXPECT_EQ(cubeAt({5, col}).open, col != 1) << col;
}

TEST_F(PathModeLevel, NoStoneLedgeCoversAWeb) {
    driver.run("progress 30\n older level 1 path tests/play/legacy/spider_gap.csv\n trace 5 26 ll\n wait 5");
    EXPECT_TRUE(cubeAt({4, 25}).open);
    EXPECT_FALSE(cubeAt({4, 25}).blockMesh->findChild("Ledge(Clone)"));
    // The neighbouring cell does get a ledge, which shows that ledges are being made at all.
    EXPECT_TRUE(cubeAt({4, 24}).blockMesh->findChild("Ledge(Clone)"));
}

TEST_F(PathModeLevel, ClimbersGiveUpWhenNoMoveIsLeft) {
    constexpr int staticCube = 99;
    for (LevelTemplate::Row& row : level.tower) row.fill(staticCube);
    playPaths();
    driver.wait(15);
    // Still climbing or waiting after 15 seconds; the level is lost only within the next ten.
    EXPECT_EQ(board().characters().size(), 1u);
    driver.wait(10);
    EXPECT_EQ(boardPlay::result(), boardPlay::Result::Lost);
}

using SwapModeLevel = BoardTest;

TEST_F(SwapModeLevel, ABoosterOnACagedKittenSelectsNothingAndIsKept) {
    level.setData("prisoners", 5);
    platform::assets().substitute("TowerTemplates/td1 - 1.csv", level.write());
    driver.run("progress 30\n older level 1 swap");
    board().addItem({conditionType::prisoner, 0}, {3, 1});
    const BoosterFacts& wand = boosters::factsOf(Booster::Wand);
    wand.counterKey.set(2);
    // armed is a pointer to a member of the game state, so the flag is set without going through
    // the booster's button.
    game().*wand.armed = true;
    driver.run("tap cell 3 0\n tap cell 3 1\n wait board");
    EXPECT_TRUE(cubeAt({3, 1}).holds(conditionType::prisoner));
    // A booster that could do nothing must leave its stock of 2 alone.
    EXPECT_EQ(wand.counterKey.get(), 2);
    EXPECT_EQ(boardPlay::findFlaw(board()), "");
}

TEST_F(PathModeLevel, APathMayBeginOnAPowerUpAndGoOnWithoutOne) {
    paint({5, 0}, 3, red);
    playPaths();
    // After playPaths(), since the power-up goes onto the live board. The path then runs on over
    // the plain reds in columns 1 and 2.
    putPowerUp({5, 0}, effect::bomb);
    driver.run("trace 5 0 ll\n wait board\n wait 3");
    EXPECT_EQ(boardPlay::result(), boardPlay::Result::Playing);
}

} // namespace
