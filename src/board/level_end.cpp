/*
 * Decides how a level ends and plays that ending. `phase` condenses the flags into one answer, and
 * `checkLevelEnd` acts once `game().stop` is set: met goals win at once, otherwise
 * `judgeOnceSettled` waits for the tower to rest. It then resumes the level, loses it, revives it
 * by the shield, or offers extra moves. The endings pass through `beginEnding`, whose
 * `endSecuence` and `verdict` feed back into `phase`.
 */
#include "board/obstacles/goal_supply.h"
#include "board/obstacles/win_condition.h"
#include "board/surroundings.h"
#include "engine/camera.h"
#include "engine/canvas/button.h"
#include "engine/time.h"
#include "level/camera_controll.h"
#include "level/crown_box.h"
#include "level/shield_behaviour.h"
#include "ui/exit_script.h"

#include <algorithm>

using namespace surroundings;

namespace {

constexpr int revivedMoves = 5;
/// Longer than the pause between two prisoners or balloons of a stack, in which nothing moves.
constexpr float settledTime = 0.25f;

void disableLeaving() {
    if (game().exitScript) game().exitScript->setEnabled(false);
    hud().pauseButton->interactable = false;
}

} // namespace

// The order of the tests is the ranking. A decided verdict comes first and so cannot be
// overturned, and met goals answer `Won` before `winSecuence` has even begun.
LevelPhase TowerControll::phase() const {
    using enum LevelPhase;
    if (endSecuence && isDecided(verdict)) return verdict;
    if (game().winSecuenceFire || (game().stop && levelData().winConditionsAchived())) return Won;
    if (endSecuence) return Offer;
    if (game().stop || levelData().looseConditionsAchived()) return Judging;
    if (isRunning(blast) || isLaserReady) return Blasting;
    return isLocked() ? Settling : Playing;
}

/// Met goals win, even when the same move has lost the level, and even under the offer of extra moves.
void TowerControll::checkLevelEnd() {
    if (!game().stop || (endSecuence && isDecided(verdict))) return;
    if (levelData().winConditionsAchived())
        winSecuence();
    else if (!endSecuence && !isRunning(judging))
        run(judging, judgeOnceSettled());
}

void TowerControll::beginEnding(LevelPhase ending) {
    if (isDecided(ending)) {
        // The offer's delayed routine runs under `judging` too, so stopping it keeps the offer
        // from appearing after the verdict.
        stop(judging);
        disableLeaving();
    }
    // With an undecided verdict this flag alone makes `phase` answer `Offer`, unless the goals are
    // met.
    endSecuence = true;
    verdict = ending;
    verdictShown = false;
}

Routine TowerControll::judgeOnceSettled() {
    for (float quiet = 0; quiet < settledTime;) {
        co_await nextFrame();
        // The calm must be unbroken: 0.2 seconds of rest followed by one moving frame count as
        // nothing.
        quiet = !isLocked() && isStill() ? quiet + gameTime::delta() : 0;
    }
    // What fell during the wait may have met the goals, and `phase` then answers `Won`.
    if (phase() != LevelPhase::Judging) co_return;
    if (!levelData().looseConditionsAchived()) {
        // A laser has hit an hourglass since the last move was counted.
        game().stop = false;
    } else if (inPathMode() || !goalsWithinReach(*this)) {
        // Extra moves would bring back neither the path mode's climbers nor a burst balloon.
        looseSecuence();
    } else if (std::exchange(shieldUp, false)) {
        hud().shield->setActive(false);
        game().cameraControll->mainCam->object().get<ShieldBehaviour>().setEnabled(true);
        audio::play(sounds().shield);
        revive();
    } else {
        requestExtraMoves();
    }
}

void TowerControll::revive() {
    DataBase& data = levelData();
    // Moves are topped up, not added: 0 left becomes 5, while 7 left stays 7.
    data.setLooseCondition("moves", std::max(movesLeft(), revivedMoves));
    // The bomb that lost the level may be gone by now; its counter must not lose it again.
    for (const char* hazard : {"bbombs", "pool8s", "voodieBallons"})
        if (data.looseConditions[hazard] == 0) data.setLooseCondition(hazard, 1);
    for (Block* cube : cubesHolding(conditionType::bbomb)) cube->winConditionInstance->normalizeTimerBy(revivedMoves);
    getDownNpcsBy(5);
    // Clearing these flags takes `phase` out of the offer and judgement, so it must follow the
    // repair of the lose counters.
    endSecuence = verdictShown = false;
    game().stop = false;
    mascot().playIdle();
}

void TowerControll::requestExtraMoves() {
    beginEnding(LevelPhase::Offer);
    mascot().playSad();
    run(judging, requestExtraMovesCoroutine());
}

Routine TowerControll::requestExtraMovesCoroutine() {
    co_await seconds(1);
    while (hud().paused) co_await nextFrame();
    // Set only once the panel is really requested, after the delay and any pause.
    verdictShown = true;
    hud().requestExtraMoves();
}

void TowerControll::cancelExtraMoves() {
    // With `stop` set, `phase` answers `Won` if the goals are met, and `looseSecuence` then does
    // nothing. Otherwise the refusal loses the level.
    game().stop = true;
    looseSecuence();
}

void TowerControll::looseSecuence() {
    if (isDecided(phase())) return;
    beginEnding(LevelPhase::Lost);
    run(looseSecuenceCoroutine());
}

Routine TowerControll::looseSecuenceCoroutine() {
    if (crownInstance) CrownControll::box().looseSecuence();
    co_await seconds(0.1f);
    rig().disableKillBox();
    showCharactersTheEnd(false);
    co_await seconds(0.3f);
    game().winSecuenceFire = false;
    hud().onLoose();
}

void TowerControll::winSecuence() {
    beginEnding(LevelPhase::Won);
    rig().secureWin();
    hud().disablePUPanels();
    mascot().playWin();
    rig().disableKillBox();
    showCharactersTheEnd(true);
    run(divideTimeForWinSecuence());
}

Routine TowerControll::divideTimeForWinSecuence() {
    if (game().level == game().maxLevel) hud().loadReward();
    hud().doPellorPop();
    co_await seconds(GameHuds::delayForUpdate + 1);
    // The game runs a third faster from here until `showWin` restores the base speed.
    gameTime::setScale(baseTimeValue * 1.33f);
    run(addEndingPup());
    co_await seconds(0.1f);
    // From now on `phase` can answer `Won` from this flag, without looking at the goals.
    game().winSecuenceFire = true;
}

Routine TowerControll::showWin() {
    hud().hidePUPanels();
    gameTime::setScale(baseTimeValue);
    game().calcStars();
    if (!skipEndingSecuenceFlag) {
        hud().skipEnding();
        skipEndingCelebrationFlag = false;
    }
    co_await seconds(0.1f);
    hud().onWin();
}
