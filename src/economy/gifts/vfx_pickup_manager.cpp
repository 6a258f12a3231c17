/*
 * Stages one showing of gifts: buttons, sound, backdrop and ring. `ClaimGifts` brings them in and
 * `PutAway` sends them out, without hiding the object, so the caller must allow time for the
 * departure.
 */
#include "economy/gifts/vfx_pickup_manager.h"

#include "core/game_controll.h"
#include "economy/gifts/unlimited_power_up_controller.h"
#include "engine/canvas/group.h"
#include "engine/tween.h"
#include "ui/fader.h"

using enum TypeOfPresent;

namespace {

constexpr float fadeInTime = 0.4f;
constexpr float fadeOutTime = 0.3f;

} // namespace

void VFXPickupManager::ClaimGifts(const Gifts& gifts) {
    fadeButtons(true, fadeInTime);
    // Overrides a caller that has just switched the offer on, which is why that must happen before
    // this call.
    if (!GameControll::instance->allowDataCollection) DeactivateBetterRewards();
    audio::play(getPrizeAudio);
    if (BackGroundPanel) BackGroundPanel->show();
    // The ring has one coin item, so with several coin gifts the picture of the last one stays.
    for (const Gift& each : gifts)
        if (each.type == Monedas) powerUpController->ChangeCoin(each.CoinIndex);
    powerUpController->PopulateCircle(gifts);
}

void VFXPickupManager::PutAway() {
    fadeButtons(false, fadeOutTime);
    if (BackGroundPanel) BackGroundPanel->dismiss();
    powerUpController->PutAway();
}

void VFXPickupManager::fadeButtons(bool shown, float duration) {
    if (!useButtons) return;
    for (const Ref<Object>& button : buttons) {
        Group& group = button->get<Group>();
        // Changes at once, ahead of the fade, so a button that is still fading out can no longer
        // be hit.
        group.takesPointer = shown;
        // Without this, a fade-in cut short by a claim would compete with the fade-out.
        tween::kill(group);
        tween::fade(group, shown ? 1 : 0, duration).ease(Ease::OutCubic);
    }
}

void VFXPickupManager::ActivateBetterRewards() {
    BetterRewards->setActive(true);
}

void VFXPickupManager::DeactivateBetterRewards() {
    BetterRewards->setActive(false);
}

void VFXPickupManager::TestClaim() {
    ClaimGifts({gift::booster(Taladro), gift::booster(TNT), gift::booster(Unicornio), gift::coins(10),
                gift::minutesOfLives(30)});
}

void VFXPickupManager::TestClaim2() {
    ClaimGifts(
        {gift::booster(Varita), gift::booster(Avion), gift::booster(Taladro), gift::booster(Unicornio), gift::cat()});
}
