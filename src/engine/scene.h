#pragma once

#include "engine/object.h"
#include "engine/signal.h"

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

/// A loaded scene: a name and its root objects.
class Scene {
public:
    explicit Scene(std::string sceneName) : name(std::move(sceneName)) {}

    const std::string name;

    Object& add(std::string objectName, Vec3 at = Vec3(0));
    const std::vector<Object*>& roots() const { return objects; }
    /// By name at any depth, or by a path; active or not. An absent-reference error if there is none.
    Object& get(std::string_view nameOrPath) const;
    Object* find(std::string_view nameOrPath) const;
    /// Makes `object` one of this scene's roots.
    void take(Object& object);

private:
    friend class Object;

    std::vector<Object*> objects;
};

enum class LoadMode { Replace, Add };

/// A load in the background.
struct SceneLoad {
    static constexpr float readyProgress = 0.9f;

    /// While this is set, the load stops at `readyProgress`.
    bool held = false;
    float progress = 0;
    bool done = false;
    /// A replacing load came first: this one will never be done.
    bool cancelled = false;
};

namespace scenes {

using Builder = std::function<void(Scene&)>;

/// Scenes are numbered in the order in which they are first defined.
void define(std::string name, Builder builder);
bool exists(std::string_view name);

/// The scene comes at the start of the next step, so the caller always runs to its end. Replacing cancels the loads in
/// the background. An unknown scene is logged as an error.
void load(std::string_view name, LoadMode mode = LoadMode::Replace);
void load(int index, LoadMode mode = LoadMode::Replace);
/// Never null.
std::shared_ptr<SceneLoad> loadInBackground(std::string_view name, LoadMode mode = LoadMode::Replace);
std::shared_ptr<SceneLoad> loadInBackground(int index, LoadMode mode = LoadMode::Replace);

/// The first of the loaded scenes. New root objects go here.
Scene& active();
std::vector<Scene*> loaded();
Scene* findLoaded(std::string_view name);
/// Moves the roots of `source` into `destination` and unloads `source`.
void merge(Scene& source, Scene& destination);
/// Makes `object` a root that outlives every load.
void keepAcrossLoads(Object& object);

/// After a scene's create and enable hooks, before its start hooks.
Signal<Scene&>& onLoaded();

/// The roots of every loaded scene, then those that outlive loads.
std::vector<Object*> roots();

enum class Among { Active, All };

/// By name at any depth, or by a path that may begin at any depth. Null if there is none.
Object* find(std::string_view nameOrPath, Among among = Among::Active);
std::vector<Object*> findTagged(std::string_view tag);

template <class T>
std::vector<T*> findComponents(Among among = Among::Active) {
    std::vector<T*> matches;
    for (Object* root : roots())
        for (T* match : root->allBelow<T>())
            if (among == Among::All || match->object().isActiveInTree()) matches.push_back(match);
    return matches;
}

template <class T>
T* findComponent(Among among = Among::Active) {
    const std::vector<T*> matches = findComponents<T>(among);
    return matches.empty() ? nullptr : matches.front();
}

/// The T of the active object of that name; null if either is missing.
template <class T>
T* findOn(std::string_view nameOrPath) {
    Object* object = find(nameOrPath);
    return object ? object->find<T>() : nullptr;
}

} // namespace scenes
