/*
 * Runs a spin as one chain of routines: speed up, turn steadily, slow down onto the slot, then
 * call the owner back. StopSpin only leaves the slot and clears a flag, so it may come during the
 * run-up; the flag is read after the first steady step.
 */
#include "economy/roulette/wheel_controller.h"

#include "engine/object.h"
#include "engine/time.h"

#include <algorithm>

void SpinSounds::PlayClip(const Sound& clip, bool loop) {
    // Set for each clip, or the one after the spinning loop would repeat too.
    m_audioSource->loop = loop;
    m_audioSource->play(clip);
}

void SpinSounds::onDisable() {
    if (m_audioSource) m_audioSource->clip = {};
}

void WheelController::StartSpin() {
    spin = true;
    stopRoutines();
    run(spinUntilStopped());
}

void WheelController::StopSpin(int prizeIdx) {
    prizeIndex = prizeIdx;
    spin = false;
}

float WheelController::angleOf(const Object& wheel) {
    // The inner remainder can be negative: -30 becomes 330, while 400 becomes 40.
    return std::fmod(std::fmod(wheel.euler().z, 360.f) + 360, 360.f);
}

Routine WheelController::spinUntilStopped() {
    showEffects(true);
    co_await StartSpinCorrutine();
    co_await IdleSpin();
    co_await StopSpinCorrutine();
    showEffects(false);
    if (driver()) driver()->ActivateGift();
}

Routine WheelController::StartSpinCorrutine() {
    for (float t = 0; t < 1;) {
        t += gameTime::delta() / startDuration;
        turnTo(speed * direction() * accelerationCurve(t));
        co_await nextFrame();
    }
}

Routine WheelController::IdleSpin() {
    if (driver()) driver()->PlayAudioSpin();
    do {
        turnTo(angleOf(object()) + speed * direction() * gameTime::delta() / spinDuration);
        co_await nextFrame();
    } while (spin);
}

Routine WheelController::StopSpinCorrutine() {
    const float from = angleOf(object());
    // The target does not depend on where the wheel is now. With speed 80, 9 units and slot 2 it
    // is 720 + 112.5, so the wheel rests at 112.5 degrees. The deceleration curve must end at 1 to
    // get there.
    const float to = (turnsBeforeStop * speed + (static_cast<float>(prizeIndex) + 0.5f) * slotWidth) * direction();
    for (float t = 0; t < 1;) {
        t += gameTime::delta() / stopDuration;
        turnTo(blend(from, to, std::clamp(decelerationCurve(t), 0.f, 1.f)));
        co_await nextFrame();
    }
}

WheelOwner* WheelController::driver() const {
    // Null when neither is set, so callers check it.
    return rouletteController ? rouletteController.get() : dailyController.get();
}

void WheelController::turnTo(float degrees) {
    object().setEuler({0, 0, degrees});
}

void WheelController::showEffects(bool on) {
    OuterEffect->setActive(on);
    InnerEfect->setActive(on);
}
