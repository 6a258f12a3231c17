#pragma once

/// What the start-up and loading screens share.

#include "scenes/kit/node.h"

namespace scenery {

/// Covers `screen` with a sky, drifting clouds and a meadow, and keeps the pointer from whatever lies under it.
void meadow(kit::Node screen);

/// The spinner of tumbling cubes, with "Loading..." beside it.
kit::Node loader(kit::Node parent);

/// The player's cat, which jumps in when it is first shown.
kit::Node mascot(kit::Node parent, float height);

} // namespace scenery
