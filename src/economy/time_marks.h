#pragma once

/// Moments kept in the preferences, in the two forms that saved games have. One that cannot be read counts as missing.

#include "platform/date_time.h"
#include "storage/saved_value.h"

namespace timeMarks {

/// Packed: the universal tick count with the top bit set, as a signed decimal. Both deal in local time.
void storePacked(const saved::OneOf<std::string>& key, DateTime moment);
std::optional<DateTime> readPacked(const saved::OneOf<std::string>& key);

/// Local seconds since the year 1, as a decimal with a point or a comma.
void storeSeconds(const saved::OneOf<std::string>& key, DateTime moment);
std::optional<DateTime> readSeconds(const saved::OneOf<std::string>& key);
/// From such a moment to `now`, in whole seconds. A missing one is as old as the calendar.
std::int64_t secondsSince(const saved::OneOf<std::string>& key, DateTime now);

} // namespace timeMarks
