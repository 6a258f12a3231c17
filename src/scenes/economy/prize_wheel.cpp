/*
 * Builds a prize wheel out of kit nodes and hands its parts to the components that move, light and
 * sound it. The pieces find one another by child names, so `add` has to come before `motorize` and
 * `addFace`, and `addFace` before `slot`. Displays are laid out empty with all their icons and
 * filled later by `display`, which may be called again with other gifts. The honour stands apart
 * from the wheel: it is a pickup whose own backdrop, titles and fanfare come to life with it.
 */
#include "scenes/economy/prize_wheel.h"

#include "economy/roulette/decorations.h"
#include "economy/roulette/wheel_controller.h"
#include "engine/animation/animator.h"
#include "level/pickups/pickup_animations.h"
#include "scenes/economy/economy.h"
#include "scenes/economy/pickups.h"
#include "scenes/kit/kit.h"
#include "ui/fader.h"
#include "ui/foreground.h"

using kit::Node;

namespace prizeWheel {

namespace {

// Against the rim's 860 this leaves a border of 55 all round, in which the bulbs stand.
constexpr float discSide = 750;
constexpr float slotReach = 208;
constexpr int bulbs = 24;
// Between the disc's radius of 375 and the rim's of 430.
constexpr float bulbReach = 394;
constexpr int mostGifts = 3;

/// Counter-clockwise from the top.
Vec2 towards(float degrees) {
    // Zero gives (0, 1) and 90 gives (-1, 0), so a clockwise place needs a negative angle.
    return {-std::sin(glm::radians(degrees)), std::cos(glm::radians(degrees))};
}

void addLights(Node wheel) {
    const Node ring = wheel.box("Lights");
    auto& lights = ring.add<LightsController>();
    // Set before the loop, which takes the first colour as each bulb's starting picture.
    lights.colorSprites = {"wheel/bulb_yellow", "wheel/bulb_pink", "wheel/bulb_blue"};
    lights.startWithEffect = true;
    // With 24 bulbs the step is 15 degrees, clockwise from the top; bulb 6, at -90, stands at the
    // far right.
    for (int place = 0; place < bulbs; ++place)
        ring.icon("Bulb", lights.colorSprites.front(), 72)
            .at(anchor::center, bulbReach * towards(-360.f / bulbs * static_cast<float>(place)))
            .add<LightBehaviour>()
            .lightscontroller = lights;
}

} // namespace

Node add(Node parent, std::string name) {
    const Node wheel = parent.box(std::move(name), side, side);
    // Both glows start hidden, and `motorize` passes them to the motor as its effects.
    wheel.icon("OuterGlow", "ui/rays", side * 1.5f).tint(kit::colors::gold.withAlpha(0.6f)).spinning(8).hidden();
    wheel.box("Disc", discSide, discSide);
    wheel.icon("InnerGlow", "wheel/streaks", discSide).spinning(0.7f).hidden();
    wheel.icon("Rim", "wheel/rim", side);
    addLights(wheel);
    wheel.icon("Hub", "wheel/hub", 190);
    wheel.icon("Pointer", "wheel/pointer", 130).at(anchor::top, {0, -10});
    return wheel;
}

WheelController& motorize(Node wheel, Node window) {
    // The motor goes on the disc alone, so that the rim, the bulbs, the hub and the pointer stay
    // still while the faces turn.
    auto& motor = wheel["Disc"].add<WheelController>();
    motor.clockwise = true;
    // The dip below zero is a small swing backwards before the wheel gathers way.
    motor.accelerationCurve = {{0, 0}, {0.3f, -0.12f}, {0.7f, 0.25f}, {1, 1}};
    motor.startDuration = 0.6f;
    motor.spinDuration = 0.2f;
    // Worked out from the speed the controller was made with. Whoever sets another speed
    // afterwards has to set this again too.
    motor.turnsBeforeStop = 360 / motor.speed;
    // It rests for a moment before the end, so that the prize can be seen.
    motor.decelerationCurve = {{0, 0}, {0.2f, 0.46f}, {0.4f, 0.77f}, {0.6f, 0.945f}, {0.82f, 1}, {1, 1}};
    // The curve is full at 0.82, so about the last 0.6 of these 3.4 is the rest.
    motor.stopDuration = 3.4f;
    motor.OuterEffect = wheel["OuterGlow"];
    motor.InnerEfect = wheel["InnerGlow"];

    // The controller sits on the child "Lights", not on the wheel itself. `window` must already
    // have its `WindowAnimation`.
    auto& lights = wheel.get<LightsController>();
    auto& animation = window.get<WindowAnimation>();
    animation.opening.connect(lights, [&lights] {
        lights.TurnLights(true);
        lights.BlinkAlternate();
    });
    // Running effects are stopped before the lights go out, so that a blink under way cannot light
    // a bulb again.
    animation.closing.connect(lights, [&lights] {
        lights.InterruptAll();
        lights.TurnLights(false);
    });
    return motor;
}

Node addFace(Node wheel, std::string name, Picture picture, bool clockwise) {
    const Node face = wheel["Disc"].icon(std::move(name), std::move(picture), discSide);
    for (int index = 0; index < WheelController::slots; ++index) {
        // The half aims at the middle of a slot: slot 0 lies half a slot width from the top, slot
        // 1 one and a half. For a clockwise disc they are laid out counter-clockwise, so that
        // turning brings them to the pointer in order.
        const float angle = (static_cast<float>(index) + 0.5f) * WheelController::slotWidth * (clockwise ? 1.f : -1.f);
        const Node place = addDisplay(face, "Slot" + std::to_string(index), 150);
        // Turned by its own angle, a display has its upper side facing outwards, so the caption's
        // offset below leads towards the rim. It ends at 208 + 116 + 26 = 350, still within the
        // disc's radius of 375.
        place.at(anchor::center, slotReach * towards(angle)).turned(angle);
        // Along the rim, where a slot is widest.
        place["Caption"].size(210, 52).at(anchor::center, {0, 116});
    }
    return face;
}

Node slot(Node face, int index) {
    return face["Slot" + std::to_string(index)];
}

void addSounds(SpinSounds& sounds, Node window) {
    sounds.m_audioSource = window.add<AudioSource>();
    sounds.m_audioStart = "economy/wheel_start";
    sounds.m_audioSpinning = "economy/wheel_spin";
    sounds.m_audioDecelerate = "economy/wheel_stop";
}

Node addDisplay(Node parent, std::string name, float width) {
    const Node place = parent.box(std::move(name), width, width * 1.15f);
    // All the icons are made at once and hidden; `display` merely shows, moves and repaints them.
    for (int i = 0; i < mostGifts; ++i) place.icon("Gift" + std::to_string(i), "icons/gift", width * 0.88f).hidden();
    place.title("Caption", {}, width * 0.25f).size(width, width * 0.34f).dock(anchor::bottom);
    return place;
}

void display(Node place, const Gifts& gifts) {
    // Offsets are shares of the display's own width, so the same layout serves displays of
    // different sizes.
    const float width = place.widget().size.x;
    const auto count = static_cast<float>(gifts.size());
    std::string caption;
    // Runs over all the icons and not just the gifts, so that those left from an earlier filling
    // are hidden. `gifts` should hold no more than three, as the spread is reckoned from its full
    // size.
    for (int i = 0; i < mostGifts; ++i) {
        const Node icon = place["Gift" + std::to_string(i)];
        icon->setActive(i < std::ssize(gifts));
        if (!icon->isActive()) continue;
        // Several stand side by side, and the middle one of three above the others.
        const float across = (static_cast<float>(i) - (count - 1) / 2) * (count == 2 ? 0.48f : 0.3f);
        // In a display 150 wide, two gifts stand 36 to the left and right of the middle, and three
        // stand at -45, 0 and 45. A single gift stays in the middle at full size.
        const float up = count < mostGifts ? 0.15f : i == 1 ? 0.36f : 0;
        icon.at(anchor::center, width * Vec2(across, up)).scaled(count == 1 ? 1 : count == 2 ? 0.68f : 0.62f);
        icon.get<Image>().picture = economy::pictureOf(gifts[i].type, gifts[i].CoinIndex);
        caption += (i > 0 ? "  " : "") + gifts[i].desText;
    }
    // Without gifts this clears the caption.
    place["Caption"].get<Text>().text = caption;
}

PickupHeartAnimation& addHonour(Node screen, std::string name, Picture picture, kit::Words subtitle, Node destination) {
    const Node stage = screen.sheet(name + "Stage").onLayer(kit::layer::effects);
    PickupHeartAnimation& honour = pickups::addHeart(stage, std::move(name), std::move(picture));
    const Node item = honour.object();
    // As a child of the item the backdrop wakes together with it, which is what starts the fanfare
    // and brings the shade.
    const Node backdrop = item.box("Backdrop").behind();
    backdrop.sheet("Shade").blocking().add<Shade>().color = kit::colors::ink.withAlpha(0.82f);
    backdrop.icon("Rays", "ui/rays", 1000).tint(kit::colors::gold.withAlpha(0.7f)).spinning();
    backdrop.add<ScreenHolder>();
    auto& fanfare = backdrop.add<AudioSource>();
    fanfare.clip = "ui/fanfare";
    fanfare.playOnEnable = true;

    honour.BackgroundPanel = backdrop.add<Fader>();
    honour.BackgroundPanel->departure = 0.4f;
    honour.finalPosGO = destination;
    honour.hasText = true;
    // Both titles keep the default trigger of `addLeaving`, so the same "Travel" sends them off.
    honour.titleAnimator =
        pickups::addLeaving(item.title("Cheer", "giftCheer", 96).tint(kit::colors::gold).at(anchor::center, {0, 370}));
    honour.subtitleAnimator = pickups::addLeaving(
        item.title("Subtitle", std::move(subtitle), 54).maxWidth(900).at(anchor::center, {0, -370}));
    return honour;
}

} // namespace prizeWheel
