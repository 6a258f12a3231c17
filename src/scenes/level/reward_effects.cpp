/*
 * Supplies the effects for progress towards a goal, for a star that is reached and for the finish.
 * The spark and the badge are built from canvas icons, the others from particles. The star's burst
 * carries the badge along as its uiPrefab, so VFXControll is given a single template for both.
 */
#include "scenes/level/level_scene.h"

#include "level/effects/fades.h"
#include "level/effects/one_shots.h"
#include "level/effects/particle_looks.h"
#include "level/effects/shines.h"
#include "level/vfx_controll.h"
#include "scenes/kit/kit.h"
#include "scenes/level/effect_kit.h"

using namespace fx;

namespace {

/// On the canvas. It shrinks away where it lands.
void buildGoalSpark(Object& object) {
    // The spark turns for 0.3 seconds, shrinks for another 0.15 and is destroyed at 0.45. Delay
    // and lifetime are worked out from the two constants, so the steps stay joined when one of
    // them changes.
    constexpr float flightTime = 0.3f;
    constexpr float fadeTime = 0.15f;
    kit::into(object).icon("Spark", "fx/star", 76);
    tween::turnBy(object, {0, 0, 200}, flightTime);
    tween::scale(object, 0.f, fadeTime).delay(flightTime);
    object.add<DestroyWithDelay>().delayToDestroy = flightTime + fadeTime;
}

/// On the canvas, so that it shines over the HUD too.
void buildStarBadge(Object& object) {
    kit::Node star = kit::into(object).icon("Star", "fx/star", 210);
    star.add<ParticleFollower>();
    // Starts with no alpha, so that the star isn't seen at full strength before its transparency
    // animation begins.
    star.get<Image>().color.a = 0;
    star.add<AnimationTransparency>().duration = 0.15f;
    // The shrinking starts at 0.55 and ends at 0.8 seconds. It scales the whole object, so the
    // flares, rings and glint under the star go with it.
    tween::scale(object, 0.f, 0.25f).delay(0.55f).ease(Ease::InBack);

    FlareFXBehaviour& flare = star.add<FlareFXBehaviour>();
    flare.flares = star.icon("Flares", "board/rays", 380);
    flare.outerRing = star.icon("OuterRing", "fx/ring", 640);
    flare.innerRing = star.icon("InnerRing", "fx/ring", 520);
    flare.outeRingColor = gold;
    flare.spriteFade = 0.6f;
    // Both tweens write straight into the flare's fields: the fade runs from the 0.6 set above
    // down to zero while the outer ring's zoom goes to 1.2. They end at 0.6 seconds, just after
    // the shrinking has begun.
    tween::field(flare, flare.spriteFade, 0, 0.6f);
    tween::field(flare, flare.outerRingZoom, 1.2f, 0.6f);

    auto& glint = star.icon("Glint", "fx/spark", 90).at(anchor::center, {-30, 30}).add<Shine_RotateScale>();
    glint.pulseDuration = 0.6f;
    glint.rotateSpeed = 180;
}

void buildStarReached(Object& object) {
    play(object, {sparks({"fx/star"}, 12, 0.12f, 2.6f)}, 0.8f);
    object.add<ParticleSortLayerScript>();
    auto& badge = object.add<ParticleExtraBehaviours>();
    badge.uiSprite = "fx/star";
    badge.uiPrefab = {"StarBadge", buildStarBadge};
}

Template finishingBlast() {
    // This layer goes into the blast twice, at once and 0.4 later, so its settings must be
    // complete before the list is put together.
    Layer confetti = motley(debris({"fx/confetti"}, 70, 0.12f, 3.6f));
    confetti.lifetime = {1.3f, 1.9f};
    confetti.gravity = {0, -2.4f, 0};
    confetti.drag = 1.2f;
    confetti.flutter = {1, 3};
    return oneShot("FinishingBlast",
                   {ring(2.6f, gold), sparks({"fx/star"}, 24, 0.2f, 6), confetti, late(confetti, 0.4f)});
}

} // namespace

void levelScene::addRewardEffects(LevelScene& level) {
    VFXControll& effects = level.effects;
    effects.hUD = level.hud;
    effects.updateConditionPrefab = {"GoalSpark", buildGoalSpark};
    effects.achiveStarPrefab = {"StarReached", buildStarReached};
    effects.doPellorPop = finishingBlast();
}
