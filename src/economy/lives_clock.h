#pragma once

#include <cstdint>
#include <string>

/// The arithmetic of the lives countdown, and the stamp through which it runs on while the game is paused or closed.
namespace livesClock {

struct Regain {
    std::int64_t lives = 0;
    /// Seconds to the next life; at least 1.
    int countdown = 0;

    bool operator==(const Regain&) const = default;
};

/// What `away` seconds bring when `left` were on the countdown. A clock that was set back lengthens the countdown, so
/// that setting it forward and back again gains nothing.
Regain regain(int period, int left, std::int64_t away);

/// The stamp is in local time, with its zone beside it. A change of zone, if only to summer time, takes it along, and
/// those of timed boosters and cooldowns, and so no time is taken or given, also while the game is closed.
void followZone();

/// Notes that the countdown has this many seconds left now.
void stamp(int left);
int stampedSecondsLeft();
/// Whole seconds since the stamp. A missing or unreadable one is as old as the calendar.
std::int64_t secondsSinceStamp();

/// "29:59", or "01:59:59" where hours are asked for or needed.
std::string format(int seconds, bool withHours);

} // namespace livesClock
