/*
 * Plays through older screens with scripted taps and waits. The queue cases prepare a saved state,
 * pretend that a level has just been won, open the scene and expect the right window, which must
 * be off the list once closed. The remaining tests buy from the older store and compare two
 * stopwatches.
 */
#include "core/dev/time_controll.h"
#include "engine/scene.h"
#include "platform/assets.h"
#include "playtest/driver.h"
#include "storage/stack_sql.h"

#include <gtest/gtest.h>

namespace {

struct QueueCase {
    // Serves as key in StackSQL and as name of the test, so it must be unique and hold only
    // letters, digits and underscores.
    const char* tag;
    // Script lines that put the player in the state in which this window is due.
    const char* before;
    /// Sees the window, and closes it.
    const char* visit;
};

const QueueCase queueCases[] = {
    {"Store", "progress 7",
     "wait visible StoreWindow\n expect pref promo 1\n expect pref backWinLvl 0\n wait 2\n back"},
    {"RateUs", "progress 27", "wait tappable RateWindow/Close\n expect pref backWinLvl 0\n tap RateWindow/Close"},
    {"Get_giftlvl", "progress 35\n pref LastCompletedLevel 17",
     "wait tappable RewardPopUp/Claim\n tap RewardPopUp/Claim\n wait 3\n expect pref LastCompletedLevel 35"},
    {"SE_win", "clock 2018-08-31T15:00:00\n progress 24",
     "wait tappable EventWindow/Close\n tap EventWindow/Close\n expect pref EventoVisto 1"},
    {"SE_win2", "clock 2018-09-03T10:00:00\n progress 24\n pref Evento2 activo\n pref EventoVisto 1",
     "wait tappable EventReminder/Close\n tap EventReminder/Close\n wait hidden EventReminder"},
    {"LevelWindow", "progress 8",
     "wait visible LevelWindow\n expect text LevelWindow/Title \"Level 9\"\n wait 1\n back"},
    {"Roulette", "progress 12",
     "wait tappable OlderRouletteWindow/StopWheel\n tap OlderRouletteWindow/StopWheel\n"
     "wait tappable OlderPrize/Collect\n tap OlderPrize/Collect\n expect pref RuletaBand 1"},
};

using FirstQueue = testing::TestWithParam<QueueCase>;

TEST_P(FirstQueue, OpensTheWindowAfterAWinAndTakesItOffTheList) {
    const std::string tag = GetParam().tag;
    Driver game;
    // Marks a win before the scene opens. Several visits check that showing the window has set it
    // back to 0.
    game.run(std::string(GetParam().before) + "\n pref backWinLvl 1");
    // The others become available by their gates.
    if (tag == "LevelWindow") StackSQL::YesAvailable(tag);
    game.run(std::string("scene OlderQueue\n") + GetParam().visit + "\n wait 2");
    EXPECT_FALSE(StackSQL::getValues(tag)->available);
}

// The prefix is left empty, so each case is named by its tag alone.
INSTANTIATE_TEST_SUITE_P(, FirstQueue, testing::ValuesIn(queueCases), [](auto& each) { return each.param.tag; });

TEST(OlderStore, AtItsSpecialPriceTheOfferReplacesTheFifthPack) {
    Driver game;
    // Prices are in hundredths, so 12500 shows as $125.00. The offer still brings the 355 coins of
    // the pack it hides.
    platform::assets().substitute("prices.json",
                                  R"({"currency": "MXN", "sign": "$", "coins_355": 17200, "coins_offer": 12500})");
    game.run(R"(pref FirstCoins 1
        scene OlderStore
        wait 0.5
        tap OpenCoinStore
        wait 1.5
        expect text Praise Sale
        expect hidden Buy_coins_355
        expect text Buy_coins_offer $125.00
        tap Buy_coins_offer
        tap PurchaseSheet/Buy
        wait 3
        expect text CoinPill 355)");
}

TEST(Stopwatch, MeasuresFromTheTapAndFromTheFirstStart) {
    Driver player;
    // The second of waiting before the tap tells the two starting points apart: both clocks must
    // show 2 seconds, not 3, so neither counts from the opening of the scene.
    player.run("scene Developer\n tap Probes\n wait 1\n tap TimeSample\n wait 2");
    const auto& stopwatch = *scenes::findComponent<timeControll>();
    EXPECT_NEAR(TimeSpan{timeControll::getTicksFor("sample")}.totalSeconds(), 2, 0.2);
    EXPECT_NEAR(TimeSpan{stopwatch.getTicksSinceFirstGamePlay()}.totalSeconds(), 2, 0.2);
}

} // namespace
