#pragma once

/// What moves around a prize wheel, for show alone: its lights and its cages.

#include "engine/component.h"
#include "engine/draw/picture.h"

#include <vector>

class LightBehaviour;

/// The ring of bulbs under this object.
class LightsController : public Component {
public:
    /// At least three, in the order in which a bulb goes through them.
    std::vector<Picture> colorSprites;
    bool startWithEffect = false;

    /// Every other bulb is lit, in turns.
    void BlinkAlternate();
    /// A dark spot runs round.
    void BlinkRow();
    void TurnLights(bool on);
    void InterruptAll() { stopRoutines(); }

private:
    void onEnable() override;
    void onStart() override;

    std::vector<LightBehaviour*> lights() const;
    Routine InstantBlinkAlternate();
    Routine InstantBlinkRow();

    bool alternate = false;
};

/// A bulb, which takes its next colour whenever it goes dark.
class LightBehaviour : public Component {
public:
    Ref<LightsController> lightscontroller;

    /// Dark, in this colour.
    void ResetAll(int newColor);
    void InstantTurn(bool on);

private:
    int colorPlace = 0;
};

/// Turns the cages until it is stopped, and then lets them run down.
class RotationJail : public Component {
public:
    /// Degrees a second.
    float multiplier = 100;
    bool stopit = false;

    void stop() { stopit = true; }
    /// Jerks the cages round once a second, a degree further each time.
    Routine rotationJail();

private:
    void onUpdate() override;
};

/// On the button that stops the cages.
class StopRoulette : public Component {
public:
    Ref<Object> jaulas;

    void stopRoulette();
};

/// Rolls `world` slowly, and for good, from a click on.
class nVideoRotatio : public Component {
public:
    Ref<Object> world;

    void clickRot() { rotationWorld = true; }

private:
    void onUpdate() override;

    bool rotationWorld = false;
};
