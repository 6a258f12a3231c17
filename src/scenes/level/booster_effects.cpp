#include "scenes/level/level_scene.h"

#include "board/cube_shape.h"
#include "board/look_at_tower.h"
#include "level/effects/movement.h"
#include "level/effects/one_shots.h"
#include "level/effects/particle_looks.h"
#include "level/effects/rotations.h"
#include "level/effects/watermelon.h"
#include "level/vfx_controll.h"
#include "scenes/level/effect_kit.h"

using namespace fx;

namespace {

void rock(Object& object, float degrees, float time) {
    object.setEuler({0, 0, -degrees});
    tween::turnBy(object, {0, 0, 2 * degrees}, time).ease(Ease::InOutSine).loops(Tween::forever, Tween::Loop::Yoyo);
}

/// The wand gathers its spell over the cube for two seconds, and then strikes.
void buildWand(Object& object) {
    constexpr float strikeAt = 1.9f;
    standBeforeWall(object);
    object.add<airDrier>();

    Object& hand = object.addChild("Hand", {0.26f, 0, -0.05f}).setEuler({0, 0, 50});
    SpriteRenderer& wand = actor(hand, "fx/wand", 0.52f);
    wand.pivot = {0.2f, 0.2f};
    rock(wand.object(), 14, 0.24f);
    tween::scale(hand, 0.f, 0.3f).from().ease(Ease::OutBack);
    Shovel& swing = hand.add<Shovel>();
    swing.setEnabled(false);
    tween::after(swing, strikeAt, [&swing] { swing.setEnabled(true); });

    addParticles(object, stream(flash(0.4f, gold), 4));
    Object& swirl = object.addChild("Swirl", {0, 0.13f, 0});
    addParticles(swirl, stream(motley(floaters({"fx/spark"}, 0, 0.09f)), 26)).settings.gravity = Vec3(0);
    ParticleCircle& circle = swirl.add<ParticleCircle>();
    circle.upAxis = ParticleCircle::UpAxisType::ZAXIS;
    circle.amplitude = -0.11f;

    Object& rising = object.addChild("Star", {0, -0.12f, 0});
    actor(rising, "fx/star", 0.09f);
    SpriteCircle& spiral = rising.add<SpriteCircle>();
    spiral.offset = {0.16f, 0, 0};
    spiral.rotSpeed = 720;
    spiral.yGrowSpeed = 0.3f;
    spiral.isTest = true;
}

/// The camera circles towards the viewer's left.
void buildPlane(Object& object) {
    object.add<lookAtTower>();
    SpriteRenderer& plane = actor(object, "fx/plane", 0.55f);
    plane.flipX = true;
    rock(plane.object(), 8, 0.35f);
    tween::moveX(plane.object(), 1.2f, 0.3f).from();
    addParticles(object.addChild("Wake", {0.2f, 0, 0}), stream(smoke(0, 0.12f, 0.15f), 36));
}

void buildHammer(Object& object) {
    faceCamera(object);
    SpriteRenderer& hammer = actor(object, "fx/hammer", 0.5f, {0, -0.1f, -0.3f});
    hammer.pivot = {0.5f, 0.1f};
    rock(hammer.object(), 9, 0.09f);
    addParticles(object, stream(pop("fx/pow", 0.34f, 0.25f), 11));
    addParticles(object, stream(sparks({"fx/star"}, 0, 0.09f), 24));
}

/// `side` is the hand that throws it: -1 left, 1 right.
Template dynamite(const char* name, float side) {
    return {name, [=](Object& object) {
                WatermelonControll& thrown = object.add<WatermelonControll>();
                thrown.startPoint = object.addChild("Start");
                thrown.endPoint = object.addChild("End");
                Object& bundle = object.addChild("Bundle");
                thrown.waterMelonObj = bundle;
                bundle.setActive(false);
                faceCamera(bundle);

                VFX_Watermelon& flight = bundle.add<VFX_Watermelon>();
                flight.startPoint = thrown.startPoint;
                flight.endPoint = thrown.endPoint;
                flight.duration = 0.48f;
                flight.animCurve = {{0, 0}, {0.15f, 0.4f}, {1, 1}};
                flight.watermelonExplosion = {"LitDynamite", [](Object& lit) {
                                                  play(lit, {sparks({"fx/spark"}, 10, 0.12f)}, 0.38f);
                                                  tween::scale(actor(lit, "fx/tnt", 0.42f).object(), 1.5f, 0.4f);
                                              }};
                flight.wenniCrash = oneShot("Thud", {pop("fx/pow", 0.7f, 0.2f)});

                Object& sticks = actor(bundle, "fx/tnt", 0.42f, {side * 0.7f, -1, -0.3f}).object();
                tween::move(sticks, Vec2(0), flight.duration);
                tween::turnBy(sticks, {0, 0, side * 360}, flight.duration);
            }};
}

void buildDynamiteImpact(Object& object) {
    constexpr float fuseTime = 0.36f;
    play(object,
         {ring(0.9f), late(smoke(16, 0.45f, 3.4f), fuseTime), late(ring(2.2f, gold), fuseTime),
          late(pop("fx/blast", 1.6f, 0.4f), fuseTime)},
         1.8f);
    tnt& rubble = object.add<tnt>();
    for (int i = 0; i < 5; ++i) {
        const Vec3 way = aroundAxis(axis::forward, 72.f * static_cast<float>(i) + 20) * axis::up;
        rubble.blocks.push_back(actor(object, std::string("fx/chip_") + cube::colorNames[i], 0.18f).object());
        rubble.blocks.back()->setActive(false);
        rubble.escapePoints.push_back(object.addChild("Via", way * 0.5f + axis::up * 0.2f));
        rubble.escapePoints2.push_back(object.addChild("Out", way * 2.4f - axis::forward));
    }
}

/// It stands at the tower's foot, turned as the camera is.
void buildUnicorn(Object& object) {
    constexpr float showTime = 2;
    object.add<DestroyWithDelay>().delayToDestroy = showTime;
    Object& stage = object.addChild("Stage", {0, 0.9f, -1.9f});

    SpriteRenderer& rainbow = sprite(stage, "fx/rainbow", 1.7f, {0, 0.3f, 0.1f});
    rainbow.sortingOrder = sortingOrder;
    tween::scale(rainbow.object(), 0.f, 0.4f).from().ease(Ease::OutBack);
    tween::fade(rainbow, 0, 0.4f).delay(1);

    Object& runner = stage.addChild("Unicorn");
    SpriteRenderer& unicorn = actor(runner, "fx/unicorn", 0.75f);
    rock(unicorn.object(), 10, 0.18f);
    tween::moveY(unicorn.object(), 0.16f, 0.18f).loops(Tween::forever, Tween::Loop::Yoyo);
    tween::scale(runner, 0.f, 0.3f).delay(1.15f).ease(Ease::InBack);
    addParticles(runner, stream(motley(debris({"fx/spark"}, 0, 0.13f, 0.8f)), 50));
    LerpAB& gallop = stage.add<LerpAB>();
    gallop.startPoint = stage.addChild("From", {-1.5f, -0.1f, 0});
    gallop.endPoint = stage.addChild("To", {0.6f, 0.1f, 0});
    gallop.target = runner;
    gallop.duration = 1.5f;

    Object& helix = object.addChild("Helix");
    helix.add<HelixAnimation>();
    Object& arms = helix.addChild("Arms");
    arms.add<RotateParticle>();
    for (const float reach : {-1.25f, 1.25f})
        addParticles(arms.addChild("Glitter", {reach, 0, 0}), stream(motley(sparks({"fx/spark"}, 0, 0.14f, 0.4f)), 50));
}

} // namespace

void levelScene::addBoosterEffects(LevelScene& level) {
    VFXControll& effects = level.effects;
    effects.shovel = {"Wand", buildWand};
    effects.plane = {"Plane", buildPlane};
    effects.hammer = {"Hammer", buildHammer};
    effects.tnt = dynamite("DynamiteLeft", -1);
    effects.tnt_right = dynamite("DynamiteRight", 1);
    effects.particleWatterMelon = {"DynamiteImpact", buildDynamiteImpact};
    effects.particleUnicornStart = {"Unicorn", buildUnicorn};
}
