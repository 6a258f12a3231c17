#pragma once

/// Days kept in the preferences. Their keys hold only the day of the year, so the whole date is stored beside each.

#include "platform/date_time.h"
#include "storage/saved_value.h"

namespace dayCount {

void store(saved::Int key, DateTime day);
/// The calendar days from the stored one to `today`; negative if the clock was set back.
int since(saved::Int key, DateTime today);
/// The same for a term. One that was stored while the clock stood ahead begins today.
int passed(saved::Int key, DateTime today);

} // namespace dayCount
