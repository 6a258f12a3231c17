/*
 * Works out the contest's calendar by counting whole weeks from a fixed first Monday, and picks
 * the challenge by taking turns through the table.
 */
#include "online/contest_rules.h"

#include "data/wording.h"

#include <fmt/format.h>

namespace contest {

namespace {
constexpr int daysInWeek = 7;
}

const Challenge& challengeOf(int week) {
    return Challenges[static_cast<std::size_t>(week) % Challenges.size()];
}

DateTime firstMonday() {
    return DateTime::from(2019, 10, 14);
}

int weekAt(DateTime now) {
    // Days 0 to 6 give week 1 and day 7 gives week 2, so week 1 ends as October 21 begins.
    return (now - firstMonday()).days() / daysInWeek + 1;
}

DateTime endOfWeekAt(DateTime now) {
    return firstMonday() + TimeSpan{TimeSpan::ticksPerDay * daysInWeek * weekAt(now)};
}

std::string countdown(TimeSpan left) {
    if (left.days() >= 1) return wording::counted(left.days(), "days");
    return wording::fullClock(left);
}

} // namespace contest
