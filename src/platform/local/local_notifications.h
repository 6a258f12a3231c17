#pragma once

#include "platform/date_time.h"
#include "platform/notifications.h"

#include <map>

namespace platform {

/// Keeps scheduled notifications, in the save too, and hands each to the desktop when it falls due. One that falls due
/// while the game is closed comes at the next start.
class LocalNotifications : public Notifications {
public:
    LocalNotifications();

    void schedule(const Notification& notification) override;
    void cancel(int id) override;

private:
    struct Pending {
        double delaySeconds = 0;
        DateTime due;
        std::string title;
        std::string text;
        bool sound = true;
    };

    void load();
    void store() const;
    void showDue();

    std::map<int, Pending> pending;
};

} // namespace platform
