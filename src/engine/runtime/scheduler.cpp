/*
 * Runs coroutines for components as a list of tasks, each with a stack of nested frames. Awaiting
 * something only leaves a note on `current`; the loop in `resume` reads it and goes into a nested
 * routine, back to an outer one, or leaves the task until it is due. A task that ends or is
 * stopped merely loses its owner. Its frames are freed by `sweep`, which must not be called from
 * inside a routine.
 */
#include "engine/runtime/scheduler.h"

#include "engine/guard.h"
#include "engine/object.h"
#include "engine/runtime/lifecycle.h"
#include "engine/time.h"

#include <algorithm>

struct Scheduler::Task {
    RoutineId id;
    /// Null once the routine has ended. Its frames live on until the sweep, so a routine can stop itself.
    Component* owner;
    // Only a view: the text must outlive the task.
    std::string_view name;
    // Owns the outermost frame; the handles in `frames` own nothing.
    Routine routine;
    /// The routine and those that it awaits, innermost last.
    std::vector<Routine::Handle> frames;

    Wait::Kind waitKind = Wait::Kind::Seconds;
    double due = 0;
    std::int64_t waitingSince = 0;
    bool waiting = false;
};

namespace {

using Task = Scheduler::Task;

/// Durations are floats and rarely an exact number of steps: 0.1 s must be six steps, not seven.
constexpr double tolerance = 1e-4;

std::vector<std::unique_ptr<Task>> tasks; // in start order
// Set only while `resume` runs, and the awaits below rely on it.
Task* current = nullptr;
std::uint64_t lastId = 0;

bool isDue(const Task& task) {
    // A wait is never over in the step in which it began, not even one of 0.
    if (task.waitKind == Wait::Kind::EndOfFrame || task.waitingSince == gameTime::stepCount()) return false;
    // At 0.09995 a wait due at 0.1 is over, since 0.10005 reaches it.
    return (task.waitKind == Wait::Kind::Seconds ? gameTime::now() : gameTime::realNow()) + tolerance >= task.due;
}

} // namespace

void Wait::await_suspend(std::coroutine_handle<>) const {
    current->waiting = true;
    current->waitKind = kind;
    current->waitingSince = gameTime::stepCount();
    current->due = (kind == Kind::Seconds ? gameTime::now() : gameTime::realNow()) + duration;
}

void Routine::await_suspend(std::coroutine_handle<>) {
    // Starts nothing itself: the loop in `resume` finds the new innermost frame and enters it.
    current->frames.push_back(handle);
}

void Routine::await_resume() {
    // Passes a nested routine's exception on to the one that awaited it, which may catch it.
    if (handle.promise().error) std::rethrow_exception(handle.promise().error);
}

Routine until(std::function<bool()> condition) {
    while (!condition()) co_await nextFrame();
}

RoutineId Scheduler::start(Component& owner, std::string_view name, Routine routine) {
    if (owner.ended || !owner.object().isActiveInTree()) return RoutineId::None;
    const RoutineId id{++lastId};
    const Routine::Handle frame = routine.frame();
    // Held by pointer, so the task stays in place when a routine starts others and the list grows.
    tasks.push_back(std::unique_ptr<Task>(new Task{id, &owner, name, std::move(routine), {frame}}));
    ++owner.routineCount;
    resume(*tasks.back());
    return id;
}

void Scheduler::resume(Task& task) {
    // A routine may start another, so calls nest and the caller has to be restored.
    Task* const caller = std::exchange(current, &task);
    // Kept for the error report, as `finish` clears the task's owner.
    const Component* const owner = task.owner;
    task.waiting = false;
    // If A awaits B and B waits, the frames are A, B and the loop stops. When B ends later, it is
    // popped and A goes on in the same call.
    while (task.owner && !task.waiting) {
        const Routine::Handle frame = task.frames.back();
        frame.resume();
        if (!frame.done()) continue;
        task.frames.pop_back();
        if (task.frames.empty()) finish(task);
    }
    current = caller;
    if (const std::exception_ptr error = task.routine.frame().promise().error)
        guarded(owner, "a routine", [&] { std::rethrow_exception(error); });
}

void Scheduler::finish(Task& task) {
    // A second call finds no owner, so the count drops only once.
    if (Component* owner = std::exchange(task.owner, nullptr)) --owner->routineCount;
}

template <class Test>
void Scheduler::stopWhere(const Component& owner, Test test) {
    for (std::size_t i = 0; owner.routineCount > 0 && i < tasks.size(); ++i)
        if (tasks[i]->owner == &owner && test(*tasks[i])) finish(*tasks[i]);
}

void Scheduler::stop(const Component& owner, RoutineId id) {
    stopWhere(owner, [&](const Task& task) { return task.id == id; });
}

void Scheduler::stop(const Component& owner, std::string_view name) {
    stopWhere(owner, [&](const Task& task) { return task.name == name; });
}

void Scheduler::stopAll(const Component& owner) {
    stopWhere(owner, [](const Task&) { return true; });
}

bool Scheduler::isRunning(const Component& owner, RoutineId id) {
    return std::ranges::any_of(tasks, [&](const auto& task) { return task->owner == &owner && task->id == id; });
}

bool Scheduler::isRunning(const Component& owner, std::string_view name) {
    return std::ranges::any_of(tasks, [&](const auto& task) { return task->owner == &owner && task->name == name; });
}

void Scheduler::resumeDue() {
    // Routines started during the pass lie beyond `count`; they have already run to their first
    // wait.
    for (std::size_t i = 0, count = tasks.size(); i < count; ++i) {
        if (!tasks[i]->owner || !isDue(*tasks[i])) continue;
        resume(*tasks[i]);
        // What one routine made is started before the next routine runs.
        Lifecycle::runStarts();
    }
}

void Scheduler::resumeAtEndOfFrame() {
    for (std::size_t i = 0, count = tasks.size(); i < count; ++i) {
        if (!tasks[i]->owner || tasks[i]->waitKind != Wait::Kind::EndOfFrame) continue;
        resume(*tasks[i]);
        Lifecycle::settle();
    }
}

void Scheduler::sweep() {
    std::erase_if(tasks, [](const auto& task) { return !task->owner; });
}
