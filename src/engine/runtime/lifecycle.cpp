/*
 * Takes components from creation to deletion by way of lists that are worked off later: new ones,
 * those that await their start, those that update, and the doomed. `refresh` compares a
 * component's flags with what it has been told so far and calls the hooks that are due; settling,
 * activity changes and ending all go through it. Hooks may add, disable or doom things while a
 * list is being walked, so lists are swapped out, copied or walked by index, and memory is freed
 * only in `destroyDoomed`.
 */
#include "engine/runtime/lifecycle.h"

#include "engine/guard.h"
#include "engine/runtime/scheduler.h"
#include "engine/scene.h"

#include <algorithm>

namespace {

using Components = std::vector<Ref<Component>>;

Components fresh;
Components starting;
Components updating;
Components doomedComponents;
std::vector<Ref<Object>> doomedObjects;
// A count, since builds can nest; `settle` does nothing until the outermost is done.
int buildDepth = 0;

} // namespace

Object* Lifecycle::makeObject(std::string name) {
    return new Object(std::move(name));
}

void Lifecycle::added(Component& component) {
    fresh.emplace_back(component);
}

void Lifecycle::build(const std::function<void()>& build) {
    // What the caller added by hand is not ready yet, and must not be swept along.
    Components earlier = std::exchange(fresh, {});
    // After the outermost build, `settle` calls the hooks of what was made, then the earlier
    // components are put back. After a nested one it does nothing, and the new components join the
    // outer build's list. It runs on an exception too, or the depth would stay raised and no hook
    // would be called again.
    const auto finish = [&] {
        --buildDepth;
        settle();
        earlier.insert(earlier.end(), fresh.begin(), fresh.end());
        fresh = std::move(earlier);
    };
    ++buildDepth;
    try {
        build();
    } catch (...) {
        finish();
        throw;
    }
    finish();
}

void Lifecycle::settle() {
    // Hooks may add more components, so this repeats until none are left. One in an inactive tree
    // drops out without being created; `activityChanged` comes back to it when the tree wakes.
    while (buildDepth == 0 && !fresh.empty())
        for (const Ref<Component>& component : std::exchange(fresh, {}))
            if (component) refresh(*component);
}

void Lifecycle::markActivity(Object& object, std::vector<Component*>& affected) {
    const bool now = object.active && (!object.up || object.up->activeInTree);
    // What is below depends on this object only through `activeInTree`, so if that stays the same,
    // the whole branch does.
    if (now == object.activeInTree) return;
    object.activeInTree = now;
    affected.insert(affected.end(), object.parts.begin(), object.parts.end());
    for (Object* child : object.kids) markActivity(*child, affected);
}

void Lifecycle::activityChanged(Object& object) {
    std::vector<Component*> affected;
    // All flags change before the first hook runs, so every hook sees the tree in its new state.
    markActivity(object, affected);
    // Routines end with the activity of their object. `refresh` alone, as for a disabled
    // component, stops none.
    if (!object.activeInTree)
        for (Component* component : affected) Scheduler::stopAll(*component);
    for (Component* component : affected) refresh(*component);
}

void Lifecycle::refresh(Component& component) {
    if (!component.created) {
        if (!component.owner->activeInTree || component.ended) return;
        if (buildDepth > 0) return added(component);
        // Set before the hook, so that a `refresh` from inside it does not create the component
        // twice.
        component.created = true;
        guarded(&component, "onCreate", [&] { component.onCreate(); });
    }
    // Worked out only after `onCreate`, which may itself have disabled the component.
    const bool live = component.enabled && component.owner->activeInTree && !component.ended;
    if (live == component.live) return;
    component.live = live;
    if (!live) return guarded(&component, "onDisable", [&] { component.onDisable(); });

    // One that is switched off and on before its start gets in here twice; `runStarts` skips the
    // second entry because `started` is set by then.
    if (!component.started) starting.emplace_back(component);
    if (!component.listed && (component.updates || component.lateUpdates)) {
        component.listed = true;
        updating.emplace_back(component);
    }
    guarded(&component, "onEnable", [&] { component.onEnable(); });
}

void Lifecycle::runStarts() {
    settle();
    while (!starting.empty()) {
        for (const Ref<Component>& each : std::exchange(starting, {})) {
            Component* component = each.get();
            // One that is disabled before its turn loses its place, but `refresh` queues it again
            // once it is enabled, as it has not started.
            if (!component || !component->live || component->started || component->owner->isDoomed()) continue;
            component->started = true;
            guarded(component, "onStart", [&] { component->onStart(); });
            // What a start hook adds is created and enabled before the next start hook, and gets
            // its own start in the next round.
            settle();
        }
    }
}

void Lifecycle::runUpdates() {
    // By index, since a hook may add to the list.
    for (std::size_t i = 0; i < updating.size(); ++i) {
        Component* component = updating[i].get();
        // A component added during this pass is not started yet, so its first update waits until
        // `runStarts` has been called.
        if (!component || !component->live || !component->started || !component->updates) continue;
        guarded(component, "onUpdate", [&] { component->onUpdate(); });
        settle();
    }
}

void Lifecycle::runLateUpdates() {
    for (std::size_t i = 0; i < updating.size(); ++i) {
        Component* component = updating[i].get();
        if (!component || !component->live || !component->started || !component->lateUpdates) continue;
        guarded(component, "onLateUpdate", [&] { component->onLateUpdate(); });
        settle();
    }
    // Entries are removed only here, after the walks by index. Clearing `listed` lets `refresh`
    // add the component again later.
    std::erase_if(updating, [](const Ref<Component>& component) {
        if (!component) return true;
        component->listed = component->live && (component->updates || component->lateUpdates);
        return !component->listed;
    });
}

void Lifecycle::tellAll(const char* where, const std::function<void(Component&)>& hook) {
    for (Component* component : scenes::findComponents<Component>())
        if (component->live) guarded(component, where, [&] { hook(*component); });
    settle();
}

void Lifecycle::tellFocus(bool focused) {
    tellAll("onFocus", [&](Component& component) { component.onFocus(focused); });
    tellAll("onPause", [&](Component& component) { component.onPause(!focused); });
}

void Lifecycle::tellQuit() {
    tellAll("onQuit", [](Component& component) { component.onQuit(); });
}

void Lifecycle::tellTrigger(Object& object, Collider& other) {
    // A copy, since a hook may add parts to the object.
    for (Component* component : std::vector(object.parts))
        if (component->live) guarded(component, "onTriggerEnter", [&] { component->onTriggerEnter(other); });
    settle();
}

void Lifecycle::doom(Object& object) {
    if (!std::exchange(object.doomed, true)) doomedObjects.emplace_back(object);
}

void Lifecycle::doom(Component& component) {
    // A component may be queued twice: `end` ignores the second call, and its reference is absent
    // after the first delete.
    doomedComponents.emplace_back(component);
}

void Lifecycle::end(Component& component) {
    // With `ended` set, `refresh` finds the component no longer live and calls `onDisable` if it
    // was. One that was never created gets neither that nor `onDestroy`.
    if (std::exchange(component.ended, true)) return;
    refresh(component);
    if (component.created) guarded(&component, "onDestroy", [&] { component.onDestroy(); });
    // `Scheduler::start` refuses an ended owner, so after this no routine points at the component.
    Scheduler::stopAll(component);
}

void Lifecycle::endTree(Object& object) {
    for (std::size_t i = 0; i < object.parts.size(); ++i) end(*object.parts[i]);
    for (Object* child : std::vector(object.kids))
        if (child->up == &object) endTree(*child);
}

// Calls no hooks and leaves the parent's list alone, so the caller must end the tree and unlink
// its root first.
void Lifecycle::freeTree(Object* object) {
    for (Object* child : object->kids) freeTree(child);
    for (Component* component : object->parts) delete component;
    delete object;
}

void Lifecycle::destroyDoomed() {
    // Destroy hooks may doom more, which is dealt with in another round.
    while (!doomedObjects.empty() || !doomedComponents.empty()) {
        const auto objects = std::exchange(doomedObjects, {});
        const auto components = std::exchange(doomedComponents, {});
        // Every hook runs before anything is freed, so those that go together can still take leave of each other.
        for (const Ref<Component>& component : components)
            if (component) end(*component);
        for (const Ref<Object>& object : objects)
            if (object) endTree(*object);

        for (const Ref<Component>& component : components) {
            if (!component) continue;
            // Unlinked before the delete, so that the object's own end below does not meet it
            // again.
            std::erase(component->owner->parts, component.get());
            delete component.get();
        }
        for (const Ref<Object>& object : objects) {
            // It may already have been freed together with a doomed parent.
            if (!object) continue;
            endTree(*object); // whatever a destroy hook has put under it meanwhile
            std::erase(object->siblings(), object.get());
            freeTree(object.get());
        }
    }
}
