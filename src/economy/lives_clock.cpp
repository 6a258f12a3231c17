#include "economy/lives_clock.h"

#include "economy/cooldown.h"
#include "economy/items_by_time.h"
#include "platform/clock.h"
#include "storage/save_format.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <limits>

namespace livesClock {
namespace {

constexpr int secondsPerHour = 3600;
constexpr double calendarSeconds = 10'000 * 366 * 86'400.0;

int presentZone() {
    const platform::Clock& clock = platform::clock();
    return static_cast<int>(clock.utcOffset(clock.utcNow()).totalSeconds());
}

double clockSeconds() {
    return TimeSpan{platform::clock().utcNow().ticks}.totalSeconds() + saved::clockZone.get(presentZone());
}

double stampedMoment() {
    const std::string text = saved::livesStamp.get();
    double moment = 0;
    std::from_chars(text.data(), text.data() + text.size(), moment);
    return moment >= 0 && moment <= calendarSeconds ? moment : 0;
}

void storeMoment(double seconds) {
    saved::livesStamp.set(fmt::format("{}", seconds));
}

} // namespace

Regain regain(int period, int left, std::int64_t away) {
    const std::int64_t overdue = away - left;
    if (overdue < 0) return {0, static_cast<int>(std::min<std::int64_t>(-overdue, std::numeric_limits<int>::max()))};
    return {1 + overdue / period, static_cast<int>(period - overdue % period)};
}

void followZone() {
    // An older save does not say where it was played last, which may well have been here.
    if (!saved::clockZone.exists()) return saved::clockZone.set(presentZone());
    const int change = presentZone() - saved::clockZone.get();
    if (change == 0) return;
    saved::clockZone.set(presentZone());
    storeMoment(stampedMoment() + change);
    ItemsByTime::followZone(TimeSpan::fromSeconds(change));
    Cooldown::followZone(TimeSpan::fromSeconds(change));
}

void stamp(int left) {
    followZone();
    storeMoment(clockSeconds());
    saved::livesCountdown.set(left);
}

int stampedSecondsLeft() {
    return saved::livesCountdown.get();
}

std::int64_t secondsSinceStamp() {
    return static_cast<std::int64_t>(clockSeconds() - stampedMoment());
}

std::string format(int seconds, bool withHours) {
    const std::string minutes = fmt::format("{:02}:{:02}", seconds / 60 % 60, seconds % 60);
    return withHours || seconds >= secondsPerHour ? fmt::format("{:02}:{}", seconds / secondsPerHour, minutes)
                                                  : minutes;
}

} // namespace livesClock
