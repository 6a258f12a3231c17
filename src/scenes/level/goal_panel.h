#pragma once

#include "scenes/kit/node.h"

/// A row of four goal slots whose icons are `side` units wide, with a `HintsManager`. Slots that a level does not use
/// hide themselves, and the rest close up.
kit::Node addGoalPanel(kit::Node parent, std::string name, float side = 150);
/// Makes the panel fill the HUD's card: the fewer the goals, the larger they are.
kit::Node spreadGoals(kit::Node panel);
