/*
 * Counts down once a second in a coroutine and writes the rest to the labels of the current scene.
 * Each start goes through one method, which stops the old coroutine before it runs a new one, so
 * that two never count the same field. When the game loses focus or quits, the time and the rest
 * are saved together; on return the time away is taken off that rest.
 */
#include "online/special_event/timer_special_event.h"

#include "core/game_controll.h"
#include "data/wording.h"
#include "economy/time_marks.h"
#include "engine/canvas/text.h"
#include "engine/scene.h"
#include "platform/clock.h"
#include "platform/log.h"
#include "storage/save_format.h"

#include <algorithm>

namespace {

std::int64_t secondsAway() {
    // A clock that was set back gives 0 rather than a negative time.
    return std::max<std::int64_t>(timeMarks::secondsSince(saved::eventStamp, platform::clock().now()), 0);
}

std::string countdownText(TimeSpan left) {
    if (left.days() >= 1) return wording::counted(left.days() + 1, "days");
    return left.hours() == 0 ? wording::shortClock(left) : wording::fullClock(left);
}

} // namespace

void TimerSpecialEvent::onCreate() {
    if (instance) {
        object().tag.clear();
        object().destroy();
    } else {
        instance = this;
        scenes::keepAcrossLoads(object());
    }
    // A duplicate does this too: the kept instance needs the timers of the new scene in place of
    // the old ones.
    const std::vector<Object*> found = scenes::findTagged("TimerSE");
    instance->Timers.assign(found.begin(), found.end());
}

void TimerSpecialEvent::BeginningDirector() {
    if (saved::eventActive.get() == 1) UnlimitedLivesActive(tiempoVida);
}

void TimerSpecialEvent::startTime() {
    if (!routineRunning) UnlimitedLivesActive(tiempoVida);
}

void TimerSpecialEvent::UnlimitedLivesActive(int timesUnlimeted) {
    stopRoutines();
    // A length of 0 would begin at -1 and never meet the stop at 0.
    run(Timer(std::max(timesUnlimeted, 1)));
}

Routine TimerSpecialEvent::Timer(int length) {
    routineRunning = true;
    for (contSegundos = length - 1;; --contSegundos) {
        for (const Ref<Object>& timer : Timers)
            if (timer) timer->child(0).get<Text>().text = countdownText(TimeSpan::fromSeconds(contSegundos));
        if (contSegundos == 0) break;
        co_await seconds(1);
    }
    routineRunning = false;
}

void TimerSpecialEvent::showTimers(bool on) {
    for (const Ref<Object>& timer : Timers)
        if (timer) timer->parent()->setActive(on);
}

void TimerSpecialEvent::click() {
    GameControll::instance->specialEvent = true;
    scenes::load("MapSpecialEvent");
}

void TimerSpecialEvent::onFocus(bool focused) {
    stopRoutines();
    // A stopped coroutine does not reach the line that clears this.
    routineRunning = false;
    if (!focused) return storePause();

    const std::int64_t away = secondsAway();
    const std::int64_t rest = saved::eventCountdown.get() - away;
    if (away > tiempoVida || rest < 0)
        hideTimer();
    else if (rest > 0)
        UnlimitedLivesActive(static_cast<int>(rest));
}

void TimerSpecialEvent::storePause() const {
    timeMarks::storeSeconds(saved::eventStamp, platform::clock().now());
    saved::eventCountdown.set(contSegundos);
}

int TimerSpecialEvent::livesInPause() const {
    // With a length of 3600, a saved rest of 600 and 4200 seconds away, this is 4200 + 3600 - 600
    // = 7200, which makes 2.
    const std::int64_t passed = secondsAway() + tiempoVida - saved::eventCountdown.get();
    return static_cast<int>(std::max<std::int64_t>(passed / std::max(tiempoVida, 1), 0));
}
