#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace platform {

/// A consumable, as the purchasing service lists it.
struct Product {
    std::string id;
    /// As the player should read it, with its currency sign.
    std::string priceText;
    double price = 0;
    /// ISO 4217.
    std::string currency;
};

struct Purchase {
    Product product;
    /// Proof of payment, and so a secret: a JSON object whose text "Payload" holds another, with "json" and
    /// "signature".
    std::string receipt;
};

/// Purchases for real money. Every answer comes in a later step.
class Purchasing {
public:
    /// A purchase that is left pending is delivered again after the next `start`.
    enum class Processing { Complete, Pending };

    struct Listener {
        std::function<void(const std::string& reason)> initializeFailed;
        std::function<Processing(const Purchase&)> purchased;
        std::function<void(const std::string& productId, const std::string& reason)> purchaseFailed;
        std::function<void()> initialized;
    };

    virtual ~Purchasing() = default;

    /// Registers these products and this listener, in place of any earlier ones.
    virtual void start(const std::vector<std::string>& productIds, Listener listener) = 0;
    /// Null for a product that is not registered, or not for sale.
    virtual const Product* find(std::string_view productId) const = 0;
    virtual void buy(const std::string& productId) = 0;
};

Purchasing& purchasing();

} // namespace platform
