#pragma once

/// Flares, twinkling lights and shines. Ranges are (least, most).

#include "engine/curve.h"
#include "engine/object.h"

class Image;

/// A flare of three images. An animation changes the values, and they follow.
class FlareFXBehaviour : public Component {
public:
    Ref<Image> flares;
    Ref<Image> outerRing;
    Ref<Image> innerRing;
    float spriteFade = 1;
    /// Zooms shrink: at 2 a picture is half its size.
    float zoomFlares = 1;
    float outerRingZoom = 2.25f;
    float innerRingZoom = 2.5f;
    Color outeRingColor;
    Color innerRingColor;

private:
    void onUpdate() override;
};

/// Swings and fades a flare's sprite, each at a speed of its own, in swings a second.
class FlareRotationController : public Component {
public:
    float rotationRange = 0;
    Vec2 rotationSpeedRange{0.3f, 0.6f};
    Vec2 fadeSpeedRange{0.5f, 1};

    void StartAnimations();

private:
    void onDisable() override;
};

/// Makes a light's sprite swell and shrink, out of step with its neighbours.
class AdditiveLightsEffectRandomizer : public Component {
public:
    float maxDelay = 3;
    Vec2 speedLimits{0.5f, 1};
    Vec2 zoomAmountLimits{0.2f, 0.4f};

private:
    void onCreate() override;
};

/// Sweeps a band of light over the image beside it.
class UIUVShineController : public Component {
public:
    Vec2 shineRange{-0.5f, 0.5f};
    Curve alphaCurve{{0, 0}, {0.3f, 1}, {0.7f, 1}, {1, 0}};
    float duration = 1;

    /// Starts one sweep.
    void IsEffectActive(bool on);
    bool IsEffectActive() const { return isEffectActive; }

private:
    bool isEffectActive = false;
};

/// A glint on the image beside it, which turns while it pulses and then pauses.
class Shine_RotateScale : public Component {
public:
    float rotateSpeed = 5;
    Curve pulseCurve{{0, 0}, {0.5f, 1}, {1, 0}};
    float pulseDuration = 0;
    float waitingTime = 3;

private:
    void onUpdate() override;

    float t = 0;
};
