#pragma once

#include "engine/component.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

class Scene;

/// A thing in a scene: a name, a pose, ordered children and the components that give it looks and behaviour. Objects
/// are made by `Scene::add`, `addChild` and `instantiate`, and owned by the engine. A plain pointer or reference stays
/// good until the end of the step; keep a `Ref` for longer.
class Object final : public Tracked {
public:
    std::string name;
    std::string tag;

    // Components

    /// The new component's create and enable hooks wait until the scene or template is built, or the running hook has
    /// returned, so its fields can be set first.
    template <class T, class... Args>
    T& add(Args&&... args) {
        T* component = new T(std::forward<Args>(args)...);
        adopt(component);
        return *component;
    }
    /// Null if there is none.
    template <class T>
    T* find() const {
        for (Component* component : parts)
            if (T* match = dynamic_cast<T*>(component)) return match;
        return nullptr;
    }
    /// An absent-reference error if there is none.
    template <class T>
    T& get() const {
        if (T* match = find<T>()) return *match;
        throwAbsent(__PRETTY_FUNCTION__);
    }
    /// The first on this object or under it, active or not.
    template <class T>
    T* findBelow() const {
        if (T* match = find<T>()) return match;
        for (Object* each : kids)
            if (T* match = each->findBelow<T>()) return match;
        return nullptr;
    }
    template <class T>
    std::vector<T*> allBelow() const {
        std::vector<T*> matches;
        collect(matches);
        return matches;
    }
    /// The nearest on this object or over it.
    template <class T>
    T* findAbove() const {
        for (const Object* each = this; each; each = each->up)
            if (T* match = each->find<T>()) return match;
        return nullptr;
    }
    const std::vector<Component*>& components() const { return parts; }

    // The tree

    Object& addChild(std::string childName, Vec3 at = Vec3(0));
    Object* parent() const { return up; }
    /// Copy the list before a loop that reparents.
    const std::vector<Object*>& children() const { return kids; }
    int childCount() const { return static_cast<int>(kids.size()); }
    /// By index, or by a path such as "Panel/Title"; an absent-reference error if there is none.
    Object& child(int index) const;
    Object& child(std::string_view path) const;
    Object* findChild(std::string_view path) const;
    /// The first of that name at any depth.
    Object* findDescendant(std::string_view wanted) const;
    bool isUnder(const Object& ancestor) const;
    /// The names from the root down, joined by "/".
    std::string path() const;
    Scene& scene() const;

    enum class Keep { WorldPose, LocalPose };
    /// Null makes it a root of its scene.
    void setParent(Object* newParent, Keep keep = Keep::WorldPose);
    int siblingIndex() const;
    void setSiblingIndex(int index);
    void setLastSibling();

    // Activity

    void setActive(bool on);
    /// Its own flag.
    bool isActive() const { return active; }
    /// Its own flag and those of all its ancestors.
    bool isActiveInTree() const { return activeInTree; }
    /// Destroys it and all under it at the end of the step, or of the step `delay` game seconds from now.
    void destroy(float delay = 0);
    void destroyChildren();
    bool isDoomed() const;

    // The pose within the parent

    Vec3 position() const { return localPosition; }
    Quat rotation() const { return localRotation; }
    /// The angles last set, past 360 degrees too; after `setRotation`, each in [0, 360).
    Vec3 euler() const;
    Vec3 scale() const { return localScale; }
    Object& setPosition(Vec3 value);
    Object& setPosition(Vec2 value) { return setPosition(Vec3(value, localPosition.z)); }
    Object& setRotation(Quat value);
    Object& setEuler(Vec3 degrees);
    Object& setScale(Vec3 value);
    Object& setScale(float value) { return setScale(Vec3(value)); }
    /// The point in the parent from which `position` counts. The canvas puts an element's anchor here.
    Vec3 origin() const { return localOrigin; }
    void setOrigin(Vec3 value);
    /// For a tree whose origins are worked out on demand: `update` is called before a world position in it is read or
    /// set. `worldMatrix` does not call it.
    void setPlacer(void (*update)(const Object& asked)) { placer = update; }

    // The pose in the world

    const Mat4& worldMatrix() const;
    Vec3 worldPosition() const { return toWorld(Vec3(0)); }
    Quat worldRotation() const;
    Vec3 worldEuler() const { return toEuler(worldRotation()); }
    Vec3 worldScale() const;
    Object& setWorldPosition(Vec3 value);
    Object& setWorldRotation(Quat value);
    Object& setWorldEuler(Vec3 degrees) { return setWorldRotation(fromEuler(degrees)); }
    Vec3 forward() const { return worldRotation() * axis::forward; }
    Vec3 toWorld(Vec3 localPoint) const;
    Vec3 toLocal(Vec3 worldPoint) const;

    /// Turns about its own axes.
    void rotate(Vec3 degrees) { setRotation(localRotation * fromEuler(degrees)); }
    void lookAt(Vec3 worldPoint, Vec3 upward = axis::up);

    /// Differs from its last reading whenever the world pose may have changed since: a key for caches.
    std::uint32_t poseVersion() const {
        worldMatrix();
        return version;
    }

private:
    friend class Lifecycle;
    friend class Scene;

    explicit Object(std::string objectName) : name(std::move(objectName)) {}

    template <class T>
    void collect(std::vector<T*>& matches) const {
        for (Component* component : parts)
            if (T* match = dynamic_cast<T*>(component)) matches.push_back(match);
        for (Object* each : kids) each->collect(matches);
    }

    void adopt(Component* component);
    std::vector<Object*>& siblings() const;
    void poseChanged();
    void callPlacer() const;

    Scene* home = nullptr; // only a root knows it
    Object* up = nullptr;
    std::vector<Object*> kids;
    std::vector<Component*> parts;

    void (*placer)(const Object&) = nullptr;
    Vec3 localOrigin{0};
    Vec3 localPosition{0};
    Quat localRotation = noTurn;
    Vec3 localScale{1};
    mutable Vec3 localEuler{0};
    mutable Mat4 world{1};
    mutable std::uint32_t version = 0;
    mutable bool eulerKnown = true;
    mutable bool worldStale = true;

    bool active = true;
    bool activeInTree = true;
    bool doomed = false;
};
