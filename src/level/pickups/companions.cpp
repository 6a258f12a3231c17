/*
 * Moves, grows and turns reward objects, with a glide that starts over from its stored place.
 */
#include "level/pickups/companions.h"

#include "core/game_controll.h"
#include "engine/time.h"
#include "engine/tween.h"
#include "level/camera_controll.h"
#include "level/game_huds.h"

#include <algorithm>

namespace {

constexpr float growTime = 2;
constexpr float degreesPerSecond = 50;

} // namespace

void StarBehaviour::onEnable() {
    // A zero position stands for one not recorded yet.
    if (initPos == Vec3(0)) initPos = object().position();
    restart();
}

void StarBehaviour::onStart() {
    restart();
}

void StarBehaviour::restart() {
    // Enabling and the first step both come here, and stopping the earlier glide keeps two from
    // moving the object at once.
    stopRoutines();
    run(glide());
}

Routine StarBehaviour::glide() {
    const Vec3 from = object().setPosition(initPos).worldPosition();
    // The target is read again on each pass, so a moving one is followed and a lost one ends the
    // glide. A duration of 0 arrives in one step.
    for (float t = 0; t < 1 && targetPos;) {
        t = duration > 0 ? std::min(t + gameTime::delta() / duration, 1.f) : 1;
        object().setWorldPosition(blend(from, targetPos->worldPosition(), t));
        co_await nextFrame();
    }
}

void ScaleRewardStars::onEnable() {
    const Ref<CameraControll>& rig = GameControll::instance->cameraControll;
    if (rig && rig->gameHuds && rig->gameHuds->conditionsBackPanel)
        rig->gameHuds->conditionsBackPanel->setActive(false);
    tween::scale(object(), 1.f, growTime);
}

void CoinRotation::onUpdate() {
    object().rotate({0, degreesPerSecond * gameTime::delta(), 0});
}
