/*
 * Keeps the stock of lives in step with the clock. Starting a countdown stamps the seconds it has
 * left, and later reads subtract the time gone since that stamp, so the count in memory serves the
 * display and tells when the clock went backwards. Elapsed time is turned into lives in one place,
 * which ends either at full lives or in a new countdown with a new stamp. The displays are
 * refreshed from the saved values after a change, and ones that have gone with their scene are
 * skipped.
 */
#include "economy/take_time.h"

#include "data/texts.h"
#include "economy/items_by_time.h"
#include "economy/lives_clock.h"
#include "economy/read_lifes.h"
#include "engine/canvas/button.h"
#include "engine/canvas/text.h"
#include "engine/scene.h"
#include "online/notifications_system.h"
#include "storage/save_format.h"

#include <algorithm>

namespace {

constexpr int canPlayAgainNotice = 1;
constexpr int fullLivesNotice = 2;
constexpr float switchedOffAlpha = 0.5f;
constexpr float clockPollPeriod = 0.25f;

void findTagged(std::vector<Ref<Object>>& objects, std::string_view tag) {
    const std::vector<Object*> found = scenes::findTagged(tag);
    objects.assign(found.begin(), found.end());
}

void findButton(Ref<Button>& button, std::string_view tag) {
    // A window that is shut is not found, and its button is still the right one.
    if (const auto found = scenes::findTagged(tag); !found.empty()) button = found.front()->find<Button>();
}

} // namespace

int TakeTime::lives() {
    return saved::lives.get();
}

bool TakeTime::isUnlimited() {
    return saved::unlimitedLives.get() == 1;
}

// The check comes first because an unlimited run stores one life less than `numVidas`: with 4 of 5
// stored, the subtraction alone would give 1.
int TakeTime::missingLives() {
    return isUnlimited() ? 0 : std::max(fullLives - lives(), 0);
}

void TakeTime::onCreate() {
    const bool firstRun = saved::firstRunPassed.get() == 0;
    if (firstRun || !saved::lives.exists()) saved::lives.set(numVidas);
    if (firstRun) saved::firstRunPassed.set(1);

    // A scene's copy goes no further than this, but the last line still runs on the surviving
    // instance, which so picks up the new scene's displays.
    if (instance) {
        object().destroy();
    } else {
        instance = this;
        scenes::keepAcrossLoads(object());
        livesClock::followZone();
        ItemsByTime::beginLateGrants();
        // No displays are known yet, so this settles only the numbers; the search below shows
        // them.
        BeginningDirector();
    }
    instance->findTimersAndLifers();
}

void TakeTime::onUpdate() {
    if (instance == this) livesClock::followZone();
}

void TakeTime::onFocus(bool focused) {
    if (instance != this) return;
    if (focused) findButtons();
    followClock();
}

void TakeTime::onQuit() {
    if (instance != this) return;
    followClock();
    // With no countdown under way, the whole wait is stamped as still to go.
    livesClock::stamp(routineRunning ? cont : tiempoVida);
}

int TakeTime::livesInPause() const {
    const auto regain =
        livesClock::regain(tiempoVida, livesClock::stampedSecondsLeft(), livesClock::secondsSinceStamp());
    // The cap is applied in 64 bits, so a very long absence cannot overflow the cast.
    return static_cast<int>(std::min<std::int64_t>(regain.lives, numVidas));
}

void TakeTime::BeginningDirector() {
    const int left = livesClock::stampedSecondsLeft();
    const auto regain = livesClock::regain(tiempoVida, left, livesClock::secondsSinceStamp());

    const std::int64_t total = std::max(lives(), 0) + regain.lives;
    // In an unlimited run one regained life means that the run is over. Otherwise the sum decides:
    // 2 stored and 4 regained reach 5 and stop the countdown.
    if (isUnlimited() ? regain.lives > 0 : total >= numVidas) return becomeFull();
    saved::lives.set(static_cast<int>(total));
    showLives();
    showButtons();
    // A clock that was set back lengthens no wait beyond the whole of it, nor an unlimited run.
    startCountdown(std::min(regain.countdown, isUnlimited() ? left : tiempoVida));
}

void TakeTime::kill(bool withReminder) {
    if (lives() < 1 || isUnlimited()) return;
    saved::lives.set(lives() - 1);
    if (withReminder) remind(lives());
    showLives();
    showButtons();
}

void TakeTime::remind(int livesLeft) const {
    if (livesLeft > 1 || saved::notificationsOff.get() != 0) return;
    const bool none = livesLeft == 0;
    // With the defaults, the last life spent gives a notice after 1800 seconds, and one life left
    // gives the other after 5 * 1800 = 9000.
    notices::schedule(none ? canPlayAgainNotice : fullLivesNotice, none ? tiempoVida : numVidas * tiempoVida,
                      texts::game(none ? "notif1" : "notif2"));
}

void TakeTime::startTime() {
    // Starting again would stamp the full wait anew and lose the part already waited.
    if (!routineRunning) startCountdown(tiempoVida);
}

void TakeTime::GiveALife() {
    if (!isUnlimited()) gain(1);
}

void TakeTime::GiveASet() {
    if (!isUnlimited()) becomeFull();
}

void TakeTime::UnlimitedLivesActive(int timesUnlimeted) {
    // With 600 seconds left on a run, a grant of 300 is dropped and one of 900 replaces it.
    // Outside a run `cont` belongs to a normal countdown, so it is compared with 0 instead.
    if (timesUnlimeted <= (isUnlimited() ? cont : 0)) return;
    saved::unlimitedLives.set(1);
    saved::lives.set(numVidas - 1);
    showLives();
    showButtons();
    startCountdown(timesUnlimeted);
}

void TakeTime::gain(int count) {
    // Only reaching the full number ends the countdown. Below it the wait goes on, and keeps what
    // has passed.
    if (lives() + count >= numVidas) return becomeFull();
    saved::lives.set(lives() + count);
    showLives();
}

void TakeTime::becomeFull() {
    // The saved values and flags change before the displays are refreshed, since those read them.
    saved::lives.set(numVidas);
    saved::unlimitedLives.set(0);
    routineRunning = false;
    cont = 0;
    showLives();
    showCountdown();
    showButtons();
    stopRoutines();
}

void TakeTime::startCountdown(int timeSeconds) {
    // Ends the earlier `Timer`, which has no end of its own; otherwise two would poll side by
    // side.
    stopRoutines();
    routineRunning = true;
    // The second now running is not counted: a wait of 1800 starts at 1799.
    cont = timeSeconds - 1;
    // Every countdown is stamped as it starts, so no stretch of time is booked twice, even after a crash.
    livesClock::stamp(cont);
    showCountdown();
    run(Timer());
}

Routine TakeTime::Timer() {
    for (;;) {
        co_await realSeconds(clockPollPeriod);
        followClock();
    }
}

void TakeTime::followClock() {
    if (!routineRunning) return;
    // Stamped with 1799, the countdown stands at 1739 a minute later, however many polls ran in
    // between.
    const std::int64_t left = livesClock::stampedSecondsLeft() - livesClock::secondsSinceStamp();
    const bool setBack = left > cont;
    // Adding one makes up for the one that `startCountdown` takes off, so the run keeps its length
    // under a new stamp.
    if (setBack && isUnlimited()) return startCountdown(cont + 1);
    if (setBack || left <= 0) return BeginningDirector();
    // Several polls fall within one second, and only the first of them rewrites the text.
    if (left == cont) return;
    cont = static_cast<int>(left);
    showCountdown();
}

void TakeTime::findTimersAndLifers() {
    findTagged(Timers, "Timer");
    findTagged(Lifers, "Lifes");
    findButtons();
    showLives();
    showCountdown();
    showButtons();
}

void TakeTime::findButtons() {
    findButton(btnBuyLives, "rechargebnt");
    findButton(btnWatchVideo, "videobtn");
}

void TakeTime::showLives() const {
    for (const Ref<Object>& display : Lifers)
        if (ReadLifes* counter = display ? display->find<ReadLifes>() : nullptr) counter->setLifes();
}

void TakeTime::showCountdown() const {
    const std::string shown = routineRunning ? livesClock::format(cont, isUnlimited()) : texts::game("Full_b");
    for (const Ref<Object>& timer : Timers)
        if (timer && timer->childCount() > 0)
            if (Text* label = timer->child(0).find<Text>()) label->text = shown;
}

void TakeTime::showButtons() const {
    const bool useful = lives() < numVidas && !isUnlimited();
    for (const Ref<Button>& button : {btnBuyLives, btnWatchVideo}) {
        if (!button) continue;
        button->interactable = useful;
        if (Text* caption = button->object().findBelow<Text>()) caption->color.a = useful ? 1 : switchedOffAlpha;
    }
}
