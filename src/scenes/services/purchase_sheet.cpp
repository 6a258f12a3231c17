// What stands where a payment would be asked for.

#include "scenes/kit/kit.h"
#include "scenes/services/service_overlay.h"

// `closed` hears true after a click on "Buy" and false however else the sheet is closed. If it is
// not `payable`, the price still shows, but with another picture and explanation and no such
// button, so the answer can only be false.
void ServiceOverlay::showPurchaseSheet(const std::string& priceText, bool payable,
                                       std::function<void(bool bought)> closed) {
    // Outlives this call, since the button sets it and the closing handler reads it later.
    auto bought = std::make_shared<bool>(false);
    const auto fill = [&](kit::Window sheet) {
        const kit::Node halves = sheet.split();
        const kit::Node till = halves.column().gap(6);
        till.icon("Picture", payable ? "icons/shop" : "icons/offline", 240).bobbing(6);
        till.title("Price", kit::plain(priceText), 88);
        const kit::Node words = halves.column();
        words.label("Explanation", payable ? "purchaseStandIn" : "purchaseUnavailable").maxWidth(680);
        const kit::Node answers = words.row("Answers");
        answers.button("Cancel", "purchaseCancel", kit::Hue::Cream).closes(sheet);
        if (payable) answers.button("Buy", "buy_ns").onClick([bought] { *bought = true; }).closes(sheet);
    };
    openSheet("PurchaseSheet", "purchaseStandInTitle", fill, [bought, closed = std::move(closed)] { closed(*bought); });
}
