// The game controller as referee: when a level has ended, its stars and its clock.

#include "core/game_controll.h"

#include "board/obstacles/condition_type.h"
#include "board/tower_controll.h"
#include "core/data_base.h"
#include "core/global.h"
#include "engine/time.h"
#include "level/camera_controll.h"
#include "level/game_huds.h"
#include "level/tiger_control.h"
#include "platform/log.h"

#include <algorithm>

namespace {

constexpr float checkPeriod = 0.5f;
constexpr float settlePollPeriod = 1;
constexpr float clockTick = 0.1f;
constexpr int maxStars = 3;
constexpr std::string_view clockRoutine = "levelClock";

// Gives null without a camera controller or a mascot, so callers test the result.
TigerControl* mascot(const GameControll& game) {
    return game.cameraControll ? game.cameraControll->tigerControl.get() : nullptr;
}

} // namespace

int GameControll::movesLeft() const {
    // The entry must be set beforehand: indexing a missing key would insert 0, which
    // looseConditionsAchived counts as lost.
    return dataBase->looseConditions["moves"];
}

Routine GameControll::statusGameCoroutine() {
    for (;;) {
        co_await seconds(checkPeriod);
        // The next period starts only after this check has ended, including any wait for the
        // board.
        co_await checkConditionsCoroutine();
    }
}

void GameControll::checkConditionsDelayed() {
    // Each call starts its own routine, so several checks can overlap. The stop flag in
    // checkConditions lets just one of them end the level.
    run(checkConditionsCoroutine());
}

Routine GameControll::checkConditionsCoroutine() {
    if (!towerControll) co_return;
    // The chains and falls of the last move may still reach a goal.
    if (movesLeft() == 0) {
        while (!towerControll || towerControll->isLocked()) co_await seconds(settlePollPeriod);
        co_await seconds(checkPeriod);
    }
    checkConditions();
}

void GameControll::checkConditions() {
    // The tower prototype has a board that is switched off, and no end.
    if (!towerControll || !towerControll->isEnabled()) return;
    // Once stop is set, later checks skip this block, so the stars are counted a single time.
    if (!stop && (dataBase->winConditionsAchived() || dataBase->looseConditionsAchived())) {
        calcStars();
        stop = true;
    }
    // This tests for exactly FEW_MOVES, so the call repeats with each check while that count
    // holds.
    if (movesLeft() == Global::FEW_MOVES && mascot(*this)) mascot(*this)->playLastMoves();
}

int GameControll::starsForScore() const {
    // The highest threshold is tested first, since a score that reaches it normally passes the
    // lower ones too.
    if (actualPoints >= dataBase->star3) return 3;
    if (actualPoints >= dataBase->star2) return 2;
    return actualPoints >= dataBase->star1 ? 1 : 0;
}

void GameControll::simpleCalcStars() {
    const int earned = starsForScore();
    // A score below the first star clears the stars. Otherwise they can only rise: 2 stars and 1
    // earned stay at 2.
    stars = earned == 0 ? 0 : std::max(stars, earned);
}

void GameControll::calcStars() {
    // The old count is kept so that the star effects play only when this call has added a star.
    const int before = stars;
    simpleCalcStars();
    // The endless level pays in coins, and has no stars to show.
    if (stars > before && arcadeMode == 0) {
        if (mascot(*this)) mascot(*this)->playStar(stars);
        if (towerControll) towerControll->playStar();
    }
    if (!cameraControll) return;
    if (stars == maxStars) cameraControll->gameHuds->fillStars();
    cameraControll->gameHuds->showScore();
}

void GameControll::calcStarsBonus() {
    // Without an improvement the earlier result is restored and the coins stay as they are.
    if (stars <= lastPlayStars) {
        stars = lastPlayStars;
        return;
    }
    // With a starBonus of 0.5, 2 stars and 100 coins, the factor is 2 and the player gets 200.
    // Fractions are cut off.
    coinsCount = static_cast<int>((starBonus * stars + 1) * coinsCount);
}

void GameControll::startTimer() {
    // Stopping first keeps a second clock from running beside the old one.
    stopTimer();
    timerOn = true;
    run(clockRoutine, timeCheckCoroutine());
}

void GameControll::stopTimer() {
    timerOn = false;
    // The qualifier is needed because the stop flag of this class hides the function of the same
    // name.
    Component::stop(clockRoutine);
}

Routine GameControll::timeCheckCoroutine() {
    for (;;) {
        co_await seconds(clockTick);
        // The time is measured from initTime, not summed over ticks, so late ticks add no drift.
        // It is rounded to tenths: 12.34 becomes 123, then 12.3. After the level ends the loop
        // goes on, but runTime keeps its last value.
        if (!stop) runTime = roundToInt(static_cast<float>(gameTime::now() - initTime) * 10) / 10.f;
    }
}

void GameControll::challengeCounter(conditionType conditionMark) {
    // Only marks of the current challenge type are counted, while the log line is written for
    // every mark.
    if (conditionMark == typeOfChallenge) ++actualRunChallengeCounter;
    logInfo(" Add challenge {}", nameOf(conditionMark));
}
