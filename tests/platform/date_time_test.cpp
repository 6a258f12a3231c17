#include "platform/date_time.h"

#include <gtest/gtest.h>

namespace {

TEST(DateTime, CountsTicksFromYearOneAndKnowsTheCalendar) {
    EXPECT_EQ(DateTime::from(1, 1, 1).ticks, 0);
    EXPECT_EQ(DateTime::fromUnixSeconds(0).ticks, 621'355'968'000'000'000);

    const DateTime leapYearsEnd = DateTime::from(2028, 12, 31, 23, 59, 59);
    EXPECT_EQ(leapYearsEnd.dayOfYear(), 366);
    EXPECT_EQ(leapYearsEnd.addSeconds(1).format("yyddMM HH"), "290101 00");
    EXPECT_EQ(DateTime::parseTicks(std::to_string(leapYearsEnd.ticks)), leapYearsEnd);
}

TEST(DateTime, StaysInRangeWhateverASaveHolds) {
    EXPECT_EQ(DateTime().addDays(-1), DateTime());
    EXPECT_EQ(DateTime::from(2026, 1, 1).addSeconds(1e300).toString(), "9999-12-31 23:59:59");
    for (const char* text : {"", "-1", "12x", "9223372036854775807"}) EXPECT_FALSE(DateTime::parseTicks(text)) << text;
}

TEST(DateTime, ReadsTheUsualFormsAndRefusesTheRest) {
    const std::pair<const char*, const char*> cases[] = {
        {"2026-03-01T10:00:05", "2026-03-01 10:00:05"},
        {"2026-03-01 10:00:05.250", "2026-03-01 10:00:05"},
        {"2026/03/01", "2026-03-01 00:00:00"},
        {"3/1/2026 12:30:00 AM", "2026-03-01 00:30:00"},
        {"3/1/2026 1:30:00 PM", "2026-03-01 13:30:00"},
        {"25/12/2026 08:00", "2026-12-25 08:00:00"},
        {"01.03.2026 10:00:00", "2026-03-01 10:00:00"},
        {"2026-02-29", "refused"},
        {"2026-03-01 24:00:00", "refused"},
        {"99999999999-1-1", "refused"},
        {"yesterday", "refused"},
        {"", "refused"},
    };
    for (const auto& [text, expected] : cases) {
        const std::optional<DateTime> time = DateTime::parse(text);
        EXPECT_EQ(time ? time->toString() : "refused", expected) << text;
    }
}

} // namespace
