#pragma once

#include <string>

/// Holds what a level shows and offers against what is on its tower. Each audit counts and looks for itself, and never
/// asks the game's own rules for their opinion. It answers what is wrong, or nothing; asking changes nothing.
namespace levelAudit {

/// A cube, an item or a power-up that faces the camera and is not drawn.
std::string findUndrawn();
/// A number or a sign of the HUD that differs from the level's state. The HUD may lag by a moment.
std::string findWrongDisplay();
/// A booster that is lit and not armed, or the other way round.
std::string findWrongLight();
/// A goal for which too little is left, even with the best of luck and this many invaders sent back to try again.
std::string findGoalOutOfReach(int invadersToReturn);

} // namespace levelAudit
