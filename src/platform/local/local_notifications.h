#pragma once

#include "platform/date_time.h"
#include "platform/notifications.h"

#include <map>

namespace platform {

/// Keeps scheduled notifications while the game runs, and hands each to the desktop when it falls due.
class LocalNotifications : public Notifications {
public:
    LocalNotifications();

    void schedule(const Notification& notification) override;
    void cancel(int id) override { pending.erase(id); }

private:
    struct Pending {
        Notification notification;
        DateTime due;
    };

    void showDue();

    std::map<int, Pending> pending;
};

} // namespace platform
