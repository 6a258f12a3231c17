#pragma once

/// Reminders that the desktop shows after a delay.

#include <string>

namespace platform {

struct Notification {
    int id = 0;
    double delaySeconds = 0;
    std::string title;
    std::string text;
    bool sound = true;
    /// For notifiers that have a use for them; the desktop's has none.
    int accentColor = 0;
    bool vibration = true;
    bool lights = true;
    std::string largeIcon = {};
    std::string smallIcon = {};
};

/// Reminders that appear outside the game's window.
class Notifications {
public:
    virtual ~Notifications() = default;

    /// Replaces a pending notification with the same id.
    virtual void schedule(const Notification& notification) = 0;
    virtual void cancel(int id) = 0;
};

Notifications& notifications();

} // namespace platform
