#pragma once

/// Vectors, turns and colours. The world is left-handed: x to the right, y up, z away from the viewer. Screen and
/// canvas coordinates have y up as well. Angles are degrees.

#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>

#include <cmath>
#include <cstdint>

using Vec2 = glm::vec2;
using Vec3 = glm::vec3;
using Vec4 = glm::vec4;
using Quat = glm::quat;
using Mat4 = glm::mat4;

inline constexpr float pi = 3.14159265358979f;
inline constexpr Quat noTurn{1, 0, 0, 0};

namespace axis {
inline constexpr Vec3 right{1, 0, 0};
inline constexpr Vec3 up{0, 1, 0};
inline constexpr Vec3 forward{0, 0, 1};
} // namespace axis

/// Red, green, blue and opacity, each from 0 to 1; not premultiplied.
struct Color {
    float r = 1;
    float g = 1;
    float b = 1;
    float a = 1;

    static constexpr Color hex(std::uint32_t rgb, float alpha = 1) {
        return {(rgb >> 16 & 255) / 255.f, (rgb >> 8 & 255) / 255.f, (rgb & 255) / 255.f, alpha};
    }
    static constexpr Color white() { return {}; }
    static constexpr Color black() { return {0, 0, 0, 1}; }
    static constexpr Color clear() { return {1, 1, 1, 0}; }

    constexpr Color withAlpha(float alpha) const { return {r, g, b, alpha}; }
    constexpr Color operator*(Color tint) const { return {r * tint.r, g * tint.g, b * tint.b, a * tint.a}; }
    constexpr bool operator==(const Color&) const = default;
};

/// An upright rectangle.
struct Box2 {
    Vec2 min{0};
    Vec2 max{0};

    Vec2 size() const { return max - min; }
    Vec2 center() const { return (min + max) * 0.5f; }
    bool empty() const { return max.x <= min.x || max.y <= min.y; }
    bool contains(Vec2 p) const { return p.x >= min.x && p.x <= max.x && p.y >= min.y && p.y <= max.y; }
    Box2 intersection(const Box2& other) const { return {glm::max(min, other.min), glm::min(max, other.max)}; }
    bool operator==(const Box2&) const = default;
};

struct Ray {
    Vec3 origin{0};
    Vec3 direction = axis::forward;

    Vec3 at(float distance) const { return origin + direction * distance; }
};

/// Halves go to the even neighbour.
inline int roundToInt(float value) {
    return static_cast<int>(std::nearbyint(value));
}
inline int floorToInt(float value) {
    return static_cast<int>(std::floor(value));
}
inline int ceilToInt(float value) {
    return static_cast<int>(std::ceil(value));
}
constexpr float clamp01(float value) {
    return value < 0 ? 0 : value > 1 ? 1 : value;
}

/// `value` brought into [0, length), negative values too.
constexpr int wrap(int value, int length) {
    return (value % length + length) % length;
}
inline float wrap(float value, float length) {
    return value - std::floor(value / length) * length;
}

/// From `a` at 0 to `b` at 1, and on beyond both.
template <class T>
T blend(const T& a, const T& b, float t) {
    return a + (b - a) * t;
}
inline Color blend(const Color& a, const Color& b, float t) {
    return {blend(a.r, b.r, t), blend(a.g, b.g, t), blend(a.b, b.b, t), blend(a.a, b.a, t)};
}
inline Quat blend(const Quat& a, const Quat& b, float t) {
    return glm::slerp(a, b, t);
}

/// Where `value` lies between `a` (0) and `b` (1), clamped.
inline float fractionBetween(float a, float b, float value) {
    return a == b ? 0 : clamp01((value - a) / (b - a));
}
/// The shortest turn from one angle to another, in (-180, 180].
inline float angleBetween(float from, float to) {
    return 180 - wrap(180 - (to - from), 360.f);
}

Vec3 moveTowards(Vec3 from, Vec3 to, float maxStep);
/// One step of a critically damped spring that closes most of the gap in `smoothTime`.
Vec3 smoothDamp(Vec3 from, Vec3 to, Vec3& velocity, float smoothTime, float deltaTime);

/// Turns about z, then x, then y.
Quat fromEuler(Vec3 degrees);
/// Each angle in [0, 360).
Vec3 toEuler(Quat rotation);
Quat aroundAxis(Vec3 direction, float degrees);
/// The turn that points +z along `forward`.
Quat lookRotation(Vec3 forward, Vec3 up = axis::up);
