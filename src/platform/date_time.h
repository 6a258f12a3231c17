#pragma once

#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

/// A length of time, in ticks of 100 ns. It may be negative.
struct TimeSpan {
    static constexpr std::int64_t ticksPerSecond = 10'000'000;
    static constexpr std::int64_t ticksPerMinute = 60 * ticksPerSecond;
    static constexpr std::int64_t ticksPerHour = 60 * ticksPerMinute;
    static constexpr std::int64_t ticksPerDay = 24 * ticksPerHour;

    std::int64_t ticks = 0;

    static TimeSpan fromSeconds(double seconds);
    static TimeSpan fromHours(double hours) { return fromSeconds(hours * 3600); }
    static TimeSpan fromDays(double days) { return fromSeconds(days * 86400); }

    double totalSeconds() const { return double(ticks) / ticksPerSecond; }
    double totalMinutes() const { return double(ticks) / ticksPerMinute; }
    double totalHours() const { return double(ticks) / ticksPerHour; }

    /// The parts that a countdown shows, cut towards zero: hours are 0 to 23, minutes and seconds 0 to 59.
    int days() const { return int(ticks / ticksPerDay); }
    int hours() const { return int(ticks / ticksPerHour % 24); }
    int minutes() const { return int(ticks / ticksPerMinute % 60); }
    int seconds() const { return int(ticks / ticksPerSecond % 60); }

    TimeSpan operator+(TimeSpan other) const { return {ticks + other.ticks}; }
    TimeSpan operator-(TimeSpan other) const { return {ticks - other.ticks}; }
    TimeSpan operator-() const { return {-ticks}; }
    auto operator<=>(const TimeSpan&) const = default;
};

/// A reading of a calendar and a wall clock, with no time zone: ticks of 100 ns since 1 January of year 1. Saves hold
/// it as those ticks or as the text of `toString`. Arithmetic stays within the years 1 to 9999.
struct DateTime {
    std::int64_t ticks = 0;

    /// For a date known to exist; `tryFrom` is for numbers that come from outside.
    static DateTime from(int year, int month, int day, int hour = 0, int minute = 0, int second = 0);
    static std::optional<DateTime> tryFrom(int year, int month, int day, int hour = 0, int minute = 0, int second = 0);
    static DateTime fromUnixSeconds(double seconds);
    static int daysInMonth(int year, int month);

    /// Reads "2026-03-01T10:00:00", "2026-03-01 10:00", "2026/03/01", "3/1/2026 10:00:00 AM" (month first unless the
    /// first number is above 12) and "01.03.2026 10:00:00" (day first).
    static std::optional<DateTime> parse(std::string_view text);
    /// Reads the decimal text of a tick count.
    static std::optional<DateTime> parseTicks(std::string_view text);

    int year() const;
    int month() const;
    int day() const;
    int hour() const { return timeOfDay().hours(); }
    int minute() const { return timeOfDay().minutes(); }
    int second() const { return timeOfDay().seconds(); }
    /// 1 on the first of January.
    int dayOfYear() const;
    /// Midnight at the start of this day.
    DateTime date() const { return {ticks - timeOfDay().ticks}; }
    TimeSpan timeOfDay() const { return {ticks % TimeSpan::ticksPerDay}; }
    double unixSeconds() const;

    DateTime addSeconds(double seconds) const { return *this + TimeSpan::fromSeconds(seconds); }
    DateTime addHours(double hours) const { return *this + TimeSpan::fromHours(hours); }
    DateTime addDays(double days) const { return *this + TimeSpan::fromDays(days); }

    /// "2026-03-01 10:00:00" in every language, so that a save still reads after the language changes.
    std::string toString() const;
    /// Replaces yyyy, yy, MM, dd, HH, mm and ss in the pattern and keeps everything else.
    std::string format(std::string_view pattern) const;

    DateTime operator+(TimeSpan span) const;
    DateTime operator-(TimeSpan span) const { return *this + -span; }
    TimeSpan operator-(DateTime earlier) const { return {ticks - earlier.ticks}; }
    auto operator<=>(const DateTime&) const = default;
};
