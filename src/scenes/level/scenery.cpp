/*
 * Dresses the level with a backdrop and a sky that hang on the camera, and with a garden and its
 * animals on the roof. The chosen land gives the backdrop's picture, and its night flag decides
 * between drifting clouds and a festive sky. What hangs on the camera keeps its place in the view,
 * while the garden's positions are relative to the roof's top. The camera and the roof must exist
 * beforehand, as both are dereferenced without a check.
 */
#include "scenes/level/level_scene.h"

#include "board/cube_shape.h"
#include "board/tower_controll.h"
#include "core/game_controll.h"
#include "engine/animation/animator.h"
#include "engine/animation/figure.h"
#include "engine/camera.h"
#include "engine/draw/camera_effects.h"
#include "engine/draw/mesh_renderer.h"
#include "level/camera_controll.h"
#include "level/camera_follow.h"
#include "level/effects/beats.h"
#include "level/effects/fades.h"
#include "level/effects/movement.h"
#include "level/effects/particle_looks.h"
#include "level/effects/rotations.h"
#include "level/effects/shines.h"
#include "level/effects/surfaces.h"
#include "level/effects/variety.h"
#include "level/hud_pieces.h"
#include "scenes/level/effect_kit.h"

namespace {

/// The sky's things hang this far before the camera, behind any tower.
constexpr float skyDistance = 40;

// Reads the running instance and not the scene's own copy of GameControll. Without an instance the
// world is 0, so the land and the bee's outfit still have a valid value.
int currentWorld() {
    return GameControll::instance ? GameControll::GetWorldNumberMitzl(GameControll::instance->level) : 0;
}

// The name completes the path of the backdrop's picture, so a new land needs a picture with a
// matching name.
struct Land {
    const char* name;
    bool night = false;
};

Land landOf(const LevelScene& level) {
    constexpr Land worlds[] = {{"meadow"}, {"forest"}, {"shore"},          {"desert"},
                               {"snow"},   {"candy"},  {"carnival", true}, {"moon", true}};
    // The order is the precedence: a special event wins over the extra map, and that wins over the
    // world number.
    if (level.specialEvent) return {"festival", true};
    if (GameControll::instance && GameControll::instance->dlcMap) return {"autumn"};
    // Worlds beyond the list start over: with eight lands, world 8 is the meadow again and world 9
    // the forest.
    return worlds[wrap(currentWorld(), static_cast<int>(std::size(worlds)))];
}

void addClouds(Object& sky) {
    struct Drift {
        float from, height, width, seconds;
    };
    // All three clouds head for x = 12 but cover different distances in different times, about
    // 0.14, 0.16 and 0.09 units a second, so they don't move as one block.
    for (const Drift drift : {Drift{-3.4f, 3.9f, 1.8f, 110}, {-9, 2.6f, 2.4f, 130}, {1.6f, 4.8f, 1.4f, 120}}) {
        ParticlePath& path = fx::sprite(sky, "scenery/cloud", drift.width).object().add<ParticlePath>();
        path.pathPoints = {sky.addChild("From", {drift.from, drift.height, 0}),
                           sky.addChild("To", {12, drift.height, 0})};
        path.pathDuration = drift.seconds;
        path.fadeDuration = 1.5f;
        path.loop = true;
    }
}

void addFestiveSky(Object& sky) {
    for (const Vec2 at : {Vec2(-3.2f, 4.2f), {3, 3.7f}, {-7, 3}, {6.6f, 4.4f}})
        fx::sprite(sky, "fx/spark", 0.45f, {at, 0}).object().add<AdditiveLightsEffectRandomizer>();

    Object& fireworks = sky.addChild("Fireworks");
    auto& picker = fireworks.add<FireworksColorPicker>();
    picker.gradient = {{0, cube::colors[0]}, {0.5f, cube::colors[6]}, {1, Color::hex(0x8fe3ee)}};
    float delay = 0;
    for (const Vec2 at : {Vec2(-2.8f, 3.6f), {6.2f, 2.6f}, {2.7f, 4.4f}, {-6.4f, 3.4f}}) {
        // The delay grows with each bloom: 1.1, 2.2, 3.3 and 4.4 seconds. The loop below lasts
        // 4.4, which is four such steps, so the blooms keep taking turns at even intervals. Change
        // the number of blooms or the step, and the duration has to follow.
        ParticleSettings bloom = fx::late(fx::sparks({"fx/spark"}, 30, 0.26f, 5), delay += 1.1f);
        bloom.loop = true;
        bloom.duration = 4.4f;
        bloom.lifetime = 1.1f;
        fx::addParticles(fireworks.addChild("Bloom", {at, 0}), bloom).sortingOrder = 0;
    }
}

// Polar coordinates on the roof: angle 0 points along x, and turning about the upright axis leaves
// the height as given.
Vec3 onLawn(float angle, float radius, float height = 0) {
    return aroundAxis(axis::up, angle) * Vec3(radius, height, 0);
}

/// A picture standing on the roof.
Object& plant(Object& lawn, const char* picture, float width, Vec3 at) {
    SpriteRenderer& sprite = fx::sprite(lawn, picture, width, at);
    // The pivot is the middle of the bottom edge, so `at` is the point where the picture meets the
    // lawn, whatever its width.
    sprite.pivot = {0.5f, 0};
    sprite.billboard = true;
    return sprite.object();
}

void addGarden(Object& lawn) {
    // Three pennants stand 120 degrees apart. The beds are 60 degrees further on, at 95, 215 and
    // 335, which is midway between them.
    for (const float angle : {35.f, 155.f, 275.f}) {
        Object& pennant = plant(lawn, "scenery/pennant", 0.17f, onLawn(angle, 0.86f));
        // True for the first pennant only, so the three don't all start swinging the same way.
        pennant.add<RotationPingPong>().initialDir = angle < 100;
        pennant.add<ChooseRandomColorSprite>().colors = {cube::colors[1], cube::colors[2], cube::colors[6]};

        Object& bed = lawn.addChild("Bed", onLawn(angle + 60, 0.7f));
        auto& choice = bed.add<ActiveRandomGameObject>();
        // Bush and mushroom stand on the same spot. Both are switched off below, so that they
        // don't overlap before the random choice is made.
        choice.gameObjectList = {plant(bed, "scenery/bush", 0.22f, Vec3(0)),
                                 plant(bed, "scenery/mushroom", 0.12f, Vec3(0))};
        for (const Ref<Object>& each : choice.gameObjectList) each->setActive(false);
    }

    // The outline runs from a tip at the bottom out to a radius of 0.055 and back to a tip at
    // 0.17, turned in five sides. Being static, the mesh is made once and reused when the scene is
    // built again.
    static const SharedMesh cut = meshes::lathe({{0, 0}, {0.055f, 0.08f}, {0.055f, 0.08f}, {0, 0.17f}}, 5).share();
    Object& crystal = lawn.addChild("Crystal", onLawn(185, 0.55f, 0.02f));
    MeshRenderer& glass = crystal.add<MeshRenderer>();
    glass.mesh = cut;
    glass.color = Color::hex(0x8fe3ee);
    crystal.add<CrystalRotation>();
    crystal.add<MaterialGlow>().fresnelIntensity = 2;
    crystal.add<SetOutlineColor>().color = Color::hex(0x2165c0);
}

/// An unseen cat strolls round the crown now and then.
void buildPawTrail(Object& trail) {
    trail.add<HintBehaviour>();
    for (int i = 0; i < 10; ++i) {
        // Ten prints cover an arc of 126 degrees. Even ones lie at radius 0.62 and odd ones at
        // 0.5, like the two sides of a walk.
        const float angle = 14.f * static_cast<float>(i);
        SpriteRenderer& paw = fx::sprite(trail, "icons/paw", 0.1f, onLawn(angle, i % 2 ? 0.5f : 0.62f, 0.03f));
        // Laid truly flat, it would be no more than a scratch from where the player looks.
        paw.size = {0.1f, 0.05f};
        paw.billboard = true;
        // Green but fully transparent, so no print is seen until its alpha is raised.
        paw.color = Color::hex(0x58b648).withAlpha(0);
    }
}

void addBee(Object& lawn) {
    // Arrive is only a short way in: it raises "dress" at its start and leaves at its end, to
    // Hover when AnimationIdle is 2 and to Tumble when it is 3. With another value the bee stays
    // in Arrive.
    static const ClipSet clips{{Clip("Arrive", 0.1f).event(0, "dress"), Clip("Hover", 1.2f).loop().y("Body", wave(14)),
                                Clip("Tumble", 2.4f).loop().y("Body", wave(30)).turn("Body", wave(25, 2))},
                               {Transition("Arrive", "Hover").equals("AnimationIdle", 2).atEnd(),
                                Transition("Arrive", "Tumble").equals("AnimationIdle", 3).atEnd()},
                               {{"plain", {{"Body", "scenery/bee"}}}, {"scarf", {{"Body", "scenery/bee_scarf"}}}}};
    Object& orbit = lawn.addChild("BeeOrbit");
    orbit.add<Rotate>();
    orbit.add<DisableVFX>();
    // The bee sits off the orbit's centre, so turning the orbit carries it round in a circle of
    // radius 0.45.
    Object& bee = orbit.addChild("Bee", {0.45f, 0.24f, 0});
    addPart(addPart(bee, "Body", {0, 0}, "scenery/bee"), "Ojos", {0, 0}, "scenery/bee_eyes");
    Figure& figure = bee.add<Figure>();
    figure.unit = 0.0016f;
    figure.billboard = true;
    bee.add<FlipOnTurn>();

    Animator& animator = bee.add<Animator>(clips);
    bee.add<RandomAnimState>().animator = animator;
    BeeController& outfit = bee.add<BeeController>();
    // These names must match the skins in the clip set above. Even worlds get the plain bee and
    // odd ones the scarf, which SetSkin puts on when "dress" is raised.
    outfit.skinNames = {"plain", "scarf"};
    outfit.currentSkin = currentWorld() % 2;
    animator.on("dress", outfit, [&outfit] { outfit.SetSkin(); });
}

void addButterfly(Object& lawn) {
    Object& flight = lawn.addChild("Butterfly");
    auto& way = flight.add<BezierCurvesBehaviour>();
    const Vec3 perch = onLawn(215, 0.7f, 0.16f);
    // The path starts and ends at the same perch, so one loop runs into the next without a jump.
    way.bezierPoints = {lawn.addChild("Perch", perch), lawn.addChild("Out", {1.4f, 0.7f, 1.2f}),
                        lawn.addChild("Back", {0.6f, 0.3f, -1.8f}), lawn.addChild("Perch", perch)};
    way.loop = true;
    way.systemDuration = 2;
    Object& pollen = lawn.addChild("Pollen", {0, 0.1f, 0});
    // The pollen hangs on the lawn and follows the butterfly, so it is not a child of the flight.
    pollen.add<CameraFollow>().goToFollow = flight;
    fx::addParticles(pollen, fx::stream(fx::floaters({"fx/spark"}, 0, 0.05f), 2));

    SpriteRenderer& wings = fx::sprite(flight, "scenery/butterfly", 0.1f);
    wings.billboard = true;
    wings.color = Color::hex(0xffe27a);
    // The flapping is the picture's width squeezed to 0.35 and let out again, 0.16 seconds each
    // way, without end.
    tween::scale(wings.object(), {0.35f, 1, 1}, 0.16f).loops(Tween::forever, Tween::Loop::Yoyo);
}

} // namespace

void levelScene::addScenery(LevelScene& level) {
    Object& eye = level.rig.mainCam->object();
    Backdrop& backdrop = eye.add<Backdrop>();
    const Land land = landOf(level);
    backdrop.picture = std::string("scenery/backdrop_") + land.name;
    backdrop.focus = {0.5f, 0.42f};
    Object& sky = eye.addChild("Sky", {0, 0, skyDistance});
    land.night ? addFestiveSky(sky) : addClouds(sky);

    // "Top" and the "Crown" sprite under it are made by addRoof; renaming either there breaks
    // these lookups.
    Object& lawn = level.board.crownInstance->child("Top");
    lawn.child("Crown").add<HearthBeat>();
    addGarden(lawn);
    lawn.addChild("Stroll").add<HintController>().hintPrefab = {"PawTrail", buildPawTrail};
    addBee(lawn);
    addButterfly(lawn);
}
