/*
 * Turns events of the board into a pose, a voice clip and a speech bubble. Most reactions first
 * claim the mascot through `beginReaction`, which refuses while it is busy or the level is ending;
 * when the busy time is over, `playIdle` picks the resting pose. The calls for defeat, victory and
 * the portal skip that claim and replace the pose at once. `lastMovesAchived` and `horizontal`
 * decide which clips are used.
 */
#include "level/tiger_control.h"

#include "board/tower_controll.h"
#include "core/controller_access.h"
#include "core/data_base.h"
#include "core/global.h"
#include "data/cat_pictures.h"
#include "engine/animation/animator.h"
#include "engine/tween.h"
#include "level/tiger_dialogs.h"
#include "platform/random.h"
#include "storage/save_format.h"
#include "tutorial/game_tutorial.h"

#include <array>

using surroundings::game;
using surroundings::sounds;

namespace {

/// Each is both a clip of the mascot's voice and the number of what the bubble says.
enum Line {
    // The order is bound to the clip list and the numbered texts, from `Purr` at 0 to `Sad` at 13:
    // a line inserted in the middle would shift all that follow.
    Purr,
    Kill,
    ThreeStars,
    Win,
    Rescue,
    TwoStars,
    BigCombo,
    HugeCombo,
    Goal,
    Combo,
    OneStar,
    Greeting,
    Worry,
    Sad
};

constexpr float reactionTime = 1.5f;
constexpr float greetingTime = 2.3f;
constexpr float shortBeat = 0.33f;
constexpr float beat = 0.66f;
// Sizes 9 to 16 get the plain combo line, 17 to 40 the big one, and 41 or more the huge one.
constexpr int smallestCombo = 9;
constexpr int smallestBigCombo = 17;
constexpr int smallestHugeCombo = 41;

bool ending() {
    return game().towerControll->endSecuence;
}

bool tutorialRunning() {
    return game().gameTutorial && !game().gameTutorial->disableTutorial;
}

/// Always heard.
void callOut(int line) {
    audio::play(sounds().tigerSounds.at(line), sounds().tigerVolumen);
}

/// At a random pitch, and only if the mascot is not speaking already.
void mew(int line) {
    sounds().playClipWithRandomPitch(sounds().tigerSounds.at(line), sounds().tigerVolumen);
}

} // namespace

void TigerControl::onCreate() {
    spineTiger->setSkin(std::to_string(equippedCat()));
}

void TigerControl::onStart() {
    // Read before `arrange`, which either lays out the panels or hides them by this flag.
    hideUI = saved::hideUi.get() != 0;
    // The level's controller may have started first and chosen landscape already.
    arrange(horizontal);
}

Routine TigerControl::motionInProgressCoroutine(float coolDown) {
    motionInProgress = true;
    co_await seconds(coolDown);
    // Cleared before `playIdle`, which returns without a pose while the mascot is busy.
    motionInProgress = false;
    playIdle();
}

bool TigerControl::beginReaction() {
    if (motionInProgress || ending()) return false;
    run(motionInProgressCoroutine(reactionTime));
    return true;
}

bool TigerControl::cheer() {
    // The result tells callers whether the cheer was accepted, so that they add voice and bubble
    // only to a cheer that is seen.
    if (!beginReaction()) return false;
    pose("Festejo (combo)");
    return true;
}

void TigerControl::pose(std::string_view clip, bool loop) {
    spineTiger->set(0, clip, loop);
}

void TigerControl::say(int line) {
    tigerDialog->showDialog(line);
}

void TigerControl::closePortal() {
    // The sound starts at once, but the portal waits 0.4 s and then shrinks for 0.2 s, which
    // leaves the mascot time to slip out.
    tween::scale(*spinePortal, 0.f, 0.2f).ease(Ease::InQuad).delay(0.4f);
    audio::play(sounds().portalClose);
}

void TigerControl::playCheers() {
    run(motionInProgressCoroutine(greetingTime));
    if (horizontal) {
        pose("Saludo (inicio)");
    } else {
        // In portrait the mascot enters through the portal before it greets. After `forceIdle` it
        // is already there, so the entrance is left out.
        if (!forceTutorial) {
            pose("Blanco");
            spineTiger->queue(0, "In", false, beat);
            audio::play(sounds().portalOpen);
        }
        spineTiger->queue(0, "Saludo (inicio)", false, beat);
    }
    // The bubble checks for the ending by itself; `callOut` does not, so it is checked here.
    if (!ending()) callOut(Greeting);
    say(Greeting);
}

void TigerControl::playCombo(int comboSize) {
    if (comboSize >= smallestCombo && !motionInProgress && !tutorialRunning()) run(playComboDelayed(comboSize));
}

Routine TigerControl::playComboDelayed(int comboSize) {
    co_await seconds(1);
    // Asked again because a second has passed since `playCombo` asked: another reaction or a
    // lesson may have begun meanwhile.
    if (motionInProgress || tutorialRunning()) co_return;
    run(motionInProgressCoroutine(reactionTime));
    if (ending()) co_return;
    pose("Festejo (combo)");
    const Line line = comboSize >= smallestHugeCombo ? HugeCombo : comboSize >= smallestBigCombo ? BigCombo : Combo;
    mew(line);
    say(line);
}

void TigerControl::playStar(int /*star*/) {
    if (!tutorialRunning()) cheer();
}

void TigerControl::playCondition() {
    if (!cheer()) return;
    mew(Goal);
    say(Goal);
}

void TigerControl::playKill() {
    // The claim is made after the wait, so the cheer is dropped if the mascot is busy by then, not
    // if it is busy now.
    after(reactionTime, [this] {
        if (cheer()) mew(Kill);
    });
}

void TigerControl::playRescue() {
    after(reactionTime, [this] {
        if (!cheer()) return;
        callOut(Rescue);
        say(Rescue);
    });
}

void TigerControl::playLastMoves() {
    // The move that leaves so few may have won the level.
    if (game().stop) return;
    // Set even if the reaction is refused, so that the next idle pose is already a worried one.
    // `lastMovesFlag` is set only once the reaction plays, which lets a later call try again.
    lastMovesAchived = true;
    if (lastMovesFlag || !beginReaction()) return;
    lastMovesFlag = true;
    pose("Preocuado (pocos movimientos)");
    if (!horizontal) spineTiger->queue(0, "Preocuado idle", true, beat);
    callOut(Worry);
    say(Worry);
}

void TigerControl::playSad() {
    pose("Triste (derrota)");
    callOut(Sad);
    say(Sad);
}

void TigerControl::playWin() {
    // `exchange` returns the old value, so the first call sets the pose and later ones leave it
    // alone.
    if (std::exchange(playWinFired, true)) return;
    pose(horizontal ? "Festejo (combo)" : "Idle 6.1", !horizontal);
}

void TigerControl::playInBoard() {
    pose("In");
    audio::play(sounds().portalOpen);
}

void TigerControl::playOutBoard() {
    pose("Out");
    closePortal();
}

void TigerControl::playBlank() {
    if (motionInProgress) return;
    run(motionInProgressCoroutine(reactionTime));
    // A mascot that has left already must not pop up just to leave again.
    if (horizontal || spineTiger->current() == "Out") return pose("Blanco");
    // Queued as a chain: idle, out through the portal, then blank, while the portal closes behind
    // it.
    pose("Idle");
    spineTiger->queue(0, "Out", false, shortBeat);
    spineTiger->queue(0, "Blanco", false, beat);
    closePortal();
}

void TigerControl::playWinSound() {
    callOut(Win);
    say(Win);
}

void TigerControl::playStarSound(int star) {
    // Any count other than 1 or 2 gets the three-star line.
    const Line line = star == 1 ? OneStar : star == 2 ? TwoStars : ThreeStars;
    callOut(line);
    say(line);
}

void TigerControl::playIdle() {
    static constexpr std::array calmIdles{"Idle", "Idle 2.1", "Idle 3.1"};
    if (motionInProgress || ending() || tutorialRunning() || !game().gameStarted) return;
    if (horizontal) {
        pose(lastMovesAchived ? "Preocuado idle2" : "Idle", true);
    } else if (!lastMovesAchived) {
        pose(calmIdles[idleSelection], true);
        // Steps through the calm clips by 0, 1, 2 and back to 0, one for each calm idle in
        // portrait.
        idleSelection = (idleSelection + 1) % std::ssize(calmIdles);
    } else {
        const auto& counters = game().dataBase->looseConditions;
        const auto moves = counters.find("moves");
        // Still marked as worried, but with more than `FEW_MOVES` left the mascot shows the power
        // clip, in a loop. A level without a "moves" counter counts as not plenty.
        const bool plenty = moves != counters.end() && moves->second > Global::FEW_MOVES;
        pose(plenty ? "Idle 6.2 (power)" : "Preocuado idle", plenty);
    }
}

void TigerControl::fireQiReaction() {
    static constexpr std::array<std::pair<const char*, Line>, 4> reactions{
        {{"Idle 6.2 (power)", Worry}, {"Idle 4.1", HugeCombo}, {"Idle 5.1", Win}, {"Idle 6.1", Purr}}};
    if (!beginReaction()) return;
    // Incremented before use, so the first tap gets entry 1, then 2, 3 and 0. A refused tap
    // returns earlier and uses up no turn.
    const auto [clip, line] = reactions[++choseReaction % reactions.size()];
    pose(clip);
    mew(line);
}

void TigerControl::forceBlank() {
    if (tutorialRunning()) pose("Blanco");
}

void TigerControl::forceIdle() {
    // Tells `playCheers` that the mascot is already on show.
    forceTutorial = true;
    spineTiger->queue(0, "Idle", true, shortBeat);
}

void TigerControl::tigerTutorialSound() {
    // The first call only sets the flag and stays silent; later ones mew a random line from
    // `TwoStars` onwards.
    if (std::exchange(choseTutorialReward, true)) mew(platform::decorRandom().integer(TwoStars, Combo + 1));
}
