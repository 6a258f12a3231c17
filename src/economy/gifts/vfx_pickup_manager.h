#pragma once

#include "economy/gifts/gift.h"
#include "engine/audio.h"
#include "engine/component.h"

class Fader;
class UnlimitedPowerUpController;

/// The looks of the reward pop-up: its backdrop, its buttons and its ring of gifts. It grants nothing.
class VFXPickupManager : public Component {
public:
    Ref<Fader> BackGroundPanel;
    Ref<UnlimitedPowerUpController> powerUpController;
    Sound getPrizeAudio;
    /// Whether `buttons`, each of which has a `Group`, fade in and out.
    bool useButtons = true;
    std::vector<Ref<Object>> buttons;
    /// The video button, which needs the player's consent.
    Ref<Object> BetterRewards;

    void ClaimGifts(const Gifts& gifts);
    void PutAway();
    void ActivateBetterRewards();
    void DeactivateBetterRewards();

    /// Two samples for developers.
    void TestClaim();
    void TestClaim2();

private:
    void fadeButtons(bool shown, float duration);
};
