#pragma once

/// A developer's buttons over a level, to try the HUD's rarer motions. The cheat panel switches them on.

#include "scenes/kit/node.h"

class GameHuds;

namespace developer {

/// Takes effect in the next level.
void showHudTools(bool shown);
/// Adds nothing unless they are switched on.
void addHudTools(kit::Node ui, GameHuds& hud);

} // namespace developer
