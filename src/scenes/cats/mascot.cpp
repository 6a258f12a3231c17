/*
 * Builds four displays of a cat for the HUD and the end of a level: the nodes, the pictures and
 * the component that moves them. Each builder adds its component, fills the component's references
 * with the nodes it makes, and returns it, so the motion itself is started from outside. What must
 * not show at first is made with scale zero, hidden or inactive, and stays so until something
 * brings it out.
 */
#include "scenes/cats/mascot.h"

#include "economy/cat_celebration_gift.h"
#include "level/qi_end_game_sprite_switch.h"
#include "level/tiger_control.h"
#include "level/tiger_dialogs.h"
#include "level/tiger_hud_control.h"
#include "scenes/cats/cat.h"

namespace cats {
namespace {

// The bubble starts at scale zero, and its text hangs inside it, so scaling the one node brings
// out both. The text box of 420 by 150 leaves 40 units at each side of the picture; it sits 14
// below the centre, which leaves 64 above it and 36 beneath.
TigerDialogs& addSpeechBubble(kit::Node parent) {
    const kit::Node bubble = parent.image("TigerDialog", "cats/props/speech", 500, 250).scaled(0);
    auto& dialogs = bubble.add<TigerDialogs>();
    dialogs.image = bubble;
    dialogs.text = bubble.title("Speech", {}, 76).size(420, 150).at(anchor::center, {0, -14}).tint(kit::colors::gold);
    return dialogs;
}

} // namespace

TigerControl& addMascot(kit::Node hud) {
    const kit::Node root = hud.sheet("TigerControl");
    auto& mascot = root.add<TigerControl>();
    // The portrait is built inside this first place, so moving it takes the mask, the portal, the
    // cat and the tap area along. The other two places stay empty here.
    const kit::Node portraitPlace = root.box("TigerPositionV").at(anchor::topRight, {-150, -165});
    mascot.tigerPositionV = portraitPlace;
    mascot.tigerPositionH = root.box("TigerPositionH").at(anchor::topRight, {-200, -190});
    mascot.tigerPositionHEX = root.box("TigerPositionHEX").at(anchor::topRight, {-180, -190});

    const kit::Node frame = portraitPlace.box("TigerMask", 560, 560);
    mascot.tigerMask = frame;
    mascot.spinePortal = portal(frame, "Portal", 540);
    mascot.spineTiger = onCanvas(frame, "Tiger", 0, 490).at(anchor::center, {0, -10});
    frame.tapArea("PetMascot").sound({}).onClick(mascot, &TigerControl::fireQiReaction);
    // Hangs from the root and not from the portrait's place, so the bubble does not follow when
    // the portrait is moved.
    const kit::Node speech = root.box("SpeechPlace").scaled(0.8f).at(anchor::top, {326, -466});
    mascot.tigerDialog = addSpeechBubble(speech.landscapeAt(anchor::topRight, {-530, -250}));
    return mascot;
}

TigerHudControl& addMegaphoneMascot(kit::Node hud) {
    const kit::Node root = hud.sheet("TigerHud");
    const kit::Node cat = onCanvas(root, "MegaphoneTiger", equippedCat(), 520);
    auto& mascot = cat.add<TigerHudControl>();
    mascot.spineTiger = cat;
    // Inactive from the start, and with it the control, which sits on the same object as the cat.
    mascot.spineTiger->object().setActive(false);
    // Below the bottom edge, and straight under the megaphone's place: both have x 260, so the way
    // between them is 920 units upwards.
    mascot.hidePosition = root.box("HidePosition").at(anchor::bottomLeft, {260, -400});
    mascot.megaphonePosition = root.box("MegaphonePosition").at(anchor::bottomLeft, {260, 520});
    mascot.winPosition = root.box("WinPosition").at(anchor::center);
    return mascot;
}

CatCelebrationGift& addCelebration(kit::Node hud) {
    // The portal and the gift share this point. The cat is set 290 above it, at y 30.
    constexpr Vec2 floor{0, -260};
    const kit::Node root = hud.sheet("CatCelebration");
    auto& celebration = root.add<CatCelebrationGift>();
    celebration.spinePortal = portal(root, "CelebrationPortal", 1150).at(anchor::center, floor).scaled(0);
    // The cat starts on the clip "Blanco", which scales it to zero, so its node can be active
    // while nothing shows.
    celebration.spineCat =
        onCanvas(root, "DancingCat", equippedCat(), 620, "Blanco").at(anchor::center, floor + Vec2(0, 290));

    const kit::Node gift = root.box("GiftBox").at(anchor::center, floor);
    // Every picture of the box hangs from this pivot, so one scale makes them grow together from
    // the floor.
    const kit::Node pivot = gift.box("BoxPivot").scaled(0);
    celebration.giftBox = gift;
    celebration.boxPivot = pivot;
    celebration.boxTop = pivot.image("BoxTop", "cats/props/gift_open", 780, 600).at(anchor::center, {0, 520}).hidden();
    pivot.image("Box", "cats/props/gift_box", 480, 390).at(anchor::center, {0, 140});
    celebration.closedLid = pivot.image("Lid", "cats/props/gift_lid", 510, 270).at(anchor::center, {0, 385});
    // Overshoots before it settles: up to 1.2 at 0.55, back to 0.94 at 0.8, and 1 at the end.
    celebration.boxAppear = {{0, 0}, {0.55f, 1.2f}, {0.8f, 0.94f}, {1, 1}};
    celebration.flash = root.veil("Flash", Color::clear());
    return celebration;
}

QiEndGameSpriteSwitch& addEndGameFigure(kit::Node parent, float height) {
    // All sizes follow from the height: 380 gives a box of 646 by 380, balloons of 304 and a
    // voodie of 190.
    const kit::Node box = parent.box("EndGameFigure", height * 1.7f, height);
    auto& figure = box.add<QiEndGameSpriteSwitch>();
    figure.balloons = box.icon("Balloons", "items/voodieBallon", height * 0.8f).dock(anchor::topLeft).hidden();
    figure.voodie = box.icon("Voodie", "items/voodie", height * 0.5f).dock(anchor::bottomLeft).hidden();
    figure.skeletonAnimation = onCanvas(box, "SadCat", equippedCat(), height);
    figure.props = {{}, "items/pool8", "cats/props/handkerchief", "items/bbomb", "cats/props/white_flag"};
    return figure;
}

} // namespace cats
