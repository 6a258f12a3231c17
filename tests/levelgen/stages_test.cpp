/*
 * Plays the level in which a feature makes its debut and checks that the groups around the
 * newcomer lower its goal by exactly one. Each chosen plan is designed, put in place of the stored
 * level, entered through the driver and tapped on up to four sides.
 */
#include "levelgen/stages.h"

#include "board/surroundings.h"
#include "levelgen/designer.h"
#include "levelgen/features.h"
#include "levelgen/progression.h"
#include "platform/assets.h"
#include "playtest/board_play.h"
#include "playtest/driver.h"

#include <gtest/gtest.h>

TEST(Stages, TheGroupsBesideANewcomerWorkIt) {
    constexpr int row = Stage::newcomersRow;
    constexpr Cell sides[] = {{row + 1, 0}, {row, LevelTemplate::columns - 1}, {row, 1}, {row - 1, 0}};
    Driver game;
    game.run("progress 560");
    for (const LevelPlan& plan : planLevels()) {
        if (!plan.debut || plan.id.map != MapKind::Story) continue;
        const Feature& newcomer = *plan.features.front();
        // The others are no goal, take more than a touch, may fly away, or are placed by the game.
        if (!newcomer.isShape() && newcomer.name != "signals") continue;
        SCOPED_TRACE(newcomer.name);
        platform::assets().substitute(levelFiles::assetPath(plan.id.templateName()), designLevel(plan, {}).write());
        boardPlay::enterLevel(game, plan.id.number);

        const auto left = [&] { return surroundings::levelData().winConditions.find(newcomer.goal)->second; };
        const int before = left();
        for (const Cell side : sides) {
            // Tapping ends once the goal has dropped, so a second hit cannot blur the count. Board
            // column 0 is the middle of the stage, hence the shift and the wrap: were the width 6,
            // the last board column would be stage column 2.
            if (left() < before ||
                Stage::of(newcomer).partAt(side.row, (side.col + Stage::width / 2) % LevelTemplate::columns) == '.')
                continue;
            boardPlay::tapCell(game, side);
            boardPlay::waitForBoard(game);
        }
        EXPECT_EQ(left(), before - 1);
    }
}
