#pragma once

/// The collectibles: one for each story level, 70 to a world. Their pictures are the emoji listed in
/// assets/art/collection.txt, and their lines are in the "items" text table.

#include "engine/draw/picture.h"

namespace collection {

/// No picture for a level that has no item.
Picture pictureOf(int level);

} // namespace collection
