/*
 * Runs a purchase from the price list through the sheet to the game's listener. A paid product id
 * is first written to the preferences and then handed over in a later step, where the listener
 * decides whether it is finished or stays in the list. start() must come before buy(), because it
 * fills the product list and sets the listener. It also delivers again what an earlier run left
 * unfinished.
 */
#include "platform/local/local_purchasing.h"

#include "platform/assets.h"
#include "platform/local/presenter.h"
#include "platform/local/switchboard.h"
#include "platform/preferences.h"
#include "platform/settings.h"

#include <fmt/format.h>
#include <nlohmann/json.hpp>

#include <algorithm>
#include <sstream>

namespace platform {

namespace {

/// Product ids, one to a line.
constexpr std::string_view unfinishedKey = "UnfinishedPurchases";

// The receipt is JSON within JSON: the order is a string inside the payload, and the payload a
// string inside the receipt, so a reader has to parse three times.
std::string receiptFor(const std::string& productId) {
    const nlohmann::json order{{"productId", productId}, {"charged", false}};
    const nlohmann::json payload{{"json", order.dump()}, {"signature", "unsigned"}};
    return nlohmann::json{{"Payload", payload.dump()}}.dump();
}

} // namespace

void LocalPurchasing::start(const std::vector<std::string>& productIds, Listener listener) {
    listening = std::move(listener);
    products.clear();
    if (switchboard().failing("purchasing"))
        return switchboard().later([answer = listening.initializeFailed] { answer("PurchasingUnavailable"); });

    const Settings list(assets(), "prices.json");
    // An id "game.coins" looks up "coins", and an entry of 199 becomes 1.99. An id without a dot
    // is looked up whole, since npos + 1 is 0. Products without a price above zero are left out,
    // so buy() refuses them.
    for (const std::string& id : productIds)
        if (const double price = list.getInt(id.substr(id.rfind('.') + 1)) / 100.0; price > 0)
            products.push_back({id, fmt::format("{}{:.2f}", list.get("sign"), price), price, list.get("currency")});
    // The game hears that the shop is ready before any left-over purchase arrives.
    switchboard().later([this, answer = listening.initialized] {
        answer();
        deliverUnfinished();
    });
}

const Product* LocalPurchasing::find(std::string_view productId) const {
    const auto found = std::ranges::find(products, productId, &Product::id);
    return found == products.end() ? nullptr : &*found;
}

void LocalPurchasing::buy(const std::string& productId) {
    const Product* product = find(productId);
    Presenter* presenter = switchboard().presenter;
    if (!product || !presenter) return refuse(productId, "ProductUnavailable");
    if (sheetShowing) return refuse(productId, "ExistingPurchasePending");

    sheetShowing = true;
    const bool payable = !switchboard().unavailable("purchasing-payment");
    // The callback takes the id and not the product pointer, which a new start() would leave
    // dangling.
    presenter->showPurchaseSheet(product->priceText, payable, [this, productId, payable](bool bought) {
        sheetShowing = false;
        bought ? pay(productId) : refuse(productId, payable ? "UserCancelled" : "PaymentDeclined");
    });
}

void LocalPurchasing::pay(const std::string& productId) {
    // The id is stored before anything is delivered, so a run that ends in between loses no paid
    // purchase.
    prefs().setString(unfinishedKey, prefs().getString(unfinishedKey) + productId + '\n');
    switchboard().later([this] { deliverUnfinished(); });
}

void LocalPurchasing::refuse(const std::string& productId, const std::string& reason) {
    switchboard().later([this, productId, reason] {
        // The listener is looked up when the answer runs, and is still empty if start() was never
        // called.
        if (listening.purchaseFailed) listening.purchaseFailed(productId, reason);
    });
}

void LocalPurchasing::deliverUnfinished() {
    if (!prefs().has(unfinishedKey) || switchboard().failing("purchasing-delivery")) return;
    std::istringstream waiting(prefs().getString(unfinishedKey));
    std::string left;
    for (std::string id; std::getline(waiting, id);) {
        const Product* listed = find(id);
        // A product that is no longer listed was still paid for, so it is delivered with its id
        // alone.
        const Purchase purchase{listed ? *listed : Product{id, "", 0, ""}, receiptFor(id)};
        if (listening.purchased(purchase) == Processing::Pending) left += id + '\n';
    }
    left.empty() ? prefs().erase(unfinishedKey) : prefs().setString(unfinishedKey, left);
}

} // namespace platform
