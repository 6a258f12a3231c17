/*
 * Runs the map scenes through scripted commands and checks what the player would see: the marker,
 * gifts, signs, sky, coins and windows. Most tests write progress and preferences before loading
 * the scene, since the map acts on them as it opens. The waits are part of the checks: a short one
 * looks at the state before an animation, a longer one at the state after it. Changing the timing
 * of the map can therefore call for other waits here.
 */
#include "core/game_controll.h"
#include "economy/gifts/gift_box_controller.h"
#include "engine/draw/drawing.h"
#include "engine/scene.h"
#include "level/set_conditions.h"
#include "map/drum_rules.h"
#include "map/level_button.h"
#include "map/map_cat_gift_controller.h"
#include "map/swipe_map.h"
#include "playtest/driver.h"
#include "storage/sql_query.h"
#include "storage/stack_sql.h"
#include "storage/star_table.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

namespace {

// Each test gets a driver of its own. The helpers search the scene at every call instead of
// keeping references, because the tests load the map repeatedly; map() needs the story map to be
// open.
class StoryMap : public testing::Test {
protected:
    static SwipeMap_v4& map() { return *scenes::findComponent<SwipeMap_v4>(); }

    // Judges by place and not by stored progress: the answer is the level of the button nearest to
    // the marker, so it changes on the way, once the next button is closer. At least one button
    // must exist, as the minimum of an empty range is undefined.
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
    // These preferences put the map in the state of a return from a first win. After one second
    // the marker still stands on 35; two seconds later it has reached 36.
    game.run("progress 35\n pref levelPlayed 35\n pref backflvl 1\n scene Map\n wait 1");
    EXPECT_EQ(levelUnderMarker(), 35);
    game.run("wait 2");
    EXPECT_EQ(levelUnderMarker(), 36);
}

TEST_F(StoryMap, AWinIsCelebratedOnceAndNeverAfterALostLevel) {
    game.run("progress 40\n pref levelPlayed 40\n pref backflvl 1\n scene Map\n wait 0.5");
    EXPECT_EQ(levelUnderMarker(), 40);
    // The first opening was left after half a second, before the walk. It has used up the
    // celebration all the same, so the marker now starts on 41.
    game.run("quit\n scene Map\n wait 0.5");
    EXPECT_EQ(levelUnderMarker(), 41);
    // The flag is set again by hand, but level 41 is left without a win, so no walk may follow.
    game.run("pref backflvl 1\n level 41\n back\n tap Home\n wait scene Map\n wait 0.5");
    EXPECT_EQ(levelUnderMarker(), 41);
    EXPECT_EQ(map().currentLevel, 41);
}

TEST_F(StoryMap, AWinIsStillCelebratedWhenAStoredLoginLoadsTheMapAgain) {
    // The login is stored before quit. The next opening therefore has a win to celebrate and a
    // login that loads the map a second time, and the walk must wait for that second map.
    game.run("progress 40\n scene Map\n login Ada\n quit\n pref levelPlayed 40\n pref backflvl 1\n scene Map");
    game.run("wait visible LoadingWindow\n wait hidden LoadingWindow\n wait 0.5");
    EXPECT_EQ(levelUnderMarker(), 40);
    game.run("wait 4");
    EXPECT_EQ(levelUnderMarker(), 41);
    game.run("logout\n login Ada\n wait 0.5");
    EXPECT_EQ(levelUnderMarker(), 41);
}

TEST_F(StoryMap, AGiftStandsOnlyAtALevelWhoseGiftIsStillToCome) {
    const struct {
        int highest, front;
        bool first, middle, end;
    } cases[] = {{3, 3, true, true, false},
                 {190, 71, false, false, false},
                 {190, 190, false, true, false},
                 {190, 208, false, true, true}};
    for (const auto& [highest, front, first, middle, end] : cases) {
        SCOPED_TRACE(front);
        game.run(fmt::format("progress {}\n pref levelPlayed {}\n scene Map\n wait 0.1", highest, front));
        // A place can be active while the gift in it is hidden, so both are asked.
        const auto stands = [](const Ref<Object>& place) {
            return place->isActive() && place->findBelow<GiftBoxController>()->singleGift->isActiveInTree();
        };
        EXPECT_EQ(stands(map().FirstGiftInMap), first);
        EXPECT_EQ(stands(map().SecondGiftMarker), middle);
        EXPECT_EQ(stands(map().GiftMarker), end);
        // The button back to the highest level shows from a distance of 13: fronts 71 and 208 are
        // 119 and 18 away from 190, while front 190 is 0 away.
        EXPECT_EQ(map().returnButton->isActive(), std::abs(front - highest) > 12);
    }
}

TEST_F(StoryMap, TheSkyNeverFlashesOrJumps) {
    game.run("window 270 480\n progress 560\n pref levelPlayed 487\n scene Map");
    const auto sky = [&] {
        game.machine.window().beginFrame();
        const Bitmap frame = drawing::capture(270, 480);
        float light = 0;
        // Beside the world's sign. Stars are small.
        for (int x = 60; x < 100; ++x) light += frame.pixel(x, 430).r / 40;
        return light;
    };
    game.object("Arrival").setActive(false);
    float before = sky();
    EXPECT_LT(before, 0.5f) << "as the night map opens";
    game.run("wait 1.5");
    // Into the next world, then back over two borders faster than a sky fades.
    for (const int notches : {3, -80}) {
        game.run(fmt::format("wheel 135 240 {}", notches));
        // Compares each frame with the one before it and not with the first. A fade may go as far
        // as it likes in small steps, while a change above 0.1 within one step fails.
        for (int step = 0; step < 30; ++step) {
            game.step();
            const float now = sky();
            ASSERT_NEAR(now, before, 0.1f) << step << " steps after " << notches;
            before = now;
        }
    }
}

TEST_F(StoryMap, EveryHardLevelSaysSoBeforeItIsWon) {
    for (const int level : StarTable::load(MapKind::Story).hardLevels()) {
        SCOPED_TRACE(level);
        // Progress ends one level short, so the hard level is the next to play and not yet won.
        game.run(fmt::format("progress {}\n pref levelPlayed {}\n scene Map\n wait 0.1", level - 1, level - 1));
        EXPECT_TRUE(map().dificultySign->isActive());
        map().loadLevel(std::to_string(level));
        EXPECT_TRUE(map().lvlReqWin->get<SetConditions>().dificultySign->isActive());
    }
}

TEST_F(StoryMap, NoParcelHoldsACatWhoseOfferIsOver) {
    for (const int level : {134, 344, 554}) {
        game.run(fmt::format("progress {0}\n pref levelPlayed {0}\n scene Map\n wait 0.1", level));
        for (const MapCatGiftController* parcel : scenes::findComponents<MapCatGiftController>(scenes::Among::All))
            EXPECT_NE(parcel->index, 12) << level;
    }
}

TEST_F(StoryMap, TheExtraLevelsAreOfferedUntilTheyAreWon) {
    game.run("progress 560\n scene Map\n wait 1\n tap AdventureTab\n wait visible LessonText\n quit");
    // The wins go straight into the save, so the map is loaded again below; the same tab then
    // opens a level window in place of the lesson.
    for (int level = 1; level <= drumRules::extraLevels; ++level)
        SqlQuery::insertLevelDLC(level, 3, SqlQuery::statusWon, 1, 100);
    game.run("scene Map\n wait 1\n tap AdventureTab\n wait visible LevelWindow\n expect hidden LessonText\n back");

    // Their stars are not for the jar, and neither map has a next level for the marker.
    game.run("expect text JarUI 0/30\n expect hidden MapPortrait\n scene Map_SpecialLevels\n wait 1");
    game.run("expect hidden MapPortrait");
}

TEST_F(StoryMap, ATapDuringThePauseLeavesTheMarkerOnTheNextLevel) {
    // The tap falls into the pause before the walk, when the marker still stands on the level just
    // won.
    game.run("progress 40\n pref levelPlayed 40\n pref backflvl 1\n scene Map\n wait 0.5\n tap at 270 200\n wait 4");
    EXPECT_EQ(levelUnderMarker(), 41);
}

TEST_F(StoryMap, ADueGiftHoldsTheDrumWhichDoesNotLeapAfterwards) {
    game.run("progress 52\n pref levelPlayed 52\n pref middleLevelIndex 17\n scene Map\n wheel 270 500 20\n wait 1");
    EXPECT_EQ(map().currentLevel, 52);
    // Lifts the hold by hand. Had the 20 notches turned during the hold been saved up, the next
    // two would carry the drum far past 54.
    map().isItPresentTime = false;
    game.run("wheel 270 500 2\n wait 1");
    EXPECT_NEAR(map().currentLevel, 54, 1);
}

TEST_F(StoryMap, ProgressThatGrowsWithTheMapOpenGetsItsStars) {
    game.run("progress 40\n pref levelPlayed 40\n scene Map\n wait 1");
    // Written behind the open map, with no scene load afterwards, so the buttons have to catch up
    // by themselves.
    SqlQuery::insertLevel(41, 2, SqlQuery::statusWon, 1, 100);
    game.run("tap PellorPop_Button_42\n wait visible LevelWindow");
    const LevelButton& won = *scenes::findOn<LevelButton>("PellorPop_Button_41");
    // The stars count from 0: a win with two lights index 1 and leaves index 2 dark.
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
    // On the first opening Prop5 was still missing after a second. Now it must stand there almost
    // at once, which shows that its late entrance was remembered.
    game.run("scene Map\n wait 0.2");
    EXPECT_TRUE(shows("Prop5"));
}

TEST_F(StoryMap, CoinsOfALevelJustWonFlyToTheWalletAndAreGone) {
    game.run("progress 3\n pref backflvl 1\n scene Map");
    // Set after the scene has loaded but before any time passes, so the map still finds the coins
    // to send off.
    GameControll::instance->coinsCount = 5;
    const Object& effects = *scenes::find("CounterEffects");
    const int atRest = effects.childCount();
    game.run("wait 1");
    EXPECT_GT(effects.childCount(), atRest);
    game.run("wait 4");
    // The flight adds children to the effects object, and they must be gone at the end, or each
    // win would leave more behind.
    EXPECT_LE(effects.childCount(), atRest);
}

TEST_F(StoryMap, EachQueuedWindowHandsOnToTheNextAsItCloses) {
    game.run("progress 21\n pref Lifes 0\n pref backflvl 1\n scene Map");
    StackSQL::YesAvailable("StarBottle");
    // The order of the names is the order of the queue. Closing one window with back is what
    // brings up the next, and the length check shows that they never pile up.
    for (const std::string window : {"JarWindow", "LivesWindow", "StoreWindow"})
        game.run("wait visible " + window + "\n wait 1.5\n expect windows.length 1\n back");
    game.run("expect pref promo2 2");
}

TEST(EventMap, AfterAFirstWinTheMarkerWalksOnAndOpensTheNextLevel) {
    Driver game;
    game.run("progress 30\n pref backflvlse 1");
    SqlQuery::insertLevelSE(1, 3, SqlQuery::statusWon, 1, 100);
    // Nothing is tapped here: the window for level 2 has to open by itself after the walk.
    game.run("scene MapSpecialEvent\n wait tappable LevelWindow/Play\n expect text LevelWindow/Title \"Level 2\"");
}

} // namespace
