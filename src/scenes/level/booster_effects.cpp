/*
 * Builds the visuals of the level's boosters. Each build function fills an object it is given with
 * sprites, particles, tweens and the components that drive them, and `addBoosterEffects` only
 * stores these functions with their names in the level's `VFXControll`. The watermelon is spread
 * over several templates: the throw names the landed melon as its explosion, and the splash delays
 * its debris by the same `swellTime` that the melon takes to burst.
 */
#include "scenes/level/level_scene.h"

#include "board/cube_shape.h"
#include "board/look_at_tower.h"
#include "engine/animation/figure.h"
#include "level/effects/movement.h"
#include "level/effects/one_shots.h"
#include "level/effects/particle_looks.h"
#include "level/effects/rotations.h"
#include "level/effects/watermelon.h"
#include "level/vfx_controll.h"
#include "scenes/cats/cat.h"
#include "scenes/level/effect_kit.h"

using namespace fx;

namespace {

constexpr int lumo = 1, ferrun = 14;
constexpr Color water = Color::hex(0x86dcff), juice = Color::hex(0xff5f6a);
/// From the watermelon's landing to its burst.
constexpr float swellTime = 0.36f;

// Starts at one end of the swing and turns by twice the angle, so the object sways evenly about
// its upright position: 14 degrees runs from -14 to 14 and back. It overwrites any rotation the
// object had.
void rock(Object& object, float degrees, float time) {
    object.setEuler({0, 0, -degrees});
    tween::turnBy(object, {0, 0, 2 * degrees}, time).ease(Ease::InOutSine).loops(Tween::forever, Tween::Loop::Yoyo);
}

/// The paw winds up over the cube for two seconds, and then strikes.
void buildPaw(Object& object) {
    constexpr float strikeAt = 1.9f;
    standBeforeWall(object);
    object.add<airDrier>();

    Object& hand = object.addChild("Hand", {0.26f, 0, -0.05f}).setEuler({0, 0, 50});
    SpriteRenderer& paw = actor(hand, "fx/paw", 0.52f);
    paw.pivot = {0.2f, 0.2f};
    // The sway is put on the paw's own object, which leaves the 50 degrees of the hand alone.
    rock(paw.object(), 14, 0.24f);
    tween::scale(hand, 0.f, 0.3f).from().ease(Ease::OutBack);
    Shovel& swing = hand.add<Shovel>();
    // Held off until `strikeAt`, so that the strike does not begin during the wind-up.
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

/// A booster's owner, drawn over the effect.
Object& addOwner(Object& parent, int catId, float height, std::string_view clip, Vec3 at) {
    Object& cat = cats::inWorld(parent, "Owner", catId, height, clip).object().setPosition(at);
    cat.get<Figure>().sortingOrder = sortingOrder + 2;
    return cat;
}

/// Ferrun surfs around the tower. The camera circles towards the viewer's left.
void buildSurfboard(Object& object) {
    object.add<lookAtTower>();
    SpriteRenderer& board = actor(object, "fx/surfboard", 0.55f);
    board.flipX = true;
    // The cat hangs on the board, so it slides in and rocks along with it.
    addOwner(board.object(), ferrun, 0.46f, "Cheer", {0, 0.08f, -0.02f});
    rock(board.object(), 8, 0.35f);
    tween::moveX(board.object(), 1.2f, 0.3f).from();
    // The wake belongs to the effect's root and not to the board, so it does not tilt with the
    // rocking.
    Object& wake = object.addChild("Wake", {0.2f, -0.08f, 0});
    addParticles(wake, stream(smoke(0, 0.12f, 0.15f), 24));
    addParticles(wake, stream(tinted(debris({"fx/drop"}, 0, 0.07f, 1.1f), {water, {}}), 30));
}

void buildFlame(Object& object) {
    faceCamera(object);
    SpriteRenderer& flame = actor(object, "fx/flame", 0.45f, {0, -0.1f, -0.3f});
    // Moves the pivot from the middle to a tenth of the height, so that both the swaying and the
    // stretching work from there.
    flame.pivot = {0.5f, 0.1f};
    rock(flame.object(), 7, 0.13f);
    tween::scale(flame.object(), {0.9f, 1.15f, 1}, 0.1f).loops(Tween::forever, Tween::Loop::Yoyo);
    addParticles(object, stream(floaters({"fx/flame"}, 0, 0.17f), 34));
    addParticles(object, stream(tinted(sparks({"fx/spark"}, 0, 0.09f), {gold}), 24));
}

/// It swells against the wall until it bursts.
void buildLandedWatermelon(Object& object) {
    play(object, {tinted(sparks({"fx/drop"}, 8, 0.08f), {juice})});
    Object& melon = actor(object, "fx/watermelon", 0.42f).object();
    // Only the melon's sprite goes when the swelling ends; the juice drops belong to the effect's
    // object and are not cut off by it.
    tween::scale(melon, {1.7f, 1.4f, 1}, swellTime).onComplete([&melon] { melon.destroy(); });
}

/// `side` is the hand that throws it: -1 left, 1 right.
Template thrownWatermelon(const char* name, float side) {
    // `side` is captured by copy, because the function is kept in the template and runs after this
    // call has returned.
    return {name, [=](Object& object) {
                WatermelonControll& thrown = object.add<WatermelonControll>();
                thrown.startPoint = object.addChild("Start");
                thrown.endPoint = object.addChild("End");
                Object& carrier = object.addChild("Carrier");
                thrown.waterMelonObj = carrier;
                // The carrier is switched off before its parts are added, and nothing here
                // switches it on again. It is handed to `WatermelonControll` as `waterMelonObj`.
                carrier.setActive(false);
                faceCamera(carrier);
                VFX_Watermelon& flight = carrier.add<VFX_Watermelon>();
                // Both components share the same two points, so moving a point changes the path
                // for both.
                flight.startPoint = thrown.startPoint;
                flight.endPoint = thrown.endPoint;
                flight.duration = 0.48f;
                flight.animCurve = {{0, 0}, {0.15f, 0.4f}, {1, 1}};
                flight.watermelonExplosion = {"LandedWatermelon", buildLandedWatermelon};
                flight.wenniCrash = oneShot("Thud", {pop("fx/pow", 0.7f, 0.2f)});
                // The melon starts below the carrier and off to the throwing side, at x = -0.7 for
                // the left hand. It reaches the carrier's centre after one full turn, just as the
                // flight's duration runs out.
                Object& melon = actor(carrier, "fx/watermelon", 0.42f, {side * 0.7f, -1, -0.3f}).object();
                tween::move(melon, Vec2(0), flight.duration);
                tween::turnBy(melon, {0, 0, side * 360}, flight.duration);
            }};
}

void buildSplash(Object& object) {
    play(object,
         {ring(0.9f), late(ring(2.2f, juice), swellTime), late(pop("fx/splash", 1.6f, 0.5f), swellTime),
          late(tinted(debris({"fx/drop"}, 26, 0.12f, 3.2f), {juice}), swellTime),
          late(debris({"fx/melon_slice"}, 7, 0.28f, 2.8f), swellTime)},
         1.8f);
    tnt& rubble = object.add<tnt>();
    // The three lists grow in step, so that entry i of each belongs to the same chip. The chips
    // leave 72 degrees apart, at 20, 92, 164, 236 and 308 degrees, first through a near point and
    // then to a far one.
    for (int i = 0; i < 5; ++i) {
        const Vec3 way = aroundAxis(axis::forward, 72.f * static_cast<float>(i) + 20) * axis::up;
        rubble.blocks.push_back(actor(object, std::string("fx/chip_") + cube::colorNames[i], 0.18f).object());
        rubble.blocks.back()->setActive(false);
        rubble.escapePoints.push_back(object.addChild("Via", way * 0.5f + axis::up * 0.2f));
        rubble.escapePoints2.push_back(object.addChild("Out", way * 2.4f - axis::forward));
    }
}

/// Lumo sweeps past and paints a rainbow. The effect stands at the tower's foot, turned as the camera is.
void buildWand(Object& object) {
    // Everything has to end within this time, as the whole object is destroyed then. The rainbow
    // has faded by 1 + 0.4 = 1.4 seconds, the runner has shrunk by 1.15 + 0.3 = 1.45, and the
    // sweep takes 1.5.
    constexpr float showTime = 2;
    object.add<DestroyWithDelay>().delayToDestroy = showTime;
    Object& stage = object.addChild("Stage", {0, 0.9f, -1.9f});
    SpriteRenderer& rainbow = sprite(stage, "fx/rainbow", 1.7f, {0, 0.3f, 0.1f});
    rainbow.sortingOrder = sortingOrder;
    tween::scale(rainbow.object(), 0.f, 0.4f).from().ease(Ease::OutBack);
    tween::fade(rainbow, 0, 0.4f).delay(1);

    // Carries the cat, the wand and its glitter, so that one sweep moves them and one tween
    // shrinks them together.
    Object& runner = stage.addChild("Runner");
    addOwner(runner, lumo, 0.7f, "Cheer", {-0.2f, -0.35f, 0});
    SpriteRenderer& wand = actor(runner, "fx/wand", 0.55f, {0, -0.05f, 0});
    wand.pivot = {0.15f, 0.15f};
    rock(wand.object(), 22, 0.18f);
    // Hung on the wand, so the glitter starts from a point that follows its rocking.
    addParticles(wand.object().addChild("Tip", {0.3f, 0.3f, 0}),
                 stream(motley(debris({"fx/spark"}, 0, 0.13f, 0.8f)), 50));
    tween::scale(runner, 0.f, 0.3f).delay(1.15f).ease(Ease::InBack);
    LerpAB& sweep = stage.add<LerpAB>();
    sweep.startPoint = stage.addChild("From", {-1.5f, -0.1f, 0});
    sweep.endPoint = stage.addChild("To", {0.3f, 0.1f, 0});
    sweep.target = runner;
    sweep.duration = 1.5f;

    // Added to the effect's root and not to the stage, whose offset would move the helix off the
    // tower's axis.
    Object& helix = object.addChild("Helix");
    helix.add<HelixAnimation>();
    Object& arms = helix.addChild("Arms");
    arms.add<RotateParticle>();
    // Two emitters on opposite sides of the axis give two strands when the arms turn.
    for (const float reach : {-1.25f, 1.25f})
        addParticles(arms.addChild("Glitter", {reach, 0, 0}), stream(motley(sparks({"fx/spark"}, 0, 0.14f, 0.4f)), 50));
}

} // namespace

// The fields do not tell which picture is shown: `shovel` holds the paw, `plane` the surfboard and
// `hammer` the flame.
void levelScene::addBoosterEffects(LevelScene& level) {
    VFXControll& effects = level.effects;
    effects.shovel = {"Paw", buildPaw};
    effects.plane = {"Surfboard", buildSurfboard};
    effects.hammer = {"Flame", buildFlame};
    effects.tnt = thrownWatermelon("WatermelonLeft", -1);
    effects.tnt_right = thrownWatermelon("WatermelonRight", 1);
    effects.particleWatterMelon = {"Splash", buildSplash};
    effects.particleUnicornStart = {"Wand", buildWand};
}
