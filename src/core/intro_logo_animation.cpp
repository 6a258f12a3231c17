#include "core/intro_logo_animation.h"

#include "engine/tween.h"

void IntroLogoAnimation::onStart() {
    constexpr float delay = 0.5f;
    constexpr float duration = 0.5f;
    object().setWorldPosition(startPos->worldPosition());
    tween::scale(object(), 1.f, duration).ease(Ease::OutBack).delay(delay);
    // The markers are asked anew in each step, since the window may change its shape on the way.
    tween::value(*this, 0.f, 1, duration,
                 [this](float share) {
                     object().setWorldPosition(blend(startPos->worldPosition(), endPos->worldPosition(), share));
                 })
        .ease(Ease::OutBack)
        .delay(delay);
}
