#pragma once

/// What the start-up and loading screens share.

#include "scenes/kit/node.h"

namespace scenery {

/// Covers `screen` with a sky, drifting clouds and a meadow, and keeps the pointer from whatever lies under it.
void meadow(kit::Node screen);

/// The spinner of tumbling cubes, with "Loading..." beside it.
kit::Node loader(kit::Node parent);

/// The player's cat, standing on the bottom edge of a box of that height. The box's "Cat" carries its animator.
kit::Node mascot(kit::Node parent, float height);

} // namespace scenery
