/*
 * Checks that one clock object follows changes of the time zone while it lives.
 */
#include "platform/desktop/system_clock.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <ctime>

TEST(SystemClock, FollowsTheUserToAnotherTimeZone) {
    const platform::SystemClock clock;
    for (const int hours : {3, -5}) {
        // POSIX counts offsets westward, so "East-3" lies three hours ahead of UTC.
        setenv("TZ", hours > 0 ? "East-3" : "West+5", 1);
        EXPECT_EQ(clock.utcOffset(clock.utcNow()), TimeSpan::fromHours(hours));
    }
    unsetenv("TZ");
    tzset();
}
