/*
 * A canvas element is shaken by a curve around its resting place, and an item's body is wiggled by
 * a repeating timer.
 */
#include "level/effects/shakes.h"

#include "engine/tween.h"
#include "platform/random.h"

void UIObjectShaker::Shake(int axis) {
    const Vec3 reach = (axis == 0 ? axis::right : axis::up) * shakeStrenght;
    // Offsets are measured from the position stored in `onStart`, not the current one, so repeated
    // shakes do not add up to a drift.
    const auto place = [this, reach](float t) { object().setPosition(originalPosition + reach * axisShakeCurve(t)); };
    tween::value(*this, 0.f, 1, duration, place).ease(Ease::Linear).onComplete([this] {
        object().setPosition(originalPosition);
    });
}

void CatButShake::onStart() {
    constexpr float period = 10;
    Random& chance = platform::decorRandom();
    // The flag lives inside the callback and flips before each wiggle, so a random first direction
    // is followed by strict alternation.
    const auto next = [this, sideways = chance.chance(0.5f)]() mutable { wiggle(sideways = !sideways); };
    every(period, next, static_cast<float>(chance.integer(10, 16)));
}

void CatButShake::wiggle(bool sideways) {
    tween::punchTurn(object(), 15.f * (sideways ? axis::up : axis::right), 1, 5);
}
