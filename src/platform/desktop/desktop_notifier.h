#pragma once

#include <string>

namespace platform {

/// Hands a notification to the desktop's notification service, without waiting. Where there is none, nothing shows.
void notifyDesktop(const std::string& title, const std::string& text, bool sound);
/// Waits until they have all been sent, for a program that is about to end.
void flushNotifications();

} // namespace platform
