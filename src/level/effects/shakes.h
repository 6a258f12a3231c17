#pragma once

/// Components that shake their object.

#include "engine/curve.h"
#include "engine/object.h"

/// Shakes an element of the canvas along one axis, as a refusal or a call for attention.
class UIObjectShaker : public Component {
public:
    Curve axisShakeCurve{{0, 0}, {0.15f, 1}, {0.35f, -1}, {0.55f, 0.6f}, {0.75f, -0.3f}, {1, 0}};
    float duration = 0.4f;
    float shakeStrenght = 16;

    /// 0 is sideways, anything else up and down.
    void Shake(int axis = 0);

private:
    void onStart() override { originalPosition = object().position(); }

    Vec3 originalPosition{0};
};

/// Wiggles an item's body now and then, nodding and turning in turn.
class CatButShake : public Component {
public:
    void forceShake() { wiggle(true); }

private:
    void onStart() override;
    void wiggle(bool sideways);
};
