#pragma once

/// The names of the numbers that the backend keeps for each player. An invalid level has the empty name, which the
/// backend refuses.

#include <string>

namespace statisticNames {

inline constexpr const char* highestLevel = "levels";
inline constexpr const char* contest = "lvl_testtournament";
inline constexpr unsigned contestVersion = 2;

/// The backend has only `available` statistics for a map's levels, so higher levels start over at the first. With 0,
/// nothing is folded.
std::string ofStoryLevel(int level, int available);
std::string ofExtraLevel(int level, int available);
std::string ofEventLevel(int level);

/// The story level that a name stands for; 0 or less for every other statistic.
int levelOf(const std::string& name);
/// The same for a level of the special event.
int eventLevelOf(const std::string& name);

} // namespace statisticNames
