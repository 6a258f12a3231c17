#pragma once

/// The daily reward's six weeks, and the player's stored place in them.

#include "economy/gifts/gift.h"

namespace loyalty {

inline constexpr int levels = 6;
inline constexpr int days = 7;

/// From 1; one more than `levels` between the last week's end and the next visit to the map.
int level();
/// The last week has been completed once.
bool atTop();
/// The day to be claimed next, from 0.
int day();

/// The picture of a level, from 0. The medal stays the best once the top was reached; the badge follows the level.
int medalOf(int level);
int badgeOf(int level);

/// A gift for each of six days, and three for the seventh. Their `boxIndex` is the day.
Gifts week(int level);
Gifts ofDay(const Gifts& week, int day);

} // namespace loyalty
