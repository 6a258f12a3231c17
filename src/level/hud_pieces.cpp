/*
 * Lights the stars of a result, pulses the moves counter and runs the trail of paw prints. The two
 * scale animations of the counter share one object and the `pulsing` flag, so the pulse is stopped
 * before extra moves are shown. The trail is an endless routine, and starting it again replaces
 * the one before.
 */
#include "level/hud_pieces.h"

#include "engine/draw/sprite_renderer.h"
#include "engine/tween.h"

#include <utility>

void StarsCounterScript::SetStars(int numStars) {
    constexpr int most = 3;
    numberStars = numStars;
    // With 2, the children "1" and "2" light up. A number above 3 lights none, though numberStars
    // still keeps it.
    for (int star = 1; star <= most; ++star)
        object().child(std::to_string(star)).setActive(star <= numStars && numStars <= most);
}

void MovesUIAnimation::StartPulse() {
    if (std::exchange(pulsing, true)) return;
    // Clears a running scale animation, so that the beat starts from full size.
    tween::kill(object());
    tween::scale(object().setScale(1.f), 1.2f, 0.5f).loops(Tween::forever, Tween::Loop::Yoyo);
}

void MovesUIAnimation::StopPulse() {
    // Without a pulse nothing is touched, so a running GetExtraMoves animation is not cut short.
    if (!std::exchange(pulsing, false)) return;
    tween::kill(object());
    object().setScale(1.f);
}

void MovesUIAnimation::GetExtraMoves() {
    StopPulse();
    tween::scale(object(), 1.4f, 0.3f).ease(Ease::OutBack).loops(2, Tween::Loop::Yoyo);
}

void HintBehaviour::StartSequence() {
    stop(currentSequence);
    currentSequence = run(trail());
}

Routine HintBehaviour::trail() {
    const std::vector<SpriteRenderer*> paws = object().allBelow<SpriteRenderer>();
    for (;;) {
        for (std::size_t i = 0; i < paws.size(); ++i) {
            // Never quite reaches 1: four paws give 0, 0.25, 0.5 and 0.75, hence waits of 0.2,
            // 0.325, 0.45 and 0.575 seconds.
            const float along = static_cast<float>(i) / static_cast<float>(paws.size());
            co_await seconds(blend(delayBetweenPawsRange.x, delayBetweenPawsRange.y, along));
            // `paw` and `along` are captured by value, because the fade outlasts this turn of the
            // loop.
            const auto fade = [this, paw = paws[i], along](float t) {
                paw->color.a = alphaOverTime(t) * alphaIntensity(along);
            };
            tween::value(*paws[i], 0.f, 1, pawDuration, fade).ease(Ease::Linear).ownedBy(*this);
        }
        co_await seconds(loopDuration);
    }
}
