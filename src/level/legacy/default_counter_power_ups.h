#pragma once

#include "engine/component.h"

/// Stores the first stocks of the path mode's powers.
class DefaultCounterPowerUps : public Component {
public:
    int Freeze = 0, DestroyPower = 0, Swap = 0, Comodin = 0, SlowMotion = 0, Reverse = 0;

private:
    void onStart() override;
};
