/*
 * Passes a component's requests on with the component as their owner: enabling and removal to
 * `Lifecycle`, routines to `Scheduler`. Timed calls are small coroutines that go through `run`
 * like other routines, so the id they return can stop them.
 */
#include "engine/component.h"

#include "engine/runtime/lifecycle.h"
#include "engine/runtime/scheduler.h"

namespace {

// The callback is taken by value, so the coroutine's frame holds its own copy while it waits.
Routine callLater(float delay, std::function<void()> call) {
    co_await seconds(delay);
    call();
}

Routine callRepeatedly(float period, std::function<void()> call, float firstDelay) {
    if (firstDelay > 0) co_await seconds(firstDelay);
    for (;;) {
        call();
        co_await seconds(period);
    }
}

} // namespace

void Component::setEnabled(bool on) {
    enabled = on;
    // Before `created` is set, only the flag changes.
    if (created) Lifecycle::refresh(*this);
}

void Component::remove() {
    Lifecycle::doom(*this);
}

RoutineId Component::run(Routine routine) {
    return Scheduler::start(*this, {}, std::move(routine));
}

RoutineId Component::run(std::string_view name, Routine routine) {
    return Scheduler::start(*this, name, std::move(routine));
}

void Component::stop(RoutineId routine) {
    Scheduler::stop(*this, routine);
}

void Component::stop(std::string_view name) {
    Scheduler::stop(*this, name);
}

void Component::stopRoutines() {
    Scheduler::stopAll(*this);
}

bool Component::isRunning(RoutineId routine) const {
    // With no routines counted, the scheduler is not asked.
    return routineCount > 0 && Scheduler::isRunning(*this, routine);
}

bool Component::isRunning(std::string_view name) const {
    return routineCount > 0 && Scheduler::isRunning(*this, name);
}

RoutineId Component::after(float delay, std::function<void()> call) {
    return run(callLater(delay, std::move(call)));
}

RoutineId Component::every(float period, std::function<void()> call, float firstDelay) {
    return run(callRepeatedly(period, std::move(call), firstDelay));
}
