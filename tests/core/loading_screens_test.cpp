/*
 * Checks the intro and loading screens, both run by LoadingGameControll, and two small picture
 * animations. The intro tests store a highest won level, open the scene and then follow by script
 * when it gives way to the map. The tips are tested twice: as a plain function of the two levels,
 * and on the screen, where picture and words must belong together.
 */
#include "core/game_controll.h"
#include "core/loading_game_controll.h"
#include "core/startup/flipbooks.h"
#include "data/texts.h"
#include "engine/audio.h"
#include "engine/canvas/image.h"
#include "engine/canvas/text.h"
#include "engine/scene.h"
#include "platform/random.h"
#include "playtest/driver.h"
#include "scenes/catalogue.h"
#include "storage/sql_query.h"

#include <gmock/gmock.h>

#include <set>

namespace {

class IntroScreen : public testing::Test {
protected:
    void openWithHighestLevel(int level) {
        catalogue::defineAll();
        // The level is stored before the scene opens, so that the screen already finds it when it
        // starts.
        SqlQuery::insertLevel(level, 3, SqlQuery::statusWon, 1, 100);
        driver.goTo("IntroGame");
    }

    static LoadingGameControll& screen() { return *scenes::findComponent<LoadingGameControll>(); }

    Driver driver;
};

TEST_F(IntroScreen, LeadsToTheMapAfterFiveSeconds) {
    openWithHighestLevel(999);
    // The two waits stand on either side of the five seconds: at 4.8 the intro is still there
    // without buttons, at 5.2 the map has come.
    driver.run("wait 4.8\n expect scene IntroGame\n expect hidden ButtonSet\n wait 0.4\n expect scene Map");
}

TEST_F(IntroScreen, WaitsForAVeteranOncePerLaunch) {
    // Level 1000 is the first that makes the intro wait for a tap; 999 in the test above does not.
    // On the second visit within the same launch it moves on by itself after the usual time.
    openWithHighestLevel(1000);
    driver.run("wait 8\n tap PolicyLine\n tap PolicyPage/Close\n tap Connect\n wait scene Map\n scene IntroGame\n wait "
               "5.2\n expect scene Map");
}

TEST_F(IntroScreen, RemembersATapThatComesBeforeTheLoadHasBegun) {
    openWithHighestLevel(1000);
    driver.waitFor("the buttons", [] { return screen().buttonSet->isActive(); });
    // Makes sure that the tap really comes early. If the load had already begun, the test would
    // prove nothing.
    ASSERT_FALSE(GameControll::instance->operation);
    screen().OnPlayButton();
    driver.run("wait 0.5\n expect scene Map");
}

TEST_F(IntroScreen, AnInterstitialThatOutlivesItStillGivesTheSoundBack) {
    driver.run("pref allowDataCollection 1");
    openWithHighestLevel(5);
    // Half a second before the intro ends, so the advertisement is still up when its scene is
    // replaced.
    driver.wait(4.5f);
    screen().ShowAdInterstitial();
    EXPECT_EQ(audio::masterVolume(), 0);
    driver.run("wait scene Map");
    driver.waitFor("the sound", [] { return audio::masterVolume() == 1; });
}

TEST(LoadingTips, ShowNothingThatThePlayerHasNotMet) {
    struct Case {
        int level, newestLevel;
        std::set<int> expected;
    };
    constexpr int endless = GameControll::endlessLevel;
    // Levels 22, 160 and 252 show one new tip alone, which joins the others on later levels. Level
    // 2 gains tip 3 once level 7 has been reached, while level 159 lacks tip 6 even for a player
    // at level 300. Both numbers therefore matter.
    const Case cases[] = {{2, 2, {4}},
                          {3, 3, {1, 4}},
                          {6, 6, {1, 2, 4}},
                          {2, 7, {1, 2, 3, 4}},
                          {21, 21, {1, 2, 3, 4}},
                          {22, 22, {5}},
                          {159, 300, {1, 2, 3, 4, 5}},
                          {160, 160, {6}},
                          {250, 250, {1, 2, 3, 4, 5, 6}},
                          {252, 252, {7}},
                          {253, 253, {1, 2, 3, 4, 5, 6, 7}},
                          {endless, 30, {1, 2, 3, 4, 5}}};
    Random random;
    for (const auto& [level, newestLevel, expected] : cases) {
        std::set<int> tips;
        // A hundred draws are enough for up to seven tips to turn up almost certainly, and
        // comparing whole sets also catches a tip that should not appear.
        for (int i = 0; i < 100; ++i) tips.insert(LoadingGameControll::tipFor(level, newestLevel, random));
        EXPECT_EQ(tips, expected) << level;
    }
}

TEST(LoadingTips, HaveAPictureEachThatStandsOverItsOwnWords) {
    Driver driver;
    const texts::Table& words = texts::table("game", Language::English);
    // Stops at the first number without words, so the tips must be numbered from 1 without gaps.
    for (int tip = 1; words.find("loadingTip_" + std::to_string(tip)); ++tip)
        EXPECT_TRUE(Picture::exists("LoadingGame/Tutorials/" + std::to_string(tip))) << tip;
    // Level 22 has only tip 5 to show, so the random choice cannot change the result.
    driver.run("progress 21\n level 22");
    driver.goTo("LoadingGame");
    const auto& screen = *scenes::findComponent<LoadingGameControll>();
    EXPECT_EQ(screen.imageA->picture.name(), "LoadingGame/Tutorials/5");
    EXPECT_EQ(screen.tipText->text, texts::game("loadingTip_5"));
}

TEST(Flipbooks, WithNoPicturesDoNothing) {
    Driver driver;
    driver.goTo("Policy");
    Object& object = scenes::active().add("Empty");
    object.add<ToggleImagesInTime>();
    // There is nothing to assert: the test passes if a second goes by with empty picture lists and
    // nothing breaks.
    object.add<SpriteSwaper>().TriggerAnimation({}, 0.1f);
    driver.wait(1);
}

} // namespace
