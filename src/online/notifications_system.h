#pragma once

#include "engine/component.h"
#include "platform/date_time.h"

#include <string>

namespace notices {

/// A notification in the game's name and colours. It replaces a pending one with the same id, whatever its kind, and
/// does not look at the player's switch.
void schedule(int id, double delaySeconds, std::string text, std::string largeIcon = "notify_icon_big");

} // namespace notices

/// The player's switch for the notices about lives and the portal.
class ChkNotif : public Component {
public:
    /// Shows while they are off.
    Ref<Object> noNotif;

    void checkNotif();

private:
    void onStart() override;
    void setOff(bool off);
};

/// Keeps the marks of the reminders, and can schedule two of them.
class NotificationsSystem : public Component {
public:
    /// In a minute; once for each installation.
    static void notificationMin1();
    /// At a local time.
    static void notificationLauncher(DateTime when, std::string message);

private:
    void onStart() override;
};
