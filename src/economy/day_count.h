#pragma once

#include "platform/date_time.h"

#include <algorithm>

/// The calendar days from a stored day of the year to `today`. Saves hold no year, so a day that is still to come is
/// taken as last year's; except tomorrow, which a journey westwards brings about, and which gives -1.
inline int daysSince(int dayOfYear, DateTime today) {
    const int days = today.dayOfYear() - dayOfYear;
    if (days >= -1) return days;
    const int lastYear = today.addDays(-today.dayOfYear()).dayOfYear();
    return std::max(days + lastYear, 1);
}
