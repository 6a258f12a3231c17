#pragma once

#include "platform/purchasing.h"

namespace platform {

/// Stands in for a purchasing service with a sheet that says no money is charged. Its prices are the asset
/// `prices.json`, in cents by the last part of a product's id.
///
/// Purchases that are paid and not yet complete wait in the preferences, so that completing one is stored in the same
/// transaction as whatever the game grants for it.
class LocalPurchasing : public Purchasing {
public:
    void start(const std::vector<std::string>& productIds, Listener listener) override;
    const Product* find(std::string_view productId) const override;
    void buy(const std::string& productId) override;

private:
    void pay(const std::string& productId);
    void refuse(const std::string& productId, const std::string& reason);
    void deliverUnfinished();

    std::vector<Product> products;
    Listener listening;
    bool sheetShowing = false;
};

} // namespace platform
