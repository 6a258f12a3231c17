/*
 * Drives decorative figures with endless routines that wait, roll, play clips and jump. The shared
 * start-up finds the animator and then runs the routine of the derived class, which can therefore
 * use the animator at once. A roll stays stored after it has been judged, so a routine can use it
 * again. The sequencer stands apart: it hands its whole list to the animator when enabled and
 * clears it when disabled.
 */
#include "map/decorations/figures.h"

#include "engine/animation/animator.h"
#include "engine/draw/particle_system.h"
#include "engine/tween.h"
#include "platform/random.h"

void RigFigure::onStart() {
    if (!RigChar) RigChar = object().get<Animator>();
    run(live());
}

bool RigFigure::roll() {
    // The upper bound is exclusive. With the default limit of 5, the rolls 0 to 5 act, which is 6
    // cases in 11; a limit of 10 acts each time.
    range = platform::decorRandom().integer(0, 11);
    return range <= AnimProbability;
}

void RigFigure::loop(const std::string& clip) {
    RigChar->set(0, clip, true);
}

Routine RigMapAnimations::live() {
    loop(IdleName);
    for (;;) {
        co_await seconds(WaitTime);
        if (!roll()) continue;
        loop(ActionName);
        if (particleSys) particleSys->play();
        co_await seconds(AnimTime);
        loop(IdleName);
        if (particleSys) particleSys->stop();
    }
}

Routine RigJumper::jump() {
    const Vec3 posinicial = RigChar->object().position();
    tween::jump(RigChar->object(), posfinal->position(), altura, 1, duration);
    co_await seconds(duration);
    // Figure and marker trade places, so the next call jumps back without a flag for the
    // direction. Both positions are local, which is why the two must share a parent.
    posfinal->setPosition(posinicial);
}

void RigJumper::turnAbout() {
    RigChar->flipX = !RigChar->flipX;
}

Routine RigSharkAnimations::live() {
    loop("Idle");
    for (;;) {
        // Rolled before the jump but used after it. `WaitTime` plays no part here.
        const bool acts = roll();
        co_await jump();
        if (acts) {
            loop("Action 01");
            co_await seconds(AnimTime);
            loop("Idle");
        }
        turnAbout();
    }
}

Routine RigWaypointController::live() {
    loop("Snow_idle");
    for (;;) {
        co_await seconds(WaitTime);
        if (!roll()) continue;
        loop("Snow_action");
        co_await jump();
        turnAbout();
        // The roll that allowed the hop also picks the next idle. With a limit of 5, integer
        // division gives 2: rolls 0 to 2 take the first clip, 3 to 5 the second.
        loop(range > AnimProbability / 2 ? "Snow_idle2" : "Snow_idle");
    }
}

void RigAnimationSequencer::onEnable() {
    for (const RigAnimationState& state : states) {
        // Compared by address, so a later entry with equal contents is still queued. The first
        // entry starts at once and its `startDelay` is not used.
        if (&state == &states.front())
            rigTiger->set(state.trackIndex, state.animationName, state.isloop);
        else
            rigTiger->queue(state.trackIndex, state.animationName, state.isloop, state.startDelay);
    }
}

void RigAnimationSequencer::onDisable() {
    if (rigTiger) rigTiger->clearTracks();
}
