#pragma once

#include <string>
#include <vector>

class LevelTemplate;

/// What can be known to be wrong with a level without playing it. Each fault is a sentence; none means sound.
namespace validator {

/// A group of two is the poorest move, and a move left over pays more: no win scores less than this for each move.
inline constexpr int pointsOfPoorestMove = 40;

std::vector<std::string> faultsOf(const LevelTemplate& level);

/// Of all the templates and star tables among the assets: also what is missing, and levels that are the same.
std::vector<std::string> faultsOfShippedLevels();

} // namespace validator
