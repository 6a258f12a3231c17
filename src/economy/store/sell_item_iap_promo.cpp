/*
 * Turns the purchasing service's answers into what the player sees and owns. On start the whole
 * catalogue is registered; once the service is ready, prices are noted and shown. A tap only asks
 * the service to sell: the goods are handed out in ProcessPurchase, which finds the product by the
 * id it receives, saves the grant first, then reports it, and refreshes the windows and counters
 * after that.
 */
#include "economy/store/sell_item_iap_promo.h"

#include "core/game_controll.h"
#include "economy/get_coins.h"
#include "economy/store/promos.h"
#include "economy/store/purchase_receipt.h"
#include "economy/type_of_present.h"
#include "engine/canvas/text.h"
#include "engine/scene.h"
#include "level/camera_controll.h"
#include "level/game_huds.h"
#include "platform/log.h"
#include "ui/change_order.h"
#include "ui/window_animation.h"

void SellItemIAP_Promo::onStart() {
    std::vector<std::string> ids;
    for (const shop::Product& product : shop::catalogue()) ids.push_back(product.id());
    registerProducts(ids);
}

void SellItemIAP_Promo::OnInitialized() {
    for (const shop::Product& product : shop::catalogue()) notePrice(product.report, product.id());
    for (const auto& [product, label] : priceTexts) showPrice(label, product->id());
    setValuesOffer();
    for (const Ref<Object>& mark : oldPriceMarks) mark->setActive(false);
}

void SellItemIAP_Promo::setValuesOffer() {
    if (!pack1Old || !IsInitialized()) return;
    // The former price is worked out as twice the listed one, so 2.49 gives 4.98. Without a
    // listing the label stays as it is.
    if (const auto* listed = platform::purchasing().find(shop::product("promo_1").id()))
        pack1Old->text = fmt::format("{:.2f}", listed->price * 2);
}

StoreFront::Processing SellItemIAP_Promo::ProcessPurchase(const platform::Purchase& purchase) {
    const shop::Product* product = shop::findProduct(purchase.product.id);
    // It has been paid for, so it must wait for a store that knows it.
    if (!product) return Processing::Pending;

    logInfo("ProcessPurchase: PASS. Product: '{}'", purchase.product.id);
    giveItems(*product);
    // Has to come before countCoinsUp, since it stores the old balance from which the wallets
    // count.
    grant(product->coins, product->livesHours);
    disableItem(*product);

    reportPurchase(product->report);
    const PurchaseReceipt receipt(purchase.receipt);
    GameControll::instance->reportRevenue(fmt::format("{}", purchase.product.price), purchase.product.currency,
                                          receipt.inAppPurchaseData, receipt.inAppDataSignature);

    if (canvasTab) canvasTab->closeWindow();
    countCoinsUp(product->coins);
    if (product->suffix == "time_offer" || product->suffix == "promo_1")
        if (auto& window = object().get<WindowAnimation>(); window.isUp()) window.HideWindow();
    sold(*product);
    return Processing::Complete;
}

void SellItemIAP_Promo::giveItems(const shop::Product& product) {
    for (int index = 0; index <= static_cast<int>(TypeOfPresent::Escudo); ++index) {
        const auto kind = static_cast<TypeOfPresent>(index);
        // The order of the enum matters: kinds up to Unicornio get the in-level amount, those
        // after it up to Escudo the pre-level one. So promo_1 adds 1 to each of the former and 2
        // to each of the latter.
        const int count = kind <= TypeOfPresent::Unicornio ? product.inLevelBoosters : product.preLevelBoosters;
        if (count > 0) boosterKey(kind).set(boosterKey(kind).get() + count);
    }
}

void SellItemIAP_Promo::countCoinsUp(int coins) const {
    for (Object* counter : scenes::findTagged("CoinsTxt")) counter->get<GetCoins>().addCoins(coins);
    if (coinsStore && coinsStore->isLive()) coinsStore->addCoins(coins);
}

void SellItemIAP_Promo::disableItem(const shop::Product& product) {
    if (product.promo != 0) promos[product.promo - 1]->setActive(false);
    promoPacks::retire(product.promo);
}

void ProductData::sell() {
    store->BuyProductID(item->id());
    // The flash offer is spent at the tap, without waiting for how the purchase ends.
    onCloseFlashOffer();
}

void ProductData::onCloseFlashOffer() {
    // The object's name is what tells the flash offer from the other buy buttons.
    if (object().name != "SpecialOffer") return;
    GameControll::saveFlashSale();
    if (const auto& rig = GameControll::instance->cameraControll) rig->gameHuds->hideShop();
}
