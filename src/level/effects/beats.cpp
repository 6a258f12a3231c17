/*
 * Pulses objects with scale tweens. DOPunchScale goes through VelmoDTween, whose flag lets one
 * punch run at a time; ButtonBeats repeats its own while enabled.
 */
#include "level/effects/beats.h"

#include "engine/tween.h"

void Velmoran::VelmoDTween::DOPunchScale(Object& objT, Vec3 punch, float duration, int vibrato) {
    if (!std::exchange(animateFlag, false)) return;
    tween::punchScale(objT, punch, duration, vibrato).ownedBy(*this).onComplete([this] { animateFlag = true; });
}

void Velmoran::DOPunchScale::callDoPunchScale() {
    object().get<VelmoDTween>().DOPunchScale(object(), punch, duration, vibrato);
}

void Velmoran::DOPunchScale::onStart() {
    if (m_beat) every(m_restSeconds, [this] { callDoPunchScale(); });
}

void ButtonBeats::onEnable() {
    const auto beat = [this] { tween::punchScale(object(), {punchScale, punchScale, 0}, duration, vibrato); };
    every(delay, beat, startDelay);
}

void ButtonBeats::onDisable() {
    stopRoutines();
    // Finishes a punch that was cut off midway, so that the object does not keep a distorted
    // scale.
    tween::complete(object());
}
