/*
 * Shows and hides notice windows. Some ways out shrink the window first and report it as closed
 * when the tween ends; some also load the map anew, or record that a reward link was dismissed.
 */
#include "economy/store/show_canjeador.h"

#include "core/loading.h"
#include "engine/tween.h"
#include "storage/reward_link.h"
#include "storage/save_format.h"
#include "ui/pop_ins.h"
#include "ui/window_animation.h"

namespace {

/// The back key and the window queue must learn that a window has gone.
void markClosed(const Object& window) {
    if (auto* animation = window.find<WindowAnimation>(); animation && animation->isUp()) animation->HideWindow(true);
}

} // namespace

void ShowCanjeador::openWindow() {
    canjeador->get<InSelectLevel>().openWindow();
}

void ShowCanjeador::showCanjeador() {
    canjeador->setActive(true);
}

void ShowCanjeador::hideWindow() {
    // The callback uses this component, so the tween is tied to it.
    tween::scale(*canjeador, 0.f, 0.45f).ease(Ease::InCirc).ownedBy(*this).onComplete([this] { hideBlackPanel(); });
}

void ShowCanjeador::hideWindow2() {
    if (saved::scoreMerge.get() == saved::Merge::ChangedProgress) {
        // Marked before the map loads, so that the same change does not load it again at the next
        // closing.
        saved::scoreMerge.set(saved::Merge::Shown);
        reloadMap();
    }
    hideWindow();
}

void ShowCanjeador::hideWindow3() {
    canjeador->setActive(false);
    reloadMap();
}

void ShowCanjeador::hideBlackPanel() {
    markClosed(*canjeador);
    canjeador->setActive(false);
    // The shrinking left the scale at 0, at which the window would open invisible.
    canjeador->setScale(1.f);
}

void ShowCanjeador::hideWin() {
    // The callback holds its own reference to the window, so it does not need this component.
    tween::scale(*canjeador, 0.f, 0.7f).ease(Ease::OutExpo).onComplete([window = canjeador] { markClosed(*window); });
}

void ShowCanjeador::hideWinExpired() {
    const std::string id = saved::lastLink.get();
    // Never over one of the game's own keys, nor over "claimed".
    if ((id == saved::expired || id.starts_with(rewardLink::marker)) && !saved::linkAnswer(id).exists())
        saved::linkAnswer(id).set(saved::dismissed);
    hideWin();
}

void ShowCanjeador::reloadMap() {
    if (!screenLoad) return;
    screenLoad->setActive(true);
    screenLoad->get<Loading>().click();
}

void ShowCanjeador_V2::openWindow() {
    blockPanel1->setActive(true);
    canjeador->get<InSelectLevel>().openWindow();
}

void CloseCoinsMessage::close() {
    message->setActive(false);
}
