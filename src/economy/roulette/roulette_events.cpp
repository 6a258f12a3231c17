/*
 * Sets the state of the roulette's button and decides whether its badge shows. On start it opens
 * the video spins, then leaves the badge alone below the unlock level. OneDayPassed both answers
 * and updates the button, so the window calls it too, on opening and after a prize.
 */
#include "economy/roulette/roulette_events.h"

#include "core/game_controll.h"
#include "economy/roulette/premium_roulette.h"
#include "economy/roulette/spin_allowance.h"
#include "engine/object.h"
#include "platform/connectivity.h"
#include "platform/log.h"
#include "storage/sql_query.h"

void RouletteButtonController::IsPremium(bool premium) {
    premiumMark->setActive(premium);
}

int RouletteEvents::videoSpins() {
    // Only the answer becomes 0; the stored count is left as it is.
    const bool offered = GameControll::instance->allowDataCollection && !RuletaPremiumBehavior::isActive();
    return offered ? spinAllowance::videoSpins() : 0;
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

    notificationObject->setActive(hasNews());
}

// Asking has effects, so ask once for each showing of the badge. A due free spin clears the video
// mark, and a yes for a further video records the day, which isValidSecondVideoRoulette is there
// to limit.
bool RouletteEvents::hasNews() {
    if (OneDayPassed()) {
        spinAllowance::setVideoShown(false);
        return true;
    }
    if (RuletaPremiumBehavior::isActive()) return RuletaPremiumBehavior::spinsLeft() > 0;
    if (videoSpins() == 0 || !platform::connectivity().reachable()) return false;
    if (!spinAllowance::videoShown()) return true;
    if (!GameControll::isValidSecondVideoRoulette()) return false;
    GameControll::saveSecondVideoDay();
    return true;
}
