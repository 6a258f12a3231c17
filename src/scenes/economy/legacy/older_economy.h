#pragma once

/// The scenes that show what the store and the roulette replaced.

#include "scenes/kit/node.h"

class TurnRoulette;

namespace economy {

/// The older roulette's hidden window, tagged "Roulette", and its button under `buttonPlace`. The scene needs the gift
/// system.
TurnRoulette& addOlderRoulette(kit::Node screen, kit::Node buttonPlace);
void buildOlderRoulette(Scene& scene);

} // namespace economy

namespace shop {

void buildOlderStore(Scene& scene);

} // namespace shop
