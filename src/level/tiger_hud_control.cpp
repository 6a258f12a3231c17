/*
 * Moves a waiting figure into view and away again. The megaphone call runs as a chain: `appear`, a
 * flight in, `roarTiger`, a second's wait, a flight out and `leave`. A celebration rises from the
 * hiding place and ends in `leave` after a fixed time.
 */
#include "level/tiger_hud_control.h"

#include "core/game_controll.h"
#include "core/sound_control.h"
#include "engine/animation/animator.h"
#include "engine/tween.h"
#include "platform/random.h"

#include <array>

namespace {

constexpr float flightTime = 0.33f;
constexpr float roarTime = 1;
constexpr float celebrationTime = 4.5f;

} // namespace

// The figure is switched off while it waits, so that no resizing of the window can uncover it.
void TigerHudControl::appear() {
    stopRoutines();
    tween::kill(object());
    // Only a figure that was switched off starts from the hiding place; one still in view flies on
    // from where it is, without a jump.
    if (!spineTiger->object().isActive()) object().setWorldPosition(hidePosition->worldPosition());
    spineTiger->object().setActive(true);
}

void TigerHudControl::leave() {
    object().setWorldPosition(hidePosition->worldPosition());
    spineTiger->object().setActive(false);
}

void TigerHudControl::playTigerMegaphone() {
    appear();
    tween::moveWorld(object(), megaphonePosition->worldPosition(), flightTime).ease(Ease::InQuart).onComplete([this] {
        roarTiger();
    });
}

void TigerHudControl::roarTiger() {
    // Does not call `appear`, so the figure must be in view already; it shouts where it stands and
    // then flies off.
    spineTiger->set(0, "Megafono", false);
    audio::play(GameControll::instance->soundControll->megaphonePU);
    after(roarTime, [this] {
        tween::moveWorld(object(), hidePosition->worldPosition(), flightTime).ease(Ease::InQuart).onComplete([this] {
            leave();
        });
    });
}

void TigerHudControl::playTigerCelebration() {
    static constexpr std::array cheers{"Cheer", "Cheer_v2", "Cheer_v3"};
    appear();
    spineTiger->set(0, platform::decorRandom().pick(cheers), true);
    // Only the height is taken from `winPosition`; sideways the figure stays where it was.
    tween::moveWorldY(object(), winPosition->worldPosition().y, 0.5f).ease(Ease::OutCirc);
    // No flight back here: the figure vanishes 4.5 s after the start, and its looping cheer with
    // it.
    after(celebrationTime, [this] { leave(); });
}
