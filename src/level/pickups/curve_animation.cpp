/*
 * Carries a pickup along curves to its destination, makes the destination swell, and then hides or
 * destroys the pickup. Flight and arrival are routines of the pickup, while the swelling belongs
 * to a component on the destination. Enabling and the first step record the rest state, and
 * disabling restores it for the next flight. One time scale governs flight, pulse and the wait for
 * the pulse, so a skip keeps them in step.
 */
#include "level/pickups/curve_animation.h"

#include "core/game_controll.h"
#include "core/sound_control.h"
#include "engine/animation/animator.h"
#include "engine/canvas/text.h"
#include "engine/draw/particle_system.h"
#include "engine/time.h"
#include "engine/tween.h"
#include "level/effects/fades.h"

#include <algorithm>

namespace {

constexpr float skippedSpeed = 2;
constexpr float captionSpeed = 3;
constexpr float raisedCaption = -15;
constexpr float lingerTime = 1;
constexpr float pulseGrowth = 1.5f;

/// One pulse serves all the pickups that fly to an object, so that none takes a swollen size for its own.
VFXDestinationController& pulseOf(Object& destination) {
    if (!destination.find<VFXDestinationController>())
        buildObjects([&] { destination.add<VFXDestinationController>(); });
    return destination.get<VFXDestinationController>();
}

} // namespace

void CurveAnimation::onCreate() {
    animator = object().find<Animator>();
}

void CurveAnimation::onStart() {
    if (!overrideScale) return;
    startPos = object().position();
    startScale = object().scale().x;
    restKnown = true;
}

void CurveAnimation::onEnable() {
    // Without `overrideScale` the place is read anew at each showing, because only the first step
    // of an overriding pickup sets `restKnown`.
    if (!restKnown) startPos = object().position();
    // The result is not needed here; the call gives the destination its pulse before the flight
    // begins.
    if (finalPosGO) pulseOf(*finalPosGO);
}

void CurveAnimation::onDisable() {
    tween::kill(object());
    // A flight cut short leaves the object displaced and shrunk, so place, size and turn are all
    // put back.
    object().setPosition(overrideScale ? startPos : Vec3(0)).setScale(startScale).setRotation(noTurn);
}

void CurveAnimation::IsSkipped(bool skipped) {
    timeScale = skipped ? skippedSpeed : 1;
    if (animator) animator->speed = timeScale;
}

void CurveAnimation::AddText(const std::string& desText) {
    if (Text* caption = titleGO ? titleGO->find<Text>() : nullptr) caption->text = desText;
}

void CurveAnimation::RaiseText() {
    if (titleGO) titleGO->parent()->setPosition(Vec2(0, raisedCaption));
}

void CurveAnimation::TriggerTravel() {
    object().get<Animator>().trigger("Travel");
}

void CurveAnimation::TravelToTarget() {
    // The destination is read once, so a target that moves during the flight is not followed.
    if (finalPosGO) run(TravelCoRoutine(finalPosGO->worldPosition()));
}

Routine CurveAnimation::TravelCoRoutine(Vec3 finalPos) {
    if (Animator* caption = titleGO ? titleGO->find<Animator>() : nullptr) {
        caption->speed = captionSpeed;
        caption->trigger("Travel");
    }
    // The start is set within the parent but the flight runs in world space, since the destination
    // may hang under another parent.
    const Vec3 from = object().setPosition(startPos).worldPosition();
    // A ring has made its items smaller, and they must not jump back as they set off.
    const float size = std::min(startScale, object().scale().x);
    for (float t = 0; t < 1;) {
        // At normal speed the default flight lasts 1.5 seconds, skipped 0.75. The last step may
        // carry `t` past 1, and the clamp on the share of the way keeps the pickup from
        // overshooting.
        t += gameTime::delta() * timeScale / travelDuration;
        object().setWorldPosition(blend(from, finalPos, std::clamp(timeCurve(t), 0.f, 1.f)));
        object().setScale(scaleCurve(t) * size);
        co_await nextFrame();
    }
    animator->trigger("Finish");
}

void CurveAnimation::GetPowerUpAnimation() {
    if (finalPosGO) run(GetAnimationCoRoutine(finalPosGO->worldPosition(), true));
}

// Needs `finalPosGO`, which `GetPowerUpAnimation` checks before starting this.
Routine CurveAnimation::GetAnimationCoRoutine(Vec3 targetPos, bool destroySystem) {
    PlaySFX();
    for (const Template& particles : particlePrefabs)
        instantiate(particles, finalPosGO.get()).setWorldPosition(targetPos);
    pulseOf(*finalPosGO).ScalePickup(timeScale, finalDestinationScaleDuration, finalDestinationScalecurve);
    // The wait matches the pulse: 0.6 seconds, or 0.3 when skipped. Ending the pickup comes after
    // it, and an override can pass false to do more first.
    co_await seconds(finalDestinationScaleDuration / timeScale);
    if (destroySystem) DestroySystem();
}

void CurveAnimation::DestroySystem() {
    if (disableInstead)
        object().setActive(false);
    else
        object().destroy(lingerTime);
}

void CurveAnimation::StopPSystem() {
    for (ParticleSystem* particles : object().allBelow<ParticleSystem>()) particles->stop();
}

bool CurveAnimation::playStarClip() {
    if (!GameControll::instance || !GameControll::instance->soundControll) return false;
    GameControll::instance->soundControll->playStarSound(1);
    return true;
}

void VFXDestinationController::onCreate() {
    // The size at rest, taken once, so that a pulse that replaces another does not build on a
    // swollen size.
    currentScale = object().scale().x;
    if (auto* change = object().find<ChangeImage>()) change->setEnabled(true);
}

void VFXDestinationController::ScalePickup(float newTimeScale, float newDuration, Curve newScaleCurve) {
    // Two pulses would both write the scale, and the first to finish would remove the component
    // under the other.
    stopRoutines();
    run(pulse(newTimeScale, newDuration, std::move(newScaleCurve)));
}

Routine VFXDestinationController::pulse(float timeScale, float duration, Curve scaleCurve) {
    for (float p = 0; p < 1;) {
        p += gameTime::delta() * timeScale / duration;
        // From a rest size of 1, a curve value of 0.6 gives 1.3. The curve should end at 0 to
        // leave the object at rest size.
        object().setScale(blend(currentScale, pulseGrowth * currentScale, std::clamp(scaleCurve(p), 0.f, 1.f)));
        co_await nextFrame();
    }
    remove();
}
