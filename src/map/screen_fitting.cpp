/*
 * Adapts a map's layout to the screen, partly once at start and partly again at each change of
 * orientation or resolution. `CameraSelection` and `iPhoneXUI` go through `followScreen`, which
 * calls their layout method at once and then from the signals of `DeviceChange`. That method can
 * run any number of times, so it works from stored heights or from the shifts already applied. The
 * remaining components decide once, when they start.
 */
#include "map/screen_fitting.h"

#include "core/device_change.h"
#include "core/game_controll.h"
#include "engine/camera.h"
#include "engine/canvas/text.h"
#include "engine/canvas/widget.h"
#include "engine/draw/camera_effects.h"
#include "engine/object.h"
#include "map/screen_shape.h"
#include "storage/save_format.h"
#include "ui/window_animation.h"

namespace {

/// Lays out now, and whenever the screen changes.
template <class Fitter>
void followScreen(Fitter& fitter) {
    // `template` is required because the type of `fitter` depends on the template parameter.
    auto& watcher = fitter.object().template get<DeviceChange>();
    watcher.OnOrientationChange.connect(fitter, [&fitter](Orientation) { fitter.MyOrientationChangeCode(); });
    watcher.OnResolutionChange.connect(fitter, [&fitter](Vec2) { fitter.MyOrientationChangeCode(); });
    fitter.MyOrientationChangeCode();
}

} // namespace

void CameraSelection::onCreate() {
    // Taken before the first layout, which would otherwise shorten the panels that it measures.
    for (const Ref<Widget>& panel : tallPanels) heights.push_back(panel->size.y);
    followScreen(*this);
}

void CameraSelection::MyOrientationChangeCode() {
    constexpr float landscapeLoss = 400;
    const bool landscape = screen::isLandscape();
    camH->setEnabled(landscape);
    camV->setEnabled(!landscape);
    if (txtCamera) txtCamera->text = landscape ? "LandscapeLeft LANDSCAPE" : "Portrait PORTRAIT";
    // Computed from the stored height: a panel of 1000 is 600 in landscape and 1000 again in
    // portrait, however often the screen turns.
    for (size_t i = 0; i < tallPanels.size(); ++i) tallPanels[i]->size.y = heights[i] - (landscape ? landscapeLoss : 0);
}

void iPhoneXUI::onStart() {
    // Each entry gives the part, its change of scale, its shift in portrait and its shift in
    // landscape. Absent parts keep their entry, so `applied` stays in step by index.
    fits = {
        {lifesUI, -0.1f},
        {coinsUI, -0.1f},
        {ExitDLCButton, -0.3f},
        {claimGiftButton, -0.2f},
        {betterRewardsButton, -0.2f},
        {rouletteUI, 0, {-11, 0}},
        {PostCardsButton, 0, {-30, 0}, {0, 20}},
        {EndlessButton, 0, {-20, 0}, {0, 20}},
        {ShopButton, 0, {}, {0, 30}},
        {horPanelSocial, -0.15f, {0, -17}},
        {verPanelSocial, 0, {}, {80, 0}},
        {lvlLeaderboards, 0, {}, {-90, 0}},
    };
    // Nothing is in force yet, so the first layout applies each fit in full.
    applied.assign(fits.size(), Vec3(0));
    followScreen(*this);
}

void iPhoneXUI::MyOrientationChangeCode() {
    const bool tall = screenShape::isTall();
    for (const Ref<WindowAnimation>& window : smallWindows)
        window->animatedSections.front().overrideTargetScale = tall ? 0.8f : 1;

    for (size_t i = 0; i < fits.size(); ++i) {
        const Fit& fit = fits[i];
        if (!fit.part) continue;
        // Only the difference is applied, so a part that the scene itself moves with the orientation keeps its place.
        const Vec2 shift = screen::isLandscape() ? fit.landscapeShift : fit.portraitShift;
        // The first two numbers are the shift and the third is the change of scale. A screen that
        // is not tall wants zero, which takes back whatever was applied.
        const Vec3 wanted = tall ? Vec3(shift, fit.scaleChange) : Vec3(0);
        // When a tall screen turns to landscape, `PostCardsButton` goes from (-30, 0) to (0, 20),
        // so it moves by (30, 20). A second call with the same shape moves it by nothing.
        const Vec3 change = wanted - std::exchange(applied[i], wanted);
        fit.part->setPosition(Vec2(fit.part->position()) + Vec2(change)).setScale(fit.part->scale() + change.z);
    }
}

void MoveBtnsIphoneX::onStart() {
    // Tested at start only; a later turn of the screen does not move the group.
    if (screenShape::isTall() && !screen::isLandscape()) object().setPosition(Vec2(864, 90));
}

void COPPAMap::onStart() {
    if (GameControll::instance->allowDataCollection) return;
    for (const Ref<Object>& button : {FacebookButton, LikeUsButton, ShareButton, ContestButton})
        if (button) button->setActive(false);
    for (const Ref<Object>& button : otherButtons) button->setActive(false);
}

void RemoveBackground::onStart() {
    hideBackground = saved::hideBackground.get() != 0;
    // Without the setting the component switches itself off, so the backdrop keeps its own colour.
    setEnabled(hideBackground);
}

void RemoveBackground::onLateUpdate() {
    // Repeated in each late update, so a colour given to the backdrop during the frame's updates
    // does not last.
    if (auto* backdrop = object().find<Backdrop>()) backdrop->color = Color::hex(0x000000);
}
