#pragma once

#include "platform/analytics.h"

namespace platform {

/// Stands in for an analytics service: events go to the local event log and nowhere else.
class LocalAnalytics : public Analytics {
public:
    void send(const std::string& event, const EventValues& values) override;
};

/// The same for purchase revenue.
class LocalRevenueTracker : public RevenueTracker {
public:
    void start(const std::string&) override { started = true; }
    void track(const std::string& event, const std::map<std::string, std::string>& values) override;

private:
    bool started = false;
};

} // namespace platform
