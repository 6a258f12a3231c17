/*
 * Stands between the store and the purchasing service. registerProducts hands over a listener
 * whose callbacks lead to the store's virtual methods; until the service has reported that it is
 * ready, BuyProductID refuses. The static helpers put prices on labels, note them for the
 * analytics, and grant coins and lives.
 */
#include "economy/store/store_front.h"

#include "core/game_controll.h"
#include "economy/get_coins.h"
#include "economy/take_time.h"
#include "engine/canvas/text.h"
#include "platform/log.h"
#include "storage/save_format.h"
#include "storage/sql_query.h"

using platform::purchasing;

void StoreFront::registerProducts(const std::vector<std::string>& productIds) {
    // The service may answer after this scene's store has gone, so the callbacks hold a reference
    // that they can test, not a bare this.
    const Ref<StoreFront> self = this;
    platform::Purchasing::Listener listener;
    listener.initializeFailed = [](const std::string& reason) {
        logWarning("OnInitializeFailed InitializationFailureReason:{}", reason);
    };
    listener.purchased = [self](const platform::Purchase& purchase) {
        // With no store left to grant it, the purchase stays pending.
        return self ? self->ProcessPurchase(purchase) : Processing::Pending;
    };
    listener.purchaseFailed = [self](const std::string& productId, const std::string& reason) {
        if (self) self->OnPurchaseFailed(productId, reason);
    };
    listener.initialized = [self] {
        if (!self) return;
        // Set before the call, because OnInitialized may ask IsInitialized.
        self->initialized = true;
        self->OnInitialized();
    };
    purchasing().start(productIds, std::move(listener));
}

bool StoreFront::BuyProductID(const std::string& productId) const {
    if (!initialized) {
        logWarning("BuyProductID FAIL. Not initialized.");
        return false;
    }
    if (!purchasing().find(productId)) {
        logWarning("BuyProductID: FAIL. Not purchasing product, either is not found or is not available for purchase");
        return false;
    }
    logInfo("Purchasing product asychronously: '{}'", productId);
    purchasing().buy(productId);
    return true;
}

void StoreFront::showPrice(const Ref<Text>& label, std::string_view productId) {
    if (const auto* listed = purchasing().find(productId); listed && label) label->text = listed->priceText;
}

void StoreFront::notePrice(const shop::Report& report, std::string_view productId) {
    const auto* listed = purchasing().find(productId);
    if (!listed || !report.price) return;
    *GameControll::instance.*report.price = static_cast<float>(listed->price);
    GameControll::instance->coin = listed->currency;
}

void StoreFront::grant(int coins, int livesHours) {
    constexpr int secondsPerHour = 3600;
    // The old balance is kept before the new one is written: with 50 coins and a purchase of 120,
    // 50 is kept here and 170 becomes the balance.
    saved::coinsBeforePurchase.set(wallet::balance());
    saved::coins.set(wallet::balance() + coins);
    if (livesHours > 0) TakeTime::instance->UnlimitedLivesActive(livesHours * secondsPerHour);
}

void StoreFront::reportPurchase(const shop::Report& report) {
    GameControll& game = *GameControll::instance;
    game.GA_moneyPurchase(report.cost, report.package, SqlQuery::getMaxLevel());
    game.recordPurchase(report.price ? game.*report.price : 0, report.package, game.coin);
}

void StoreFront::unilimitedFreeHours(int time) {
    // Where the count already reaches the given time nothing changes, and the gift is not marked
    // as claimed either.
    if (TakeTime::instance->getActualSeconds() >= time) return;
    saved::apologyGift.set(saved::claimed);
    TakeTime::instance->UnlimitedLivesActive(time);
}
