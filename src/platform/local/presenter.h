#pragma once

#include "platform/save_trouble.h"

#include <functional>
#include <string>
#include <vector>

namespace platform {

/// Somebody who has logged in on this computer.
struct LocalAccount {
    std::string id;
    std::string name;
};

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
    /// Says that something in this folder could not be saved or read: once, until there has been no trouble for a
    /// while.
    virtual void showSaveTrouble(SaveTrouble trouble, const std::string& folder) = 0;
    /// Calls `chosen` once, with the name that was picked or typed, or with the empty text.
    virtual void showAccountChooser(const std::vector<LocalAccount>& accounts,
                                    std::function<void(const std::string& name)> chosen) = 0;
    /// Says how a friend can join on this computer.
    virtual void showInvitation(std::function<void(bool confirmed)> closed) = 0;
};

} // namespace platform
