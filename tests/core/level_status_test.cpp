/*
 * Plays a real level to check when running out of moves ends it: not while touchCoolDown is false,
 * but within 1.6 seconds of its turning true.
 */
#include "board/tower_controll.h"
#include "core/data_base.h"
#include "core/game_controll.h"
#include "playtest/driver.h"

#include <gtest/gtest.h>

namespace {

TEST(LevelStatus, TheLastMoveIsJudgedOnlyOnceTheBoardHasSettled) {
    Driver driver;
    driver.goTo("Conquer1");
    driver.wait(12);
    GameControll& game = *GameControll::instance;
    ASSERT_FALSE(game.stop);

    game.towerControll->touchCoolDown = false;
    // An update subtracts, so this uses up the moves at once.
    game.dataBase->updateLooseCondition("moves", 1000);
    driver.wait(3);
    EXPECT_FALSE(game.stop);

    game.towerControll->touchCoolDown = true;
    EXPECT_TRUE(driver.stepUntil([&] { return game.stop; }, 1.6f));
}

} // namespace
