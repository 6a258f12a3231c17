/*
 * Runs the game's phases in a fixed order, once per step, and puts their state back at shutdown so
 * that another launch can follow in the same process.
 */
#include "engine/loop.h"

#include "engine/canvas/canvas.h"
#include "engine/per_launch.h"
#include "engine/runtime/lifecycle.h"
#include "engine/runtime/phases.h"
#include "engine/runtime/scheduler.h"
#include "platform/preferences.h"
#include "platform/services.h"

namespace {

bool wantsQuit = false;
int launches = 0;

} // namespace

// Counts finished shutdowns: 0 during the first run, 1 after `shutDown` has run once.
int launchNumber() {
    return launches;
}

void loop::step(const std::function<void()>& draw) {
    phase::advanceTime();
    phase::readInput();
    // The canvas goes between reading and gestures, as a press it claims must raise none.
    canvas::handleInput();
    phase::raiseGestures();
    platform::services().step();
    Lifecycle::settle();
    phase::loadScenes();

    // Whatever a phase has made is started before the next, so nothing is ever drawn unstarted.
    Lifecycle::runStarts();
    phase::findContacts();
    Lifecycle::runStarts();
    Lifecycle::runUpdates();
    Lifecycle::runStarts();
    Scheduler::resumeDue();
    phase::advanceTweens();
    Lifecycle::runStarts();
    Lifecycle::runLateUpdates();
    Lifecycle::runStarts();

    Lifecycle::destroyDoomed();
    // Comes after the hooks and the destruction, so that one commit covers what they stored.
    platform::prefs().commit();
    phase::mixSound();
    if (draw) draw();
    Scheduler::resumeAtEndOfFrame();
    Scheduler::sweep();
}

void loop::requestQuit() {
    wantsQuit = true;
}

bool loop::quitRequested() {
    return wantsQuit;
}

void loop::shutDown() {
    Lifecycle::tellQuit();
    phase::resetScenes();
    platform::prefs().commit();

    Scheduler::sweep();
    phase::resetTweens();
    phase::resetSound();
    phase::resetInput();
    phase::resetTime();
    // Left set, it would end the next launch at once.
    wantsQuit = false;
    ++launches;
}
