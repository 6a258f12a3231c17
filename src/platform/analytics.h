#pragma once

#include <map>
#include <string>
#include <utility>
#include <variant>
#include <vector>

namespace platform {

using EventValue = std::variant<int, float, bool, std::string>;
/// In the order in which they are sent.
using EventValues = std::vector<std::pair<std::string, EventValue>>;

/// Takes named events with named values. Whether the player has consented is for the caller to check.
class Analytics {
public:
    virtual ~Analytics() = default;
    virtual void send(const std::string& event, const EventValues& values = {}) = 0;
};

/// The advertising partner that is told of purchases. It drops whatever comes before `start`, which needs consent.
class RevenueTracker {
public:
    virtual ~RevenueTracker() = default;
    virtual void start(const std::string& key) = 0;
    virtual void track(const std::string& event, const std::map<std::string, std::string>& values) = 0;
};

Analytics& analytics();
RevenueTracker& revenueTracker();

} // namespace platform
