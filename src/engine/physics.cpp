/*
 * Keeps the enabled box colliders in one list and answers two questions from it: which triggers
 * have newly come to overlap in a step, and which box a ray meets first. Both narrow a stretch of
 * a straight way, the `Span`, by one pair of parallel faces after another. Contact finding first
 * measures how far each box has moved, then tests pairs, and calls hooks only when all pairs are
 * tested, because a hook may enable or disable colliders and so change the list.
 */
#include "engine/physics.h"

#include "engine/camera.h"
#include "engine/object.h"
#include "engine/runtime/lifecycle.h"
#include "engine/runtime/phases.h"

#include <algorithm>

namespace {

// Each collider's `slot` is its index here, so one can be removed without a search.
std::vector<Collider*> liveColliders;

/// A collider's box in the world, and how far it has come in this step.
struct Body {
    Collider* collider;
    // Where the box is at the end of the step; it began at `center - travel`.
    Vec3 center;
    Vec3 travel;
    // Each column is an axis of the box in the world, as long as half of that side.
    glm::mat3 halfSides;
    /// Half of the upright box around all of its way.
    Vec3 reach;
};

/// The stretch of a straight way, as fractions of it, that is still in question.
struct Span {
    float enter;
    float leave;

    /// Keeps the part in which `start + t * speed` is within `half` of zero. False if nothing is left.
    bool keepWithin(float start, float speed, float half) {
        // Without motion there is nothing to divide by: the point is inside for the whole way or
        // for none of it.
        if (std::abs(speed) < 1e-9f) return std::abs(start) <= half;
        // With start -3, speed 4 and half 1 the faces are crossed at 0.5 and 1, so a span of 0 to
        // 1 becomes 0.5 to 1. A negative speed swaps the two, hence the min and max.
        const float one = (-half - start) / speed;
        const float other = (half - start) / speed;
        enter = std::max(enter, std::min(one, other));
        leave = std::min(leave, std::max(one, other));
        return enter <= leave;
    }
};

enum class Touch { None, InPassing, Still };

/// The separating-axis test, swept along the way of one box as seen from the other.
Touch sweep(const Body& a, const Body& b) {
    // A cheap test first: the upright boxes around both ways, compared from the middle of each
    // way.
    const Vec3 apart = (b.center - b.travel * 0.5f) - (a.center - a.travel * 0.5f);
    if (glm::any(glm::greaterThan(glm::abs(apart), a.reach + b.reach))) return Touch::None;

    const Vec3 travel = b.travel - a.travel;
    const Vec3 start = b.center - a.center - travel;
    Span span{0, 1};
    const auto meetsAlong = [&](Vec3 direction) {
        // Parallel edges have a cross product near zero, which cannot be normalized. The face
        // directions already decide that case.
        if (glm::dot(direction, direction) < 1e-14f) return true;
        direction = glm::normalize(direction);
        // Half the length of each box's shadow on the direction, as the sum of its three half
        // sides' shadows.
        const Vec3 halves = glm::abs(direction * a.halfSides) + glm::abs(direction * b.halfSides);
        return span.keepWithin(glm::dot(start, direction), glm::dot(travel, direction), halves.x + halves.y + halves.z);
    };
    // All axes narrow the same span, so boxes that line up on different axes at different moments
    // do not count as touching.
    for (int i = 0; i < 3; ++i) {
        if (!meetsAlong(a.halfSides[i]) || !meetsAlong(b.halfSides[i])) return Touch::None;
        for (int j = 0; j < 3; ++j)
            if (!meetsAlong(glm::cross(a.halfSides[i], b.halfSides[j]))) return Touch::None;
    }
    // `leave` starts at 1 and can only shrink, so 1 means that they still overlap at the end of
    // the step.
    return span.leave >= 1 ? Touch::Still : Touch::InPassing;
}

} // namespace

class Contacts {
public:
    static void find() {
        if (std::ranges::none_of(liveColliders, &Collider::senses)) {
            // Forgets the old positions once, when the last sensor is gone. Otherwise the next one
            // would see all the motion since then as a single step.
            if (std::exchange(tracking, false))
                for (Collider* collider : liveColliders) collider->swept = false;
            return;
        }
        tracking = true;

        static std::vector<Body> bodies;
        bodies.clear();
        // Only a sensing trigger can meet the many plain colliders, which otherwise need not be followed.
        const bool allMatter =
            std::ranges::any_of(liveColliders, [](Collider* c) { return c->senses && c->isTrigger; });
        for (Collider* collider : liveColliders) {
            if (allMatter || collider->senses || collider->isTrigger)
                bodies.push_back(track(*collider));
            else
                collider->swept = false;
        }
        std::vector<std::pair<Collider*, Collider*>> entered;
        for (const Body& sensor : bodies)
            if (sensor.collider->senses) feelAround(sensor, bodies, entered);

        // An earlier hook may have disabled either collider of a later pair.
        for (const auto& [one, other] : entered) {
            if (!one->isLive() || !other->isLive()) continue;
            Lifecycle::tellTrigger(one->object(), *other);
            Lifecycle::tellTrigger(other->object(), *one);
        }
    }

private:
    static inline bool tracking = false;

    static Body track(Collider& collider) {
        Body body{&collider, collider.worldCenter(), Vec3(0), glm::mat3(collider.object().worldMatrix()), Vec3(0)};
        // Without a position from the step before, the box counts as having appeared where it is,
        // with no travel.
        if (std::exchange(collider.swept, true)) body.travel = body.center - collider.lastCenter;
        collider.lastCenter = body.center;
        // An unturned box of side 1 that went 4 along x has a reach of 2 + 0.5 = 2.5 there,
        // measured from the middle of its way.
        body.reach = glm::abs(body.travel) * 0.5f;
        for (int i = 0; i < 3; ++i) {
            body.halfSides[i] *= collider.size[i] * 0.5f;
            body.reach += glm::abs(body.halfSides[i]);
        }
        return body;
    }

    static void feelAround(const Body& sensor, const std::vector<Body>& bodies,
                           std::vector<std::pair<Collider*, Collider*>>& entered) {
        Collider& self = *sensor.collider;
        // Only overlaps that last to the end of a step are remembered, so a box that stays is
        // reported once.
        const std::vector<Ref<Collider>> before = std::exchange(self.touching, {});
        for (const Body& body : bodies) {
            Collider& other = *body.collider;
            if (!(self.isTrigger || other.isTrigger) || &other.object() == &self.object()) continue;
            const Touch touch = sweep(sensor, body);
            if (touch == Touch::None) continue;
            if (touch == Touch::Still) self.touching.emplace_back(other);
            // Of two sensors, the first reports for both.
            const bool reported = other.senses && other.slot < self.slot;
            // Bodies come in slot order: of sensors in slots 2 and 5, the one in 2 reports, yet
            // both remember the touch.
            if (!reported && std::find(before.begin(), before.end(), &other) == before.end())
                entered.emplace_back(&self, &other);
        }
    }
};

void phase::findContacts() {
    Contacts::find();
}

void Collider::onEnable() {
    slot = static_cast<int>(liveColliders.size());
    swept = false;
    liveColliders.push_back(this);
}

void Collider::onDisable() {
    // The last collider moves into the gap and must learn its new slot. If this one is the last,
    // it merely replaces itself.
    liveColliders[slot] = liveColliders.back();
    liveColliders[slot]->slot = slot;
    liveColliders.pop_back();
    touching.clear();
}

Vec3 Collider::worldCenter() const {
    return object().toWorld(center);
}

std::optional<RayHit> physics::raycast(const Ray& ray, float maxDistance) {
    std::optional<RayHit> nearest;
    for (Collider* collider : liveColliders) {
        if (!collider->pickable) continue;
        const Mat4& matrix = collider->object().worldMatrix();
        const Vec3 start = ray.origin - Vec3(matrix * Vec4(collider->center, 1));
        // A hit already found shortens the span, so boxes that begin beyond it drop out.
        Span span{0, nearest ? nearest->distance : maxDistance};
        const auto within = [&](int i) {
            const Vec3 side(matrix[i]);
            const float squared = glm::dot(side, side);
            // Dividing by the squared length gives the box's own units, so `size` needs no
            // scaling: with a side of length 2, an offset of 3 along it becomes 6 / 4 = 1.5.
            return squared > 0 && span.keepWithin(glm::dot(start, side) / squared,
                                                  glm::dot(ray.direction, side) / squared, collider->size[i] / 2);
        };
        // A ray that starts inside a box keeps `enter` at 0 and does not hit that box.
        if (within(0) && within(1) && within(2) && span.enter > 0)
            nearest = RayHit{collider, ray.at(span.enter), span.enter};
    }
    return nearest;
}

Object* physics::pick(Vec2 screenPoint) {
    const Camera* camera = Camera::main();
    const auto hit = camera ? raycast(camera->rayThrough(screenPoint)) : std::nullopt;
    return hit ? &hit->collider->object() : nullptr;
}
