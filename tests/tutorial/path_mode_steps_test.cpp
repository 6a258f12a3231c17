/*
 * Runs single steps of the path mode tutorial in older levels, without playing up to them. A test
 * sets tutorialIndex or a flag, calls the function for the step and lets game time pass. It then
 * compares the dialog's words, the avatar and the target of the hand with what the step should
 * show. The order matters, since a step reads the index that was left before it and may move it
 * on.
 */
#include "board/surroundings.h"
#include "engine/canvas/text.h"
#include "playtest/driver.h"

#include <gtest/gtest.h>

using surroundings::tutorial;

TEST(PathModeSteps, APowerIsGrantedPointedAtAndExplainedOnceUsed) {
    Driver game;
    game.run("progress 30\n older level 4 path");
    // Starting from none makes the gift visible: the step has to raise the count to 1.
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

TEST(PathModeSteps, TheFirstLevelExplainsItsGaugesInTurn) {
    Driver game;
    game.run("progress 30\n older level 1 path");
    // A line has to be up after 3.5 seconds and gone 5 seconds later. Only then does the test
    // start the next step, so that two explanations do not overlap.
    const auto expectLine = [&](const char* words, const Ref<Object>& gauge, int stepAfter) {
        game.wait(3.5f);
        EXPECT_NE(tutorial().dialog->text.find(words), std::string::npos) << words;
        EXPECT_TRUE(tutorial().avatar->isActive()) << words;
        EXPECT_EQ(tutorial().handTarget, gauge) << words;
        game.wait(5);
        EXPECT_FALSE(tutorial().avatar->isActive()) << words;
        EXPECT_EQ(tutorial().tutorialIndex, stepAfter) << words;
    };
    // Or the climber would turn out of sight, and its marker be explained in between.
    surroundings::rig().freezeCamera = true;
    tutorial().markDrag = true;
    tutorial().tutorialCleanDragTower();
    expectLine("energy", tutorial().staminaLevel, 3);
    tutorial().tutorialMarkCoinCounter();
    expectLine("coins", tutorial().coinCounter, 3);
    // The coin step leaves the index at 3. The health step is tried from 4 and has to move it to
    // 5.
    tutorial().tutorialIndex = 4;
    tutorial().tutorialMarkHealth();
    expectLine("resistance", tutorial().healthLevel, 5);
}
