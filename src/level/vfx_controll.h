#pragma once

#include "engine/object.h"
#include "engine/template.h"

#include <vector>

/// The registry of a level's effects. Whoever needs one makes a copy of its template where the thing happens. The
/// copies remove themselves, but for the shots and boosters that the board moves. Effects turn to the camera and fall
/// along the world's axes, so none needs a rotation.
class VFXControll : public Component {
public:
    Template emptyPart;

    // Cubes.
    Template particleOnDestroyBlock, particleOnDestroyBlockSmoke, particleOnSelect, powHitBlock;
    std::vector<Template> particleOnDestroyBlockByColor;

    // Boosters. `tnt` and `tnt_right` carry a WatermelonControll, `plane` a lookAtTower.
    Template shovel, plane, hammer, tnt, tnt_right, particleWatterMelon, particleUnicornStart;

    // Power-ups. The four shots carry an ArrowParticleOrientation, the firework's start a CoinCatControll.
    Template particleArrow, particleOilLamp, particleCross, particleBigCross;
    Template bombPlane, particleBomb, bigBombPlane, particleBigBomb;
    Template particleFireWorkStart, particleFireWorkEnd;
    Template achiveComboPrefab, puComboMixPrefab;

    // Items.
    Template particleBlockHit, particleSafetyPinHit, particleOpenBall, particleOpenBox, particleOnDestroyRope;
    Template particleOnDestroyBar, particleOnDestroyGlassBox, particleOpenBbomb, particleOpenBchameleon;
    Template particleOpenRandBlock, particleOpenRandObject, particleOnSewing, particleOnSandClock, particleOnMatchOpen;
    Template particleOnIceMake, particleOnBallonInflate, particleOnBallonDestroy, particleOnBallonFree;
    Template particleDestroyCandy, particleOpenReward, particleDestroyReward, particleChiken, particleTurtle;

    /// Only the developers' `ParticleTester` fills these.
    Template powHitBlock2, particleLaserAuto, particleLaserManual;

    // Characters, goals and the win.
    Template voodieSpawn, achiveStarPrefab, doPellorPop;
    /// Lives on the canvas, under `hUD`.
    Template updateConditionPrefab;
    /// The HUD's canvas.
    Ref<Object> hUD;

    /// Flies a spark from a point of the tower to the goal that has just been counted.
    void spawnUpdateConditionParticle(Vec3 spawnPos);
    /// Flies the same spark to any point of the HUD.
    void flyToHud(Vec3 spawnPos, Vec3 hudPoint, float duration);
    /// The point of the canvas at which the main camera shows `worldPos`.
    static Vec3 worldToUISpace(Vec3 worldPos);

private:
    /// Swaps the common effects for the empty one when `saved::fewEffects` is 1.
    void onStart() override;
};
