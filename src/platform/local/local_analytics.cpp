/*
 * Writes analytics and revenue events to the local event log, and silently drops both while
 * "analytics" is set to fail.
 */
#include "platform/local/local_analytics.h"

#include "platform/local/event_log.h"
#include "platform/local/switchboard.h"

namespace platform {

void LocalAnalytics::send(const std::string& event, const EventValues& values) {
    if (!switchboard().failing("analytics")) event_log::append("analytics", event, values);
}

void LocalRevenueTracker::track(const std::string& event, const std::map<std::string, std::string>& values) {
    // Revenue tracked before start() is dropped too.
    if (started && !switchboard().failing("analytics"))
        event_log::append("revenue", event, {values.begin(), values.end()});
}

} // namespace platform
