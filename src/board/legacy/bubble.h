#pragma once

#include "engine/component.h"
#include "engine/template.h"

/// The bubble of the first boards, from before bubbles became items that hang at a cell. No level makes one.
class Bubble : public Component {
public:
    Template destroyEffect;

    /// Counts it for the goal, and pops it.
    void destroyBubble(Vec3 position);
};
