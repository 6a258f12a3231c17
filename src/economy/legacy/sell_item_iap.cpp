/*
 * Runs the older store: it registers the packs, fills in the labels once the products are ready,
 * and turns each purchase into coins and hours of lives. One table supplies ids, amounts, the pace
 * of the wallet's count and the data for reports. Its order matters, since the first seven rows
 * match the price labels by position. The buttons are locked when a purchase begins and unlocked
 * when it is processed or fails.
 */
#include "economy/legacy/sell_item_iap.h"

#include "core/game_controll.h"
#include "data/texts.h"
#include "economy/get_coins.h"
#include "economy/store/store_window.h"
#include "engine/canvas/button.h"
#include "engine/canvas/text.h"
#include "engine/object.h"
#include "platform/log.h"
#include "storage/save_format.h"

#include <algorithm>

namespace {

using Game = GameControll;

// clang-format off
constexpr SellItemIAP::Pack table[] = {
    // id          coins hours step wait   package, cost, price
    {"coins_25",      25, 0,  1, 0.05f, {1,  17, &Game::pack1cost}},
    {"coins_80",      80, 0,  1, 0,     {2,  51, &Game::pack2cost}},
    {"coins_145",    145, 0,  1, 0,     {3,  86, &Game::pack3cost}},
    {"coins_260",    260, 1,  5, 0,     {4, 137, &Game::pack4cost}},
    {"coins_355",    355, 2,  5, 0,     {5, 172, &Game::pack5cost}},
    {"coins_790",    790, 2, 10, 0,     {6, 343, &Game::pack6cost}},
    {"coins_2300",  2300, 4, 20, 0,     {7, 858, &Game::pack7cost}},
    {"coins_offer",  355, 2,  5, 0,     {0,   0, nullptr}},
};
// clang-format on

constexpr std::string_view specialPrice = "$125.00";

} // namespace

std::span<const SellItemIAP::Pack> SellItemIAP::packs() {
    return table;
}

void SellItemIAP::onStart() {
    std::vector<std::string> ids;
    for (const Pack& pack : table) ids.emplace_back(pack.id);
    registerProducts(ids);
}

void SellItemIAP::OnInitialized() {
    // Ends with the seven labels, so the offer in the eighth row, which has no price field to
    // note, is left out.
    for (std::size_t i = 0; i < prices.size(); ++i) {
        showPrice(prices[i], table[i].id);
        notePrice(table[i].report, table[i].id);
    }
    const platform::Product* offer = platform::purchasing().find("coins_offer");
    // The price text must match character for character; a missing product or any other text shows
    // the ordinary pack.
    const bool onSale = offer && offer->priceText == specialPrice;
    if (onSale) showPrice(packOffer, "coins_offer");
    // The ordinary fifth pack is priced in both layouts, only in a different label.
    showPrice(onSale ? packOfferBad : packNoOffer, "coins_355");
    textoOffer->text = texts::game(onSale ? "oferta" : "mejorcompra");
    btnOffer->setActive(onSale);
    btnNoOffer->setActive(!onSale);
}

void SellItemIAP::sell(const std::string& productId) {
    // Only the service's answer unlocks them again.
    if (BuyProductID(productId)) unblocker->click();
}

StoreFront::Processing SellItemIAP::ProcessPurchase(const platform::Purchase& purchase) {
    const Pack* pack = std::ranges::find_if(table, [&](const Pack& each) { return purchase.product.id == each.id; });
    // An unknown id stays pending, with nothing granted and the buttons still locked.
    if (pack == std::end(table)) return Processing::Pending;

    logInfo("ProcessPurchase: PASS. Product: '{}'", pack->id);
    // The grant comes before the report and the display, and Complete is returned only after it.
    grant(pack->coins, pack->livesHours);
    reportPurchase(pack->report);
    unblocker->unlock();
    close->click();
    AnimCoins(*pack);
    return Processing::Complete;
}

void SellItemIAP::OnPurchaseFailed(const std::string& productId, const std::string& reason) {
    unblocker->unlock();
    logInfo("OnPurchaseFailed: FAIL. Product: '{}', PurchaseFailureReason: {}", productId, reason);
}

void SellItemIAP::AnimCoins(const Pack& pack) {
    audio::play(coinsSound);
    // Ends a count left from an earlier purchase, so that two do not write to one label.
    stop("count");
    // The coins are already granted, so the count starts from the balance before the purchase.
    run("count", wallet::countUp(coins, saved::coinsBeforePurchase.get(), {pack.step, pack.wait}));
}

void BlockBtnsStore::setLocked(bool locked) {
    for (const Ref<Button>& button : buttons) button->interactable = !locked;
}
