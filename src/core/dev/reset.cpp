/*
 * Puts saved values back by writing the preference keys directly. `onStart` grants its coins only
 * while `firstRunPassed` is 0, then sets it. The event buttons all pass through
 * `prepareEventTimer`, which clears the stored event clock and finds the timer object before they
 * touch its `TimerSpecialEvent`.
 */
#include "core/dev/reset.h"

#include "economy/take_time.h"
#include "engine/scene.h"
#include "online/special_event/timer_special_event.h"
#include "platform/log.h"
#include "storage/save_format.h"

namespace {

constexpr int developerCoins = 100;
constexpr int shortEventSeconds = 60;

void resetLives(int coins) {
    saved::lives.set(TakeTime::fullLives);
    saved::coins.set(coins);
    saved::livesStamp.set("0");
    for (const auto& value : {saved::livesCountdown, saved::unlimitedLives, saved::livesWindowDue}) value.set(0);
}

void resetEventClock() {
    saved::eventEnded.set(0);
    saved::eventStamp.set("0");
    saved::eventCountdown.set(0);
}

} // namespace

void Reset::onStart() {
    if (saved::firstRunPassed.get() != 0) return;
    resetLives(developerCoins);
    saved::firstRunPassed.set(1);
}

void Reset::reset() {
    logInfo("Reseted");
    resetLives(0);
    resetEventClock();
    // With `firstRunPassed` at 0 again, the next `onStart` replaces the 0 coins set above with
    // 100.
    for (const auto& value : {saved::firstRunPassed, saved::eventActive, saved::eventNoticeSeen}) value.set(0);
}

void Reset::resetAll() {
    logInfo("Reseted");
    saved::eraseAll();
}

void Reset::resetPromos() {
    saved::promosOn.erase();
    for (const int pack : {1, 2, 3, 4}) saved::promoOffer(pack).erase();
}

// The event's keys are cleared before the search, so they are reset even when no object is tagged
// "TimerDirector" and the result is false. Callers must stop on false, as `timerSE` was not
// refreshed.
bool Reset::prepareEventTimer() {
    logInfo("Reseted Prefs");
    resetEventClock();
    const std::vector<Object*> timers = scenes::findTagged("TimerDirector");
    if (timers.empty()) return false;
    timerSE = timers.front();
    logInfo("Reseted StartTimer");
    return true;
}

void Reset::resetSE() {
    runSE(shortEventSeconds);
}

void Reset::runSE(int time) {
    if (!prepareEventTimer()) return;
    auto& timer = timerSE->get<TimerSpecialEvent>();
    timer.showTimer();
    timer.setTime(time);
    timer.stopTIMER();
    timer.startTime();
}

void Reset::hideSE() {
    if (!prepareEventTimer()) return;
    auto& timer = timerSE->get<TimerSpecialEvent>();
    timer.hideTimer();
    timer.stopTIMER();
}
