#pragma once

#include "platform/date_time.h"
#include "storage/saved_value.h"

/// Timed grants of unlimited use of a booster, by the booster's stock. A grant is a start and a duration in the
/// preferences, so it runs on while the game is closed and every scene sees it.
class ItemsByTime {
public:
    /// Replaces an earlier grant; grants never add up. 0 seconds ends one.
    static void registerTimeForItem(saved::Int itemName, int secondsForItemDuration);
    /// Whole seconds since the start; never negative.
    static int getTimeForItem(saved::Int itemName);
    /// Negative once the grant is over.
    static int getRamainingTimeForItem(saved::Int itemName);
    /// From the end of the grant's first second to the end of its last.
    static bool isItemAvailable(saved::Int itemName);
    /// Grants are stamped in local time. When its zone changes, this takes the stamps along.
    static void followZone(TimeSpan change);
    /// Begins those that were stamped while the clock stood ahead, and would wait for it to get there again.
    static void beginLateGrants();
};
