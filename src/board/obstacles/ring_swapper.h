#pragma once

#include "engine/component.h"

/// Marks a row that turns one column around the tower after every move.
class RingSwapper : public Component {
public:
    int row = 0;
    /// To the viewer's right, where the lower columns lie.
    bool right = false;
};
