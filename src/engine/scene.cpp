/*
 * Looks up objects by name, path or tag in trees of objects, and keeps the list of objects that
 * belong directly to a scene. A scene's own lookup includes inactive objects, `scenes::find` lets
 * the caller choose, and the lookup by tag leaves out inactive branches.
 */
#include "engine/scene.h"

#include "engine/runtime/lifecycle.h"

#include <fmt/format.h>

namespace {

Object* search(const std::vector<Object*>& objects, std::string_view wanted, scenes::Among among) {
    const std::size_t slash = wanted.find('/');
    const auto counts = [&](const Object* object) {
        return object && (among == scenes::Among::All || object->isActiveInTree());
    };
    for (Object* object : objects) {
        if (!counts(object) || object->name != wanted.substr(0, slash)) continue;
        // For "a/b/c", "a" is matched here and "b/c" is looked up below it. If that fails, the
        // next object named "a" gets its turn.
        Object* found = slash == std::string_view::npos ? object : object->findChild(wanted.substr(slash + 1));
        if (counts(found)) return found;
    }
    // Only when nothing on this level fits does the search go deeper, so a path may begin at any
    // depth.
    for (Object* object : objects)
        if (counts(object))
            if (Object* found = search(object->children(), wanted, among)) return found;
    return nullptr;
}

void collectTagged(const std::vector<Object*>& objects, std::string_view tag, std::vector<Object*>& found) {
    for (Object* object : objects) {
        if (!object->isActiveInTree()) continue;
        if (object->tag == tag) found.push_back(object);
        collectTagged(object->children(), tag, found);
    }
}

} // namespace

Object& Scene::add(std::string objectName, Vec3 at) {
    Object* made = Lifecycle::makeObject(std::move(objectName));
    made->home = this;
    objects.push_back(made);
    return made->setPosition(at);
}

Object* Scene::find(std::string_view nameOrPath) const {
    return search(objects, nameOrPath, scenes::Among::All);
}

Object& Scene::get(std::string_view nameOrPath) const {
    if (Object* found = find(nameOrPath)) return *found;
    throw AbsentReference(fmt::format("scene {} has no object \"{}\"", name, nameOrPath));
}

void Scene::take(Object& object) {
    object.setParent(nullptr);
    // Must come before `home` changes, since the old list is reached through it.
    std::erase(object.home->objects, &object);
    object.home = this;
    objects.push_back(&object);
}

Object* scenes::find(std::string_view nameOrPath, Among among) {
    return search(roots(), nameOrPath, among);
}

std::vector<Object*> scenes::findTagged(std::string_view tag) {
    std::vector<Object*> found;
    collectTagged(roots(), tag, found);
    return found;
}
