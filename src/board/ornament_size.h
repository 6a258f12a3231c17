#pragma once

#include "engine/component.h"

/// The cells that an ornament covers, from its own cube downwards and towards lower columns.
class OrnamentSize : public Component {
public:
    int sx = 1;
    int sy = 1;
    /// Its cells count as open, so that nothing climbs through them.
    bool block = false;
    /// The row, from 1 at the top, that stays closed all the same.
    int freeRow = 0;
};
