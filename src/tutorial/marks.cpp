// A lesson's means of showing things: the dialog, the mask and the two hands.

#include "board/surroundings.h"
#include "engine/animation/animator.h"
#include "engine/canvas/canvas.h"
#include "engine/canvas/text.h"
#include "engine/screen.h"
#include "ui/fader.h"

using namespace surroundings;

namespace {

constexpr float dragTime = 2;
constexpr int lowRow = 3;
/// How far the longest "Tap here!" reaches to the right of its mark.
constexpr float tapHintReach = 380;
/// How far it reaches below the mark.
constexpr float tapHintDepth = 250;
/// Where the words begin beside the hand, to the right of their middle when they stand below it.
constexpr float besideHand = 25;

void show(const Ref<Object>& object, bool shown) {
    if (object) object->setActive(shown);
}

void beat(Object& hand) {
    tween::kill(hand);
    tween::punchScale(hand, {0.2f, 0.2f, 0}, 0.5f, 1).delay(0.75f).loops(Tween::forever);
}

void park(Object& hand) {
    tween::kill(hand);
    hand.setWorldPosition(Vec3(0));
}

/// Mirrors its place to the side of this sign, and tells whether it had to.
bool moveToSide(Object& object, float side) {
    const bool across = object.position().x * side < 0;
    if (across) object.setPosition(object.position() * Vec3(-1, 1, 1));
    return across;
}

/// Whether the words under a mark would run into the dialog.
bool wordsMeet(const Object& dialog, Vec3 mark) {
    const float top = dialog.worldPosition().y + dialog.get<Widget>().rect().max.y * canvas::scale();
    return mark.y > top && mark.y - tapHintDepth * canvas::scale() < top;
}

} // namespace

void GameTutorial::showDialogWindow(bool buttonOK, std::string textToShow, std::string_view dir, bool center,
                                    float displacement) {
    mascot().tigerTutorialSound();
    if (!dialogWindow) return;
    const bool tall = game().extraLargeDevice;
    const float drop = center ? 0 : tall ? 150 : 200;
    tween::kill(*dialogWindow);
    dialogWindow->setParent((center ? middleSeat : lowSeat).get(), Object::Keep::LocalPose);
    dialogWindow->setPosition(Vec2(dialogWindow->position().x, displacement - drop)).setScale(tall ? 0.85f : 1);
    dialogWindow->setActive(true);
    tween::punchScale(*dialogWindow, {0.05f, 0.12f, 0}, 0.4f, 2);
    chooseTigerDirection(dir);
    show(dialogOkButton, false); // it is deaf anew for each text
    show(dialogOkButton, buttonOK);
    dialogText->text = std::move(textToShow);
}

void GameTutorial::chooseTigerDirection(std::string_view code) {
    const bool left = code == "bl" || code == "ul" || code == "cl";
    const bool right = code == "br" || code == "ur" || code == "cr";
    show(canvasSpineTigerDialog, left || right);
    if (code == "kc") return mascot().forceIdle();
    moveToSide(dialogText->object(), right ? -1 : 1);
    if (!canvasSpineTigerDialog || !(left || right)) return;

    Object& cat = *canvasSpineTigerDialog;
    if (moveToSide(cat, right ? 1 : -1)) cat.setScale(cat.scale() * Vec3(-1, 1, 1));
    spineTigerDialog->set(0, "In", false);
    spineTigerDialog->queue(0, "Idle", false, 0.66f);
}

void GameTutorial::hideDialogWindow() {
    show(dialogWindow, false);
    show(dialogOkButton, false);
    if (dialogText) dialogText->text.clear();
}

void GameTutorial::masckTower() {
    if (!towerMask) return;
    masked = true;
    rig().doFreezeCamera();
}

void GameTutorial::unMasckTower() {
    // What stood out through the mask goes back into the wall, also where no set-up names its new cell.
    for (Block* cube : std::exchange(enlarged, {})) cube->resetScale();
    if (!towerMask) return;
    masked = false;
    rig().doReleaseCamera();
}

void GameTutorial::pointTo(Object& target, const Ref<Object>& pointer, float lift) {
    if (!hand) return;
    handTarget = target;
    handLift = lift;
    showPointer(pointer);
    beat(*hand);
    placeMarks();
}

void GameTutorial::showPointer(const Ref<Object>& pointer) {
    for (const Ref<Object>& each : {handPointLeft, handPointRight, handPointDown}) show(each, each == pointer);
}

void GameTutorial::stopHand() {
    if (!hand) return;
    stop(dragGesture);
    park(*hand);
    showPointer({});
    handTarget = {};
    helpDrag = false;
    show(dragTrack, false);
}

void GameTutorial::tutorialMarkBlock(Vec3 position) {
    if (!hand3d) return;
    hand3d->setWorldPosition(position);
    beat(*hand3d);
}

void GameTutorial::stopHand3d() {
    pointedCell.reset();
    if (hand3d) park(*hand3d);
}

/// The window may change its shape at any time, and the marks must stay on what they mean.
void GameTutorial::placeMarks() {
    makeWayForMove();
    if (handTarget) placeHand();
    if (pointedCell) placeTapHint();
    if (helpDrag && theBoard().endSecuence) stopHand();
}

/// The mask and the hand on the tower, with its words, are out of the way while a move plays out.
void GameTutorial::makeWayForMove() {
    const bool clear = isMovePlaying();
    if (towerMask) masked && !clear ? towerMask->show() : towerMask->dismiss();
    show(hand3d, !clear);
    // While the dialog waits for its button, the hand only shows something.
    show(hud().textTap, pointedCell && !clear && !dialogOkButton->isActive());
}

void GameTutorial::placeHand() {
    hand->setWorldPosition(handTarget->worldPosition());
    hand->setPosition(hand->position() + Vec3(0, handLift, 0));
}

void GameTutorial::placeTapHint() {
    Vec3 place = canvas::over(hand3d->worldPosition());
    // Where the dialog or an invader stands under the hand, the words go beside it.
    if (pointedCell->row <= lowRow || wordsMeet(*dialogWindow, place)) {
        const float words = hud().textTap->findDescendant("Label")->get<Text>().contentWidth();
        place += Vec3(words / 2 + besideHand, 110, 0) * canvas::scale();
    }
    place.x = std::min(place.x, screen::size().x - tapHintReach * canvas::scale());
    hud().textTap->setWorldPosition(place);
}

void GameTutorial::markDragTower(float waitTime) {
    if (hand) run(dragGesture, markDragTowerCoroutine(waitTime));
}

Routine GameTutorial::markDragTowerCoroutine(float waitTime) {
    co_await seconds(waitTime);
    helpDrag = true;
    tween::kill(*hand);
    tween::value(*hand, 0.f, 1, dragTime,
                 [this](float t) {
                     hand->setWorldPosition(
                         blend(hud().dragLeft->worldPosition(), hud().dragRight->worldPosition(), t));
                 })
        .ownedBy(*this)
        .ease(Ease::InOutCubic)
        .loops(Tween::forever, Tween::Loop::Yoyo);
    co_await seconds(0.1f);
    showPointer(handPointLeft);
    show(dragTrack, true);
    markDrag = true;
}
