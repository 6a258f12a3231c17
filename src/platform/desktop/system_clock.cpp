#include "platform/desktop/system_clock.h"

#include <ctime>

namespace platform {

DateTime SystemClock::utcNow() const {
    timespec now{};
    clock_gettime(CLOCK_REALTIME, &now);
    return DateTime::fromUnixSeconds(double(now.tv_sec)) + TimeSpan{now.tv_nsec / 100};
}

TimeSpan SystemClock::utcOffset(DateTime utc) const {
    const auto moment = std::time_t(utc.unixSeconds());
    std::tm local{};
    tzset(); // By itself `localtime_r` stays in the zone in which the game was started.
    return localtime_r(&moment, &local) ? TimeSpan::fromSeconds(double(local.tm_gmtoff)) : TimeSpan{};
}

} // namespace platform
