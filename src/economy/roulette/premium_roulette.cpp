#include "economy/roulette/premium_roulette.h"

#include "data/wording.h"
#include "economy/day_count.h"
#include "economy/roulette/roulette_controller.h"
#include "engine/canvas/text.h"
#include "engine/object.h"
#include "platform/clock.h"
#include "platform/preferences.h"

using platform::prefs;

bool RuletaPremiumBehavior::isActive() {
    return prefs().getInt("RuletaES") == 1;
}

int RuletaPremiumBehavior::spinsLeft() {
    return prefs().getInt("PreRoulleteThrows");
}

void RuletaPremiumBehavior::SetUpPremium() {
    const DateTime today = platform::clock().today();
    if (!isActive() || !prefs().has("RouleteDay")) {
        dayCount::store("RouleteDay", today);
        dayCount::store("TrowsDay", today);
    }
    if (!isActive()) return;

    const int daysLeft = TotalDays - dayCount::since("RouleteDay", today);
    if (daysLeft < 1) {
        object().get<RouletteController>().DeactivateRouleteTexts();
        prefs().setInt("RuletaES", 0);
    }
    DaysLeftText->text = wording::counted(daysLeft, "days");

    // The days after the term has ended bring nothing.
    const int earned = dayCount::since("TrowsDay", today) + std::min(daysLeft, 0);
    const int spins = prefs().has("PreRoulleteThrows") ? spinsLeft() + earned : trowsPerDay;
    prefs().setInt("PreRoulleteThrows", spins);
    dayCount::store("TrowsDay", today);
    TrowsLeftText->text = wording::unit(spins, spins == 1 ? "spinAvailableSingular" : "spinAvailablePlural");
    SpinsNumberText->text = std::to_string(std::max(spins, 0));
}
