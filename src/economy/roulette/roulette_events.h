#pragma once

#include "ui/button_controller.h"

/// The roulette's button on the map.
class RouletteButtonController : public ButtonController {
public:
    /// Shown while the premium roulette runs.
    Ref<Object> premiumMark;

    void IsPremium(bool premium);
};

/// Keeps the roulette's button and its badge in step with the allowance of spins.
class RouletteEvents : public Component {
public:
    static constexpr int unlockLevel = 9;
    /// Video spins between two free ones.
    static constexpr int shifts = 2;
    /// Those that can be had now: none without the player's consent, nor in a premium week.
    static int videoSpins();

    Ref<Object> notificationObject;
    Ref<RouletteButtonController> buttonController;

    void IsSpinAvailable(bool available);
    /// Whether the free spin is due. Either answer unlocks the button.
    bool OneDayPassed();

private:
    void onStart() override;
    /// Whether there is a spin to point out. After a video, the others are pointed out only once a day.
    bool hasNews();
};
