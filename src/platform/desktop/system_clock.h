#pragma once

#include "platform/clock.h"

namespace platform {

/// The computer's own clock, in the time zone that the user has set.
class SystemClock : public Clock {
public:
    DateTime utcNow() const override;
    TimeSpan utcOffset(DateTime utc) const override;
};

} // namespace platform
