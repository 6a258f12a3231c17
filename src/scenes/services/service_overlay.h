#pragma once

#include "engine/ref.h"
#include "platform/local/presenter.h"

#include <map>

class Object;

namespace kit {
class Node;
class Window;
} // namespace kit

/// Draws what the stand-ins for outside services show, on a canvas over everything that outlives scene loads, and hands
/// them the links that are dropped onto the window. Each sheet is built when it is asked for, in a file of its own.
class ServiceOverlay : public Tracked, public platform::Presenter {
public:
    ServiceOverlay();
    ~ServiceOverlay() override;

    void showAdCard(bool rewarded, std::function<void(bool ranToEnd)> closed) override;
    void showBanner(bool shown) override;
    void showPurchaseSheet(const std::string& priceText, bool payable,
                           std::function<void(bool bought)> closed) override;
    void showSavedPicture(const std::string& path) override;
    void showSaveTrouble(platform::SaveTrouble trouble, const std::string& folder) override;
    void showAccountChooser(const std::vector<platform::LocalAccount>& accounts,
                            std::function<void(const std::string& name)> chosen) override;
    void showInvitation(std::function<void(bool confirmed)> closed) override;

private:
    /// Call it inside `buildObjects`.
    kit::Node screen();
    /// Opens a window that `fill` furnishes. However it is closed, `closed` is called once and the window goes.
    void openSheet(const std::string& name, const char* titleKey, const std::function<void(kit::Window)>& fill,
                   std::function<void()> closed);

    /// Puts a note, which takes no taps, under those that are up. Call it inside `buildObjects`.
    static kit::Node addNote(kit::Node column, const std::string& name, const char* picture, const char* words,
                             const std::string& path);

    Ref<Object> canvas;
    Ref<Object> banner;
    Ref<Object> notes;
    Ref<Object> shareNote;
    /// When the note on each trouble was last known to be up.
    std::map<platform::SaveTrouble, double> noteLastSeen;
};
