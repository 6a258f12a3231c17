/*
 * Registers the board's items as templates and supplies the helpers that their builders share.
 * define() wraps a builder so that each new object first gets its WinCondition, kind, gravity flag
 * and body; the builder then stacks pictures on that body. Pictures the game has to reach one by
 * one go into pins, whose order follows the tables here, so reordering a table renumbers the pins.
 * defineTemplates() walks the tables, names the special builders, and finally calls
 * defineCreatures() and defineMachines(), which use the same helpers.
 */
#include "scenes/level/items/items.h"

#include "engine/draw/sprite_renderer.h"
#include "engine/template.h"

using enum conditionType;

namespace items {

namespace {

/// Clear of a cube's face, its glint and its selection mark.
constexpr float standOff = 0.012f;
/// Over any item, since they hang before whatever falls past.
constexpr int hangingOrder = 6;

/// The kinds that are one whole picture.
constexpr std::pair<const char*, conditionType> plainKinds[] = {
    {"RandBlock", randBlock},
    {"Toaster", toaster},
    {"SewingMachine", sewingMachine},
    {"SandClock", sandClock},
    {"Magnet", magnet},
    {"Ballon", ballon},
    {"BallonGenerator", ballonGenerator},
    {"VoodieBallon", voodieBallon},
    {"VoodieBallonGenerator", voodieBallonGenerator},
    {"Reward", reward},
    {"Ufo", ufo},
};

/// A body, and a part for each colour that the item can be bound to.
struct ColorBound {
    const char* name;
    conditionType kind;
    // Null when the item has no uncoloured part, as with "PoolColor".
    const char* body;
    // A prefix that is completed with a colour's name to give the picture.
    const char* colored;
};

constexpr ColorBound colorBoundKinds[] = {
    {"Jail", jail, "web", "spider_"},
    {"ColorLego", colorLego, "sword_box", "sword_"},
    {"PoolColor", poolColor, nullptr, "candy_"},
    {"RandObject", randObject, "surprise_box", "question_"},
    {"RandBObject", randBObject, "surprise_box_dark", "question_"},
};

// Offsets from the centre in art units. Hole i takes colour i of cube::colorNames, so the order
// matters and there can't be more holes than colours.
constexpr Vec2 pegHoles[] = {{-28, 19}, {0, 19}, {28, 19}, {-28, -15}, {0, -15}, {28, -15}};
constexpr Vec2 honeyCells[] = {{0, 2},   {-14, 26}, {14, -22}, {14, 26}, {-14, -22},
                               {-28, 2}, {28, 2},   {-38, 29}, {38, -25}};
constexpr Vec2 bulbs[] = {{0, 0}, {-28, 28}, {28, -24}, {28, 28}, {-28, -24}, {0, 25}, {0, -27}, {-28, 3}, {28, 3}};

/// Parts that are thrown stand beside the body, so that they fly on when it shrinks away.
Object& addPinBoard(WinCondition& item) {
    // The points rise a little, then drop to -0.5, while z falls from -0.1 to -0.28, which brings
    // the part towards the viewer as it falls.
    item.expelPath = {{0.06f, 0.14f, -0.1f}, {0.16f, 0.06f, -0.2f}, {0.26f, -0.5f, -0.28f}};
    return addBody(item.object(), "Pins");
}

void buildYarnBall(WinCondition& item) {
    constexpr int buttons = 8;
    layer(*item.model, "ball", 0);
    Object& pins = addPinBoard(item);
    for (int i = 0; i < buttons; ++i) {
        // The half step keeps the top free: eight buttons stand at 22.5, 67.5 and so on up to
        // 337.5 degrees. The same angle also turns each picture, so that it points away from the
        // centre.
        const float angle = 360.f * (static_cast<float>(i) + 0.5f) / buttons;
        const Vec2 at = aroundAxis(axis::forward, angle) * Vec3(0, 28, 0);
        item.pins.push_back(part(pins, "button", 1, at).setEuler({0, 0, angle}));
    }
}

void buildMagicBox(WinCondition& item) {
    part(*item.model, "magic_box", 0);
    item.modifierMaterial = "items/parts/peg_plain";
    Object& pins = addPinBoard(item);
    // The size is read before the push, so the first hole gets colour 0 and the sixth colour 5.
    for (const Vec2 hole : pegHoles)
        item.pins.push_back(part(pins, std::string("peg_") + cube::colorNames[item.pins.size()], 1, hole));
}

void buildShield(WinCondition& item) {
    constexpr int swords = 8;
    layer(*item.model, "moneyBox", 0);
    for (int i = 0; i < swords; ++i) {
        const float angle = 360.f * (static_cast<float>(i) + 0.5f) / swords;
        // The ring is measured from the bottom, so the first dagger stands 22.5 degrees from
        // straight down and its lower end points outwards.
        const Vec2 at = aroundAxis(axis::forward, angle) * Vec3(0, -29, 0);
        item.pins.push_back(part(*item.model, "dagger", 1, at).setEuler({0, 0, angle}).setScale(0.8f));
    }
}

void buildHoneyComb(WinCondition& item) {
    part(*item.model, "honeycomb", 0);
    // The two cells at x = -38 and 38 are drawn at 0.6; those at -28 and 28 stay below the limit
    // of 30 and keep full size.
    for (const Vec2 at : honeyCells)
        item.pins.push_back(part(*item.model, "honey", 1, at).setScale(std::abs(at.x) > 30 ? 0.6f : 1));
}

void buildLightString(WinCondition& item) {
    constexpr const char* lit[] = {"bulb_yellow", "bulb_pink", "bulb_blue"};
    part(*item.model, "light_string", 0);
    // The count of bulbs so far picks the colour, so bulbs 0, 3 and 6 are yellow. Nine bulbs give
    // three of each colour.
    for (const Vec2 at : bulbs) item.pins.push_back(part(*item.model, lit[item.pins.size() % std::size(lit)], 1, at));
}

void buildTarget(WinCondition& item) {
    // The hit picture is active from the start but lies under the target, so it shows once pins[1]
    // is out of the way.
    item.pins = {part(*item.model, "target_hit", 0), layer(*item.model, "target", 1)};
}

void buildTotem(WinCondition& item) {
    constexpr float drumRadius = 28 * unit;
    part(*item.model, "totem", 0);
    // The drum's axis lies one radius behind the picture plane. Symbol 0 sits one radius in front
    // of that axis, at 28 - 28 = 0, exactly in the plane; the other two are 120 and 240 degrees
    // around. A turn of 120 degrees thus brings another symbol to the front.
    item.matchImgCilinder = item.model->addChild("Drum", {0, 0, drumRadius});
    for (int symbol = 0; symbol < 3; ++symbol) {
        const Quat turn = aroundAxis(axis::up, 120.f * static_cast<float>(symbol));
        Object& sign = hidden(part(*item.matchImgCilinder, "totem_sign_" + std::to_string(symbol), 1));
        item.pins.push_back(sign.setPosition(turn * Vec3(0, 0, -drumRadius)).setRotation(turn));
    }
}

// The art is captured by copy because the builder outlives this call. pins[0] is the red light,
// which is shown first, and pins[1] the green one, which starts hidden.
void defineSequencer(const char* name, conditionType kind, std::string art) {
    define(name, kind, [art](WinCondition& item) {
        part(*item.model, art, 0);
        item.pins = {part(*item.model, art + "_red", 1), hidden(part(*item.model, art + "_green", 1))};
    });
}

} // namespace

void define(const std::string& name, conditionType kind, std::function<void(WinCondition&)> build) {
    templates::define("Conditions/" + name, [kind, build](Object& object) {
        WinCondition& item = object.add<WinCondition>();
        item.typeCondition = kind;
        item.gravityOff = holdsItsColumn(kind);
        // The kind and the body must be set before build runs: builders draw on item.model, and
        // some choose their picture by the kind.
        item.model = addBody(object);
        build(item);
    });
}

Object& addBody(Object& parent, std::string name) {
    return parent.addChild(std::move(name), {0, 0, cube::faceZ - standOff});
}

Object& layer(Object& parent, const std::string& art, int order, Vec2 at) {
    // The child is named after the last part of the path: "parts/honey" gives "honey". Without a
    // slash, rfind returns npos, and npos + 1 wraps to 0, so the whole name is kept. Animation
    // clips find children by these names.
    SpriteRenderer& sprite = parent.addChild(art.substr(art.rfind('/') + 1), Vec3(at * unit, 0)).add<SpriteRenderer>();
    sprite.picture = "items/" + art;
    // The picture has to be assigned first, since the size is read from it. Children share one
    // plane, so the sorting order decides what covers what.
    sprite.size = sprite.picture.size() * unit;
    sprite.sortingOrder = order;
    return sprite.object();
}

Object& part(Object& parent, const std::string& art, int order, Vec2 at) {
    return layer(parent, "parts/" + art, order, at);
}

Object& hidden(Object& object) {
    object.setActive(false);
    return object;
}

void defineTemplates() {
    // The picture comes from nameOf(kind), not from the template's name, so one builder serves the
    // whole table.
    for (const auto& [name, kind] : plainKinds)
        define(name, kind, [](WinCondition& item) { layer(*item.model, std::string(nameOf(item.typeCondition)), 0); });
    // Capturing by reference works because the table has static storage and outlives the
    // templates.
    for (const ColorBound& bound : colorBoundKinds)
        define(bound.name, bound.kind, [&bound](WinCondition& item) {
            if (bound.body) part(*item.model, bound.body, 0);
            Object& pins = addPinBoard(item);
            // One hidden part for each colour, stacked in the same place, so a colour's index in
            // cube::colorNames is also its pin's index.
            for (const char* color : cube::colorNames)
                item.pins.push_back(hidden(part(pins, std::string(bound.colored) + color, 1)));
        });
    define("Bubble", bubble, [](WinCondition& item) { part(*item.model, "tape", hangingOrder); });
    define("Curtain", curtain, [](WinCondition& item) { part(*item.model, "curtain", hangingOrder + 1); });
    define("Ball", ball, buildYarnBall);
    define("Lego", lego, buildMagicBox);
    define("MoneyBoxes", moneyBox, buildShield);
    define("HoneyComb", honeyComb, buildHoneyComb);
    define("LightSerie", lightSerie, buildLightString);
    define("Target", target, buildTarget);
    define("Matcher", matcher, buildTotem);
    defineSequencer("Secuencer", secuencer, "torch");
    defineSequencer("RandomSecuencer", randomSecuencer, "signal");
    defineCreatures();
    defineMachines();
}

} // namespace items
