/*
 * Moves objects along points, curves and circles; each type works by itself. LerpAB and
 * ParticlePath hand the motion to tweens, and ParticlePath times its rounds with a routine.
 * FlipOnTurn, BezierCurvesBehaviour and SpriteCircle take a step in each update and keep their
 * progress in fields.
 */
#include "level/effects/movement.h"

#include "engine/draw/particle_system.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/time.h"
#include "engine/tween.h"
#include "platform/random.h"

#include <algorithm>

namespace {

void mirror(Object& object) {
    object.setScale(object.scale() * Vec3(-1, 1, 1));
}

float drawFrom(Vec2 range) {
    return platform::decorRandom().real(range.x, range.y);
}

} // namespace

void LerpAB::onStart() {
    target->setWorldPosition(startPoint->worldPosition());
    Move(*endPoint);
}

void LerpAB::Move(const Object& movePoint) {
    // The tween moves within the parent's space, so a world position is converted first.
    const Vec3 to = target->parent() ? target->parent()->toLocal(movePoint.worldPosition()) : movePoint.worldPosition();
    tween::move(*target, to, duration).ownedBy(*this).onComplete([this] { RestartPos(); });
}

void LerpAB::RestartPos() {
    // Reading the flag also clears it, so the way back is made once. When that ends, the other
    // branch runs and no further move starts.
    if (std::exchange(returnToStart, false)) {
        mirror(*target);
        Move(*startPoint);
    } else {
        target->setWorldPosition(startPoint->worldPosition());
    }
}

void FlipOnTurn::onUpdate() {
    const float currentFrame = object().worldPosition().z;
    // Flips only when the direction differs from isLeft: with isLeft false, z going from 5 to 4
    // flips, and on to 3 does not. Standing still keeps the side.
    if (currentFrame != prevFrame && isLeft != (currentFrame < prevFrame)) {
        isLeft = !isLeft;
        mirror(object());
    }
    prevFrame = currentFrame;
}

void ParticlePath::onStart() {
    endZRotation = drawFrom(endZRotationRange);
    run(BaseCorrutine());
}

Routine ParticlePath::BaseCorrutine() {
    SpriteRenderer& sprite = object().get<SpriteRenderer>();
    // Tested once a round, so clearing loop lets the current round finish and fade out.
    while (loop) {
        SpriteAnimations(0);
        sprite.color.a = 0;
        tween::fade(sprite, 1, fadeDuration).ease(Ease::Linear);
        // Includes the fade, so that the sprite is fully visible before it sets off.
        co_await seconds(drawFrom(startDelayRange) + fadeDuration);
        tween::value(*this, 0.f, 1, pathDuration, [this](float t) { SpriteAnimations(t); }).ease(Ease::Linear);
        co_await seconds(drawFrom(systemDurationRange) + pathDuration);
        tween::fade(sprite, 0, fadeDuration).ease(Ease::Linear);
        co_await seconds(fadeDuration);
        // Makes a round last at least one frame, whatever the durations are.
        co_await nextFrame();
    }
}

void ParticlePath::SpriteAnimations(float particleTime) {
    // There must be at least one point, as the clamp below needs an upper bound of 0 or more. Five
    // points make 4 steps: a curve value of 0.6 gives 2.4, which is 40% of the way from point 2 to
    // point 3. At 1 both ends are point 4.
    const int steps = static_cast<int>(pathPoints.size()) - 1;
    const float along = timeCurve(particleTime) * static_cast<float>(steps);
    const int from = std::clamp(floorToInt(along), 0, steps);
    const Vec3 at = blend(pathPoints[from]->worldPosition(), pathPoints[std::min(from + 1, steps)]->worldPosition(),
                          wrap(along, 1.f));
    object().setWorldPosition(at + axis::up * yPosCurve(along));
    object().setEuler({Vec2(object().euler()), zRotationCurve(particleTime) * endZRotation});
}

Vec3 BezierCurvesBehaviour::GetPointOnBezierCurve(float u, Vec3 (Object::*of)() const) const {
    const float v = 1 - u;
    // The weights of a cubic Bézier curve, which add up to 1. At u = 0.5 they are 0.125, 0.375,
    // 0.375 and 0.125; at 0 and 1 only the first or the last point counts.
    const std::array weights{v * v * v, 3 * v * v * u, 3 * v * u * u, u * u * u};
    Vec3 sum{0};
    for (std::size_t i = 0; i < weights.size(); ++i) sum += weights[i] * (*bezierPoints[i].*of)();
    return sum;
}

void BezierCurvesBehaviour::onUpdate() {
    if (!std::ranges::all_of(bezierPoints, [](const Ref<Object>& point) { return bool(point); })) return;
    // A switch of loop in either direction starts the run again.
    if (std::exchange(currLoop, loop) != loop) {
        if (particleSys) particleSys->clear();
        particleTime = 0;
    }
    particleTime += gameTime::delta() / bezierDuration;
    // Past 1 the object stays at the end of the curve until the time wraps, or for good without
    // loop.
    if (particleTime <= 1) {
        const float u = timeCurve(particleTime);
        object().setWorldPosition(GetPointOnBezierCurve(u, &Object::worldPosition));
        object().setWorldEuler(GetPointOnBezierCurve(u, &Object::worldEuler));
    }
    if (!loop || particleTime < systemDuration) return;
    // Time is counted in runs of bezierDuration, and so is systemDuration: at 1.5 the object rests
    // for half a run. The wrap keeps the excess, so 1.53 goes on from 0.03.
    particleTime = wrap(particleTime, systemDuration);
    object().setWorldPosition(bezierPoints[0]->worldPosition());
    if (!particleSys) return;
    particleSys->clear();
    particleSys->play();
}

void SpriteCircle::onCreate() {
    spriteRenderer = object().findBelow<SpriteRenderer>();
    spriteRenderer->billboard = true;
    // The child is shifted, not this object, so that turning this object carries the sprite round
    // in a circle.
    spriteRenderer->object().setPosition(spriteRenderer->object().position() + offset);
    if (particlePivot) particlePivot->setPosition(particlePivot->position() + offset).setEuler({0, 90, 0});
    originalPos = object().position();
}

void SpriteCircle::onEnable() {
    spriteRenderer->color = Color::white();
    isPlaying = true;
    rest();
}

void SpriteCircle::rest() {
    timer = 0;
    object().setPosition(originalPos).setRotation(noTurn);
}

void SpriteCircle::onUpdate() {
    if (!isPlaying) return;
    const float step = gameTime::delta();
    timer += step * timerMult;
    // With a timerMult of 0.5 a run takes 2 seconds, and the spiral stops after 1.6.
    if (timer > 0.8f && !isTest && spiral) spiral->stop();
    if (timer > 1) {
        // With isTest the run repeats; otherwise the sprite turns clear and updates do nothing
        // until the next onEnable.
        isPlaying = isTest;
        spriteRenderer->color = isTest ? Color::white() : Color::clear();
        rest();
    }
    object().rotate({0, step * rotSpeed, 0});
    object().setPosition(object().position() + axis::up * (step * yGrowSpeed));
}
