/*
 * Implements the longer vector and rotation helpers, with care for the inputs where the plain
 * formula would divide by zero or lose its direction.
 */
#include "engine/math.h"

#include <algorithm>

Vec3 moveTowards(Vec3 from, Vec3 to, float maxStep) {
    const float distance = glm::distance(from, to);
    // The zero test matters for a negative step, which would otherwise divide by 0 when the points
    // coincide.
    return distance <= maxStep || distance == 0 ? to : blend(from, to, maxStep / distance);
}

Vec3 smoothDamp(Vec3 from, Vec3 to, Vec3& velocity, float smoothTime, float deltaTime) {
    const float omega = 2 / std::max(smoothTime, 1e-4f);
    const float decay = std::exp(-omega * deltaTime);
    const Vec3 gap = from - to;
    // This is the exact solution of the spring, not an approximation, so two half steps end where
    // one whole step does, up to rounding.
    const Vec3 drift = (velocity + omega * gap) * deltaTime;
    velocity = (velocity - omega * drift) * decay;
    return to + (gap + drift) * decay;
}

Quat aroundAxis(Vec3 direction, float degrees) {
    return glm::angleAxis(glm::radians(degrees), glm::normalize(direction));
}

Quat fromEuler(Vec3 degrees) {
    const auto about = [](Vec3 unit, float angle) {
        return angle == 0 ? noTurn : glm::angleAxis(glm::radians(angle), unit);
    };
    return about(axis::up, degrees.y) * about(axis::right, degrees.x) * about(axis::forward, degrees.z);
}

Vec3 toEuler(Quat rotation) {
    const glm::mat3 m = glm::mat3_cast(rotation);
    // Rounding can push the sine just past 1, where `asin` would give NaN.
    const float sinPitch = std::clamp(-m[2][1], -1.f, 1.f);
    Vec3 angles(std::asin(sinPitch), 0, 0);
    if (std::abs(sinPitch) < 0.99999f) {
        angles.y = std::atan2(m[2][0], m[2][2]);
        angles.z = std::atan2(m[0][1], m[1][1]);
    } else { // looking straight up or down, where yaw and roll are one turn
        angles.y = std::atan2(-m[0][2], m[0][0]);
    }
    // Rounding noise around 0 must not read as 360.
    const auto tidy = [](float radians) {
        // Brings -90 to 270, for example.
        const float angle = wrap(glm::degrees(radians), 360.f);
        return angle > 359.9995f ? 0 : angle;
    };
    return {tidy(angles.x), tidy(angles.y), tidy(angles.z)};
}

Quat lookRotation(Vec3 forward, Vec3 up) {
    // Too short to have a direction, and normalizing zero would give NaN.
    if (glm::dot(forward, forward) < 1e-12f) return noTurn;
    forward = glm::normalize(forward);
    Vec3 right = glm::cross(up, forward);
    // With `up` along `forward` the cross product vanishes, so a fixed axis stands in: looking
    // straight up takes x as right.
    if (glm::dot(right, right) < 1e-10f) right = std::abs(forward.x) < 0.9f ? axis::right : axis::forward;
    right = glm::normalize(right);
    return glm::quat_cast(glm::mat3(right, glm::cross(forward, right), forward));
}
