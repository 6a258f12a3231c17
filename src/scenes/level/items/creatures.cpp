// The items that are alive.

#include "board/block_eater.h"
#include "board/obstacles/caged_animals.h"
#include "board/obstacles/item_models.h"
#include "engine/animation/animator.h"
#include "engine/template.h"
#include "level/effects/shakes.h"
#include "scenes/level/items/items.h"

using enum conditionType;

namespace items {

namespace {

// The clip set leaves "Idle" in two ways: "Blink" shows the blink picture for 0.18 s and goes back
// by itself, while "Escape" names no clip to follow it. Both transitions start from "Idle", and
// the triggers are matched by string. For "bee" the blink picture is "items/parts/bee_blink".
ClipSet blinkingClips(const std::string& art) {
    return {{Clip("Idle").loop(), Clip("Blink", 0.18f).picture("", "items/parts/" + art + "_blink").then("Idle"),
             Clip("Escape", 2.5f).scale("", {1, 1.5f, 0, 0, 0})},
            {Transition("Idle", "Blink").on("Blink"), Transition("Idle", "Escape").on("Escape")}};
}

// Both curves begin and end at 0, so the squash leaves no lasting change of shape; the landing one
// also swings to -0.4 before it settles.
void addSquashes(Object& animal) {
    JumpAndPuff& life = animal.add<JumpAndPuff>();
    life.fall = {{{0, 0}, {0.3f, 1}, {1, 0}}, {-0.12f, 0.18f}, 0.3f};
    life.endFall = {{{0, 0}, {0.2f, 1}, {0.55f, -0.4f}, {1, 0}}, {0.2f, -0.25f}, 0.5f};
}

void buildCage(WinCondition& item) {
    constexpr std::pair<const char*, const char*> animals[] = {
        {"Bee", "bee"}, {"Bear", "bear"}, {"Fox", "fox"}, {"Rabit", "rabbit"}, {"Bird", "bird"}};
    // Clips are built once for each art and kept for later cages. A std::map does not move its
    // entries, so references from at() stay valid as more animals are added.
    static std::map<std::string, ClipSet> clips;

    item.model->add<CatButShake>();
    part(*item.model, "cage_back", 0);
    // The front bars, at order 3, cover the animals at 2, the portal at 1 and the back at 0.
    // Hiding this one part therefore uncovers whichever animal is switched on.
    item.partToHide = {part(*item.model, "cage_front", 3)};
    Object& holder = addBody(item.object(), "Holder");
    Object& portal = hidden(part(holder, "portal", 1));
    // Animals are pushed in table order, so pins[0] is the bee and pins[2] the fox. Each one
    // starts hidden in the same spot, 3 units below the centre.
    for (const auto& [name, art] : animals) {
        if (!clips.contains(art)) clips.emplace(art, blinkingClips(art));
        Object& animal = hidden(part(holder, art, 2, {0, -3}));
        animal.name = name;
        animal.add<Animator>(clips.at(art));
        animal.add<PortalRescue>().portal = portal;
        addSquashes(animal);
        item.pins.push_back(animal);
    }
}

void buildPoisonCandy(WinCondition& item) {
    part(*item.model, "fumes", 0);
    item.pins = {layer(*item.model, "pool8", 1)};
    addSquashes(*item.pins[0]);
}

void buildTurtle(WinCondition& item) {
    part(*item.model, "turtle_shell", 0);
    // The head is active but scaled to 0, so it has to be grown into view, not switched on.
    item.pins = {part(*item.model, "turtle_head", 1, {0, -18}).setScale(0)};
}

/// The lid hangs from the top of the cell, so that shrinking lifts it off the chick.
void buildEgg(WinCondition& item) {
    constexpr float top = 48;
    part(*item.model, "chick", 0);
    // addChild takes scene units and part takes art units, hence the factor here alone. The pivot
    // is 48 units up and the picture 48 below it, so an unshrunk lid is centred in the cell.
    item.pins = {item.model->addChild("Lid", {0, top * unit, 0})};
    part(*item.pins[0], "egg_lid", 1, {0, -top});
}

void buildJailedVoodie(WinCondition& item) {
    layer(*item.model, "voodieJail", 0);
    item.model->add<voodieJailBehaviour>();
}

void buildChameleon(WinCondition& item) {
    item.partToHide = {part(*item.model, "rainbow_gem", 0).setScale(0.9f)};
}

void defineEater() {
    constexpr std::pair<const char*, const char*> pieces[] = {
        {"", "head"}, {"BodyA", "straight"}, {"BodyB", "bend_right"}, {"BodyC", "bend_left"}, {"BodyD", "tail"}};
    // The pieces bypass define() because they carry a BlockEater and no WinCondition. Each pair is
    // captured by copy, since the builder can run after the loop has ended.
    for (const auto& piece : pieces)
        templates::define(std::string("Conditions/BlockEater") + piece.first, [piece](Object& object) {
            const bool isHead = *piece.first == '\0';
            Object& model = addBody(object);
            object.add<BlockEater>().model = model;
            part(model, std::string("eater_") + piece.second, isHead ? 1 : 0).setScale(1.02f);
        });
}

} // namespace

// The template name and the picture need not agree: "Mole" builds a turtle and "Clam" an egg.
void defineCreatures() {
    define("Prisoner_v2", prisoner, buildCage);
    define("Pool8", pool8, buildPoisonCandy);
    define("Mole", mole, buildTurtle);
    define("Clam", clam, buildEgg);
    define("VoodieJail", voodieJail, buildJailedVoodie);
    define("ChameleonBlock", bchameleon, buildChameleon);
    defineEater();
}

} // namespace items
