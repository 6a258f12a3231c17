/*
 * Answers achievement calls from a setting and the switchboard. signIn() has to succeed before
 * load() lists anything or reportProgress() logs anything, and callbacks are handed to the
 * switchboard.
 */
#include "platform/local/local_achievements.h"

#include "platform/local/event_log.h"
#include "platform/local/switchboard.h"
#include "platform/settings.h"

namespace platform {

bool LocalAchievements::answers() const {
    return signedIn && !switchboard().unavailable("achievements");
}

void LocalAchievements::signIn(std::function<void(bool success)> done) {
    switchboard().later([this, done = std::move(done)] {
        // Looked up when the answer is due, not when signIn() is called; a failed attempt also
        // ends an earlier sign-in.
        signedIn = !switchboard().unavailable("achievements");
        done(signedIn);
    });
}

void LocalAchievements::load(std::function<void(const std::vector<std::string>& ids)> done) {
    std::vector<std::string> ids;
    const int count = answers() ? settings().getInt("achievementCount") : 0;
    // A count of 3 gives A_1, A_2 and A_3; zero or less gives an empty list.
    for (int number = 1; number <= count; ++number) ids.push_back("A_" + std::to_string(number));
    switchboard().later([ids, done = std::move(done)] { done(ids); });
}

void LocalAchievements::reportProgress(const std::string& id, float percent, std::function<void(bool success)> done) {
    const bool taken = answers();
    if (taken) event_log::append("achievements", id, {{"percent", percent}});
    if (done) switchboard().later([taken, done = std::move(done)] { done(taken); });
}

} // namespace platform
