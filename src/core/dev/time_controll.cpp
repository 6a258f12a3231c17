/*
 * Stores moments as clock ticks in decimal text and measures time by subtracting a stored stamp
 * from the current clock. The first start is kept once written, while the latest is overwritten on
 * each start.
 */
#include "core/dev/time_controll.h"

#include "platform/clock.h"
#include "platform/log.h"
#include "storage/save_format.h"

namespace {

std::int64_t now() {
    return platform::clock().now().ticks;
}

std::int64_t stamp(const saved::OneOf<std::string>& key) {
    const std::int64_t ticks = now();
    key.set(std::to_string(ticks));
    return ticks;
}

std::optional<DateTime> storedStamp(const saved::OneOf<std::string>& key) {
    return DateTime::parseTicks(key.get());
}

} // namespace

void timeControll::onStart() {
    const auto first = storedStamp(saved::firstStart);
    // If the stored text does not parse as ticks, this start is recorded as the first.
    firstStartPlayTime = first ? first->ticks : stamp(saved::firstStart);
    actualStartPlayTime = stamp(saved::latestStart);
}

void timeControll::onUpdate() {
    // Integer division drops the fraction, so 2.9 seconds are logged as 2.
    logInfo("SAMPLE TIME {}", getTicksFor("sample") / secondDivisor);
}

std::int64_t timeControll::getTicksFor(const std::string& objectName) {
    const auto start = storedStamp(saved::stopwatch(objectName));
    return start ? now() - start->ticks : 0;
}

void timeControll::resetTicksFor(const std::string& objectName) {
    stamp(saved::stopwatch(objectName));
}

std::int64_t timeControll::getTicksSinceFirstGamePlay() const {
    return now() - firstStartPlayTime;
}
