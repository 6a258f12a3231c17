#pragma once

/// The cats of a level's HUD. Each builder takes a node that fills the screen, unless it says otherwise, and dresses
/// its cat as the equipped one.

#include "scenes/kit/node.h"

class CatCelebrationGift;
class QiEndGameSpriteSwitch;
class TigerControl;
class TigerHudControl;

namespace cats {

/// The mascot in its portal, about 270 units square, with its speech bubble. It stands in the top right corner: move
/// `tigerPositionV`, `tigerPositionH` and `tigerPositionHEX` to put it elsewhere.
TigerControl& addMascot(kit::Node hud);
/// The mascot that flies in with the megaphone.
TigerHudControl& addMegaphoneMascot(kit::Node hud);
/// Shows nothing until `catIn`.
CatCelebrationGift& addCelebration(kit::Node hud);
/// The unhappy cat of the lost level's window: a box of this height in any parent.
QiEndGameSpriteSwitch& addEndGameFigure(kit::Node parent, float height = 380);

} // namespace cats
