#include "board/surroundings.h"
#include "engine/canvas/text.h"
#include "playtest/driver.h"

#include <gtest/gtest.h>

using surroundings::tutorial;

TEST(PathModeSteps, APowerIsGrantedPointedAtAndExplainedOnceUsed) {
    Driver game;
    game.run("progress 30\n older level 4 path");
    surroundings::game().freezeCount = 0;
    tutorial().tutorialIndex = 3;
    tutorial().tutorialMarkPowerUp();
    game.wait(4);
    EXPECT_EQ(surroundings::game().freezeCount, 1);
    EXPECT_EQ(tutorial().handTarget, tutorial().freezeButton);
    EXPECT_NE(tutorial().dialog->text.find("Freeze"), std::string::npos);
    EXPECT_NEAR(tutorial().avatar->worldPosition().x, 450, 0.1f);

    game.run("tap Freeze\n wait 1");
    EXPECT_FALSE(tutorial().handTarget);
    EXPECT_NE(tutorial().dialog->text.find("at ease"), std::string::npos);
    game.run("wait hidden Avatar");
    EXPECT_FALSE(tutorial().busy);
}
