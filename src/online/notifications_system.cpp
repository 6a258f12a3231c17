#include "online/notifications_system.h"

#include "data/texts.h"
#include "engine/object.h"
#include "platform/clock.h"
#include "platform/device.h"
#include "platform/notifications.h"
#include "platform/preferences.h"

#include <cmath>

using platform::prefs;

namespace {

constexpr int reminderNotice = 1;
constexpr int accentColor = 0x2bd8e6;
constexpr const char* switchKey = "notificacion";

void markOnce(const char* key, const std::string& value) {
    if (!prefs().has(key)) prefs().setString(key, value);
}

} // namespace

void notices::schedule(int id, double delaySeconds, std::string text, std::string largeIcon) {
    platform::notifications().schedule({.id = id,
                                        .delaySeconds = std::trunc(delaySeconds),
                                        .title = "Mitzlings Tumble",
                                        .text = std::move(text),
                                        .accentColor = accentColor,
                                        .largeIcon = std::move(largeIcon),
                                        .smallIcon = "notify_icon_small"});
}

void ChkNotif::onStart() {
    setOff(prefs().getInt(switchKey) != 0);
}

void ChkNotif::checkNotif() {
    setOff(prefs().getInt(switchKey) == 0);
}

void ChkNotif::setOff(bool off) {
    noNotif->setActive(off);
    prefs().setInt(switchKey, off ? 1 : 0);
}

void NotificationsSystem::onStart() {
    if (platform::device().language() != "es") {
        for (const char* key : {"dateRew", "date7"}) markOnce(key, std::to_string(platform::clock().now().ticks));
        for (const char* key : {"NotifRew", "Notif7oclock"}) prefs().setString(key, "1");
    }
    for (const char* key : {"NotifDay1", "NotifDay2", "NotifDay3"}) markOnce(key, "1");
}

void NotificationsSystem::notificationMin1() {
    if (prefs().has("NotifMinut1")) return;
    notices::schedule(reminderNotice, 60, texts::game("notif24"));
    prefs().setString("NotifMinut1", "1");
}

void NotificationsSystem::notificationLauncher(DateTime when, std::string message) {
    notices::schedule(reminderNotice, (when - platform::clock().now()).totalSeconds(), std::move(message));
}
