/*
 * Builds the map's moving ornaments by hanging sprites, meshes and figures on an object from the
 * caller, then adding the components that move them. Animals and fish share addFigure, which gives
 * a single picture a body to animate, and addJumper, which also gives it somewhere to land. Other
 * ornaments are plain props with a moving child or a controller. Where components work together,
 * as with the tops, the sign or the bird, they are linked here by reference, so the linked objects
 * have to live equally long.
 */
#include "scenes/map/world/ornaments.h"

#include "data/texts.h"
#include "engine/animation/animator.h"
#include "engine/animation/figure.h"
#include "engine/draw/line_renderer.h"
#include "engine/draw/mesh_renderer.h"
#include "engine/draw/particle_system.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/draw/world_text.h"
#include "map/decorations/figures.h"
#include "map/decorations/motions.h"
#include "map/map_props.h"
#include "scenes/kit/theme.h"
#include "scenes/map/world/drum_shape.h"

namespace ornaments {
namespace {

using drumShape::propSize;
using drumShape::showProp;

/// A figure of one picture, which squashes and tilts about its foot.
Object& addFigure(Object& footing, const Picture& picture, Vec3 at) {
    // One set serves every figure. Each clip drives the part called Body, so that name must match
    // the one given to addPart below.
    static const ClipSet clips{{Clip("Idle", 2).loop().squash("Body", wave(0.04f) + 1),
                                Clip("Action 01", 0.6f).loop().y("Body", bounce(22)).turn("Body", wave(10)),
                                Clip("Snow_idle", 2).loop().squash("Body", wave(0.04f) + 1),
                                Clip("Snow_idle2", 1.6f).loop().turn("Body", wave(7)),
                                Clip("Snow_action", 0.6f).loop().squash("Body", {0.8f, 1.2f, 1.1f, 0.85f})}};
    Object& figure = footing.addChild("Figure", at);
    // The picture's middle is raised by half its height less the 16 kept under the foot for a
    // shadow, so the joint lies at the foot. Art 100 tall is raised by 34.
    addPart(figure, "Body", {0, 0}, picture, {0, picture.size().y / 2 - 16});
    auto& looks = figure.add<Figure>();
    // Comes to 1/38, the scale of the props, so figures and props drawn alike appear alike in
    // size.
    looks.unit = propSize(picture).y / picture.size().y;
    looks.reach = picture.size().y * 1.5f;
    figure.add<Animator>(clips);
    return figure;
}

// Start and landing lie half a span to either side, so the jump is centred on the footing. The
// landing is a child of the footing and not of the figure, or it would move along with the jumper.
template <class Jumper>
Jumper& addJumper(Object& footing, const Picture& picture, float span) {
    auto& jumper = addFigure(footing, picture, {-span / 2, 0, 0}).add<Jumper>();
    jumper.posfinal = footing.addChild("JumpEnd", {span / 2, 0, 0});
    return jumper;
}

SpriteRenderer& addSprite(Object& parent, std::string name, Picture picture, Vec3 at, float width) {
    auto& sprite = parent.addChild(std::move(name), at).add<SpriteRenderer>();
    sprite.picture = std::move(picture);
    // Callers choose only the width; the height is left at 0.
    sprite.size = {width, 0};
    return sprite;
}

Object& addSignFace(Object& sign, const char* name, Picture icon, const char* textKey) {
    // Every face gets this same place, a little nearer to the player than the board, so two faces
    // shown at once would overlap.
    Object& face = sign.addChild(name, {0, 3.2f, -0.1f});
    addSprite(face, "Icon", std::move(icon), {-1.8f, 0, 0}, 1.6f).sortingBias = 1;
    auto& words = face.addChild("Words", {0.85f, 0, 0}).add<WorldText>();
    // The text is looked up once, when the sign is built.
    words.text = texts::game(textKey);
    words.style = {.size = 0.85f, .color = kit::colors::ink};
    words.box = {3.5f, 2.3f};
    words.sortingBias = 1;
    return face;
}

} // namespace

void addAnimal(Object& footing, const Picture& picture, Habit habit) {
    // A hopper has a controller of its own and leaves early; the other habits share
    // RigMapAnimations, and only Sparkles goes on to get hearts.
    if (habit == Habit::Hops) {
        auto& hopper = addJumper<RigWaypointController>(footing, picture, 1.6f);
        hopper.duration = 0.6f;
        return;
    }
    auto& animal = addFigure(footing, picture, Vec3(0)).add<RigMapAnimations>();
    animal.AnimTime = 1.2f;
    if (habit != Habit::Sparkles) return;
    auto& hearts = footing.addChild("Hearts", {0, 2, 0}).add<ParticleSystem>();
    // The hearts do not start by themselves; the animal is given the particle system below.
    hearts.playOnEnable = false;
    hearts.settings = {.pictures = {"fx/heart"},
                       .loop = true,
                       .rate = 4,
                       .shape = ParticleSettings::Shape::Cone,
                       .lifetime = 1,
                       .size = 0.6f};
    animal.particleSys = hearts;
}

void addFish(Object& footing) {
    // Shrinks the jump along with the fish: a span of 3.4 becomes about 2.4 units, well inside a
    // pool 6 wide.
    footing.setScale(0.7f);
    auto& fish = addJumper<RigSharkAnimations>(footing, "map/fish", 3.4f);
    fish.altura = 2;
    fish.duration = fish.AnimTime = 1.2f;
}

void addBuilding(Object& footing, const Picture& picture) {
    showProp(footing, picture);
    // The end of the picture's name decides, so renamed art would lose its rotor without an error.
    const bool isMill = picture.name().ends_with("windmill");
    if (!isMill && !picture.name().ends_with("big_wheel")) return;
    // The rotor sits slightly nearer to the player and has a raised bias, so that it is drawn over
    // its building.
    SpriteRenderer& rotor = addSprite(footing, "Rotor", isMill ? "map/sails" : "map/wheel", {0, 3.5f, -0.05f}, 4.8f);
    rotor.sortingBias = 1.5f;
    rotor.object().add<LevitationController>().rotationSpeed = {0, 0, isMill ? -35 : -12};
}

void addHotAirBalloon(Object& footing) {
    // The drifting is done by a child, so the footing stays on its spot. The ribbon hangs from
    // this child and is carried along.
    Object& balloon = footing.addChild("Balloon", {0, 2, 0});
    auto& drift = balloon.add<LevitationController>();
    drift.Levitation = true;
    drift.height = 0.9f;
    drift.translationTimeMe = 2.5f;
    balloon.add<BalloonBounce>();
    showProp(balloon, "map/hot_air_balloon");

    Object& ribbon = balloon.addChild("Ribbon");
    auto& line = ribbon.add<LineRenderer>();
    line.startColor = line.endColor = kit::colors::gold;
    line.startWidth = 0.2f;
    auto& trail = ribbon.add<TrailControllerB>();
    trail.localDirectionToUse = TrailControllerB::LocalDirections::YAxisDown;
    trail.lagTime = 0.02f;
}

void addSpinningTops(Object& footing) {
    // The outline is given as radius and height. It starts and ends at radius 0, which closes the
    // body at both ends, and both tops share the one mesh.
    static const SharedMesh shape =
        meshes::lathe({{0, 0}, {0.9f, 0.8f}, {0.9f, 1.1f}, {0.12f, 1.45f}, {0.12f, 2}, {0, 2}}, 12).share();
    // Answers the renderer and not the object, because the follower's gear needs both.
    const auto addTop = [&](float x) -> MeshRenderer& {
        auto& top = footing.addChild("Top", {x, 0, -0.6f}).add<MeshRenderer>();
        top.mesh = shape;
        top.material.picture = "map/stripes";
        return top;
    };
    // Only this top has a speed of its own; the other is given it as its target. The centres are
    // 1.9 apart and each top is 0.9 in radius, which leaves a gap of 0.1.
    Object& driver = addTop(-0.95f).object();
    driver.add<LevitationController>().rotationSpeed = {0, 120, 0};
    MeshRenderer& follower = addTop(0.95f);
    auto& gear = follower.object().add<gearRotation>();
    gear.followTarget = driver;
    gear.materialOffset = follower;
}

void addEndSign(Object& footing) {
    SpriteRenderer& glow = addSprite(footing, "Glow", "ui/glow", {0, 3.2f, 0}, 10);
    // Keeps the glow behind the sign, whose own bias is untouched.
    glow.sortingBias = -2;
    glow.object().add<LookToCamera>();
    showProp(footing, "map/end_sign");
    auto& signal = footing.add<LastWorldSignal>();
    // The signal is handed both faces.
    signal.DlcSign = addSignFace(footing, "DlcSign", "icons/map", "DLC_ns");
    signal.EndlessSign = addSignFace(footing, "EndlessSign", "icons/heart_infinite", "cMode");
}

void addBird(Object& sky) {
    static const ClipSet flapping{{Clip("Fly", 0.7f).loop().scaleY("Wings", wave(0.6f) + 0.6f)}};
    // Starts far to the left, and the last point of the path lies far to the right.
    Object& bird = sky.addChild("Bird", {-60, 5, 0});
    addSprite(bird, "Wings", "map/bird", Vec3(0), 2.4f);
    bird.add<Animator>(flapping);
    bird.add<LookToCameraOnY>();
    auto& flight = bird.add<CurveTravel>();
    flight.duration = 40;
    for (const Vec3 point : {Vec3(-14, 8, 0), Vec3(0, 6, 0), Vec3(16, 11, 0), Vec3(110, 30, 0)})
        flight.curvePointsGO.push_back(sky.addChild("BirdPoint", point));
}

} // namespace ornaments
