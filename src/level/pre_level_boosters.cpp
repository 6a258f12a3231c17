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

void spendArmed() {
    for (const Facts& each : all) {
        if (!isArmed(each.booster))
            setArmed(each.booster, false);
        else if (!isUnlimited(each.booster))
            prefs().setInt(each.stockKey(), stock(each.booster) - 1);
    }
}

} // namespace preLevel
