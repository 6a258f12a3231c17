// Where the mascot puts itself and the HUD's panels.

#include "core/game_controll.h"
#include "engine/object.h"
#include "level/camera_controll.h"
#include "level/game_huds.h"
#include "level/tiger_control.h"

namespace {

constexpr float portraitFrameScale = 0.48f;
constexpr float largePortraitFrameScale = 0.375f;
constexpr float landscapeFrameScale = 0.55f;
constexpr float portraitGoalsScale = 0.68f;
constexpr float landscapeGoalsScale = 0.99f;
constexpr Vec3 offScreen{0, 10000, 0};

void hang(const Ref<Object>& panel, const Ref<Object>& place) {
    // A panel or place that is not set leaves the layout as it is, which is what makes the panels
    // optional.
    if (!panel || !place) return;
    panel->setParent(place.get(), Object::Keep::LocalPose);
    // Zero is relative to the new parent, so the panel sits exactly on its place and moves along
    // with it.
    panel->setPosition(Vec3(0));
}

} // namespace

void TigerControl::arrange(bool landscape) {
    horizontal = landscape;
    if (hideUI) {
        hideHud();
    } else {
        const bool large = GameControll::instance->extraLargeDevice;
        // Extra large devices have their own place in landscape only; in portrait they share the
        // place and get a smaller frame, 0.375 instead of 0.48.
        hang(tigerMask, !landscape ? tigerPositionV : large ? tigerPositionHEX : tigerPositionH);
        tigerMask->setScale(landscape ? landscapeFrameScale : large ? largePortraitFrameScale : portraitFrameScale);
        hang(movesGO, landscape ? movesPositionH : movesPositionV);
        hang(conditionsGO, landscape ? conditionsPositionH : conditionsPositionV);
        hang(menuGO, landscape ? menuPositionH : menuPositionV);
        hang(starSliderGO, landscape ? starSliderPositionH : starSliderPositionV);
        if (conditionsGO) conditionsGO->setScale(landscape ? landscapeGoalsScale : portraitGoalsScale);
    }
    // Told even when the panels are hidden, and skipped while there is no camera controller.
    if (const Ref<CameraControll>& rig = GameControll::instance->cameraControll)
        landscape ? rig->gameHuds->goHorizontal() : rig->gameHuds->goVertical();

    // `inverseHints` is true while the slots are swapped, so it equals `landscape` just when a
    // swap is due. Starting from false, portrait swaps them and a second portrait call does
    // nothing; landscape then swaps them back.
    if (hideUI || inverseHints != landscape || !hint3 || !hint4) return;
    inverseHints = !landscape;
    // Kept aside, since the next line overwrites it.
    const Vec3 third = hint3->position();
    hint3->setPosition(hint4->position());
    hint4->setPosition(third);
}

/// For the developers' clean screen captures.
void TigerControl::hideHud() {
    // The panels are moved, not switched off, and stay active. `arrange` comes here at each change
    // of orientation, so they are sent away again.
    for (const Ref<Object>& panel : {tigerMask, movesGO, conditionsGO, menuGO, starSliderGO})
        if (panel) panel->setWorldPosition(offScreen);
}
