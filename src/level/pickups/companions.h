#pragma once

/// Small motions that go with the flying rewards.

#include "engine/component.h"

/// Glides from where it first stood to `targetPos`, each time that it is shown.
class StarBehaviour : public Component {
public:
    Ref<Object> targetPos;
    float duration = 0.5f;

private:
    void onEnable() override;
    void onStart() override;
    void restart();
    Routine glide();

    /// Within the parent.
    Vec3 initPos{0};
};

/// Grows the result's stars in, and takes the HUD's goal panel out of their way.
class ScaleRewardStars : public Component {
    void onEnable() override;
};

/// Turns a coin about its upright axis.
class CoinRotation : public Component {
    void onUpdate() override;
};
