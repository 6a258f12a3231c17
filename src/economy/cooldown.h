#pragma once

#include "platform/date_time.h"
#include "storage/saved_value.h"

#include <optional>

/// A wait on the calendar clock, which runs on while the game is closed. A saved game notes when it began, in local
/// time, or when it ends, packed. None is longer than the whole of it: one that was noted while the clock stood ahead
/// begins anew as it is read.
class Cooldown {
public:
    enum class Noted { BeginningAsDate, BeginningInSeconds, EndPacked };

    constexpr Cooldown(saved::Text key, Noted noted, double hours) : key(key), noted(noted), hours(hours) {}

    void begin() const;
    /// Nothing once it is over, or if it never began or cannot be read.
    TimeSpan left() const;
    bool isOver() const { return left() == TimeSpan{}; }

    /// When the time zone changes, this takes those that are noted in local time along.
    static void followZone(TimeSpan change);

private:
    std::optional<DateTime> read() const;
    void store(DateTime moment) const;

    saved::Text key;
    Noted noted;
    double hours;
};

namespace cooldowns {

extern const Cooldown freeSpin, lifeVideo, freeCoins, limitedOffer, seasonSale;

} // namespace cooldowns
