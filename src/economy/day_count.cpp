#include "economy/day_count.h"

#include "platform/preferences.h"

#include <algorithm>

using platform::prefs;

namespace dayCount {

namespace {

std::string dateKey(const std::string& key) {
    return key + "Date";
}

/// For a save without the date. A day that is still to come is taken as last year's; except tomorrow, which a journey
/// westwards brings about.
int guessSince(int dayOfYear, DateTime today) {
    const int days = today.dayOfYear() - dayOfYear;
    if (days >= -1) return days;
    const int lastYear = today.addDays(-today.dayOfYear()).dayOfYear();
    return std::max(days + lastYear, 1);
}

} // namespace

void store(const std::string& key, DateTime day) {
    prefs().setInt(key, day.dayOfYear());
    prefs().setString(dateKey(key), day.format("yyyy-MM-dd"));
}

int since(const std::string& key, DateTime today) {
    const int dayOfYear = prefs().getInt(key, today.dayOfYear());
    const std::optional<DateTime> date = DateTime::parse(prefs().getString(dateKey(key)));
    if (!date || date->dayOfYear() != dayOfYear) return guessSince(dayOfYear, today);
    return (today.date() - *date).days();
}

} // namespace dayCount
