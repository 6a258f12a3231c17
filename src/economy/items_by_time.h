#pragma once

#include <string_view>

/// Timed grants of unlimited use of a booster, by the booster's counter key. A grant is a start and a duration in the
/// preferences, so it runs on while the game is closed and every scene sees it.
class ItemsByTime {
public:
    /// Replaces an earlier grant; grants never add up. 0 seconds ends one.
    static void registerTimeForItem(std::string_view itemName, int secondsForItemDuration);
    /// Whole seconds since the start; never negative.
    static int getTimeForItem(std::string_view itemName);
    /// Negative once the grant is over.
    static int getRamainingTimeForItem(std::string_view itemName);
    /// From the end of the grant's first second to the end of its last.
    static bool isItemAvailable(std::string_view itemName);
};
