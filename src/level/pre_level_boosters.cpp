#include "level/pre_level_boosters.h"

#include "economy/items_by_time.h"
#include "platform/date_time.h"
#include "platform/preferences.h"

#include <fmt/format.h>

using platform::prefs;

namespace preLevel {

int stock(PreLevelBooster booster) {
    return prefs().getInt(factsOf(booster).stockKey());
}

bool isUnlimited(PreLevelBooster booster) {
    return ItemsByTime::isItemAvailable(factsOf(booster).stockKey());
}

bool canUse(PreLevelBooster booster) {
    return stock(booster) > 0 || isUnlimited(booster);
}

bool isArmed(PreLevelBooster booster) {
    return prefs().getInt(factsOf(booster).armedKey) == 1 && canUse(booster);
}

void setArmed(PreLevelBooster booster, bool armed) {
    prefs().setInt(factsOf(booster).armedKey, armed);
}

void disarmLapsed() {
    for (const Facts& each : all) setArmed(each.booster, isArmed(each.booster));
}

bool takeIfArmed(PreLevelBooster booster) {
    const Facts& facts = factsOf(booster);
    // Not `isArmed`: an unlimited time that ran out on the loading screen was still running at Play.
    if (prefs().getInt(facts.armedKey) != 1) return false;
    setArmed(booster, false);
    if (isUnlimited(booster))
        ItemsByTime::registerTimeForItem(facts.stockKey(), 0);
    else if (stock(booster) > 0)
        prefs().setInt(facts.stockKey(), stock(booster) - 1);
    return true;
}

} // namespace preLevel
