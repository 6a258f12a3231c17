#pragma once

#include "engine/component.h"
#include "level/pre_level_boosters.h"

#include <array>

class BuyMiniStore;
class Text;
class TimerPowerUp;

/// A panel of the three pre-level boosters. A button arms or disarms its booster or, with none in stock, opens the mini
/// store. What it shows follows the stored keys, so several panels never disagree.
class PowerUpActivation : public Component {
public:
    struct Slot {
        /// The stock, less the one that is armed.
        Ref<Text> count;
        Ref<Object> checkMark;
        /// The count with its buy button, and the countdown that takes their place.
        Ref<Object> buy;
        Ref<TimerPowerUp> timer;
    };
    /// By `PreLevelBooster`.
    std::array<Slot, 3> slots;

    /// Covers them while they are locked.
    Ref<Object> blockBoosters;

    Ref<BuyMiniStore> store;

    /// Refreshes everything.
    void checkActivations();
    /// Refreshes the counts and check marks.
    void loadItems();
    void disablePower();

    void toggle(PreLevelBooster booster);
    void ActivarPowerArrow() { toggle(PreLevelBooster::ArrowsAndBombs); }
    /// Opens the mini store, whatever the stock.
    void offer(PreLevelBooster booster);

private:
    void onEnable() override { checkActivations(); }
    void onFocus(bool focused) override;

    Slot& slotOf(PreLevelBooster booster) { return slots[static_cast<size_t>(booster)]; }
};

/// The time left of a booster's unlimited use. At the end it hides itself and shows `BtnBuy`.
class TimerPowerUp : public Component {
public:
    Ref<Object> BtnBuy;
    std::function<void()> ended;

    void runTimer(int secondsLeft);
    void StopTimer() { stopRoutines(); }

private:
    Routine countDown(int cont);
};

/// Shows the three stocks whenever it comes on show.
class GetInitialPower : public Component {
public:
    Ref<Text> Arrows, Bombs, Boxes;

private:
    void onEnable() override;
};
