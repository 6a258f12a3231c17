#include "economy/items_by_time.h"

#include "platform/clock.h"
#include "platform/preferences.h"
#include "storage/preference_arrays.h"

#include <algorithm>
#include <limits>

namespace {

std::string startKey(std::string_view itemName) {
    return std::string(itemName) + "ByTimeStart";
}

std::string durationKey(std::string_view itemName) {
    return std::string(itemName) + "ByTimeDuration";
}

int durationOf(std::string_view itemName) {
    return std::max(0, platform::prefs().getInt(durationKey(itemName)));
}

} // namespace

void ItemsByTime::registerTimeForItem(std::string_view itemName, int secondsForItemDuration) {
    PreferenceArrays::SetLong(startKey(itemName), platform::clock().now().ticks);
    platform::prefs().setInt(durationKey(itemName), secondsForItemDuration);
}

int ItemsByTime::getTimeForItem(std::string_view itemName) {
    const std::int64_t start = std::max<std::int64_t>(0, PreferenceArrays::GetLong(startKey(itemName)));
    const std::int64_t elapsed = (platform::clock().now().ticks - start) / TimeSpan::ticksPerSecond;
    return static_cast<int>(std::clamp<std::int64_t>(elapsed, 0, std::numeric_limits<int>::max()));
}

int ItemsByTime::getRamainingTimeForItem(std::string_view itemName) {
    return durationOf(itemName) - getTimeForItem(itemName);
}

bool ItemsByTime::isItemAvailable(std::string_view itemName) {
    const int elapsed = getTimeForItem(itemName);
    return elapsed > 0 && elapsed <= durationOf(itemName);
}
