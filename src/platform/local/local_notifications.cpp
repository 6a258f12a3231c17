#include "platform/local/local_notifications.h"

#include "platform/clock.h"
#include "platform/local/switchboard.h"

namespace platform {

LocalNotifications::LocalNotifications() {
    switchboard().everyStep([this] { showDue(); });
}

void LocalNotifications::schedule(const Notification& notification) {
    if (switchboard().failing("notifications")) return;
    pending[notification.id] = {notification, clock().utcNow().addSeconds(notification.delaySeconds)};
}

void LocalNotifications::showDue() {
    std::erase_if(pending, [](const auto& entry) {
        const auto& [notification, due] = entry.second;
        if (due > clock().utcNow()) return false;
        if (switchboard().notify) switchboard().notify(notification.title, notification.text, notification.sound);
        return true;
    });
}

} // namespace platform
