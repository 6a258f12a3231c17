/*
 * Answers whether a booster is in stock, unlimited or armed from the saved keys at each call, and
 * keeps no state of its own. Arming writes one key; stock or unlimited time is touched only in
 * `takeIfArmed`.
 */
#include "level/pre_level_boosters.h"

#include "economy/items_by_time.h"
#include "platform/date_time.h"
#include "storage/save_format.h"

#include <fmt/format.h>

namespace preLevel {

saved::Int Facts::armedKey() const {
    // Must keep the order of `PreLevelBooster`, whose value is the index.
    constexpr std::array keys{saved::arrowsAndBombsArmed, saved::fiveMovesArmed, saved::shieldArmed};
    return keys[static_cast<size_t>(booster)];
}

int stock(PreLevelBooster booster) {
    return factsOf(booster).stockKey().get();
}

bool isUnlimited(PreLevelBooster booster) {
    return ItemsByTime::isItemAvailable(factsOf(booster).stockKey());
}

bool canUse(PreLevelBooster booster) {
    return stock(booster) > 0 || isUnlimited(booster);
}

bool isArmed(PreLevelBooster booster) {
    // A stored 1 alone is not enough: with no stock and no unlimited time it reads as disarmed,
    // though the key keeps it.
    return factsOf(booster).armedKey().get() == 1 && canUse(booster);
}

void setArmed(PreLevelBooster booster, bool armed) {
    factsOf(booster).armedKey().set(armed);
}

void disarmLapsed() {
    // Writes the checked answer back over the raw key, so a 1 without cover becomes 0 and the
    // others keep their meaning.
    for (const Facts& each : all) setArmed(each.booster, isArmed(each.booster));
}

bool takeIfArmed(PreLevelBooster booster) {
    const Facts& facts = factsOf(booster);
    // Not `isArmed`: an unlimited time that ran out on the loading screen was still running at Play.
    if (facts.armedKey().get() != 1) return false;
    // Cleared before paying, so a second call returns false. Unlimited time goes before stock;
    // with neither left the booster is still granted and the stock stays at 0.
    setArmed(booster, false);
    if (isUnlimited(booster))
        ItemsByTime::registerTimeForItem(facts.stockKey(), 0);
    else if (stock(booster) > 0)
        facts.stockKey().set(stock(booster) - 1);
    return true;
}

} // namespace preLevel
