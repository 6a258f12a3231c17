/*
 * Buys the products through the payment sheet and checks what arrives, then covers the free hours,
 * the layout of the tabs, the notice that reloads the map, the countdown of an offer and the
 * reading of receipts. The products share one test that runs once per row of a table, and the same
 * game goes through a cancelled, a failed and a paid purchase. Anything granted too early
 * therefore spoils the balances checked later.
 */
#include "economy/get_coins.h"
#include "economy/store/products.h"
#include "economy/store/promos.h"
#include "economy/store/purchase_receipt.h"
#include "economy/store/sell_item_iap_promo.h"
#include "economy/store/show_canjeador.h"
#include "economy/take_time.h"
#include "engine/scene.h"
#include "platform/preferences.h"
#include "playtest/driver.h"
#include "playtest/sight.h"

#include <gtest/gtest.h>

using platform::prefs;

namespace {

// What a purchase must add. The two booster numbers are pieces of each kind, not totals, and 0
// seconds means no unlimited lives.
struct Contents {
    const char* suffix;
    int coins, inLevel, preLevel, livesSeconds;
};

// Written out by hand instead of being read from the shop, so a changed product fails here until
// its row is changed too. The last one adds nothing to these stocks.
constexpr Contents everyProduct[] = {
    {"promo_1", 120, 1, 2, 0},        {"promo_2", 1000, 6, 6, 14400},    {"promo_3", 1850, 12, 12, 28800},
    {"promo_4", 2500, 17, 17, 86400}, {"bundle_1", 125, 1, 1, 0},        {"bundle_2", 900, 3, 3, 7200},
    {"bundle_3", 1600, 8, 8, 28800},  {"bundle_4", 3000, 17, 17, 86400}, {"coins_1", 45, 0, 0, 0},
    {"coins_2", 130, 0, 0, 0},        {"coins_3", 300, 0, 0, 0},         {"coins_4", 700, 0, 0, 7200},
    {"coins_5", 1250, 0, 0, 14400},   {"coins_6", 2000, 0, 0, 28800},    {"coins_7", 3500, 0, 0, 86400},
    {"time_offer", 125, 0, 0, 0},     {"ruleta_espe", 0, 0, 0, 0},
};

constexpr const char* inLevelStocks[] = {"BlockPowerUp", "RowPowerUp", "ColPowerUp", "AreaPowerUp", "ColorPowerUp"};
constexpr const char* preLevelStocks[] = {"NumberBombsPowers", "NumberArrowPowers", "NumberBoxesPowers"};
// Not zero, so that adding to a stock can be told from overwriting it.
constexpr int stockBefore = 2;

void expectGranted(const Contents& contents) {
    EXPECT_EQ(wallet::balance(), 50 + contents.coins);
    for (const char* key : inLevelStocks) EXPECT_EQ(prefs().getInt(key), stockBefore + contents.inLevel) << key;
    for (const char* key : preLevelStocks) EXPECT_EQ(prefs().getInt(key), stockBefore + contents.preLevel) << key;
    EXPECT_EQ(TakeTime::isUnlimited(), contents.livesSeconds > 0);
    // While unlimited lives run, the count reads 4 although none was lost; otherwise it is the
    // full 5.
    EXPECT_EQ(TakeTime::lives(), contents.livesSeconds > 0 ? 4 : 5);
    EXPECT_NEAR(TakeTime::instance->getActualSeconds(), contents.livesSeconds, 2);
}

class EveryProduct : public testing::TestWithParam<Contents> {};

TEST_P(EveryProduct, GrantsExactlyItsContentsAndOnlyWhenPaid) {
    Driver player;
    player.run("progress 3\n pref FirstCoins 1\n pref coins 50\n scene Map\n wait 0.1");
    for (const char* key : inLevelStocks) prefs().setInt(key, stockBefore);
    for (const char* key : preLevelStocks) prefs().setInt(key, stockBefore);
    const auto ask = [] {
        scenes::findComponent<SellItemIAP_Promo>(scenes::Among::All)
            ->BuyProductID(shop::product(GetParam().suffix).id());
    };

    ask();
    // Two ways of not paying come first, a cancelled sheet and a payment that fails. Neither may
    // leave anything behind, which the row of zeros checks.
    player.run("tap PurchaseSheet/Cancel\n wait 1.1\n fail purchasing-payment");
    ask();
    player.run("wait 0.4\n back\n wait 1.1\n mend purchasing-payment");
    expectGranted({"", 0, 0, 0, 0});

    ask();
    player.run("tap PurchaseSheet/Buy\n wait 0.5");
    expectGranted(GetParam());
}

// The suffix becomes part of the test's name, so it may hold only letters, digits and underscores
// and must differ from row to row.
INSTANTIATE_TEST_SUITE_P(Store, EveryProduct, testing::ValuesIn(everyProduct),
                         [](const auto& each) { return each.param.suffix; });

TEST(Store, FreeHoursAreClaimedOnlyWhenTheyLengthenTheRun) {
    Driver player;
    player.run("progress 3\n scene Map\n wait 0.1");
    TakeTime::instance->UnlimitedLivesActive(7200);
    SellItemIAP_Promo::unilimitedFreeHours(3600);
    // The offer of 3600 seconds is shorter than the 7200 under way, so it is not used up. The one
    // of 9000 replaces the run instead of adding to it: 9000, not 16200.
    EXPECT_FALSE(prefs().has("BugReward"));
    SellItemIAP_Promo::unilimitedFreeHours(9000);
    EXPECT_EQ(prefs().getString("BugReward"), "claimed");
    EXPECT_NEAR(TakeTime::instance->getActualSeconds(), 9000, 1);
}

TEST(Store, TheTabsStayWhereTheyAreAndTheCardsAnswerAtOnce) {
    Driver player;
    player.run("progress 7\n pref FirstCoins 1\n pref backflvl 1\n scene Map\n wait tappable Buy_promo_1\n wait 1");
    for (const char* screen : {"window 540 960", "window 1600 900"}) {
        player.run(std::string(screen) + "\n tap PromosTab\n wait 1");
        // Taken while another tab is open and compared after the switch, once for an upright
        // window and once for a wide one.
        const Vec2 coins = sight::tapPoint("CoinsTab").value();
        // The card is tapped a tenth of a second after its tab, so it must answer before any
        // longer transition could finish.
        player.run("tap PacksTab\n wait 0.1\n tap Buy_bundle_1\n wait visible PurchaseSheet\n back\n wait 1");
        EXPECT_EQ(sight::tapPoint("CoinsTab"), coins) << screen;
    }
}

TEST(Store, ANoticeReloadsTheMapAfterTheBackendChangedTheProgress) {
    Driver player;
    player.run("progress 3\n pref ChangesFB 2\n scene Map\n wait 0.1");
    const Ref<ShowCanjeador> notice = player.object("LinkExpiredWindow").get<ShowCanjeador>();
    notice->screenLoad = player.object("LoadingWindow");
    notice->hideWindow2();
    EXPECT_EQ(prefs().getInt("ChangesFB"), 0);
    // The reference turns empty when its object is destroyed, which here shows that the old map
    // has gone and a new one is loading.
    player.waitFor("a new map", [&] { return !notice; });
}

TEST(Store, ACountdownShowsDaysThenHoursThenStops) {
    // The offer lasts 604,800 seconds. Above a day, whole days left plus one are shown: at the
    // start 7 + 1 = 8, a second later 6 + 1 = 7. With exactly 86,400 left it still says 2 days,
    // one second later 23 hours. The last second counts as 0 hours, and only after it is there no
    // text.
    const std::pair<int, const char*> cases[] = {
        {0, " 8 days left"},    {1, " 7 days left"},   {86'401, " 6 days left"}, {518'400, " 2 days left"},
        {518'401, " 23 Hours"}, {604'800, " 0 Hours"}, {604'801, "stopped"},
    };
    for (const auto& [elapsed, words] : cases) EXPECT_EQ(promoPacks::timeLeft(elapsed).value_or("stopped"), words);
}

TEST(Store, AReceiptIsSplitAndNeverLogged) {
    // The payload is a JSON text inside a JSON string, so it has to be parsed twice.
    const PurchaseReceipt sound(R"({"Payload": "{\"json\": \"order\", \"signature\": \"seal\"}"})");
    EXPECT_EQ(sound.inAppPurchaseData, "order");
    EXPECT_EQ(sound.inAppDataSignature, "seal");

    Driver player;
    player.printsWarnings = false;
    // Damaged at three depths: no JSON at all, a payload that is none, and a payload without its
    // signature. The last shows that half a receipt yields nothing, even if the order could be
    // read.
    for (const char* damaged : {"secret", R"({"Payload": "secret"})", R"({"Payload": "{\"json\": \"secret\"}"})"})
        EXPECT_EQ(PurchaseReceipt(damaged).inAppPurchaseData, "");
    // Comparing the whole list proves that there is one fixed message for each, with nothing of
    // the receipt's content in it.
    EXPECT_EQ(player.warnings, std::vector<std::string>(3, "Could not parse receipt"));
}

} // namespace
