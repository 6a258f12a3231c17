#pragma once

#include "scenes/kit/node.h"

class TurnRoulette;

namespace economy {

/// The older roulette's hidden window, tagged "Roulette", and its button under `buttonPlace`. The scene needs the gift
/// system.
TurnRoulette& addOlderRoulette(kit::Node screen, kit::Node buttonPlace);
/// A scene for developers.
void buildOlderRoulette(Scene& scene);

} // namespace economy
