#pragma once

/// Components that make an object pulse.

#include "engine/object.h"

namespace Velmoran {

/// Punches an object's scale, and drops requests while its punch runs.
class VelmoDTween : public Component {
public:
    void DOPunchScale(Object& objT, Vec3 punch, float duration, int vibrato);

private:
    bool animateFlag = true;
};

/// Punches its object through the `VelmoDTween` beside it: on request, or again and again.
class DOPunchScale : public Component {
public:
    bool m_beat = false;
    float m_restSeconds = 1;
    Vec3 punch{0};
    float duration = 0;
    int vibrato = 0;

    void callDoPunchScale();

private:
    void onStart() override;
};

} // namespace Velmoran

/// Beats for attention while it is enabled.
class ButtonBeats : public Component {
public:
    float punchScale = 0.033f;
    float duration = 1;
    float startDelay = 1.1f;
    /// From the start of one beat to the next.
    float delay = 2.5f;
    int vibrato = 6;

private:
    void onEnable() override;
    void onDisable() override;
};

/// The slower, softer beat of a heart.
class HearthBeat : public ButtonBeats {
public:
    HearthBeat() {
        startDelay = 2.1f;
        delay = 2;
        vibrato = 3;
    }
};
