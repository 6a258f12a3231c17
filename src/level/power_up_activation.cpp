/*
 * Keeps a booster panel in step with the stored stock, armed marks and unlimited times. Coming on
 * show or regaining focus leads to `checkActivations`, which sets the lock, swaps buy buttons for
 * countdowns and ends in `loadItems` for counts and marks. `toggle` writes the armed key and
 * reloads, or goes to `offer` when the booster cannot be used.
 */
#include "level/power_up_activation.h"

#include "data/wording.h"
#include "economy/buy_mini_store.h"
#include "economy/items_by_time.h"
#include "engine/canvas/text.h"
#include "engine/object.h"
#include "level/set_conditions.h"
#include "storage/sql_query.h"

void PowerUpActivation::onFocus(bool focused) {
    if (focused) checkActivations();
}

void PowerUpActivation::checkActivations() {
    blockBoosters->setActive(SqlQuery::getMaxLevel() < SetConditions::unclockLevel);
    for (const preLevel::Facts& each : preLevel::all) {
        const Slot& slot = slotOf(each.booster);
        const bool unlimited = preLevel::isUnlimited(each.booster);
        slot.buy->setActive(!unlimited);
        slot.timer->object().setActive(unlimited);
        if (unlimited) slot.timer->runTimer(ItemsByTime::getRamainingTimeForItem(each.stockKey()));
    }
    loadItems();
}

void PowerUpActivation::loadItems() {
    for (const preLevel::Facts& each : preLevel::all) {
        const Slot& slot = slotOf(each.booster);
        const bool armed = preLevel::isArmed(each.booster);
        // Unlimited use takes nothing from the stock, so only a limited armed booster is set
        // aside: a stock of 3 shows 2. Being armed without unlimited time implies a stock above 0,
        // so the count cannot go negative.
        const bool setAside = armed && !preLevel::isUnlimited(each.booster);
        slot.count->text = std::to_string(preLevel::stock(each.booster) - setAside);
        slot.checkMark->setActive(armed);
    }
}

void PowerUpActivation::disablePower() {
    for (const preLevel::Facts& each : preLevel::all) preLevel::setArmed(each.booster, false);
    loadItems();
}

void PowerUpActivation::toggle(PreLevelBooster booster) {
    if (!preLevel::canUse(booster)) return offer(booster);
    preLevel::setArmed(booster, !preLevel::isArmed(booster));
    loadItems();
}

void PowerUpActivation::offer(PreLevelBooster booster) {
    // A mark left over from an unlimited time would arm what is about to be bought.
    preLevel::setArmed(booster, preLevel::isArmed(booster));
    // The store counts its offers from 1, so `Shield`, which is 2, asks for 3.
    store->offer(static_cast<int>(booster) + 1);
}

void TimerPowerUp::runTimer(int secondsLeft) {
    // Each refresh of the panel comes here again; without this, two countdowns would write to the
    // same text.
    stopRoutines();
    run(countDown(secondsLeft));
}

Routine TimerPowerUp::countDown(int cont) {
    Text& counter = *object().findBelow<Text>();
    // Lowered before it is shown: 3 shows 2 and then 1, a second each, while 1 or less goes
    // straight to the end.
    while (--cont > 0) {
        counter.text = wording::shortClock(TimeSpan::fromSeconds(cont));
        co_await seconds(1);
    }
    BtnBuy->setActive(true);
    if (ended) ended();
    object().setActive(false);
}

void GetInitialPower::onEnable() {
    // The raw stock, with an armed booster still counted, unlike in the panel. `Bombs` shows the
    // five moves and `Boxes` the shields.
    Arrows->text = std::to_string(preLevel::stock(PreLevelBooster::ArrowsAndBombs));
    Bombs->text = std::to_string(preLevel::stock(PreLevelBooster::FiveMoves));
    Boxes->text = std::to_string(preLevel::stock(PreLevelBooster::Shield));
}
