#include "economy/roulette/roulette_events.h"

#include "core/game_controll.h"
#include "economy/roulette/premium_roulette.h"
#include "economy/roulette/spin_allowance.h"
#include "engine/object.h"
#include "platform/log.h"
#include "storage/sql_query.h"

void RouletteButtonController::IsPremium(bool premium) {
    premiumMark->setActive(premium);
}

void RouletteEvents::IsSpinAvailable(bool available) {
    using enum ButtonController::ButtonStates;
    if (!buttonController) return logWarning("Not initialized yet.");
    buttonController->ButtonState(available ? Spin : Video);
}

bool RouletteEvents::OneDayPassed() {
    const bool due = spinAllowance::freeSpinDue();
    IsSpinAvailable(due);
    return due;
}

void RouletteEvents::onStart() {
    spinAllowance::openVideoSpins(shifts);
    if (SqlQuery::getMaxLevel() < unlockLevel) return;
    if (buttonController) buttonController->IsPremium(RuletaPremiumBehavior::isActive());

    if (OneDayPassed() || !spinAllowance::videoShown()) {
        notificationObject->setActive(true);
        spinAllowance::setVideoShown(false);
    } else if (GameControll::isValidSecondVideoRoulette() && spinAllowance::videoSpins() != 0) {
        // After a video the badge comes back only once a day.
        GameControll::saveSecondVideoDay();
        notificationObject->setActive(true);
    }
}
