#pragma once

/// All the physics that there is: picking by ray, and trigger contacts.

#include "engine/component.h"

#include <optional>
#include <vector>

/// A box that follows its object's pose. Switch it with `setEnabled`.
///
/// Contacts are looked for only around colliders that sense, so give that to the few (a climber, a goal line) and not
/// to the many. A sensing collider and any other make contact when at least one is a trigger: the components of both
/// objects then get `onTriggerEnter`, once per overlap. Motion is swept, so nothing fast slips through.
class Collider : public Component {
public:
    Collider() = default;
    explicit Collider(Vec3 boxSize, Vec3 boxCenter = Vec3(0)) : size(boxSize), center(boxCenter) {}

    Vec3 size{1};
    Vec3 center{0};
    bool isTrigger = false;
    bool senses = false;
    /// Whether rays hit it.
    bool pickable = true;

    Vec3 worldCenter() const;
    /// The object was put somewhere else and did not travel there: nothing on the way is touched.
    void teleported() { swept = false; }

private:
    friend class Contacts;

    void onEnable() override;
    void onDisable() override;

    int slot = -1;
    bool swept = false;
    Vec3 lastCenter{0};
    std::vector<Ref<Collider>> touching;
};

struct RayHit {
    Collider* collider;
    Vec3 point;
    float distance;
};

namespace physics {

/// The nearest live, pickable collider on the ray.
std::optional<RayHit> raycast(const Ray& ray, float maxDistance = 1000);
/// What the main camera shows at that point of the screen; null for nothing.
Object* pick(Vec2 screenPoint);

} // namespace physics
