/*
 * Objects are turned either frame by frame, with speeds scaled by the frame's time, or by tweens
 * that own the whole motion.
 */
#include "level/effects/rotations.h"

#include "core/game_controll.h"
#include "engine/time.h"
#include "engine/tween.h"

void Rotate::onUpdate() {
    constexpr float speed = 100;
    // The new turn is multiplied on the left, so it applies in world axes and a tilted object
    // still spins about the vertical.
    object().setWorldRotation(aroundAxis(axis::up, speed * gameTime::delta()) * object().worldRotation());
}

void RotateParticle::onUpdate() {
    object().rotate({0, speed * gameTime::delta(), 0});
}

void CrystalRotation::onStart() {
    const int level = GameControll::instance->level;
    if (level != 1 && level % 5 != 0) object().setActive(false);
}

void RadialEffectBehaviour::onUpdate() {
    for (const Ref<Object>& part : backgroundParts) part->rotate({0, 0, rotationSpeed * gameTime::delta()});
}

void RotationPingPong::rotatePP(bool dir, float speed) {
    constexpr float swing = 7;
    // Each finished swing starts the opposite one. From 0 the first covers 7 degrees and later
    // ones 14, in the same time.
    tween::turnTo(object(), {0, 0, dir ? swing : -swing}, speed).ease(Ease::InOutSine).onComplete([=, this] {
        rotatePP(!dir, speed);
    });
}

void HelixAnimation::onStart() {
    constexpr float time = 3.9f;
    tween::turnBy(object(), {0, 3 * 360, 0}, time);
    tween::moveWorldY(object(), 2, time);
}
