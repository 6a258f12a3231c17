#pragma once

#include "engine/component.h"

/// A parcel on the map that stands for a cat which the player does not own. A tap on it leads to the album.
class MapCatGiftController : public Component {
public:
    /// The cat's id.
    int index = 0;
    /// The place on which it stands, and where the cat appears once bought.
    Ref<Object> pivotSpawn;
};
