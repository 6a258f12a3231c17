#include "core/dev/reset.h"

#include "economy/take_time.h"
#include "engine/scene.h"
#include "online/special_event/timer_special_event.h"
#include "platform/log.h"
#include "platform/preferences.h"

using platform::prefs;

namespace {

constexpr int developerCoins = 100;
constexpr int shortEventSeconds = 60;

void resetLives(int coins) {
    prefs().setInt("Lifes", TakeTime::fullLives);
    prefs().setInt("coins", coins);
    prefs().setString("segundospause", "0");
    for (const char* key : {"segundosReloj", "Unlimited", "NeedLife"}) prefs().setInt(key, 0);
}

void resetEventClock() {
    prefs().setInt("EventEnded", 0);
    prefs().setString("segundospauseSE", "0");
    prefs().setInt("segundosRelojSE", 0);
}

} // namespace

void Reset::onStart() {
    if (prefs().getInt("FirstTime") != 0) return;
    resetLives(developerCoins);
    prefs().setInt("FirstTime", 1);
}

void Reset::reset() {
    logInfo("Reseted");
    resetLives(0);
    resetEventClock();
    for (const char* key : {"FirstTime", "EventoActivo", "EventoVisto"}) prefs().setInt(key, 0);
}

void Reset::resetAll() {
    logInfo("Reseted");
    prefs().eraseAll();
}

void Reset::resetPromos() {
    for (const char* key : {"promo", "promo1", "promo2", "promo3", "promo4"}) prefs().erase(key);
}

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
