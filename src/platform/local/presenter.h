#pragma once

#include <functional>
#include <string>

namespace platform {

/// The few screens that the stand-ins need, where a vendor's service would bring its own. The game draws them.
class Presenter {
public:
    virtual ~Presenter() = default;

    /// Calls `closed` once, when the card has run its time or the player has closed it.
    virtual void showAdCard(bool rewarded, std::function<void(bool ranToEnd)> closed) = 0;
    virtual void showBanner(bool shown) = 0;
    /// Calls `closed` once. Unless it is `payable`, the sheet only says that nothing can be bought now.
    virtual void showPurchaseSheet(const std::string& priceText, bool payable,
                                   std::function<void(bool bought)> closed) = 0;
    /// Says where a shared picture was saved; an empty path means that it could not be.
    virtual void showSavedPicture(const std::string& path) = 0;
};

} // namespace platform
