#pragma once

#include "platform/date_time.h"

namespace platform {

/// The calendar clock and the time zone. Game time, which a pause stops, is the engine's business.
class Clock {
public:
    virtual ~Clock() = default;

    virtual DateTime utcNow() const = 0;
    /// How far local time is ahead of UTC at the given UTC moment.
    virtual TimeSpan utcOffset(DateTime utc) const = 0;

    /// Local time.
    DateTime now() const { return toLocal(utcNow()); }
    DateTime today() const { return now().date(); }
    DateTime toLocal(DateTime utc) const { return utc + utcOffset(utc); }
    DateTime toUtc(DateTime local) const { return local - utcOffset(local - utcOffset(local)); }
};

Clock& clock();

} // namespace platform
