#pragma once

/// The scenery pieces of the three maps, each half a turn of the drum: ground, road and all that stands on it.

#include "scenes/map/world/drum_shape.h"

namespace mapScenery {

/// "World01" to "World32" and "WorldEnd"; "World_DLC_01", "World_DLC_02" and "WorldEnd_DLC"; "World_SE_01" and
/// "World_SE_02"; and the parcel "MapGiftCat/CatBuyMap".
void defineTemplates();

/// Where the gift of a level stands, on a drum of this many slots. The pieces keep those places clear.
drumShape::Spot giftSpot(int level, int slots);

} // namespace mapScenery
