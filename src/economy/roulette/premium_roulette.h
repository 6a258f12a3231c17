#pragma once

#include "engine/component.h"
#include "platform/date_time.h"

class Text;
class WindowAnimation;

/// The term of the premium roulette: a week of calendar days, each of which brings a spin. Spins that are not taken
/// carry over. It stands beside the `RouletteController`.
class RuletaPremiumBehavior : public Component {
public:
    Ref<Text> TrowsLeftText, DaysLeftText, SpinsNumberText;
    Ref<WindowAnimation> buyPremiumWindowAnimations;
    int TotalDays = 7;
    /// The spins of the day of the purchase.
    int trowsPerDay = 1;

    static bool isActive();
    static int spinsLeft();
    /// Until the next day's spin; nothing if today is the last day.
    std::optional<TimeSpan> timeToNextSpin() const;

    /// Books the days that have passed. While there is no term, it makes today the day on which one would begin.
    void SetUpPremium();
    /// Begins a term.
    void buy();

private:
    void onStart() override { SetUpPremium(); }
};
