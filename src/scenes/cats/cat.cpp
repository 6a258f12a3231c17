/*
 * Builds cats from a single rig of named parts, for the canvas, for the world and as named
 * templates. The public functions end in build, which adds the parts, sets the scale and starts an
 * Animator on a clip set that all cats share. Clips and skins reach the parts by name, so a part
 * renamed in addRig must be renamed in the wardrobe and the clips too. The portal is separate and
 * has a small clip set of its own.
 */
#include "scenes/cats/cat.h"

#include "engine/animation/figure.h"
#include "engine/template.h"
#include "scenes/cats/clips.h"

namespace cats {
namespace {

/// From the soles to the tips of the ears, in units of the art.
constexpr float catHeight = 430;
// Sets only the width of the box in onCanvas, in proportion to the height: a cat 860 tall gets a
// box 760 wide.
constexpr float catWidth = 380;
constexpr float presentedHeight = 760;

// Maps twelve parts to art, with left and right sharing a file: for cat 3, both legs use
// "cats/3/leg". A part without art gets an empty entry instead of being left out, so each skin
// names the same parts and a change of skin leaves no hat behind from the last one.
Skin skinOf(int catId) {
    static constexpr std::pair<const char*, const char*> wardrobe[] = {
        {"Tail", "tail"}, {"Back", "back"}, {"LegL", "leg"},  {"LegR", "leg"}, {"Body", "body"}, {"EarL", "ear"},
        {"EarR", "ear"},  {"Face", "head"}, {"Eyes", "eyes"}, {"Hat", "hat"},  {"ArmL", "arm"},  {"ArmR", "arm"}};
    Skin skin;
    for (const auto& [part, file] : wardrobe) {
        const std::string art = "cats/" + std::to_string(catId) + "/" + file;
        skin[part] = Picture::exists(art) ? art : "";
    }
    return skin;
}

// Built on first use and then shared. The mascot's clips go in first, which keeps "Idle" at the
// head of the list. Skins are keyed by the decimal id, the form that build passes to setSkin.
const ClipSet& clipSet() {
    static const ClipSet set = [] {
        std::vector<Clip> clips = mascotClips();
        for (const auto& more : {poseClips(), danceClips()}) clips.insert(clips.end(), more.begin(), more.end());
        std::map<std::string, Skin> skins;
        for (int catId : ids) skins[std::to_string(catId)] = skinOf(catId);
        return ClipSet(std::move(clips), {}, std::move(skins));
    }();
    return set;
}

/// The left one hangs in a mirror, so that one turn means the same on both sides. Returns the right one.
Object& addPair(Object& parent, const std::string& name, Vec2 at, Vec2 offset, float restTurn) {
    // The left part takes the same positive x as the right one, and the mirror carries it across:
    // an arm at 62 appears at -62.
    Object& mirror = addPart(parent, "Mirror", {0, 0}).setScale({-1, 1, 1});
    addPart(mirror, name + "L", at, {}, offset).setEuler({0, 0, restTurn});
    return addPart(parent, name + "R", at, {}, offset).setEuler({0, 0, restTurn});
}

void addRig(Object& root) {
    Object& cat = addPart(root, "Cat", {0, 0});
    addPart(cat, "Shadow", {0, 2}, "cats/props/shadow");
    // The offsets of 200 and -200 cancel out, so the feet stay on the origin. They put the pivot
    // of "Whole" 200 above the soles, for somersaults, and that of "Stance" at the feet, for
    // leaning.
    Object& whole = addPart(cat, "Whole", {0, 200});
    Object& stance = addPart(whole, "Stance", {0, -200});
    addPart(stance, "Balloons", {138, 150}, {}, {0, 162}).setScale(1.3f).setEuler({0, 0, -14});
    addPart(stance, "Tail", {56, 52}, {}, {47, 53}).setEuler({0, 0, -13});
    addPart(stance, "Back", {0, 32}, {}, {0, 50});
    addPair(stance, "Leg", {42, 48}, {0, -12}, 0);

    Object& trunk = addPart(stance, "Trunk", {0, 32});
    addPart(trunk, "Body", {0, 0}, {}, {0, 67});
    Object& skull = addPart(addPart(trunk, "Head", {0, 128}), "Skull", {0, 94});
    addPair(skull, "Ear", {84, 76}, {0, 25}, -14);
    addPart(skull, "Face", {0, 0}, {}, {0, -2});
    addPart(skull, "Eyes", {0, -10}, {}, {0, -16});
    addPart(skull, "Mouth", {0, -56}, "cats/face/mouth_smile", {0, -18});
    addPart(skull, "Hat", {0, 0}, {}, {0, 36});
    // addPair returns the right arm, which is why the held prop follows the right paw.
    Object& arm = addPair(trunk, "Arm", {62, 96}, {0, -28}, 18);
    addPart(arm, "Held", {0, -80});

    addPart(cat, "Toy", {140, 48});
    addPart(cat, "Mood", {165, 385}).setScale(0.8f);
}

Animator& build(Object& object, int catId, float height, std::string_view clip) {
    addRig(object);
    // Scales art units to the height asked for: 860 makes each unit 2, since the cat is 430 units
    // tall.
    object.add<Figure>().unit = height / catHeight;
    Animator& animator = object.add<Animator>(clipSet());
    animator.restartsWhenDeactivated = false;
    animator.crossFade = 0.15f;
    animator.setSkin(std::to_string(catId));
    animator.play(clip);
    return animator;
}

Animator& buildForWorld(Object& object, int catId, float height, std::string_view clip) {
    Animator& animator = build(object, catId, height, clip);
    object.get<Figure>().billboard = true;
    return animator;
}

} // namespace

// The Animator is on the "Figure" child, not on the returned box itself. Anchoring that child to
// the bottom edge is what makes the cat stand there.
kit::Node onCanvas(kit::Node parent, std::string name, int catId, float height, std::string_view clip) {
    const kit::Node box = parent.box(std::move(name), height * catWidth / catHeight, height);
    build(box.box("Figure").at(anchor::bottom).object(), catId, height, clip);
    return box;
}

Animator& inWorld(Object& parent, std::string name, int catId, float height, std::string_view clip) {
    return buildForWorld(parent.addChild(std::move(name)), catId, height, clip);
}

kit::Node portal(kit::Node parent, std::string name, float side) {
    // One clip set serves all portals. The turn covers exactly 360 degrees in 9 seconds, so the
    // loop joins without a jump. Its track name must match the icon's name below.
    static const ClipSet swirl{
        {Clip("Idle", 9).loop().turn("Swirl", ramp(0, -360)).scale("Swirl", wave(0.02f, 4) + 1)}};
    const kit::Node box = parent.box(std::move(name), side, side);
    box.icon("Swirl", "cats/props/portal", side);
    box->add<Animator>(swirl);
    return box;
}

void defineTemplates() {
    // The builders run later, when a template is used, so each takes its own copy of the id.
    for (int catId : ids) {
        templates::define("MitzlSpines/SpineMap_" + std::to_string(catId),
                          [catId](Object& object) { buildForWorld(object, catId, 1, "Standing"); });
        // The rig's origin is at the feet, so the cat is lowered by half its height, 215 art
        // units, to centre it on the parent. The widget has no size and so takes up no room in a
        // layout.
        templates::define("MitzlSpines/SpineUI_" + std::to_string(catId), [catId](Object& object) {
            object.add<Widget>().size = Vec2(0);
            build(object, catId, presentedHeight, "Standing");
            object.child("Cat").setPosition(Vec2(0, -catHeight / 2));
        });
    }
}

} // namespace cats
