#include "economy/cooldown.h"

#include "economy/time_marks.h"
#include "platform/clock.h"

#include <algorithm>

void Cooldown::begin() const {
    const DateTime now = platform::clock().now();
    switch (noted) {
    case Noted::BeginningAsDate: return key.set(now.toString());
    case Noted::BeginningInSeconds: return timeMarks::storeSeconds(key, now);
    case Noted::EndPacked: return timeMarks::storePacked(key, now.addHours(hours));
    }
}

std::optional<DateTime> Cooldown::end() const {
    if (noted == Noted::EndPacked) return timeMarks::readPacked(key);
    const auto beginning = noted == Noted::BeginningAsDate ? DateTime::parse(key.get()) : timeMarks::readSeconds(key);
    if (!beginning) return {};
    return beginning->addHours(hours);
}

TimeSpan Cooldown::left() const {
    const std::optional<DateTime> ending = end();
    if (!ending) return {};
    const TimeSpan whole = TimeSpan::fromHours(hours), left = *ending - platform::clock().now();
    if (left <= whole) return std::max(left, TimeSpan{});
    begin();
    return whole;
}
