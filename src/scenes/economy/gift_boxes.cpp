// The gifts that lie on a map.

#include "economy/gifts/gift_box_controller.h"
#include "economy/gifts/map_gifts.h"
#include "engine/animation/animator.h"
#include "engine/audio.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/scene.h"
#include "level/effects/shines.h"
#include "scenes/economy/economy.h"

#include <array>

namespace economy {

namespace {

/// For a box one unit tall.
const ClipSet& boxClips() {
    // The tracks find their targets by child name: "Closed", "Grow", "Body", "Lid" and "Light" are
    // the names given in addGiftBox, so renaming a child there means renaming it here. The "burst"
    // event shares the key 0.4 with the lid's first movement and the light's first growth, which
    // keeps the sound and the flares in step with the opening.
    static const ClipSet clips{
        {Clip("Idle", 2.6f)
             .loop()
             .turn("Closed", {{0, 0}, {0.7f, 0}, {0.76f, 7}, {0.82f, -7}, {0.88f, 4}, {0.94f, 0}})
             .squash("Closed", wave(0.025f, 2) + 1),
         Clip("Open", 1.2f)
             .squash("Body", {{0, 1}, {0.15f, 1.1f}, {0.38f, 0.78f}, {0.5f, 1.25f}, {0.7f, 1}})
             .scale("Grow", ramp(1, 1.3f, Ease::OutQuad))
             .y("Lid", {{0.4f, 0}, {0.75f, 0.55f}, {1, 0.5f}})
             .turn("Lid", {{0.4f, 0}, {1, 18}})
             .scale("Light", {{0.4f, 0}, {0.7f, 1.1f}, {1, 1}})
             .event(0.4f, "burst")},
        {Transition("Idle", "Open").on("Open"), Transition("Open", "Idle").on("Close")}};
    return clips;
}

/// The parts of a box share one sheet, so they lie over each other as they are.
Object& addPart(Object& parent, std::string name, Picture picture, float depth) {
    // Size and pivot are the same for each part, which keeps the shared sheet lined up; depth is
    // what sets the parts apart. The flares replace both values afterwards.
    auto& sprite = parent.addChild(std::move(name), {0, 0, depth}).add<SpriteRenderer>();
    sprite.picture = std::move(picture);
    sprite.size = {0, 1};
    sprite.pivot = {0.5f, 0.07f};
    sprite.billboard = true;
    return sprite.object();
}

} // namespace

MapGifts& addMapGifts(Scene& scene) {
    Object& object = scene.add("MapGifts");
    object.tag = "Get_giftlvl";
    return object.add<MapGifts>();
}

GiftBoxController& addGiftBox(Object& parent, std::string name, GiftBox look, float height) {
    constexpr std::array arts{"economy/box_red", "economy/box_blue", "economy/box_purple"};
    // The list follows the order of GiftBox, and a look without an entry would read past its end.
    // GiftBox::Middle is 1, which gives "economy/box_blue", and from that "economy/box_blue_base"
    // and "economy/box_blue_lid".
    const std::string art = arts[static_cast<int>(look)];

    // The parts are one unit tall, so the scale of the root is the height in world units. The
    // clips move children and leave this scale alone.
    Object& object = parent.addChild(std::move(name)).setScale(height);
    auto& box = object.add<GiftBoxController>();
    box.singleGift = addPart(object, "Closed", art, 0);
    // Two nested objects, because the opening clip scales "Grow" while it squashes "Body", and
    // each track needs an object of its own.
    Object& body = object.addChild("Grow").addChild("Body");
    box.buttom = addPart(body, "Base", art + "_base", 0);
    // The base lies at depth 0, the lid is shifted by -0.02 and the light by 0.04 the other way,
    // so that the flat pictures do not share one plane.
    box.top = addPart(body, "Lid", art + "_lid", -0.02f);
    box.inside = body.addChild("Light", {0, 0.62f, 0.04f});
    // The rays turn, so they get a square size and a central pivot in place of the box's pivot
    // near its edge, about which they would swing.
    for (const float size : {2.1f, 1.5f}) {
        SpriteRenderer& flare = addPart(*box.inside, "Flare", "ui/rays", 0).get<SpriteRenderer>();
        flare.size = Vec2(size);
        flare.pivot = Vec2(0.5f);
        flare.color = Color::hex(0xfff09a);
        flare.object().add<FlareRotationController>().rotationRange = 40;
    }
    // A new box shows its "Closed" picture; the open parts exist from the start but stay inactive.
    for (const Ref<Object>& part : {box.buttom, box.top, box.inside}) part->setActive(false);

    // The handler holds the box by reference, which works because the box and this animator sit on
    // the same object.
    object.add<Animator>(boxClips()).on("burst", box, [&box] {
        audio::play("ui/box_open");
        box.StartFlaresAnimations();
    });
    return box;
}

} // namespace economy
