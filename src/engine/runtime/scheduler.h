/*
 * Drives routines for components: `start` runs one to its first wait, the two resume calls
 * continue those whose wait is over, and `sweep` clears up. Stopping and asking concern only the
 * given owner's routines.
 */
#pragma once

#include "engine/component.h"

/// Runs the routines. For the engine's own use.
class Scheduler {
public:
    // Gives `None` if the owner has ended or is inactive.
    static RoutineId start(Component& owner, std::string_view name, Routine routine);
    static void stop(const Component& owner, RoutineId id);
    static void stop(const Component& owner, std::string_view name);
    static void stopAll(const Component& owner);
    static bool isRunning(const Component& owner, RoutineId id);
    static bool isRunning(const Component& owner, std::string_view name);

    static void resumeDue();
    static void resumeAtEndOfFrame();
    /// Frees the routines that have ended.
    static void sweep();

    struct Task;

private:
    static void resume(Task& task);
    static void finish(Task& task);
    template <class Test>
    static void stopWhere(const Component& owner, Test test);
};
