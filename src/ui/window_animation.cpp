/*
 * Drives a popup through two sets of routines: `openSections` starts one `grow` for each section,
 * and `shrink` scales the whole window down. `up` changes as soon as a show or hide is called,
 * while `isClosed` follows when the motion has got far enough, so the two differ during a
 * transition. Both calls stop the running routines first, which lets either interrupt the other.
 * Windows with the same manager and level share one backdrop, and the list in `ExitScript` tells
 * whether another still needs it.
 */
#include "ui/window_animation.h"

#include "core/game_controll.h"
#include "core/map_sound_manager.h"
#include "engine/canvas/group.h"
#include "engine/input.h"
#include "engine/scene.h"
#include "engine/time.h"
#include "online/scores/leaderboard_panels.h"
#include "ui/background_manager.h"
#include "ui/exit_script.h"

#include <algorithm>

namespace {

constexpr Vec3 parkingPlace{-1569, 0, 0};

bool onExtraLargeScreen() {
    return GameControll::instance && GameControll::instance->extraLargeDevice;
}

/// A motion without a duration is over in its first step.
float advanced(float progress, float duration) {
    return duration > 0 ? progress + gameTime::delta() / duration : 1;
}

/// A closing window takes no second click.
void setResponsive(const Object& window, bool on) {
    if (Group* group = window.find<Group>()) group->interactable = on;
}

} // namespace

void WindowAnimation::onStart() {
    if (androidHeightOverride != 0 && onExtraLargeScreen()) object().get<Widget>().size.y = androidHeightOverride;
}

void WindowAnimation::onUpdate() {
    // Runs once. A window that was shown before its first update has `up` set and stays on.
    if (std::exchange(firstFrame, false) && deactivateAfterStart && !up) object().setActive(false);
}

// When only a parent is switched off, the object's own flag is still set and the window stays
// listed. After a normal close `markClosed` has already run, so nothing is left to do. Otherwise
// the backdrop comes first, because `ownsBackdrop` reads `listedIn`, which `markClosed` clears.
void WindowAnimation::onDisable() {
    // Switched off from outside: it must not stay in the back key's way.
    if (object().isActive() || (isClosed && !listedIn && !up)) return;
    if (up && ownsBackdrop()) backgroundManager->CloseBackground(windowLevel, 0, false);
    markClosed();
}

void WindowAnimation::ShowWindow() {
    stopRoutines();
    const bool wasUp = std::exchange(up, true);
    // Zeroed before the object is activated, so that no section appears at its old size while it
    // waits for its delay.
    for (const AnimatedSection& each : animatedSections) each.section->setScale(0.f);
    if (ActiveToTheSide) object().setPosition(Vec3(0));
    object().setActive(true);
    setResponsive(object(), true);

    // Removing the window first keeps it from being listed twice when it is shown again, and moves
    // it to the end as the newest.
    if (listedIn) std::erase(listedIn->openWindows, this);
    listedIn = GameControll::instance ? GameControll::instance->exitScript : Ref(scenes::findComponent<ExitScript>());
    if (listedIn) listedIn->openWindows.emplace_back(this);
    // A back key already held as the window opens counts as used, so that the same press does not
    // also close it.
    if (listedIn && !wasUp && input::keyHeld(Key::Back)) listedIn->keySpent = true;

    playOpenSound();
    run(openSections());
    opening();
}

Routine WindowAnimation::openSections() {
    for (std::size_t i = 0; i < animatedSections.size(); ++i) {
        const float ownDelay = animatedSections[i].overrideDelay;
        // Each delay counts from the start of the section before, since `grow` is not awaited.
        // Three sections with delays of 0, 0.1 and 0.1 start at 0, 0.1 and 0.2 seconds, however
        // long each one grows.
        co_await seconds(ownDelay >= 0 ? ownDelay : delay);
        run(grow(i));
    }
    isClosed = false;
}

Routine WindowAnimation::grow(std::size_t index) {
    // A copy, because the routine lives over many frames and a reference would dangle if the
    // vector were changed meanwhile.
    const AnimatedSection plan = animatedSections[index];
    const float time = plan.overrideDuration >= 0 ? plan.overrideDuration : fadeInDuration;
    float target = plan.overrideTargetScale > 0 ? plan.overrideTargetScale : 1;
    // Only the first section is reduced: a target of 1 becomes 0.85 with the default multiplier.
    if (index == 0 && onExtraLargeScreen()) target *= eLDscaleMultiplier;
    if (plan.section == &object()) fullScale = target;
    if (index == 0 && raisesBackdrop()) backgroundManager->OpenBackground(windowLevel, time, false);

    for (float progress = 0; progress < 1;) {
        progress = advanced(progress, time);
        plan.section->setScale(target * curve(progress));
        co_await nextFrame();
    }
}

void WindowAnimation::affect(CanvasState& state) const {
    const float scale = object().scale().x;
    // At a quarter of its full size the window multiplies the value by 4. A scale of 0 is left
    // out, as it would divide by zero.
    if (fullScale > scale && scale > 0) state.growthAhead *= fullScale / scale;
}

void WindowAnimation::HideWindow(bool instant) {
    const bool wasUp = std::exchange(up, false);
    const bool shown = object().isActiveInTree();
    if (shown) playCloseSound();
    stopRoutines();
    // A window that was not up has no backdrop of its own to lower; the layer may be another window's.
    if (wasUp && ownsBackdrop()) {
        backgroundManager->CloseBackground(windowLevel, instant ? 0 : fadeOutDuration, false);
        backgroundManager->turnOffBackgrounds(windowLevel);
    }
    // A window that cannot be seen has nothing to animate, so it closes within this call.
    if (instant || !shown) {
        object().setScale(0.f);
        // `stayActive` can keep an active window on, but does not switch on one that was off.
        object().setActive(stayActive && object().isActive());
        markClosed();
    } else {
        run(shrink());
    }
    if (isLevelReqWindow && !instant && LeaderboadsUIManager::_instance)
        LeaderboadsUIManager::_instance->HideLeaderboards();
    // Sent only if the window was up, so a second hide during the shrinking does not signal again.
    if (wasUp) closing();
}

Routine WindowAnimation::shrink() {
    // Starts from the present scale, so a window closed halfway through its opening shrinks from
    // there without a jump.
    const Vec3 from = object().scale();
    const Vec3 to(std::max(outScaleOverride, 0.f));
    setResponsive(object(), false);
    for (float progress = 0; progress < 1;) {
        progress = advanced(progress, fadeOutDuration);
        // A curve that overshoots would turn the window inside out.
        object().setScale(glm::max(blend(from, to, curve(progress)), Vec3(0)));
        co_await nextFrame();
    }
    // Must come before the object is switched off, so that `onDisable` finds the window already
    // closed and returns.
    markClosed();
    if (ActiveToTheSide)
        object().setPosition(parkingPlace);
    else
        object().setActive(stayActive);
}

void WindowAnimation::markClosed() {
    if (listedIn) std::erase(listedIn->openWindows, this);
    listedIn = nullptr;
    isClosed = true;
    up = false;
    // Undoes what `shrink` switched off.
    setResponsive(object(), true);
}

bool WindowAnimation::raisesBackdrop() const {
    return backgroundManager && !isItLanguagesWindow;
}

// With two windows of level 1 up on one manager, closing the first leaves the backdrop to the
// second. Ask before `markClosed`: without `listedIn` no other window is found and the answer
// depends on `raisesBackdrop` alone.
bool WindowAnimation::ownsBackdrop() const {
    const auto sharesIt = [this](const Ref<WindowAnimation>& other) {
        return other && other != this && other->up && other->raisesBackdrop() &&
               other->backgroundManager == backgroundManager && other->windowLevel == windowLevel;
    };
    return raisesBackdrop() && !(listedIn && std::ranges::any_of(listedIn->openWindows, sharesIt));
}

void WindowAnimation::playOpenSound() const {
    if (const Ref<MapSoundManager> player = MapSoundManager::instance) {
        player->PlayOpenWindow();
        if (isItShopWindow) player->PlayOpenShopWindow();
    } else if (openSound) {
        audio::play(openSound);
    }
}

void WindowAnimation::playCloseSound() const {
    if (const Ref<MapSoundManager> player = MapSoundManager::instance)
        player->PlayCloseWindow();
    else if (closeSound)
        audio::play(closeSound);
}
