#pragma once

/// Moments kept in the preferences, in the two forms that saved games have. One that cannot be read counts as missing.

#include "platform/date_time.h"

namespace timeMarks {

/// Packed: the universal tick count with the top bit set, as a signed decimal. Both deal in local time.
void storePacked(std::string_view key, DateTime moment);
std::optional<DateTime> readPacked(std::string_view key);

/// Local seconds since the year 1, as a decimal with a point or a comma.
void storeSeconds(std::string_view key, DateTime moment);
std::optional<DateTime> readSeconds(std::string_view key);

} // namespace timeMarks
