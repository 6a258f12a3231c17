/*
 * Plays gifts and small purchases on the map through the scripted driver, then checks them in the
 * saved preferences, the wallet and the texts on screen. Most gifts are handed out by calling the
 * manager directly, while claims, the improvement of a reward and purchases go through taps, so
 * both the stored state and the display are covered. The fixture opens the map with 100 coins, and
 * the expected balances are counted from there.
 */
#include "core/game_controll.h"
#include "economy/buy_mini_store.h"
#include "economy/get_coins.h"
#include "economy/gifts/gifts_manager.h"
#include "economy/items_by_time.h"
#include "economy/take_time.h"
#include "engine/canvas/text.h"
#include "engine/scene.h"
#include "platform/preferences.h"
#include "playtest/driver.h"
#include "storage/sql_query.h"
#include "ui/foreground.h"

#include <gtest/gtest.h>

using platform::prefs;
using enum TypeOfPresent;

namespace {

class OnTheMap : public testing::Test {
protected:
    OnTheMap() { player.run("progress 3\n pref FirstCoins 1\n pref coins 100\n scene Map\n wait 1"); }

    static GiftsManager& gifts() { return *GiftsManager::Instance; }

    Driver player;
};

TEST_F(OnTheMap, TheFirstSpinsAreScriptedAndAPrizeComesFromTheWheelThatDrewIt) {
    int row = 0;
    for (const TypeOfPresent expected : {Monedas, Monedas, VidasInfinitas})
        EXPECT_EQ(gifts().RouletteGift(row), expected);
    gifts().GivePresent(row);
    EXPECT_TRUE(TakeTime::isUnlimited());

    // Hours of a booster, once its lesson has been won. Until then they would run out unused, and it is one in stock.
    for (const bool taught : {false, true}) {
        if (taught) SqlQuery::insertLevel(16, 3, SqlQuery::statusWon, 1, 0);
        gifts().GivePresent(6);
        player.wait(2);
        // The first pass puts one in stock. The second gives hours instead, so the stock still
        // reads 1.
        EXPECT_EQ(ItemsByTime::isItemAvailable(saved::Int("ColPowerUp")), taught);
        EXPECT_EQ(prefs().getInt("ColPowerUp"), 1);
    }

    prefs().setInt("RuletaES", 1);
    // The draw is made with the preference at 1, which is set back to 0 before the payment. Row 4
    // must still pay by the wheel that was drawn on: 100 + 55 = 155.
    gifts().RouletteGift(row);
    prefs().setInt("RuletaES", 0);
    gifts().GivePresent(4);
    EXPECT_EQ(wallet::balance(), 155);
    EXPECT_EQ(prefs().getInt("TimesOpenRolete"), 3);
}

TEST_F(OnTheMap, ABoosterAddsToItsStock) {
    prefs().setInt("RowPowerUp", 2);
    gifts().GivePresent(Avion, 3);
    EXPECT_EQ(prefs().getInt("RowPowerUp"), 5);
}

TEST_F(OnTheMap, ARewardIsPaidAtOnceImprovedOnceAndCountedAfterItsClaim) {
    // Place 20 is worth 25 coins, in the wallet before any claim. Closing the ad by hand earns
    // nothing, so 125 stays; letting it run adds 5. The pill goes on showing 100 until the claim,
    // although 130 are already saved.
    gifts().GiveContestGifts(20);
    EXPECT_EQ(wallet::balance(), 125);
    player.run(R"(wait 1
                  offline
                  tap BetterRewards
                  tap NoConnectionWindow/Accept
                  wait hidden NoConnectionWindow
                  online
                  tap BetterRewards
                  tap AdCard/Close
                  wait 1
                  expect pref coins 125)");
    EXPECT_EQ(audio::masterVolume(), 1);
    player.run(R"(tap BetterRewards
                  wait hidden BetterRewards
                  expect pref coins 130
                  expect text GiftCoins/Title 30
                  expect text CoinPill 100
                  tap RewardPopUp/Claim
                  wait hidden RewardPopUp
                  wait 1
                  expect text CoinPill 130)");
    EXPECT_EQ(gifts().GivenGifts.size(), 2u);
    EXPECT_FALSE(foreground::isTaken());
    // Nine coins have made it pulse, one on top of the other.
    EXPECT_EQ(player.object("CoinPill").child("Icon").scale().x, 1);
}

TEST_F(OnTheMap, TheMiniStoreSellsOnlyWhatItNamesAndWhatCanBePaid) {
    BuyMiniStore& store = *scenes::findComponent<BuyMiniStore>(scenes::Among::All);
    // Nothing has been offered yet, so there is nothing to sell and the coins stay.
    store.compra(1);
    EXPECT_EQ(wallet::balance(), 100);

    store.offer(3);
    // Three cost 70 and leave 30. That is too little for three of the next offer, which leads to
    // the connection window while offline, but it pays for one even without a connection.
    player.run("tap BuyThree\n wait hidden MiniStore\n expect pref NumberBoxesPowers 3\n expect text CoinPill 30");
    store.offer(1);
    player.run(R"(offline
                  pref NumberArrowPowers 2
                  tap BuyThree
                  tap NoConnectionWindow/Accept
                  wait hidden NoConnectionWindow
                  tap BuyOne
                  expect pref NumberArrowPowers 3
                  expect pref coins 0)");
}

} // namespace
