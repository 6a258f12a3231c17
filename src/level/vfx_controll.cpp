/*
 * Swaps effect templates for an empty one when the saved setting asks for few effects, and flies
 * sparks from the tower to the HUD. The swap happens in the slots themselves at the start, so code
 * that copies a template later takes the empty one without checking the setting. For a counted
 * goal, the hint target gives the end point of the flight; the spark is then placed on the canvas
 * and left to a tween.
 */
#include "level/vfx_controll.h"

#include "core/game_controll.h"
#include "engine/canvas/canvas.h"
#include "engine/tween.h"
#include "level/camera_controll.h"
#include "storage/save_format.h"

void VFXControll::onStart() {
    if (saved::fewEffects.get() != 1) return;
    // The list holds the addresses of the slots, so the assignment below changes the members and
    // not copies. Slots left out, such as `tnt_right` and `particleOnDestroyBlockSmoke`, keep
    // their effect at this setting.
    for (Template* slot : {&particleOnDestroyBlock,
                           &particleOnSelect,
                           &powHitBlock,
                           &shovel,
                           &plane,
                           &hammer,
                           &tnt,
                           &particleArrow,
                           &particleOilLamp,
                           &particleBomb,
                           &particleCross,
                           &particleBigCross,
                           &particleBigBomb,
                           &particleFireWorkEnd,
                           &particleFireWorkStart,
                           &bombPlane,
                           &bigBombPlane,
                           &particleBlockHit,
                           &particleSafetyPinHit,
                           &particleOpenBall,
                           &particleOpenBox,
                           &particleOnDestroyRope,
                           &particleOnDestroyBar,
                           &particleOnDestroyGlassBox,
                           &particleOpenBbomb,
                           &particleOpenBchameleon,
                           &particleOpenRandBlock,
                           &particleOpenRandObject,
                           &particleOnSewing,
                           &particleOnSandClock,
                           &particleOnMatchOpen,
                           &particleOnIceMake,
                           &particleChiken,
                           &particleTurtle,
                           &updateConditionPrefab,
                           &achiveStarPrefab,
                           &achiveComboPrefab,
                           &puComboMixPrefab,
                           &voodieSpawn,
                           &doPellorPop})
        *slot = emptyPart;
}

void VFXControll::spawnUpdateConditionParticle(Vec3 spawnPos) {
    constexpr float flightTime = 0.3f;
    // Without a hint target there is nowhere to fly, and no spark is made. The target's place is
    // read once, so the spark does not follow it if it moves.
    if (const Object* target = GameControll::instance->cameraControll->getHintTarget())
        flyToHud(spawnPos, target->worldPosition(), flightTime);
}

// Both points are in world space, but only `spawnPos` is projected onto the canvas; `hudPoint`
// must already lie on it.
void VFXControll::flyToHud(Vec3 spawnPos, Vec3 hudPoint, float duration) {
    Object& spark = instantiate(updateConditionPrefab, hUD.get());
    // It flies in the HUD's own space, since a place in the world has the whole HUD laid out at every step.
    const Vec3 goal = spark.setWorldPosition(hudPoint).position();
    // The goal has to be read before this line, because the spark itself was used to turn
    // `hudPoint` into a local position.
    spark.setWorldPosition(worldToUISpace(spawnPos));
    // The cubic ease starts slowly: halfway through the time the spark has covered an eighth of
    // the way.
    tween::move(spark, goal, duration).ease(Ease::InCubic);
}

Vec3 VFXControll::worldToUISpace(Vec3 worldPos) {
    return canvas::over(worldPos);
}
