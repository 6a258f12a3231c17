/*
 * While enabled, moves `progress` from 0 to 1 over `duration` seconds and writes the curves to the
 * material, then disables itself.
 */
#include "level/shield_behaviour.h"

#include "engine/draw/camera_effects.h"
#include "engine/time.h"

namespace {

constexpr float rippleHeight = 0.008f;
constexpr float ripples = 3;

} // namespace

void ShieldBehaviour::onUpdate() {
    progress += gameTime::delta() / duration;
    if (progress < 1)
        show();
    else
        FinishEffect();
}

void ShieldBehaviour::FinishEffect() {
    // Reset before `show`, so the material is left at the curves' start, 0 by default, and the
    // next enabling plays from the beginning.
    progress = 0;
    show();
    setEnabled(false);
}

void ShieldBehaviour::show() {
    effectMaterial->brightness = brightnessCurve(progress);
    effectMaterial->color.a = alphaCurve(progress);
    effectMaterial->ripple = rippleHeight * alphaCurve(progress);
    effectMaterial->ripplePhase = ripples * progress;
}
