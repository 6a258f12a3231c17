#include "board/board_fixture.h"
#include "board/characters/npc.h"
#include "platform/assets.h"

using namespace surroundings;

namespace {

class PathModeLevel : public BoardTest {
protected:
    void playPaths() {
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
    for (const int col : {28, 29, 0, 1}) EXPECT_EQ(cubeAt({5, col}).open, col != 1) << col;
}

TEST_F(PathModeLevel, ClimbersGiveUpWhenNoMoveIsLeft) {
    constexpr int staticCube = 99;
    for (LevelTemplate::Row& row : level.tower) row.fill(staticCube);
    playPaths();
    driver.wait(15);
    EXPECT_EQ(board().characters().size(), 1u);
    driver.wait(10);
    EXPECT_EQ(boardPlay::result(), boardPlay::Result::Lost);
}

} // namespace
