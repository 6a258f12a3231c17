#include "levelgen/endless.h"

#include "board/surroundings.h"
#include "online/contest_rules.h"
#include "platform/assets.h"
#include "playtest/board_play.h"
#include "playtest/driver.h"
#include "playtest/level_audit.h"

#include <gtest/gtest.h>

TEST(EndlessLevels, EveryVariantPlaysAndPays) {
    constexpr int movesToPlay = 25;
    const std::string plain = levelFiles::assetPath(levelFiles::nameOf(MapKind::Story, levelFiles::firstEndlessLevel));
    Driver game;
    // This early in the story the plain name is always the one drawn, so each variant is served under it.
    game.run("progress 19");
    for (const auto& [name, design] : designEndlessLevels()) {
        SCOPED_TRACE(name);
        platform::assets().substitute(plain, levelFiles::load(name).value().write());
        boardPlay::enterLevel(game, levelFiles::firstEndlessLevel);
        // Stars are won, but the tournament's other tasks must all be within reach here.
        for (const auto& [kind, text] : contest::Challenges)
            if (kind != conditionType::star)
                surroundings::levelData().setWinCondition(kind == conditionType::voodie ? "chars" : goalKeyOf(kind), 1);
        EXPECT_EQ(levelAudit::findGoalOutOfReach(0), "");
        for (int move = 0; move < movesToPlay && boardPlay::result() == boardPlay::Result::Playing; ++move)
            ASSERT_TRUE(boardPlay::playMove(game));
        EXPECT_GT(surroundings::hud().rewardCounter, 0);
    }
}
