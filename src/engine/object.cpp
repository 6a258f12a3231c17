/*
 * Keeps the tree of objects: who is under whom, in which order, and in which scene. Only a root
 * holds its scene, and other objects reach it through their parents. Changes to activity and
 * lifetime are handed to `Lifecycle`, and moves within the tree mark cached poses as stale.
 */
#include "engine/object.h"

#include "engine/runtime/lifecycle.h"
#include "engine/scene.h"
#include "engine/tween.h"

#include <fmt/format.h>

#include <algorithm>

void Object::adopt(Component* component) {
    // The owner is set first, so `Lifecycle` gets a component that already knows its object.
    component->owner = this;
    parts.push_back(component);
    Lifecycle::added(*component);
}

Object& Object::addChild(std::string childName, Vec3 at) {
    Object* made = Lifecycle::makeObject(std::move(childName));
    made->up = this;
    made->activeInTree = activeInTree;
    made->localPosition = at;
    kids.push_back(made);
    return *made;
}

Object& Object::child(int index) const {
    if (index < 0 || index >= childCount()) throw AbsentReference(fmt::format("{} has no child {}", path(), index));
    return *kids[index];
}

Object& Object::child(std::string_view wanted) const {
    if (Object* found = findChild(wanted)) return *found;
    throw AbsentReference(fmt::format("{} has no child \"{}\"", path(), wanted));
}

Object* Object::findChild(std::string_view wanted) const {
    const std::size_t slash = wanted.find('/');
    for (Object* each : kids) {
        // Without a slash, `substr` gives the whole name. With "Panel/Title" and two children
        // called Panel, the second is searched if the first has no Title.
        if (each->name != wanted.substr(0, slash)) continue;
        if (slash == std::string_view::npos) return each;
        if (Object* found = each->findChild(wanted.substr(slash + 1))) return found;
    }
    return nullptr;
}

Object* Object::findDescendant(std::string_view wanted) const {
    for (Object* each : kids) {
        if (each->name == wanted) return each;
        if (Object* found = each->findDescendant(wanted)) return found;
    }
    return nullptr;
}

bool Object::isUnder(const Object& ancestor) const {
    return up && (up == &ancestor || up->isUnder(ancestor));
}

std::string Object::path() const {
    return up ? up->path() + "/" + name : name;
}

Scene& Object::scene() const {
    return up ? up->scene() : *home;
}

std::vector<Object*>& Object::siblings() const {
    return up ? up->kids : home->objects;
}

void Object::setParent(Object* newParent, Keep keep) {
    if (newParent == up) return;
    if (newParent && (newParent == this || newParent->isUnder(*this)))
        throw std::logic_error(fmt::format("{} cannot go under itself", path()));

    // The world pose must be read while the old parent still counts.
    const Vec3 place = worldPosition();
    const Quat turn = worldRotation();
    const Vec3 size = worldScale();
    // Also read early: once `up` changes, `scene()` would follow the new parent, or a `home` that
    // is null for a former child.
    Scene& oldScene = scene();
    std::erase(siblings(), this);
    up = newParent;
    home = up ? nullptr : &oldScene;
    siblings().push_back(this);
    // Needed for `LocalPose` too, as the cached matrix still includes the old parent.
    poseChanged();

    if (keep == Keep::WorldPose) {
        setWorldPosition(place);
        setWorldRotation(turn);
        const Vec3 around = up ? up->worldScale() : Vec3(1);
        // A world scale of 2 under a parent scaled by 4 becomes 0.5. If the parent is flat on some
        // axis, the local scale stays as it was, since dividing by 0 has no use.
        if (around.x != 0 && around.y != 0 && around.z != 0) setScale(size / around);
    }
    Lifecycle::activityChanged(*this);
}

int Object::siblingIndex() const {
    return static_cast<int>(std::ranges::find(siblings(), this) - siblings().begin());
}

void Object::setSiblingIndex(int index) {
    std::vector<Object*>& row = siblings();
    std::erase(row, this);
    // The index counts in the row without this object, and is clamped: in a row of three, 5 puts
    // it last, at 2.
    row.insert(row.begin() + std::clamp(index, 0, static_cast<int>(row.size())), this);
}

void Object::setLastSibling() {
    setSiblingIndex(static_cast<int>(siblings().size()));
}

void Object::setActive(bool on) {
    // Setting the same value again tells `Lifecycle` nothing.
    if (std::exchange(active, on) != on) Lifecycle::activityChanged(*this);
}

void Object::destroy(float delay) {
    if (delay <= 0) return Lifecycle::doom(*this);
    // Timed by the lifeline alone, so that killing this object's tweens does not spare it.
    static const Tracked hourglass;
    // The inner call has no delay, so it dooms the object directly.
    tween::after(hourglass, delay, [this] { destroy(); }).ownedBy(*this);
}

void Object::destroyChildren() {
    for (Object* each : kids) each->destroy();
}

// Looks up the tree, so an object under a doomed one counts even if its own flag is unset.
bool Object::isDoomed() const {
    return doomed || (up && up->isDoomed());
}
