#pragma once

#include "engine/curve.h"
#include "level/effects/surfaces.h"

/// The flash and the dome of light over the whole picture when a shield saves the level. It stands disabled on the main
/// camera: enabling it plays it once.
class ShieldBehaviour : public ImageEffectBehaviour {
public:
    float duration = 1.4f;
    /// Both over the share of the duration.
    Curve brightnessCurve{{0, 0}, {0.1f, 0.45f}, {0.4f, 0}};
    Curve alphaCurve{{0, 0}, {0.15f, 1}, {0.65f, 0.8f}, {1, 0}};

    void FinishEffect();

private:
    void onUpdate() override;
    void show();

    float progress = 0;
};
