/*
 * Plays the game through a scripted driver and checks which window gets the screen when several
 * are due: an unclaimed prize stays, and what waited comes after it. The helpers win and winEvent
 * write the starting save, player.run moves the game on, and watchPrize keeps looking while time
 * passes. Several tests quit and go on with the same driver, so what one launch leaves behind is
 * the start of the next.
 */
#include "ui/foreground.h"

#include "economy/gifts/gifts_manager.h"
#include "platform/preferences.h"
#include "playtest/driver.h"
#include "playtest/prize_watch.h"
#include "playtest/sight.h"
#include "storage/sql_query.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

using platform::prefs;

namespace {

class Foreground : public testing::Test {
protected:
    /// A save in which this level has just been won for the first time.
    void win(int level) {
        // Progress stops one level short and the win is added as its own row: win(52) runs
        // "progress 51" and then inserts level 52 with 3 stars. Coins start at 0, so that a test
        // can read from them what a gift has paid.
        player.run(fmt::format("progress {}\n pref FirstCoins 1\n pref coins 0\n pref backflvl 1", level - 1));
        SqlQuery::insertLevel(level, 3, SqlQuery::statusWon, 1, 30000);
    }

    // Every row gets the same stars, so winEvent(4, 3) leaves 12 and winEvent(3, 3) leaves 9.
    void winEvent(int levels, int stars) {
        player.run("progress 60\n scene Map");
        for (int level = 1; level <= levels; ++level)
            SqlQuery::insertLevel(level, stars, SqlQuery::statusWon, 1, 1, MapKind::Event);
    }

    // Looks before each tenth of a second of play, so 8 seconds make 80 looks, and a prize that is
    // replaced only briefly has little chance to slip between two of them.
    void watchPrize(int seconds) {
        PrizeWatch watch;
        for (int look = 0; look < seconds * 10; ++look) {
            watch.look();
            player.wait(0.1f);
        }
    }

    Driver player;
};

TEST_F(Foreground, AnUnclaimedPrizeKeepsTheScreenAndWhatWaitedFollows) {
    const struct {
        int level;
        const char* setUp;
        const char* follows;
    } cases[] = {{30, "pref OldDay 60", "DailyWindow"},
                 {48, "", "StoreWindow"},
                 {15, "", "LessonText"},
                 {23, "", "LessonText"},
                 {13, "", "PostCardWindow"},
                 {25, "", "BoostersOverlay"}};
    for (const auto& each : cases) {
        SCOPED_TRACE(each.level);
        win(each.level);
        player.run(each.setUp);
        player.run("pref uistarsaved 30\n scene Map\n wait tappable ClaimJar\n tap ClaimJar");
        watchPrize(8);
        // The claim must come first, as the window that waited is expected only after it. The quit
        // ends this launch, so that the next level is won and loaded from the start.
        player.run(fmt::format("tap RewardPopUp/Claim\n wait visible {}\n quit", each.follows));
    }
}

TEST_F(Foreground, AContestThatFailsAsItsWeekTurnsWaitsForThePrize) {
    // The script ends one second before Sunday is over, with the backend failing, so the three
    // seconds of looks below run across the turn of the week.
    player.run(R"(clock 2025-02-16T23:00:00
                  progress 30
                  scene Map
                  login Ana
                  pref uistarsaved 30
                  scene Map
                  wait tappable ClaimJar
                  tap ClaimJar
                  fail backend
                  clock 2025-02-16T23:59:59)");
    watchPrize(3);
    // The order of this list is the order expected on the screen. Each window is left with "back"
    // after a second, so the queue has to move on without a tap on Claim.
    for (const char* shown : {"RewardPopUp/Claim", "ContestReminder/Claim", "RewardPopUp/Claim"})
        player.run(fmt::format("wait tappable {}\n wait 1\n back", shown));
    player.run("wait visible ContestError");
}

TEST_F(Foreground, NoPrizeReplacesAnother) {
    player.run("progress 30\n scene Map\n wait 1");
    GiftsManager& gifts = *GiftsManager::Instance;
    // Both gifts are given with no time between them. The loop then expects the contest's gift for
    // as long as it is unclaimed, and the achievement's only after that.
    gifts.GiveContestGifts(0);
    gifts.GiveAchievementGift();
    for (const auto source : {GiftsManager::Source::Contest, GiftsManager::Source::Achievement}) {
        player.wait(3);
        EXPECT_EQ(gifts.GiftIndexType, source);
        player.tap("RewardPopUp/Claim");
    }
    player.run("wait hidden RewardPopUp");
}

TEST_F(Foreground, EveryRoadIntoALevelBringsTheDueGiftInstead) {
    for (const char* road : {"tap AdventureTab", "tap MapPortrait", "tap DlcButton", "tap PellorPop_Button_51",
                             "tap EndlessButton\n tap PlayEndless"}) {
        SCOPED_TRACE(road);
        // Winning anew for each road sets the coins back to 0, so the 15 expected below show that
        // the gift was paid once on this road.
        win(52);
        player.run("scene Map");
        player.run(road);
        player.run(R"(wait 2
                      expect hidden LevelWindow
                      tap RewardPopUp/Claim
                      expect pref coins 15
                      wait hidden RewardPopUp
                      tap AdventureTab
                      tap LevelWindow/Play
                      wait scene Conquer1
                      quit)");
    }
}

TEST_F(Foreground, ClosingTheGameAtAnyMomentLosesNoLessonAndGivesNothingTwice) {
    const struct {
        int level;
        const char* key;
        int given;
    } lessons[] = {{15, "TutorialCount", 1}, {18, "TutorialCount", 2}, {23, "NumberBoxesPowers", 1}};
    for (const auto& lesson : lessons) {
        SCOPED_TRACE(lesson.level);
        win(lesson.level);
        int shown = 0;
        // Twelve launches, staying 0.4 to 4.8 seconds, are each cut off by a quit. The level is
        // not won again in between, so each launch finds only what the one before it saved.
        for (float stay = 0.4f; stay < 5; stay += 0.4f) {
            player.run(fmt::format("scene Map\n wait {}", stay));
            shown += sight::visible("LessonText");
            player.quit();
        }
        // A sum over all twelve launches: 0 would mean a lesson lost to an early quit, and 2 one
        // that was shown again.
        EXPECT_EQ(shown, 1);
        EXPECT_EQ(prefs().getInt(lesson.key), lesson.given);
    }

    win(6);
    for (const char* moment : {"wait 4", "wait visible RewardPopUp", "wait visible AlbumWindow",
                               "wait visible LessonText", "wait visible LessonText\n tap LessonTap"})
        player.run(fmt::format("scene Map\n {}\n quit", moment));
    player.run("expect pref SelectedCat 4\n expect pref coins 0\n scene Map\n wait 6\n expect hidden Lesson");
}

TEST_F(Foreground, TheEventsBoxComesBeforeTheNextLevel) {
    winEvent(4, 3);
    player.run("pref backflvlse 1\n scene MapSpecialEvent");
    watchPrize(5);
    player.run("back\n wait 1.5\n back\n expect pref Gift1Claimed 1\n wait tappable LevelWindow/Play");
}

TEST_F(Foreground, NextLeadsToTheEventsBoxWhenAReplayHasEarnedIt) {
    winEvent(3, 3);
    // These two wins add no stars, so the total stays at 9 and whatever earns the box has to come
    // from the replay of level 4.
    SqlQuery::insertLevel(4, 0, SqlQuery::statusWon, 1, 1, MapKind::Event);
    SqlQuery::insertLevel(5, 0, SqlQuery::statusWon, 1, 1, MapKind::Event);
    player.run(R"(template 4 tests/play/level/easy.csv event
                  level 4 event
                  autoplay
                  tap Next
                  wait tappable StarGift1/Open)");
}

TEST_F(Foreground, AFailedAutomaticLoginHoldsUpNeitherTheGiftNorTheQueue) {
    win(52);
    player.run(R"(pref PlayFabID gone
                  pref OldDay 60
                  scene Map
                  wait 1
                  back
                  wait 1
                  back
                  wait tappable RewardPopUp/Claim
                  tap RewardPopUp/Claim
                  wait visible DailyWindow)");
}

} // namespace
