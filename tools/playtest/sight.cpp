/*
 * Finds objects by name or path and tells whether a player could see or tap them. The searches go
 * through `objectsNamed`, which puts active objects first. Canvas objects are judged by the
 * canvas, and others by the main camera and the physics pick. Tap points leave here in script
 * coordinates, with y flipped.
 */
#include "playtest/sight.h"

#include "engine/camera.h"
#include "engine/canvas/inspect.h"
#include "engine/canvas/widget.h"
#include "engine/physics.h"
#include "engine/scene.h"
#include "engine/screen.h"
#include "playtest/script.h"
#include "ui/window_animation.h"

#include <algorithm>
#include <fmt/format.h>

namespace sight {

namespace {

void collect(Object& object, std::string_view name, std::vector<Object*>& found) {
    if (answersTo(object, name)) found.push_back(&object);
    for (Object* child : object.children()) collect(*child, name, found);
}

bool onCanvas(const Object& object) {
    return object.findAbove<Widget>() != nullptr;
}

bool shows(const Object* object) {
    return object->isActiveInTree() && (!onCanvas(*object) || canvas::isShown(*object));
}

std::optional<Vec2> pointInWorld(const Object& target) {
    const Camera* camera = Camera::main();
    if (!camera) return std::nullopt;
    for (const Collider* collider : target.allBelow<Collider>()) {
        const Vec3 seen = camera->toScreen(collider->worldCenter());
        const Vec2 point(seen);
        // Leaves out points behind the camera, off the screen or under the canvas; a point equals
        // its clamped self only when it lies on the screen.
        if (seen.z <= 0 || point != glm::clamp(point, Vec2(0), screen::size()) || canvas::covers(point)) continue;
        // Something nearer may take the tap, so the pick must find the target or a part of it.
        const Object* picked = physics::pick(point);
        if (picked && (picked == &target || picked->isUnder(target))) return point;
    }
    return std::nullopt;
}

std::optional<Vec2> pointOnCanvas(const Object& target) {
    if (const std::optional<Vec2> point = canvas::tapPoint(target)) return point;
    // This moves the list on the screen, so asking for a tap point can change what is shown.
    canvas::scrollIntoView(target);
    return canvas::tapPoint(target);
}

} // namespace

// Matches from the end of the path. For "NewCat/Backdrop" an object named "Backdrop" leaves
// "NewCat", which any ancestor may answer to, not just the parent.
bool answersTo(const Object& object, std::string_view path) {
    if (!path.ends_with(object.name)) return false;
    path.remove_suffix(object.name.size());
    if (path.empty()) return true;
    // Without the slash only part of a name has matched, as "Cat" would in "NewCat".
    if (!path.ends_with('/')) return false;
    path.remove_suffix(1);
    for (const Object* ancestor = object.parent(); ancestor; ancestor = ancestor->parent())
        if (answersTo(*ancestor, path)) return true;
    return false;
}

std::vector<Object*> objectsNamed(std::string_view name) {
    std::vector<Object*> found;
    for (Object* root : scenes::roots()) collect(*root, name, found);
    // `tapPoint` stops at the first inactive object and relies on this order. The partition is
    // stable, so tree order holds within each half.
    std::ranges::stable_partition(found, &Object::isActiveInTree);
    return found;
}

bool visible(std::string_view name) {
    return std::ranges::any_of(objectsNamed(name), shows);
}

void requireObject(std::string_view name) {
    if (objectsNamed(name).empty()) throw PlayFailure(whyOutOfReach(name));
}

std::optional<Vec2> tapPoint(std::string_view name) {
    for (const Object* object : objectsNamed(name)) {
        if (!object->isActiveInTree()) break;
        if (const auto point = onCanvas(*object) ? pointOnCanvas(*object) : pointInWorld(*object))
            return flipped(*point);
    }
    return std::nullopt;
}

std::string whyOutOfReach(std::string_view name) {
    const std::vector<Object*> found = objectsNamed(name);
    if (found.empty()) return fmt::format("there is no object \"{}\"", name);
    // Goes from the plainest reason to the vaguest: no such object, hidden, covered, and last
    // whatever else may keep a tap away.
    const auto shown = std::ranges::find_if(found, shows);
    if (shown == found.end()) return found.front()->path() + " is hidden";
    const Object& target = **shown;
    const Object* top = onCanvas(target) ? canvas::objectAt(Vec2(target.worldPosition())) : nullptr;
    if (top && top != &target && !top->isUnder(target)) return target.path() + " is covered by " + top->path();
    return target.path() + " is switched off, out of view or no control";
}

std::set<std::string> openWindows() {
    std::set<std::string> names;
    for (const WindowAnimation* window : scenes::findComponents<WindowAnimation>())
        if (window->isUp()) names.insert(window->object().name);
    return names;
}

Vec2 flipped(Vec2 point) {
    // On a screen 960 high, 100 becomes 860, and flipping again gives 100 back.
    return {point.x, screen::size().y - point.y};
}

} // namespace sight
