#pragma once

namespace contest {

/// Of the statistic under which the backend keeps the points.
inline constexpr unsigned statisticVersion = 2;

} // namespace contest
