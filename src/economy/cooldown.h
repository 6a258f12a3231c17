#pragma once

#include "platform/date_time.h"
#include "storage/saved_value.h"

#include <optional>

/// A wait on the calendar clock, which runs on while the game is closed. A saved game notes when it began, or when it
/// ends. None is longer than the whole of it: one that was noted while the clock stood ahead begins anew as it is read.
class Cooldown {
public:
    enum class Noted { BeginningAsDate, BeginningInSeconds, EndPacked };

    constexpr Cooldown(saved::Text key, Noted noted, double hours) : key(key), noted(noted), hours(hours) {}

    void begin() const;
    /// Nothing once it is over, or if it never began or cannot be read.
    TimeSpan left() const;
    bool isOver() const { return left() == TimeSpan{}; }

private:
    std::optional<DateTime> end() const;

    saved::Text key;
    Noted noted;
    double hours;
};
