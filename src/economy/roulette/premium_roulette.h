#pragma once

#include "engine/component.h"

class Text;
class WindowAnimation;

/// The term of the premium roulette: a week of calendar days, each of which brings a spin. Spins that are not taken
/// carry over. It stands beside the `RouletteController`.
class RuletaPremiumBehavior : public Component {
public:
    Ref<Text> TrowsLeftText, DaysLeftText, SpinsNumberText;
    Ref<WindowAnimation> buyPremiumWindowAnimations;
    int TotalDays = 7;
    /// The spins that come with the very first purchase.
    int trowsPerDay = 1;

    static bool isActive();
    static int spinsLeft();

    /// Books the days that have passed. While there is no term, it makes today the day on which one would begin.
    void SetUpPremium();

private:
    void onStart() override { SetUpPremium(); }
};
