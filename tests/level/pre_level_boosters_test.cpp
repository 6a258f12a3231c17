/*
 * Checks how boosters armed before a level are shown, charged and disarmed. The tests drive the
 * real windows through scripts, and step in directly where a script cannot: to grant unlimited
 * time, or to press Play for another level. Preferences carry the stock and the armed flags, so
 * reading them after a step tells whether a booster was spent.
 */
#include "level/pre_level_boosters.h"

#include "data/wording.h"
#include "economy/items_by_time.h"
#include "engine/object.h"
#include "level/load_level.h"
#include "playtest/driver.h"

#include <gtest/gtest.h>

namespace {

TEST(PreLevelBoosters, TheCountdownShowsItsTwoLargestUnits) {
    EXPECT_EQ(wording::shortClock(TimeSpan::fromSeconds(64)), "01:04");
    // 3724 seconds are 1 hour, 2 minutes and 4 seconds, and the 4 seconds are dropped.
    EXPECT_EQ(wording::shortClock(TimeSpan::fromSeconds(3724)), "01:02");
    EXPECT_EQ(wording::shortClock(TimeSpan::fromSeconds(90000)), "01:00");
}

TEST(PreLevelBoosters, OneArmedOnUnlimitedTimeIsDroppedWhenTheTimeRunsOut) {
    Driver game;
    game.run("progress 24\n template 25 tests/play/level/easy.csv\n scene Map");
    // The stock is 0, so these 10 seconds are the sole reason that the shield can be armed. Once
    // they are over, Play must not charge for it.
    ItemsByTime::registerTimeForItem(saved::Int("NumberBoxesPowers"), 10);
    game.run(R"(
        wait 2
        tap AdventureTab
        tap LevelWindow/ShieldBooster
        expect visible LevelWindow/ShieldBooster/Timer
        expect visible LevelWindow/ShieldBooster/Armed
        wait 10
        expect hidden LevelWindow/ShieldBooster/Timer
        expect hidden LevelWindow/ShieldBooster/Armed
        expect text LevelWindow/ShieldBooster/Count 0
        tap LevelWindow/Play
        expect pref NumberBoxesPowers 0
        expect pref BoxPowerActive 0
    )");
}

TEST(PreLevelBoosters, AreSpentOnceAndOnlyOnALevelThatStarts) {
    Driver game;
    game.run(R"(
        progress 24
        template 25 tests/play/level/hopeless.csv
        pref NumberArrowPowers 3
        pref ArrowPowerActive 1
        scene Map
        tap AdventureTab
    )");
    auto& play = game.object("LevelWindow/Play").get<LoadLevel>();
    // Progress 24 makes 25 the next level, so a click for 26 must leave the player on the map.
    // SetLevel() then restores the proper number.
    play.numberLvl = 26;
    play.click();
    game.run("wait 1\n expect scene Map");
    play.SetLevel();
    play.click();
    // Quitting during loading still leaves 3 arrows. Entering level 25 takes one and disarms the
    // booster.
    game.run(R"(
        wait scene LoadingGame
        quit
        expect pref NumberArrowPowers 3
        pref Lifes 1
        level 25
        expect pref NumberArrowPowers 2
        expect pref ArrowPowerActive 0

        # Leaving takes the last life, so this replay never starts.
        tap Pause
        tap Repeat
        tap ReplayWindow/ArrowsBooster
        tap ReplayWindow/Play
        wait scene Map
        expect pref NumberArrowPowers 2
    )");
}

TEST(PreLevelBoosters, PowerUpsComeOnTopOfTheLevelsOwn) {
    // Level 58 has some of each kind itself, and who begins a side map could make none.
    for (const char* level : {"58", "1 event", "1 extra"}) {
        Driver game;
        game.run(fmt::format(R"(
            progress 57
            pref NumberArrowPowers 1
            pref ArrowPowerActive 1
            pref NumberBoxesPowers 1
            pref BoxPowerActive 1
            watch
            level {}
            expect pref NumberArrowPowers 0
            expect pref NumberBoxesPowers 0
        )",
                             level));
    }
}

} // namespace
