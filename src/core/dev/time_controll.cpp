#include "core/dev/time_controll.h"

#include "platform/clock.h"
#include "platform/log.h"
#include "platform/preferences.h"

namespace {

std::int64_t now() {
    return platform::clock().now().ticks;
}

std::int64_t stamp(const std::string& key) {
    const std::int64_t ticks = now();
    platform::prefs().setString(key, std::to_string(ticks));
    return ticks;
}

std::optional<DateTime> storedStamp(const std::string& key) {
    return DateTime::parseTicks(platform::prefs().getString(key));
}

} // namespace

void timeControll::onStart() {
    const auto first = storedStamp("firstStartPlayTime");
    firstStartPlayTime = first ? first->ticks : stamp("firstStartPlayTime");
    actualStartPlayTime = stamp("actualStartPlayTime");
}

void timeControll::onUpdate() {
    logInfo("SAMPLE TIME {}", getTicksFor("sample") / secondDivisor);
}

std::int64_t timeControll::getTicksFor(const std::string& objectName) {
    const auto start = storedStamp(objectName + "SetTime");
    return start ? now() - start->ticks : 0;
}

void timeControll::resetTicksFor(const std::string& objectName) {
    stamp(objectName + "SetTime");
}

std::int64_t timeControll::getTicksSinceFirstGamePlay() const {
    return now() - firstStartPlayTime;
}
