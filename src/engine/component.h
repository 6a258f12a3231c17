#pragma once

#include "engine/math.h"
#include "engine/ref.h"
#include "engine/routine.h"

#include <functional>
#include <string_view>

class Collider;
class Object;

/// A piece of behaviour or looks on an `Object`. Derived classes override the private hooks, which come in the order
/// create, enable, start, update, disable, destroy.
class Component : public Tracked {
public:
    /// Set from the first hook on; not yet in a constructor.
    Object& object() const { return *owner; }

    /// A disabled component gets no start, update or triggers. Its routines go on.
    void setEnabled(bool on);
    bool isEnabled() const { return enabled; }
    /// Enabled, on an object that is active in the tree.
    bool isLive() const { return live; }
    /// Takes only this component off its object, at the end of the step.
    void remove();

    /// Starts a routine, unless the object is inactive. It ends when the object is deactivated or destroyed.
    RoutineId run(Routine routine);
    /// The same, under a name (a literal) by which it can be stopped.
    RoutineId run(std::string_view name, Routine routine);
    void stop(RoutineId routine);
    /// Stops every routine of this component that runs under `name`.
    void stop(std::string_view name);
    void stopRoutines();
    bool isRunning(RoutineId routine) const;
    bool isRunning(std::string_view name) const;

    /// A routine that calls once, after `delay` game seconds.
    RoutineId after(float delay, std::function<void()> call);
    /// A routine that calls after `firstDelay` (at once for 0) and then every `period` game seconds.
    RoutineId every(float period, std::function<void()> call, float firstDelay = 0);

private:
    friend class Lifecycle;
    friend class Scheduler;
    friend class Object;

    /// Once, when the object is first active in the tree, even if this component is disabled.
    virtual void onCreate() {}
    virtual void onEnable() {}
    /// Once, in the first step in which the component is live.
    virtual void onStart() {}
    /// Every step. A component that does not override this is dropped from the list, and so costs nothing.
    virtual void onUpdate() { updates = false; }
    /// Every step, after routines, tweens and animation have moved things.
    virtual void onLateUpdate() { lateUpdates = false; }
    virtual void onDisable() {}
    /// Only for a component that was created.
    virtual void onDestroy() {}

    /// A collider of this object and `other` have begun to overlap; one of the two is a trigger.
    virtual void onTriggerEnter(Collider& /*other*/) {}
    /// The window lost or regained the player's attention. `onPause` follows with the opposite value.
    virtual void onFocus(bool /*focused*/) {}
    virtual void onPause(bool /*paused*/) {}
    virtual void onQuit() {}

    Object* owner = nullptr;
    int routineCount = 0;
    bool enabled = true;
    bool created = false;
    bool live = false;
    bool started = false;
    bool ended = false;
    bool updates = true;
    bool lateUpdates = true;
    bool listed = false;
};
