// The items that spin, tick, fire and bake.

#include "board/obstacles/item_models.h"
#include "board/obstacles/ring_swapper.h"
#include "engine/animation/animator.h"
#include "engine/draw/line_renderer.h"
#include "engine/draw/world_text.h"
#include "level/effects/movement.h"
#include "level/effects/particle_looks.h"
#include "level/effects/surfaces.h"
#include "scenes/level/effect_kit.h"
#include "scenes/level/items/items.h"
#include "storage/level_template.h"

using enum conditionType;

namespace items {

namespace {

constexpr int columns = LevelTemplate::columns;
constexpr float degreesPerColumn = 360.f / columns;

// The wind is a child of the blades, so it moves with them. At order 3 it also covers the jelly's
// face, which is at 2.
void addFan(WinCondition& item, const char* blades) {
    item.fan = part(*item.model, blades, 1);
    item.fan->add<Fan>().wind = hidden(part(*item.fan, "wind", 3));
}

// Both templates share this builder and differ in the kind, which define() has set by the time it
// runs.
void buildIce(WinCondition& item) {
    part(*item.model, item.is(ice) ? "slime" : "slime_jar", 0);
    addFan(item, "slime_bubbles");
}

void buildJelly(WinCondition& item) {
    // A pin for each colour, in the order of cube::colorNames. They start hidden, so a fresh jelly
    // shows its fizz and face until one pin is switched on.
    for (const char* color : cube::colorNames)
        item.pins.push_back(hidden(part(*item.model, std::string("jelly_") + color, 0)));
    addFan(item, "fizz");
    part(*item.model, "jelly_face", 2);
}

void buildTimeBomb(WinCondition& item) {
    part(*item.model, "time_bomb", 0);
    item.model->add<ShakeBomb>();
    // addChild takes scene units, so the 4 art units below the centre are converted here.
    WorldText& label = item.model->addChild("Timer", {0, -4 * unit, 0}).add<WorldText>();
    label.style.size = 36 * unit;
    label.sortingOrder = 1;
    item.timerLabel = label;
}

/// Two beams that run away from the laser: up and down its column, or both ways around the tower.
std::vector<Ref<Object>> addBeams(WinCondition& item, bool vertical, Color color) {
    constexpr float radius = cube::towerRadius + 0.05f;
    // The tower's axis as seen from the item. At angle 0 a point lies at towerRadius + faceZ -
    // (towerRadius + 0.05) = faceZ - 0.05, just before the cube's face; other angles keep the same
    // gap from the wall.
    constexpr Vec3 towerAxis{0, 0, cube::towerRadius + cube::faceZ};
    std::vector<Ref<Object>> beams;
    for (const float way : {-1.f, 1.f}) {
        // Beams hang on the item and not on its model, so they stay unchanged when the model is
        // scaled or hidden.
        LineRenderer& line = hidden(item.object().addChild("Beam")).add<LineRenderer>();
        // Points start 0.4 of a cube from the centre and are one cube apart. Sideways, the last
        // step is columns / 2 + 0.4, so the two beams come together at about the far side of the
        // tower. Vertically the reach is bounded by the highest grid, not by this level's height.
        for (float step = 0.4f; step < (vertical ? LevelTemplate::maxGridHeight : columns / 2 + 1); ++step) {
            // A vertical beam keeps angle 0 and varies its height; a horizontal one keeps its
            // height and varies the angle.
            const Vec3 out = aroundAxis(axis::up, vertical ? 0 : way * step * degreesPerColumn) * Vec3(0, 0, -radius);
            line.points.push_back(towerAxis + out + axis::up * (vertical ? way * step * cube::side : 0));
        }
        // The points are in the item's own space, so the beam follows when the item moves.
        line.worldSpace = false;
        line.picture = "items/parts/beam";
        line.startWidth = line.endWidth = cube::side * 0.8f;
        line.color = color;
        line.sortingOrder = fx::sortingOrder;
        // Pulses run outwards, one to every two cubes.
        line.look.uvTiling.x = static_cast<float>(line.points.size()) / 2;
        BeamScroll& pulses = line.object().add<BeamScroll>();
        // Each loop shifts the picture by exactly one repeat, from 1 to 0, at constant speed. The
        // restart therefore falls on the same phase, and the pulses seem to run on without a jump.
        tween::value(pulses, 1.f, 0, 0.12f, [&pulses](float shift) { pulses.Scroll({shift, 0}); })
            .ease(Ease::Linear)
            .loops(Tween::forever);
        beams.push_back(line.object());
    }
    return beams;
}

void buildRobot(WinCondition& item, bool vertical) {
    constexpr float faces = 4;
    part(*item.model, "nozzles", 0).setEuler({0, 0, vertical ? 90 : 0});
    Object& body = part(*item.model, "robot", 1);
    if (vertical) body.setScale({1.1f, 0.88f, 1});
    item.ledOn = part(body, "robot_faces", 2);
    auto& screen = item.ledOn->get<SpriteRenderer>();
    // The picture holds four faces one above another. The sprite's height and its share of the
    // picture are both cut to a quarter; changing one without the other would distort the face.
    screen.size.y /= faces;
    screen.look.uvTiling = {1, 1 / faces};
    item.ledOn->add<SetMaterialOffset>();
    item.warningLight = hidden(part(body, "warning_light", 3, {24, 33}));
    item.particles = addBeams(item, vertical, Color::hex(0x9ff3ff));
}

void buildDragon(WinCondition& item, bool vertical) {
    part(*item.model, "dragon_arrows", 0).setEuler({0, 0, vertical ? 90 : 0});
    Object& head = part(*item.model, "dragon", 1).setScale(vertical ? 0.85f : 1);
    item.ledOn = head;
    auto& face = head.add<GargoyleController>();
    // The sleeping eyes are the ones shown at first. The awake and dizzy eyes share their layer
    // and start hidden, so a change of state has to hide one set as it shows another.
    face.eyesClosed = part(head, "dragon_asleep", 2);
    face.eyesOpen = hidden(part(head, "dragon_awake", 2));
    face.eyesDizzy = {hidden(part(head, "dragon_dizzy", 2, {-15, 9})), hidden(part(head, "dragon_dizzy", 2, {15, 9}))};
    face.smokeVFX = hidden(part(head, "dragon_smoke", 3));
    face.flameVFX = hidden(part(head, "dragon_flame", 3, {0, -30}));

    auto& breath = item.object().add<LaserController>();
    breath.startBeamVFX = hidden(fx::actor(*item.model, "fx/blast", cube::side * 1.5f).object());
    breath.lasersVFX = addBeams(item, vertical, Color::hex(0xffb03a));
}

void buildFrostingBlob(Object& object) {
    object.add<BezierCurvesBehaviour>().bezierDuration = 0.3f;
    Object& blob = part(addBody(object), "blob", fx::sortingOrder);
    // The splash is the blob's sibling under the body, so hiding or shrinking the blob does not
    // affect it.
    Object& splash = hidden(blob.parent()->addChild("Splash"));
    object.add<MaterialPropertyChanger>().particleSystems = {
        fx::addParticles(splash, fx::sparks({"fx/drop"}, 6, 0.06f, 0.8f))};
    object.add<FrostingBlobController>().splash = splash;
}

void buildCupcake(WinCondition& item) {
    constexpr int toppings = 6;
    // One clip set serves all cupcakes. Its squash addresses the child "cupcake", a name that
    // layer() takes from the art, so renaming the picture would break the clip.
    static const ClipSet clips{
        {Clip("Still").loop(), Clip("cupcake_Idle", 0.5f).squash("cupcake", {1, 0.8f, 1.15f, 0.95f, 1}).then("Still")}};
    Object& cake = part(*item.model, "cupcake", 0);
    // Option i is the icing in colour i of cube::colorNames. Six are made, so a colour with an
    // index of 6 or more has no icing.
    for (int color = 0; color < toppings; ++color)
        item.cakeOptions.push_back(hidden(part(cake, std::string("icing_") + cube::colorNames[color], 1, {0, 12})));
    item.berry = hidden(part(cake, "berry", 2, {0, 35}));
    item.animationRoot = item.model->add<Animator>(clips);
    auto& baker = item.object().add<CupcakeController>();
    baker.bezierPoint = item.object().addChild("Bulge", {0, 0.3f, -0.2f});
    baker.frostingPrefab = {"FrostingBlob", buildFrostingBlob};
}

/// A rail above and below the row, with an arrow on every seam between two cubes.
void buildRing(Object& object, bool right) {
    object.add<RingSwapper>();
    for (int seam = 0; seam < columns; ++seam) {
        // The half column puts the arrow on the seam and not on a cube's middle: seam 0 is half a
        // column past the facing yaw, seam 1 one and a half.
        const Quat turn = aroundAxis(axis::up, (static_cast<float>(seam) + 0.5f) * degreesPerColumn + cube::facingYaw);
        Object& piece = part(object, "ring_marker", fx::sortingOrder - 2);
        // Replaces the position that part() gave. The marker stands 0.015 outside the wall, and
        // the same turn that places it also makes it face outwards.
        piece.setPosition(turn * Vec3(0, 0, -cube::towerRadius - 0.015f)).setRotation(turn).setScale({1.02f, 1, 1});
        piece.get<SpriteRenderer>().flipX = right;
    }
}

} // namespace

void defineMachines() {
    define("Ice", ice, buildIce);
    define("IceGenerator", iceGenerator, buildIce);
    define("Jelly", jelly, buildJelly);
    define("BBomb", bbomb, buildTimeBomb);
    define("BlockGenerator", blockGenerator, buildCupcake);
    // Both directions share one kind, so the template's name, "LaserAuto" or "LaserAutoV", is what
    // selects the captured direction.
    for (const bool vertical : {false, true}) {
        const std::string way = vertical ? "V" : "";
        define("LaserAuto" + way, laserAuto, [vertical](WinCondition& item) { buildRobot(item, vertical); });
        define("LaserManual" + way, laserManual, [vertical](WinCondition& item) { buildDragon(item, vertical); });
    }
    // Rings are not items with a WinCondition, so they are registered without define().
    templates::define("Conditions/RingSwapMarkerLeft", [](Object& object) { buildRing(object, false); });
    templates::define("Conditions/RingSwapMarkerRight", [](Object& object) { buildRing(object, true); });
}

} // namespace items
