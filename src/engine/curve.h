#pragma once

/// Shapes of change over time: eases, keyed curves, colour gradients and smooth paths.

#include "engine/math.h"

#include <initializer_list>
#include <vector>

// clang-format off
enum class Ease {
    Linear,
    InSine, OutSine, InOutSine,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart, InOutQuart,
    InQuint, OutQuint, InOutQuint,
    InExpo, OutExpo, InOutExpo,
    InCirc, OutCirc, InOutCirc,
    InBack, OutBack, InOutBack,
    InElastic, OutElastic, InOutElastic,
    InBounce, OutBounce, InOutBounce,
};
// clang-format on

/// Maps 0 to 0 and 1 to 1.
float applyEase(Ease ease, float t);

/// A smooth curve through keys, which never overshoots them and is flat beyond the first and the last.
///
///     Curve pop{{0, 0}, {0.7f, 1.2f}, {1, 1}};
class Curve {
public:
    struct Key {
        float time;
        float value;
    };

    Curve() = default;
    Curve(std::initializer_list<Key> list) : keys(list) {}
    explicit Curve(std::vector<Key> list) : keys(std::move(list)) {}

    /// 0 for a curve with no keys.
    float operator()(float time) const;
    bool empty() const { return keys.empty(); }

private:
    float slopeAt(std::size_t index) const;

    std::vector<Key> keys;
};

class Gradient {
public:
    struct Key {
        float time;
        Color color;
    };

    Gradient() = default;
    Gradient(std::initializer_list<Key> list) : keys(list) {}

    /// White for a gradient with no keys.
    Color operator()(float time) const;

private:
    std::vector<Key> keys;
};

/// A line through points that can be walked at an even speed.
class Path {
public:
    enum class Shape { Straight, Smooth };

    Path() = default;
    /// A smooth path is a Catmull-Rom curve, cut into `resolution` pieces between each two points.
    explicit Path(const std::vector<Vec3>& points, Shape shape = Shape::Smooth, int resolution = 10);

    float length() const { return distances.empty() ? 0 : distances.back(); }
    /// `fraction` is of the length, and is clamped.
    Vec3 at(float fraction) const;
    /// The unit direction of travel; +z on a path of no length.
    Vec3 directionAt(float fraction) const;

private:
    std::vector<Vec3> samples;
    std::vector<float> distances;
};
