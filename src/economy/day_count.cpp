#include "economy/day_count.h"

#include "storage/save_format.h"

#include <algorithm>

namespace dayCount {

namespace {

/// For a save without the date. A day that is still to come is taken as last year's; except tomorrow, which a journey
/// westwards brings about.
int guessSince(int dayOfYear, DateTime today) {
    const int days = today.dayOfYear() - dayOfYear;
    if (days >= -1) return days;
    const int lastYear = today.addDays(-today.dayOfYear()).dayOfYear();
    return std::max(days + lastYear, 1);
}

} // namespace

void store(saved::Int key, DateTime day) {
    key.set(day.dayOfYear());
    saved::dateOf(key).set(day.format("yyyy-MM-dd"));
}

int since(saved::Int key, DateTime today) {
    const int dayOfYear = key.get(today.dayOfYear());
    const std::optional<DateTime> date = DateTime::parse(saved::dateOf(key).get());
    if (!date || date->dayOfYear() != dayOfYear) return guessSince(dayOfYear, today);
    return (today.date() - *date).days();
}

int passed(saved::Int key, DateTime today) {
    const int days = since(key, today);
    if (days < 0) store(key, today);
    return std::max(days, 0);
}

} // namespace dayCount
