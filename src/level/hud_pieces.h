#pragma once

/// Small displays that stand beside the goal slots.

#include "engine/curve.h"
#include "engine/object.h"
#include "engine/template.h"

/// Shows none to all of its children "1", "2" and "3".
class StarsCounterScript : public Component {
public:
    int numberStars = 0;

    void SetStars(int numStars);
};

/// Draws the eye to the moves counter.
class MovesUIAnimation : public Component {
public:
    /// Beats until it is stopped.
    void StartPulse();
    void StopPulse();
    void GetExtraMoves();

private:
    bool pulsing = false;
};

/// A trail of paw prints, its sprites, which fade in and out one after another, ever more slowly.
class HintBehaviour : public Component {
public:
    Curve alphaOverTime{{0, 0}, {0.15f, 1}, {0.6f, 1}, {1, 0}};
    /// From the first paw to the last.
    Curve alphaIntensity{{0, 0.6f}, {1, 0.3f}};
    /// The wait before the first paw, and the one that the later waits approach.
    Vec2 delayBetweenPawsRange{0.2f, 0.7f};
    float pawDuration = 2.5f;
    /// The rest before the trail is laid again.
    float loopDuration = 30;

    void StartSequence();

private:
    void onStart() override { StartSequence(); }
    Routine trail();

    RoutineId currentSequence{};
};

/// Lays a trail of paw prints where it stands.
class HintController : public Component {
public:
    Template hintPrefab;
    Ref<Object> hintObject;

private:
    void onStart() override { hintObject = instantiate(hintPrefab, &object()); }
};
