#pragma once

#include "engine/component.h"

/// Left over from an older way of timing a level: when the player comes back, it adds the clock to the stamp that the
/// older level starter stored. Nothing in the game acts on the sum.
class timeInBackground : public Component {
public:
    double timeAux = 0;

private:
    void onFocus(bool focused) override;
};
