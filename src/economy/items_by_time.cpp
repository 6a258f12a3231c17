/*
 * Keeps each grant as a start in clock ticks and a length in seconds, and works out the rest from
 * these and the present time when asked. Nothing counts down, so a grant ends when its elapsed
 * time passes its length.
 */
#include "economy/items_by_time.h"

#include "economy/type_of_present.h"
#include "platform/clock.h"
#include "storage/save_format.h"

#include <algorithm>
#include <limits>

namespace {

int durationOf(saved::Int itemName) {
    return std::max(0, saved::grantSeconds(itemName).get());
}

/// Gives each running or waiting grant the start that `moved` makes of its own.
template <class Moved>
void moveStarts(Moved moved) {
    // Stops after Escudo, so a kind placed behind it would not be moved.
    for (int kind = 0; kind <= static_cast<int>(TypeOfPresent::Escudo); ++kind) {
        const saved::Int item = boosterKey(static_cast<TypeOfPresent>(kind));
        if (durationOf(item) > 0) saved::grantStart(item).set(moved(saved::grantStart(item).get()));
    }
}

} // namespace

void ItemsByTime::registerTimeForItem(saved::Int itemName, int secondsForItemDuration) {
    saved::grantStart(itemName).set(platform::clock().now().ticks);
    saved::grantSeconds(itemName).set(secondsForItemDuration);
}

int ItemsByTime::getTimeForItem(saved::Int itemName) {
    const std::int64_t start = std::max<std::int64_t>(0, saved::grantStart(itemName).get());
    const std::int64_t elapsed = (platform::clock().now().ticks - start) / TimeSpan::ticksPerSecond;
    // A start that lies ahead of the clock counts as 0 seconds, and a very old one is held at the
    // largest int instead of overflowing.
    return static_cast<int>(std::clamp<std::int64_t>(elapsed, 0, std::numeric_limits<int>::max()));
}

int ItemsByTime::getRamainingTimeForItem(saved::Int itemName) {
    return durationOf(itemName) - getTimeForItem(itemName);
}

bool ItemsByTime::isItemAvailable(saved::Int itemName) {
    const int elapsed = getTimeForItem(itemName);
    // A grant of 60 seconds holds at 1 to 60 elapsed seconds; at 60 the remaining time is already
    // 0.
    return elapsed > 0 && elapsed <= durationOf(itemName);
}

void ItemsByTime::followZone(TimeSpan change) {
    moveStarts([&](std::int64_t start) { return start + change.ticks; });
}

void ItemsByTime::beginLateGrants() {
    const std::int64_t now = platform::clock().now().ticks;
    moveStarts([&](std::int64_t start) { return std::min(start, now); });
}
