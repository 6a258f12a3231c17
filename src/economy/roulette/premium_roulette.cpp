/*
 * Books a premium term in the save, which holds its flag, first day, spin count and the day last
 * booked. SetUpPremium compares those days with the calendar, ends a term that has run out, adds
 * the spins earned since and refreshes the labels. A term ends only when it runs, so call it
 * before relying on the flag.
 */
#include "economy/roulette/premium_roulette.h"

#include "data/wording.h"
#include "economy/day_count.h"
#include "economy/roulette/roulette_controller.h"
#include "economy/roulette/spin_allowance.h"
#include "engine/canvas/text.h"
#include "engine/object.h"
#include "platform/clock.h"
#include "storage/save_format.h"

bool RuletaPremiumBehavior::isActive() {
    return saved::premiumRoulette.get() == 1;
}

int RuletaPremiumBehavior::spinsLeft() {
    // Free spins once were charged to the bought ones, down to below none.
    return std::max(saved::premiumSpinsLeft.get(), 0);
}

std::optional<TimeSpan> RuletaPremiumBehavior::timeToNextSpin() const {
    const DateTime now = platform::clock().now(), tomorrow = now.date().addDays(1);
    // With 7 days bought on the 1st, the 7th is the last: tomorrow is then 7 days on, and nothing
    // is returned.
    if (!isActive() || dayCount::since(saved::premiumStartDay, tomorrow) >= TotalDays) return {};
    return tomorrow - now;
}

void RuletaPremiumBehavior::buy() {
    // Without a term this moves both stored days to today. It must come before the flag is set,
    // since a running term keeps its first day. The second call then finds no days passed and just
    // refreshes the labels.
    SetUpPremium();
    saved::premiumRoulette.set(1);
    saved::premiumSpinsLeft.set(spinsLeft() + trowsPerDay);
    SetUpPremium();
}

void RuletaPremiumBehavior::SetUpPremium() {
    const DateTime today = platform::clock().today();
    if (!isActive() || !saved::premiumStartDay.exists()) {
        dayCount::store(saved::premiumStartDay, today);
        dayCount::store(saved::premiumSpinsDay, today);
    }
    if (!isActive()) return;

    const int daysLeft = TotalDays - dayCount::passed(saved::premiumStartDay, today);
    if (daysLeft < 1) {
        object().get<RouletteController>().DeactivateRouleteTexts();
        saved::premiumRoulette.set(0);
    }
    DaysLeftText->text = wording::counted(daysLeft, "days");

    // The days after the term has ended bring nothing.
    const int earned = dayCount::passed(saved::premiumSpinsDay, today) + std::min(daysLeft, 0);
    // Last booked on day 3 and opened on day 5, a count of 1 becomes 3. Storing today below keeps
    // a second call on the same day from adding them again.
    const int spins = saved::premiumSpinsLeft.exists() ? spinsLeft() + earned : trowsPerDay;
    saved::premiumSpinsLeft.set(spins);
    dayCount::store(saved::premiumSpinsDay, today);
    const int toBeHad = spins + (spinAllowance::freeSpinDue() ? 1 : 0);
    TrowsLeftText->text = wording::unit(toBeHad, toBeHad == 1 ? "spinAvailableSingular" : "spinAvailablePlural");
    SpinsNumberText->text = std::to_string(toBeHad);
}
