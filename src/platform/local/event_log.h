#pragma once

#include "platform/analytics.h"

#include <cstddef>
#include <string>
#include <string_view>
#include <vector>

/// Where the stand-ins put what a real service would have sent away: `events.log` beside the saves, one line of JSON
/// for each event. A full log becomes `events.log.old`, so the two never take more than twice the limit.
namespace platform::event_log {

constexpr std::size_t sizeLimit = 256 * 1024;

void append(std::string_view service, const std::string& event, const EventValues& values = {});
/// The lines of the current log.
std::vector<std::string> lines();

} // namespace platform::event_log
