/*
 * Schedules local notices, applies the player's switch for them, and sets up the saved marks that
 * reminders rely on. The switch is saved as "off", so 0 means that notices are wanted. Turning it
 * off also cancels pending notices, but schedule itself never looks at it.
 */
#include "online/notifications_system.h"

#include "data/language.h"
#include "data/texts.h"
#include "engine/object.h"
#include "platform/clock.h"
#include "platform/notifications.h"
#include "storage/save_format.h"

#include <array>
#include <cmath>

namespace {

// Both reminders below use this id, so the later one replaces the pending one. It is also among
// switchedNotices, so the switch cancels either.
constexpr int reminderNotice = 1;
/// The notices about lives, and the portal's.
constexpr std::array switchedNotices{1, 2};
constexpr int accentColor = 0x2bd8e6;

void markOnce(saved::Text key, const std::string& value) {
    if (!key.exists()) key.set(value);
}

} // namespace

void notices::schedule(int id, double delaySeconds, std::string text, std::string largeIcon) {
    // Fractions of a second are cut off, not rounded: 90.7 becomes 90.
    platform::notifications().schedule({.id = id,
                                        .delaySeconds = std::trunc(delaySeconds),
                                        .title = "Mitzlings Tumble",
                                        .text = std::move(text),
                                        .accentColor = accentColor,
                                        .largeIcon = std::move(largeIcon),
                                        .smallIcon = "notify_icon_small"});
}

void ChkNotif::onStart() {
    setOff(saved::notificationsOff.get() != 0);
}

// Flips the saved value: a stored 0 calls setOff(true), which stores 1 and shows noNotif.
void ChkNotif::checkNotif() {
    setOff(saved::notificationsOff.get() == 0);
}

void ChkNotif::setOff(bool off) {
    noNotif->setActive(off);
    saved::notificationsOff.set(off ? 1 : 0);
    // Nor may one come that is already on its way.
    if (off)
        for (const int id : switchedNotices) platform::notifications().cancel(id);
}

void NotificationsSystem::onStart() {
    if (languages::ofDevice() != Language::Spanish) {
        // The moments keep the value of the first start, in ticks, while the marks below are set
        // back to "1" at every start. On a Spanish device neither is touched here.
        for (const auto& value : {saved::rewardReminderMoment, saved::eveningReminderMoment})
            markOnce(value, std::to_string(platform::clock().now().ticks));
        for (const auto& value : {saved::rewardReminderMark, saved::eveningReminderMark}) value.set("1");
    }
    for (const auto& value : {saved::day1ReminderMark, saved::day2ReminderMark, saved::day3ReminderMark})
        markOnce(value, "1");
}

void NotificationsSystem::notificationMin1() {
    // The mark's existence is what counts, not its value.
    if (saved::minuteReminderMark.exists()) return;
    notices::schedule(reminderNotice, 60, texts::game("notif24"));
    saved::minuteReminderMark.set("1");
}

void NotificationsSystem::notificationLauncher(DateTime when, std::string message) {
    notices::schedule(reminderNotice, (when - platform::clock().now()).totalSeconds(), std::move(message));
}
