/*
 * Runs one lesson at a time over the map or a window. Showing a lesson takes the taps, raises the
 * target above the dark and opens the dialog; each late update then sets the halo, hand and dialog
 * by the target's place on the screen. Hiding forgets the target at once but leaves it raised, and
 * a later update lowers it.
 */
#include "ui/lesson_overlay.h"

#include "engine/audio.h"
#include "engine/canvas/button.h"
#include "engine/canvas/canvas.h"
#include "engine/canvas/text.h"
#include "engine/input.h"
#include "engine/tween.h"
#include "ui/fader.h"
#include "ui/foreground.h"

namespace {

/// In canvas units, from the middle of what is taught.
constexpr float handReach = 60;
constexpr float dialogReach = 470;

} // namespace

void LessonOverlay::hold() {
    blocker->setActive(true);
}

void LessonOverlay::show(Object& target, std::string text) {
    // Comes first because `blocker` holds `backPanel`, which could not be seen inside an inactive
    // parent.
    hold();
    lowerAll();
    taught = target;
    highlight(target);
    dialogText->text = std::move(text);
    backPanel->setActive(true);
    object().get<Fader>().show();
    dialogTutorialMAP->setScale(0.f);
    tween::scale(*dialogTutorialMAP, 1.f, 0.35f).ease(Ease::OutBack);
    audio::play("ui/sparkle");
}

void LessonOverlay::highlight(Object& part) {
    // A canvas of its own gives the part a sorting order without moving it in the tree. `lowerAll`
    // takes the canvas off again.
    Canvas& lift = part.add<Canvas>();
    lift.sortingOrder = highlightOrder;
    lifts.emplace_back(lift);
}

void LessonOverlay::lowerAll() {
    for (const Ref<Canvas>& lift : std::exchange(lifts, {}))
        if (lift) lift->remove();
}

void LessonOverlay::hide() {
    taught = nullptr;
    // Kept for `onLateUpdate`, where a change from this value means that a window has opened or
    // closed since.
    inWindow = foreground::isWindowOpen();
    backPanel->setActive(false);
    blocker->setActive(false);
    object().get<Fader>().dismiss();
}

bool LessonOverlay::isShowing() const {
    return backPanel->isActive();
}

bool LessonOverlay::isHolding() const {
    return blocker->isActive();
}

void LessonOverlay::onLateUpdate() {
    // What was taught stays in the light while the rest returns to it, unless something opens over it.
    if (!isShowing() && (input::pointerPressed() || foreground::holder() || foreground::isWindowOpen() != inWindow))
        lowerAll();
    if (!taught) return;
    const Box2 box = taught->get<Widget>().screenRect();
    const Vec2 middle = canvas::fromScreen((box.min + box.max) / 2.f);
    // How far the dialog's middle may go from the screen's middle with a margin of 24: a canvas
    // 1080 wide and a dialog 800 wide leave 116 to either side.
    const Vec2 room = (canvas::size() - dialogTutorialMAP->get<Widget>().rect().size()) / 2.f - 24.f;
    // Both go to the side on which the screen has more room.
    const float side = middle.y > 0 ? -1 : 1;
    halo->setPosition(middle);
    hand->setPosition(middle + Vec2(0, side * handReach)).setEuler({0, 0, side > 0 ? 180 : 0});
    dialogTutorialMAP->setPosition(glm::clamp(middle + Vec2(0, side * dialogReach), -room, room));
}

void LessonTap::onEnable() {
    constexpr float deafTime = 0.6f;
    Button& area = object().get<Button>();
    area.greysWhenOff = false;
    area.interactable = false;
    after(deafTime, [&area] { area.interactable = true; });
}
