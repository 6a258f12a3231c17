#pragma once

#include "engine/object.h"

#include <vector>

/// The colour power-up's show: a cat of the target colour, and fireworks one after another around it.
class CoinCatControll : public Component {
public:
    std::vector<Ref<Object>> vfxParts;
    /// By colour index.
    std::vector<Ref<Object>> coinCatColors;

    void play(int color);

private:
    Routine showParts();
};
