/*
 * Converts between tick counts, calendar fields and text. Calendar questions go through dayOf,
 * which moves the count from year 1 to the Unix epoch that std::chrono uses. Numbers from outside
 * meet in tryFrom, which checks them before it computes ticks, while sums meet in operator+, which
 * holds the result inside the supported years. Parsing first splits the text into numbers and then
 * decides their order.
 */
#include "platform/date_time.h"

#include <algorithm>
#include <cctype>
#include <charconv>
#include <chrono>
#include <cmath>
#include <fmt/format.h>
#include <vector>

namespace {

namespace chrono = std::chrono;

constexpr int lastYear = 9999;
constexpr std::int64_t daysBeforeUnixEpoch = 719'162;
constexpr std::int64_t unixEpochTicks = daysBeforeUnixEpoch * TimeSpan::ticksPerDay;
// The years 1 to 9999 have 3,652,059 days, so this is the last tick of 31 December 9999.
constexpr std::int64_t lastTick = 3'652'059 * TimeSpan::ticksPerDay - 1;

chrono::sys_days dayOf(DateTime time) {
    // Tick 0 gives day -719162, which is 1 January of year 1. The division cuts towards zero, so
    // ticks must not be negative.
    return chrono::sys_days(chrono::days(time.ticks / TimeSpan::ticksPerDay - daysBeforeUnixEpoch));
}

chrono::year_month_day calendar(DateTime time) {
    return dayOf(time);
}

/// The numbers of a date text, and what else decides their meaning.
struct Pieces {
    std::vector<int> numbers;
    bool yearFirst = false;
    bool dotted = false;
    char halfOfDay = 0; ///< 'a' or 'p' on a twelve-hour clock.
};

std::optional<Pieces> split(std::string_view text) {
    Pieces pieces;
    for (size_t at = 0; at < text.size();) {
        const char c = char(std::tolower(static_cast<unsigned char>(text[at])));
        if (c >= '0' && c <= '9') {
            int number = 0;
            const auto [end, error] = std::from_chars(text.data() + at, text.data() + text.size(), number);
            // A run of digits too large for an int rejects the whole text.
            if (error != std::errc()) return std::nullopt;
            const size_t digits = size_t(end - text.data()) - at;
            if (pieces.numbers.empty()) pieces.yearFirst = digits == 4;
            pieces.numbers.push_back(number);
            at += digits;
            continue;
        }
        if (c == 'a' || c == 'p')
            pieces.halfOfDay = c;
        else if (std::string_view(" /-.:,tmz").find(c) == std::string_view::npos)
            return std::nullopt;
        // Only a dot right after the first number marks a day-first date. The dot before a
        // fraction, as in "10:00:00.5", comes too late to count.
        if (c == '.' && pieces.numbers.size() == 1) pieces.dotted = true;
        ++at;
    }
    return pieces;
}

} // namespace

TimeSpan TimeSpan::fromSeconds(double seconds) {
    if (std::isnan(seconds)) return {};
    // Whole seconds and the fraction apart, since a double cannot count ticks exactly over centuries.
    constexpr std::int64_t lastSecond = lastTick / ticksPerSecond;
    constexpr double longest = lastSecond;
    double whole = 0;
    const double fraction = std::modf(std::clamp(seconds, -longest, longest), &whole);
    // 1.25 seconds splits into 1 and 0.25, giving 10,000,000 + 2,500,000 ticks. For negative input
    // both parts are negative, so the sum still holds.
    return {std::int64_t(whole) * ticksPerSecond + std::llround(fraction * ticksPerSecond)};
}

int DateTime::daysInMonth(int year, int month) {
    return int(unsigned((chrono::year(year) / month / chrono::last).day()));
}

std::optional<DateTime> DateTime::tryFrom(int year, int month, int day, int hour, int minute, int second) {
    auto within = [](int value, int low, int high) { return value >= low && value <= high; };
    // The month is checked before daysInMonth is called, because that needs a month from 1 to 12.
    if (!within(year, 1, lastYear) || !within(month, 1, 12) || !within(day, 1, daysInMonth(year, month)) ||
        !within(hour, 0, 23) || !within(minute, 0, 59) || !within(second, 0, 59))
        return std::nullopt;
    const std::int64_t days = chrono::sys_days(chrono::year(year) / month / day).time_since_epoch().count();
    return DateTime{unixEpochTicks + days * TimeSpan::ticksPerDay + hour * TimeSpan::ticksPerHour +
                    minute * TimeSpan::ticksPerMinute + second * TimeSpan::ticksPerSecond};
}

DateTime DateTime::from(int year, int month, int day, int hour, int minute, int second) {
    // Throws std::bad_optional_access when there is no such date.
    return tryFrom(year, month, day, hour, minute, second).value();
}

DateTime DateTime::fromUnixSeconds(double seconds) {
    return DateTime{unixEpochTicks}.addSeconds(seconds);
}

double DateTime::unixSeconds() const {
    return (*this - DateTime{unixEpochTicks}).totalSeconds();
}

std::optional<DateTime> DateTime::parse(std::string_view text) {
    std::optional<Pieces> pieces = split(text);
    // Year, month and day; then hour, minute, second and a fraction, which is dropped.
    if (!pieces || pieces->numbers.size() < 3 || pieces->numbers.size() > 7) return std::nullopt;
    std::vector<int>& n = pieces->numbers;
    // Fills a missing time with zeros and cuts off a seventh number: "2026-03-01 10:00" becomes
    // 2026, 3, 1, 10, 0, 0.
    n.resize(6);
    if (pieces->halfOfDay) {
        if (n[3] > 12) return std::nullopt;
        // 12 AM becomes 0, 12 PM stays 12 and 3 PM becomes 15.
        n[3] = n[3] % 12 + (pieces->halfOfDay == 'p' ? 12 : 0);
    }
    if (pieces->yearFirst) return tryFrom(n[0], n[1], n[2], n[3], n[4], n[5]);
    // "25/12/2026" is day first because 25 cannot be a month, while "3/1/2026" goes on to the last
    // line as 1 March.
    if (pieces->dotted || n[0] > 12) return tryFrom(n[2], n[1], n[0], n[3], n[4], n[5]);
    return tryFrom(n[2], n[0], n[1], n[3], n[4], n[5]);
}

std::optional<DateTime> DateTime::parseTicks(std::string_view text) {
    std::int64_t ticks = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), ticks);
    // The number must fill the whole text, so a trailing space or letter is refused.
    if (error != std::errc() || end != text.data() + text.size() || ticks < 0 || ticks > lastTick) return std::nullopt;
    return DateTime{ticks};
}

int DateTime::year() const {
    return int(calendar(*this).year());
}

int DateTime::month() const {
    return int(unsigned(calendar(*this).month()));
}

int DateTime::day() const {
    return int(unsigned(calendar(*this).day()));
}

int DateTime::dayOfYear() const {
    // 1 February lies 31 days after 1 January, which makes it day 32.
    return int((dayOf(*this) - chrono::sys_days(calendar(*this).year() / 1 / 1)).count()) + 1;
}

std::string DateTime::toString() const {
    return format("yyyy-MM-dd HH:mm:ss");
}

std::string DateTime::format(std::string_view pattern) const {
    // The first match wins, so yyyy must stand before yy, or a four-letter year would come out as
    // two short ones. The length of the name is also the width: month 3 under MM gives "03".
    const std::pair<std::string_view, int> fields[] = {{"yyyy", year()}, {"yy", year() % 100}, {"MM", month()},
                                                       {"dd", day()},    {"HH", hour()},       {"mm", minute()},
                                                       {"ss", second()}};
    std::string text;
    while (!pattern.empty()) {
        const auto* field = std::ranges::find_if(fields, [&](auto& each) { return pattern.starts_with(each.first); });
        const bool plain = field == std::end(fields);
        text += plain ? std::string(1, pattern[0]) : fmt::format("{:0{}}", field->second, field->first.size());
        pattern.remove_prefix(plain ? 1 : field->first.size());
    }
    return text;
}

DateTime DateTime::operator+(TimeSpan span) const {
    const std::int64_t start = std::clamp<std::int64_t>(ticks, 0, lastTick);
    // The span is cut to the room left before it is added, so the sum cannot overflow. From tick
    // 100, a span of -500 is cut to -100 and gives tick 0.
    return {start + std::clamp(span.ticks, -start, lastTick - start)};
}
