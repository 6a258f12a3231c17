/*
 * Keeps the waiting notifications in a map by id and writes the whole map to the preferences after
 * each change. The constructor loads the map before it asks for polls, so the first step already
 * sees what fell due between two runs. Each step compares the due times with the clock, hands over
 * what is due and drops it from both places.
 */
#include "platform/local/local_notifications.h"

#include "platform/clock.h"
#include "platform/local/switchboard.h"
#include "platform/log.h"
#include "platform/preferences.h"

#include <nlohmann/json.hpp>

#include <algorithm>

namespace platform {

namespace {

/// A list of [id, delay, due in ticks, title, text, sound].
constexpr std::string_view pendingKey = "PendingNotifications";

} // namespace

LocalNotifications::LocalNotifications() {
    load();
    switchboard().everyStep([this] { showDue(); });
}

void LocalNotifications::load() {
    if (!prefs().has(pendingKey)) return;
    try {
        for (const auto& each : nlohmann::json::parse(prefs().getString(pendingKey))) {
            // A clock that stood ahead when it was scheduled makes it wait once more, and no longer.
            const DateTime latest = clock().utcNow().addSeconds(each.at(1));
            pending[each.at(0)] = {each.at(1), std::min(DateTime{each.at(2)}, latest), each.at(3), each.at(4),
                                   each.at(5)};
        }
        // Stores the shortened waits, or each start would put them off again. With a delay of 3600
        // seconds and a due time a day too late, this load sets it one hour ahead, and a restart
        // half an hour later finds half an hour left.
        store();
    } catch (const nlohmann::json::exception& error) {
        // Reading stops at the first bad entry: those before it stay pending, and the saved text
        // stays as it is until the next store().
        logWarning("The reminders in the save cannot be read: {}", error.what());
    }
}

void LocalNotifications::store() const {
    nlohmann::json all;
    for (const auto& [id, each] : pending)
        all.push_back({id, each.delaySeconds, each.due.ticks, each.title, each.text, each.sound});
    all.empty() ? prefs().erase(pendingKey) : prefs().setString(pendingKey, all.dump());
}

void LocalNotifications::schedule(const Notification& notification) {
    if (switchboard().failing("notifications")) return;
    const double delay = notification.delaySeconds;
    // An id that is already pending is replaced, and its wait starts afresh.
    pending[notification.id] = {delay, clock().utcNow().addSeconds(delay), notification.title, notification.text,
                                notification.sound};
    store();
}

void LocalNotifications::cancel(int id) {
    if (pending.erase(id)) store();
}

void LocalNotifications::showDue() {
    const auto shown = std::erase_if(pending, [](const auto& entry) {
        const Pending& each = entry.second;
        if (each.due > clock().utcNow()) return false;
        if (switchboard().notify) switchboard().notify(each.title, each.text, each.sound);
        return true;
    });
    if (shown > 0) store();
}

} // namespace platform
