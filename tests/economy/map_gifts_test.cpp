/*
 * Opens the maps with saves in which levels have just been won, and checks that the gift due there
 * appears, pays the right amount and is not given again. The wins are written before the map is
 * opened, because the gift is expected on arrival. The story map is checked level by level, the
 * extra map at its end and the event map by its stars. The side maps also need their flag set on
 * the game controller before their scene is opened.
 */
#include "economy/gifts/map_gifts.h"

#include "core/game_controll.h"
#include "economy/get_coins.h"
#include "economy/take_time.h"
#include "engine/scene.h"
#include "map/swipe_map.h"
#include "platform/preferences.h"
#include "playtest/driver.h"
#include "storage/sql_query.h"

#include <gtest/gtest.h>

#include <algorithm>

using platform::prefs;
using Cat = GameControll::Cat;

namespace {

/// A save in which `level` has just been won.
void win(Driver& player, int level) {
    // Progress stops one level short, and the record of the level itself is added after it. With
    // no coins in the wallet, the balance afterwards is the gift alone.
    player.run("progress " + std::to_string(level - 1) + "\n pref FirstCoins 1\n pref coins 0");
    SqlQuery::insertLevel(level, 3, SqlQuery::statusWon, 1, 30000);
}

// Each level brings three stars, so the number of levels sets the stars: four make 12 and five
// make 15.
void winSideMap(MapKind map, int levels) {
    for (int level = 1; level <= levels; ++level) SqlQuery::insertLevel(level, 3, SqlQuery::statusWon, 1, 30000, map);
}

// Points into the controller's own list, so a change of status through it is a change in the game.
// Null means that no cat is unlocked at that level.
Cat* catOf(int level) {
    std::vector<Cat>& cats = GameControll::instance->Cats;
    const auto found = std::ranges::find(cats, level, &Cat::UnlockLevel);
    return found == cats.end() ? nullptr : &*found;
}

TEST(MapGifts, EveryGiftIsGivenOnceAndLetsThePlayerGoOn) {
    Driver player;
    int giftLevels = 0;
    for (int level = 1; level <= 560; ++level) {
        // Asks by the number of the level alone, whatever has been claimed; dueAt further down
        // also heeds the claim and turns to Nothing after it.
        if (MapGifts::giftAt(level) == MapGifts::Due::Nothing) continue;
        SCOPED_TRACE(level);
        ++giftLevels;
        win(player, level);
        // The album's lesson is not the gift's business.
        player.run("pref albumTutorial 1\n scene Map\n wait visible RewardPopUp\n tap RewardPopUp/Claim");
        player.run("wait hidden RewardPopUp");

        const bool cat = level == 17 || level % 35 == 0;
        // A cat comes without coins. The other gifts pay 15, except the one at level 6 with 90.
        EXPECT_EQ(wallet::balance(), level == 6 ? 90 : cat ? 0 : 15);
        if (cat) {
            EXPECT_NE(catOf(level)->Status, Cat::locked);
        }
        EXPECT_EQ(MapGifts::dueAt(level), MapGifts::Due::Nothing);
        // A flag left on here would mean that the map still takes the gift to be in progress.
        EXPECT_FALSE(scenes::findComponent<SwipeMap_v4>()->isItPresentTime);
        if (level < 560) player.run("tap AdventureTab\n wait tappable LevelWindow/Play");
        player.quit();
    }
    // Keeps the loop from passing idly: if giftAt named no level, every check above would be
    // skipped.
    EXPECT_EQ(giftLevels, 33);
}

TEST(MapGifts, AnOwnedCatStaysOwned) {
    Driver player;
    win(player, 35);
    player.run("scene Map\n wait 0.1");
    // Set in the short time between the opening of the map and the gift. The gift may unlock a
    // locked cat, but must not put an owned one back to merely unlocked.
    catOf(35)->Status = Cat::owned;
    player.run("wait visible RewardPopUp");
    EXPECT_EQ(catOf(35)->Status, Cat::owned);
}

TEST(MapGifts, TheExtraMapEndsInAGiftThatLeavesTheStoryAlone) {
    Driver player;
    player.run("progress 60\n pref FirstCoins 1\n scene Map");
    winSideMap(MapKind::Extra, MapGifts::dlcMaxLevel);
    GameControll::instance->dlcMap = true;
    // The pop-up is left unclaimed on purpose. Opening the map again must neither show it nor pay
    // a second time, so 40 coins are expected after both visits.
    player.run(R"(scene Map_SpecialLevels
                  wait visible RewardPopUp
                  scene Map_SpecialLevels
                  wait 3
                  expect hidden RewardPopUp
                  expect pref coins 40
                  expect pref LastCompletedLevel 52)");
}

TEST(MapGifts, TheEventHasASmallerGiftForTenStars) {
    Driver player;
    player.run("progress 60\n pref FirstCoins 1\n scene Map");
    // 12 stars are enough for the gift at ten but not for the one at fifteen, whose claim must
    // stay at 0.
    winSideMap(MapKind::Event, 4);
    GameControll::instance->specialEvent = true;
    player.run(R"(scene MapSpecialEvent
                  tap StarGift1/Open
                  wait 1.5
                  tap StarGift1/Claim
                  wait 3
                  expect pref coins 25
                  expect text CoinPill 25
                  expect pref Gift1Claimed 1
                  expect pref Gift2Claimed 0)");
}

TEST(MapGifts, TheEventPaysForFifteenStarsOnce) {
    Driver player;
    player.run("progress 60\n pref FirstCoins 1\n scene Map");
    // Exactly 15 stars, the least that earns the larger gift. It holds 50 coins and unlimited
    // lives, and is gone when the map is opened again.
    winSideMap(MapKind::Event, 5);
    GameControll::instance->specialEvent = true;
    player.run(R"(scene MapSpecialEvent
                  tap StarGift2/Open
                  wait 1.5
                  tap StarGift2/Claim
                  wait 1
                  expect text CoinPill 50
                  tap AddLives
                  scene MapSpecialEvent
                  wait 1
                  expect hidden StarGift2)");
    EXPECT_TRUE(TakeTime::isUnlimited());
}

} // namespace
