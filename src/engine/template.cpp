/*
 * Keeps templates by path and makes objects from them. Both forms of `instantiate` go through
 * `makeCopy`, which differs only in how the copy is placed.
 */
#include "engine/template.h"

#include "engine/runtime/lifecycle.h"
#include "engine/scene.h"
#include "platform/log.h"

#include <map>

namespace {

std::map<std::string, Template, std::less<>>& catalogue() {
    // `std::less<>` lets `load` search by a view without making a string. Map entries stay put, so
    // a reference from `load` outlasts later additions.
    static std::map<std::string, Template, std::less<>> known;
    return known;
}

template <class Place>
Object& makeCopy(const Template& recipe, Object* parent, Place place) {
    // Checked before the object is added, so a failure leaves no empty copy behind.
    if (!recipe) throwAbsent("Template");
    std::string name = recipe.name + "(Clone)";
    Object& copy = parent ? parent->addChild(std::move(name)) : scenes::active().add(std::move(name));
    // Placing happens inside the build, so the create and enable hooks already see the final pose.
    Lifecycle::build([&] {
        recipe.build(copy);
        place(copy);
    });
    return copy;
}

} // namespace

Object& instantiate(const Template& recipe, Object* parent) {
    return makeCopy(recipe, parent, [](Object&) {});
}

Object& instantiate(const Template& recipe, Vec3 worldPosition, Quat worldRotation, Object* parent) {
    return makeCopy(recipe, parent,
                    [&](Object& copy) { copy.setWorldPosition(worldPosition).setWorldRotation(worldRotation); });
}

void buildObjects(const std::function<void()>& build) {
    Lifecycle::build(build);
}

void templates::define(std::string path, std::function<void(Object&)> build) {
    // Without a slash, `rfind` gives `npos`, which plus 1 is 0, so the whole path becomes the
    // name.
    catalogue()[path] = {path.substr(path.rfind('/') + 1), std::move(build)};
}

const Template& templates::load(std::string_view path) {
    if (const auto found = catalogue().find(path); found != catalogue().end()) return found->second;
    logError("missing template: {}", path);
    static const Template none;
    return none;
}
