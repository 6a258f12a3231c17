#pragma once

#include "engine/component.h"
#include "engine/signal.h"

/// The map's marks for a new cat and for a due achievement reward. As the map opens it also equips a random cat, unless
/// the player has chosen one.
class AlbumNotificationsController : public Component {
public:
    /// On the album's tab, on the achievements' button, and on the menu that holds that button.
    Ref<Object> NotificationObject, AchievementsNotification, OptionsNotification;
    /// Another cat may be the equipped one now.
    Signal<> catEquipped;

    void checkNotifications();

private:
    void onStart() override;
};
