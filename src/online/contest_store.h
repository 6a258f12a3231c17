#pragma once

/// The names under which the contest keeps things.

namespace contest {

inline constexpr unsigned statisticVersion = 2;

/// The week that the player is in.
inline constexpr const char* weekKey = "ContestIndex";
/// Points that wait to be sent.
inline constexpr const char* pendingKey = "contestInternalScore";
/// The place last shown, from 0. Absent while it is unknown.
inline constexpr const char* placeKey = "ContestPlacement";
/// The final place of an ended week, until its prize has been claimed.
inline constexpr const char* prizeKey = "ContestPrizeDue";
/// Present until the backend has taken this week's starting value.
inline constexpr const char* resetKey = "ContestResetDue";

} // namespace contest
