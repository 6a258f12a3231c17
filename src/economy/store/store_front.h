#pragma once

#include "economy/store/products.h"
#include "engine/component.h"
#include "platform/purchasing.h"

class Text;

/// What the store and its predecessor share: the dealings with the purchasing service, and the grant of coins and
/// lives. The service has one listener, so each scene's store registers anew. It gets its answers also while its
/// window is closed.
class StoreFront : public Component {
public:
    using Processing = platform::Purchasing::Processing;

    bool IsInitialized() const { return initialized; }
    /// Answers whether the service has been asked.
    bool BuyProductID(const std::string& productId) const;
    /// Unlimited lives for `time` seconds as a compensation, which it marks as claimed.
    static void unilimitedFreeHours(int time);

protected:
    void registerProducts(const std::vector<std::string>& productIds);
    /// Leaves the label, which may be absent, as it is where the product is not for sale.
    static void showPrice(const Ref<Text>& label, std::string_view productId);
    /// Hands the product's price and currency to the controller, for the analytics.
    static void notePrice(const shop::Report& report, std::string_view productId);
    /// Keeps the old balance in `saved::coinsBeforePurchase`, from which the wallets count up. A longer run of
    /// unlimited lives goes on.
    static void grant(int coins, int livesHours);
    static void reportPurchase(const shop::Report& report);

private:
    virtual void OnInitialized() = 0;
    virtual Processing ProcessPurchase(const platform::Purchase& purchase) = 0;
    virtual void OnPurchaseFailed(const std::string& /*productId*/, const std::string& /*reason*/) {}

    bool initialized = false;
};
