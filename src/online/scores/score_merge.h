#pragma once

/// How the scores on the backend and the story's progress on this computer are brought together.

#include "platform/backend.h"

#include <map>

namespace scoreMerge {

/// Level to score. A statistic stands for each level that folds onto it, of which there is one in every `available`, up
/// to the statistic of the highest level; and always for the first of them, since levels are won in order.
std::map<int, int> scoresByLevel(const std::vector<platform::Statistic>& statistics, int available);

/// Stores the scores that are better on the backend, and returns those that it lacks or has lower, by level.
std::map<int, int> intoProgress(const std::map<int, int>& backendScores);

} // namespace scoreMerge
