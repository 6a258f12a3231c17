#include "core/game_controll.h"
#include "engine/scene.h"
#include "map/level_button.h"
#include "map/swipe_map.h"
#include "playtest/driver.h"
#include "storage/sql_query.h"
#include "storage/stack_sql.h"

#include <gtest/gtest.h>

namespace {

class StoryMap : public testing::Test {
protected:
    static SwipeMap_v4& map() { return *scenes::findComponent<SwipeMap_v4>(); }

    static int levelUnderMarker() {
        const Vec3 marker = scenes::find("MapPortrait")->worldPosition();
        const auto away = [&](const LevelButton* button) {
            return glm::distance(button->object().worldPosition(), marker);
        };
        return std::ranges::min(scenes::findComponents<LevelButton>(), {}, away)->level();
    }

    Driver game;
};

TEST_F(StoryMap, TheMarkerWalksOnAfterAFirstWinAlsoFromTheLastSlotToTheFirst) {
    game.run("progress 35\n pref levelPlayed 35\n pref backflvl 1\n scene Map\n wait 1");
    EXPECT_EQ(levelUnderMarker(), 35);
    game.run("wait 2");
    EXPECT_EQ(levelUnderMarker(), 36);
}

TEST_F(StoryMap, ATapDuringThePauseLeavesTheMarkerOnTheNextLevel) {
    game.run("progress 40\n pref levelPlayed 40\n pref backflvl 1\n scene Map\n wait 0.5\n tap at 270 200\n wait 4");
    EXPECT_EQ(levelUnderMarker(), 41);
}

TEST_F(StoryMap, ADueGiftHoldsTheDrumWhichDoesNotLeapAfterwards) {
    game.run("progress 52\n pref levelPlayed 52\n pref middleLevelIndex 17\n scene Map\n wheel 270 500 20\n wait 1");
    EXPECT_EQ(map().currentLevel, 52);
    map().isItPresentTime = false;
    game.run("wheel 270 500 2\n wait 1");
    EXPECT_NEAR(map().currentLevel, 54, 1);
}

TEST_F(StoryMap, ProgressThatGrowsWithTheMapOpenGetsItsStars) {
    game.run("progress 40\n pref levelPlayed 40\n scene Map\n wait 1");
    SqlQuery::insertLevel(41, 2, SqlQuery::statusWon, 1, 100);
    game.run("tap PellorPop_Button_42\n wait visible LevelWindow");
    const LevelButton& won = *scenes::findOn<LevelButton>("PellorPop_Button_41");
    EXPECT_TRUE(won.earnedStars[1]->isActiveInTree());
    EXPECT_FALSE(won.earnedStars[2]->isActive());
}

TEST_F(StoryMap, TheNewestPropComesLateOnlyOnce) {
    game.run("progress 40\n pref levelPlayed 40\n pref SpawnLevelParticule 34\n scene Map\n wait 1");
    const auto shows = [](const char* prop) { return scenes::find("World03(Clone)")->child(prop).isActive(); };
    EXPECT_TRUE(shows("Prop4"));
    EXPECT_FALSE(shows("Prop5"));
    game.run("wait 1.5");
    EXPECT_TRUE(shows("Prop5"));
    EXPECT_FALSE(shows("Prop6"));
    game.run("scene Map\n wait 0.2");
    EXPECT_TRUE(shows("Prop5"));
}

TEST_F(StoryMap, CoinsOfALevelJustWonFlyToTheWalletAndAreGone) {
    game.run("progress 3\n pref backflvl 1\n scene Map");
    GameControll::instance->coinsCount = 5;
    const Object& effects = *scenes::find("CounterEffects");
    const int atRest = effects.childCount();
    game.run("wait 1");
    EXPECT_GT(effects.childCount(), atRest);
    game.run("wait 4");
    EXPECT_LE(effects.childCount(), atRest);
}

TEST_F(StoryMap, EachQueuedWindowHandsOnToTheNextAsItCloses) {
    game.run("progress 21\n pref Lifes 0\n pref backflvl 1\n scene Map");
    StackSQL::YesAvailable("StarBottle");
    for (const std::string window : {"JarWindow", "LivesWindow", "StoreWindow"})
        game.run("wait visible " + window + "\n wait 1.5\n expect windows.length 1\n back");
    game.run("expect pref promo2 2");
}

TEST(EventMap, AfterAFirstWinTheMarkerWalksOnAndOpensTheNextLevel) {
    Driver game;
    game.run("progress 30\n pref backflvlse 1");
    SqlQuery::insertLevelSE(1, 3, SqlQuery::statusWon, 1, 100);
    game.run("scene MapSpecialEvent\n wait tappable LevelWindow/Play\n expect text LevelWindow/Title \"Level 2\"");
}

} // namespace
