/*
 * Evaluates eases, keyed curves, gradients and paths. `Curve` and `Gradient` find their place by a
 * binary search over key times, so keys must be given in ascending order; nothing here sorts them.
 * `Path` stores samples with their running distances once, in the constructor, and `at` searches
 * those distances rather than the curve's own parameter, which makes the speed even.
 */
#include "engine/curve.h"

#include <algorithm>

namespace {

// Four arcs of one parabola, which meet at the value 1. At t = 1 / 2.75 the first gives 1, and the
// second 0.25 + 0.75.
float bounceOut(float t) {
    constexpr float pull = 7.5625f;
    constexpr float unit = 2.75f;
    const auto arc = [&](float middle, float top) { return pull * (t - middle / unit) * (t - middle / unit) + top; };
    if (t < 1 / unit) return arc(0, 0);
    if (t < 2 / unit) return arc(1.5f, 0.75f);
    if (t < 2.5f / unit) return arc(2.25f, 0.9375f);
    return arc(2.625f, 0.984375f);
}

/// The "in" form of each family, in the order of `Ease`. The other two forms are made by mirroring.
float (*const easesIn[])(float) = {
    [](float t) { return 1 - std::cos(t * pi / 2); },
    [](float t) { return t * t; },
    [](float t) { return t * t * t; },
    [](float t) { return t * t * t * t; },
    [](float t) { return t * t * t * t * t; },
    [](float t) { return std::exp2(10 * (t - 1)); },
    [](float t) { return 1 - std::sqrt(1 - t * t); },
    [](float t) { return t * t * (2.70158f * t - 1.70158f); },
    [](float t) { return -std::exp2(10 * (t - 1)) * std::sin((t - 1.075f) * 2 * pi / 0.3f); },
    [](float t) { return 1 - bounceOut(1 - t); },
};

/// The first key that comes after `time`.
template <class Keys>
std::size_t keyAfter(const Keys& keys, float time) {
    // A key at exactly `time` counts as passed, so the two keys around a time are apart and the
    // span between them is not zero.
    return std::ranges::upper_bound(keys, time, {}, [](const auto& key) { return key.time; }) - keys.begin();
}

Vec3 catmullRom(Vec3 before, Vec3 from, Vec3 to, Vec3 after, float t) {
    return from + 0.5f * t *
                      (to - before +
                       t * (2.f * before - 5.f * from + 4.f * to - after + t * (3.f * (from - to) + after - before)));
}

} // namespace

float applyEase(Ease ease, float t) {
    // The ends are returned exactly, since not every formula hits them: InExpo would give 2^-10 at
    // 0.
    if (ease == Ease::Linear || t <= 0 || t >= 1) return clamp01(t);
    // Each family takes three values after `Linear`. OutCubic is 8, so index 7 picks family 7 / 3
    // = 2, the cubic, and form 7 % 3 = 1, the out form.
    const int index = static_cast<int>(ease) - 1;
    const auto in = easesIn[index / 3];
    switch (index % 3) {
    case 0: return in(t);
    case 1: return 1 - in(1 - t);
    default: return t < 0.5f ? in(2 * t) / 2 : 1 - in(2 - 2 * t) / 2;
    }
}

// The harmonic mean of the two sides' slopes keeps the curve between its keys.
float Curve::slopeAt(std::size_t index) const {
    const auto side = [&](std::size_t i) {
        return (keys[i + 1].value - keys[i].value) / std::max(keys[i + 1].time - keys[i].time, 1e-6f);
    };
    if (index == 0) return side(0);
    if (index + 1 == keys.size()) return side(index - 1);
    const float before = side(index - 1);
    const float after = side(index);
    // Slopes of 1 and 3 give 1.5. Where the sides differ in sign or one is flat, the key gets a
    // level slope, which also avoids dividing by a zero sum.
    return before * after <= 0 ? 0 : 2 * before * after / (before + after);
}

float Curve::operator()(float time) const {
    if (keys.empty()) return 0;
    const std::size_t next = keyAfter(keys, time);
    if (next == 0) return keys.front().value;
    if (next == keys.size()) return keys.back().value;
    const Key from = keys[next - 1];
    const Key to = keys[next];
    const float span = to.time - from.time;
    const float t = (time - from.time) / span;
    // A cubic Hermite piece. The second term is 0 at both keys, so it only bends the way between
    // them; `span` turns slopes per unit of time into slopes per unit of `t`.
    return blend(from.value, to.value, t * t * (3 - 2 * t)) +
           span * t * (1 - t) * ((1 - t) * slopeAt(next - 1) - t * slopeAt(next));
}

Color Gradient::operator()(float time) const {
    if (keys.empty()) return Color::white();
    const std::size_t next = keyAfter(keys, time);
    if (next == 0) return keys.front().color;
    if (next == keys.size()) return keys.back().color;
    return blend(keys[next - 1].color, keys[next].color, fractionBetween(keys[next - 1].time, keys[next].time, time));
}

Path::Path(const std::vector<Vec3>& points, Shape shape, int resolution) {
    if (points.empty()) return;
    const int pieces = shape == Shape::Smooth ? std::max(resolution, 1) : 1;
    // Indices past either end repeat the end point, which gives the first and last pieces their
    // missing neighbours.
    const auto point = [&](int i) { return points[std::clamp(i, 0, static_cast<int>(points.size()) - 1)]; };
    samples = {points.front()};
    distances = {0};
    for (int i = 0; i + 1 < static_cast<int>(points.size()); ++i) {
        for (int piece = 1; piece <= pieces; ++piece) {
            const float t = static_cast<float>(piece) / pieces;
            const Vec3 sample =
                piece == pieces ? point(i + 1) : catmullRom(point(i - 1), point(i), point(i + 1), point(i + 2), t);
            distances.push_back(distances.back() + glm::distance(samples.back(), sample));
            samples.push_back(sample);
        }
    }
}

Vec3 Path::at(float fraction) const {
    if (samples.empty()) return Vec3(0);
    const float distance = clamp01(fraction) * length();
    const std::size_t next = std::ranges::upper_bound(distances, distance) - distances.begin();
    if (next == samples.size()) return samples.back();
    return blend(samples[next - 1], samples[next], fractionBetween(distances[next - 1], distances[next], distance));
}

Vec3 Path::directionAt(float fraction) const {
    // The step spans 2 percent of the length, or 1 percent at either end, where `at` clamps.
    constexpr float reach = 0.01f;
    const Vec3 step = at(clamp01(fraction) + reach) - at(clamp01(fraction) - reach);
    return glm::dot(step, step) > 0 ? glm::normalize(step) : axis::forward;
}
