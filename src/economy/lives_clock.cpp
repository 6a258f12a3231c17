/*
 * Works out regained lives from one stored stamp: a time and the seconds then left. Its times are
 * UTC plus the zone kept in the save, not the device's present one. When the zone changes, the
 * kept zone and the stamps move by the same difference, so a journey neither gives nor takes
 * waiting time.
 */
#include "economy/lives_clock.h"

#include "economy/cooldown.h"
#include "economy/items_by_time.h"
#include "economy/time_marks.h"
#include "platform/clock.h"
#include "storage/save_format.h"

#include <fmt/format.h>

#include <algorithm>
#include <limits>

namespace livesClock {
namespace {

constexpr int secondsPerHour = 3600;

int presentZone() {
    const platform::Clock& clock = platform::clock();
    return static_cast<int>(clock.utcOffset(clock.utcNow()).totalSeconds());
}

DateTime now() {
    return platform::clock().utcNow() + TimeSpan::fromSeconds(saved::clockZone.get(presentZone()));
}

} // namespace

// The period must not be 0. With a period of 1800, 300 left and 4000 away, 3700 are overdue: 1 + 2
// lives, and 1800 - 100 = 1700 seconds to the next.
Regain regain(int period, int left, std::int64_t away) {
    const std::int64_t overdue = away - left;
    // A clock set back makes the wait longer: -100 away with 300 left gives 400.
    if (overdue < 0) return {0, static_cast<int>(std::min<std::int64_t>(-overdue, std::numeric_limits<int>::max()))};
    return {1 + overdue / period, static_cast<int>(period - overdue % period)};
}

void followZone() {
    // An older save does not say where it was played last, which may well have been here.
    if (!saved::clockZone.exists()) return saved::clockZone.set(presentZone());
    // Taken before the new zone is stored, or the difference would be 0.
    const TimeSpan change = TimeSpan::fromSeconds(presentZone() - saved::clockZone.get());
    if (change.ticks == 0) return;
    saved::clockZone.set(presentZone());
    if (const std::optional<DateTime> stamped = timeMarks::readSeconds(saved::livesStamp))
        timeMarks::storeSeconds(saved::livesStamp, *stamped + change);
    ItemsByTime::followZone(change);
    Cooldown::followZone(change);
}

void stamp(int left) {
    // The stamp must be written in the zone that is saved with it.
    followZone();
    timeMarks::storeSeconds(saved::livesStamp, now());
    saved::livesCountdown.set(left);
}

int stampedSecondsLeft() {
    return saved::livesCountdown.get();
}

std::int64_t secondsSinceStamp() {
    return timeMarks::secondsSince(saved::livesStamp, now());
}

std::string format(int seconds, bool withHours) {
    const std::string minutes = fmt::format("{:02}:{:02}", seconds / 60 % 60, seconds % 60);
    // 125 seconds read 02:05, or 00:02:05 with hours; 3725 read 01:02:05 either way.
    return withHours || seconds >= secondsPerHour ? fmt::format("{:02}:{}", seconds / secondsPerHour, minutes)
                                                  : minutes;
}

} // namespace livesClock
