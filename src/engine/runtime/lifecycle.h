#pragma once

#include "engine/object.h"

#include <functional>

/// Owns every object and component, and calls their hooks in the right order. For the engine's own use.
class Lifecycle {
public:
    static Object* makeObject(std::string name);
    static void added(Component& component);

    /// While `build` runs no hook is called; those of all that it made follow when it returns.
    static void build(const std::function<void()>& build);
    /// Creates and enables the components that were added by hand since the last call.
    static void settle();

    /// The object's flag or parent changed.
    static void activityChanged(Object& object);
    /// Calls whichever of the create, enable and disable hooks are due.
    static void refresh(Component& component);

    static void runStarts();
    static void runUpdates();
    static void runLateUpdates();
    static void tellFocus(bool focused);
    static void tellQuit();
    static void tellTrigger(Object& object, Collider& other);

    static void doom(Object& object);
    static void doom(Component& component);
    static void destroyDoomed();

private:
    static void markActivity(Object& object, std::vector<Component*>& affected);
    static void end(Component& component);
    static void endTree(Object& object);
    static void freeTree(Object* object);
    static void tellAll(const char* where, const std::function<void(Component&)>& hook);
};
