/*
 * Light effects are animated here in two ways. Some components recompute their images every frame
 * from fields or a running clock, so changed values show at the next update. The others start
 * tweens owned by the component, which is what lets `tween::kill` stop them; the endless ones
 * share `pingPong` and draw their speeds at random.
 */
#include "level/effects/shines.h"

#include "engine/canvas/image.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/time.h"
#include "engine/tween.h"
#include "platform/random.h"

namespace {

float drawFrom(Vec2 range) {
    return platform::decorRandom().real(range.x, range.y);
}

template <class Set>
Tween pingPong(const Component& owner, float origin, float target, float speed, Set set) {
    // A speed in swings a second becomes a duration: 0.5 gives 2 seconds each way. The speed must
    // not be 0.
    return tween::value(owner, origin, target, 1 / speed, set)
        .ease(Ease::Linear)
        .loops(Tween::forever, Tween::Loop::Yoyo);
}

} // namespace

void FlareFXBehaviour::onUpdate() {
    const auto show = [this](Image& image, float zoom, Color tint) {
        image.object().setScale(1 / zoom);
        // The shared fade multiplies the tint's own alpha, so a tint at 0.5 under a fade of 0.5
        // shows at 0.25.
        image.color = tint.withAlpha(tint.a * spriteFade);
    };
    show(*flares, zoomFlares, Color::white());
    show(*outerRing, outerRingZoom, outeRingColor);
    show(*innerRing, innerRingZoom, innerRingColor);
}

void FlareRotationController::StartAnimations() {
    // The tweens below never end, so without this a second call would leave two pairs writing the
    // same angle and alpha.
    tween::kill(*this);
    const Ref<SpriteRenderer> sprite = object().findBelow<SpriteRenderer>();
    pingPong(*this, rotationRange, -rotationRange, drawFrom(rotationSpeedRange),
             [this](float angle) { object().setEuler({Vec2(object().euler()), angle}); });
    pingPong(*this, 0, 1, drawFrom(fadeSpeedRange), [sprite](float alpha) { sprite->color.a = alpha; });
}

void FlareRotationController::onDisable() {
    tween::kill(*this);
}

void AdditiveLightsEffectRandomizer::onCreate() {
    const float delay = drawFrom({0, maxDelay});
    const float speed = drawFrom(speedLimits);
    pingPong(*this, 1, 1 + drawFrom(zoomAmountLimits), speed, [this](float size) {
        object().setScale(size);
    }).delay(delay);
}

void UIUVShineController::IsEffectActive(bool on) {
    isEffectActive = on;
    const auto sweep = [this, image = Ref<Image>(object().get<Image>())](float t) {
        // With the default range and curve, the band is at -0.5 and unlit at the start, at 0 and
        // fully lit halfway, and unlit again at 0.5.
        image->effects.shinePosition = blend(shineRange.x, shineRange.y, t);
        image->effects.shine = alphaCurve(t);
    };
    tween::value(*this, 0.f, 1, duration, sweep).ease(Ease::Linear).onComplete([this] { isEffectActive = false; });
}

void Shine_RotateScale::onUpdate() {
    t += gameTime::delta();
    // A `pulseDuration` of 0 never enters this branch, which also keeps the division from dividing
    // by zero. Between the two branches nothing changes, so the image rests at its last alpha and
    // angle. A pulse of 2 and a wait of 3 make a cycle of about 5 seconds.
    if (t < pulseDuration) {
        object().get<Image>().color.a = pulseCurve(t / pulseDuration);
        object().rotate({0, 0, rotateSpeed * gameTime::delta()});
    } else if (t > pulseDuration + waitingTime) {
        t = 0;
    }
}
