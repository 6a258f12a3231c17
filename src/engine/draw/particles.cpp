/*
 * Keeps no single particle in memory: an emitter records births, each with a time, a count, a seed
 * and a pose. `advance` moves the clock, notes births for the time that passed and forgets old
 * ones; `paint` then works out each particle afresh from its seed and age. So the order in which
 * `paintParticle` draws its random numbers is part of the result, and a changed setting also
 * alters particles already in flight.
 */
#include "engine/draw/particles.h"

#include "engine/draw/painter.h"
#include "engine/draw/renderer.h"

#include <algorithm>
#include <utility>

namespace {

using Shape = ParticleSettings::Shape;

// Also keeps a looping round of no length from spinning in `advance` without using up any time.
constexpr float shortestRound = 0.01f;
constexpr float prewarmStep = 1.f / 30;
constexpr int velocitySamples = 24;

/// A tiny generator: the same seed gives the same particle in every frame.
class Chance {
public:
    explicit Chance(std::uint32_t seed) : state(seed) {}

    float next() {
        state = state * 747796405u + 2891336453u;
        const std::uint32_t word = (state >> ((state >> 28) + 4) ^ state) * 277803737u;
        // Keeps 24 bits, which a float holds exactly, so the result stays below 1 and `index`
        // below its count.
        return ((word >> 22 ^ word) >> 8) / 16777216.f;
    }
    float within(ParticleSettings::Range range) { return blend(range.min, range.max, next()); }
    std::size_t index(std::size_t count) { return static_cast<std::size_t>(next() * count); }
    Vec2 onCircle() {
        const float angle = 2 * pi * next();
        return {std::cos(angle), std::sin(angle)};
    }
    /// Evenly among the directions at most `spread` degrees from `middle`.
    Vec3 around(Vec3 middle, float spread) {
        const Vec3 forward = middle == Vec3(0) ? axis::up : glm::normalize(middle);
        const Vec3 right = glm::normalize(glm::cross(forward, std::abs(forward.z) < 0.9f ? axis::forward : axis::up));
        // Equal steps of the cosine cover equal areas of a sphere. At 180 degrees it runs from -1
        // to 1, which is the whole sphere.
        const float along = blend(std::cos(glm::radians(spread)), 1.f, next());
        const Vec2 aside = onCircle() * std::sqrt(std::max(1 - along * along, 0.f));
        return forward * along + right * aside.x + glm::cross(forward, right) * aside.y;
    }

private:
    std::uint32_t state;
};

struct Start {
    Vec3 position, direction;
};

Start drawStart(const ParticleSettings& settings, Chance& chance) {
    switch (settings.shape) {
    case Shape::Circle: {
        const Vec3 out(chance.onCircle(), 0);
        // The square root spreads the points evenly over the disc; without it they would crowd at
        // the middle.
        return {out * (settings.radius * std::sqrt(chance.next())), out};
    }
    case Shape::Ring: {
        const Vec2 out = chance.onCircle();
        return {Vec3(out.x, 0, out.y) * settings.radius, {out.x, 0, out.y}};
    }
    case Shape::Box: {
        const Vec3 share{chance.next(), chance.next(), chance.next()};
        return {(share - 0.5f) * settings.boxSize, chance.around(settings.direction, settings.spread)};
    }
    case Shape::Sphere:
    case Shape::Cone: break;
    }
    const Vec3 out = chance.around(axis::up, 180);
    const Vec3 position = out * (settings.radius * std::cbrt(chance.next()));
    return {position, settings.shape == Shape::Cone ? chance.around(settings.direction, settings.spread) : out};
}

template <class T>
T overLife(const std::vector<T>& keys, float share, T fallback) {
    if (keys.size() < 2) return keys.empty() ? fallback : keys[0];
    // Keys are evenly spaced: with three, a share of 0.75 gives 1.5, halfway from the second to
    // the third. The cap keeps `key + 1` in range at the very end.
    const float at = share * (keys.size() - 1);
    const std::size_t key = std::min(static_cast<std::size_t>(at), keys.size() - 2);
    return blend(keys[key], keys[key + 1], at - key);
}

/// How far `velocityOverLife` has carried a particle of this age.
Vec3 drift(const ParticleSettings& settings, float age, float lifetime) {
    Vec3 sum{0, 0, 0};
    if (!settings.velocityOverLife) return sum;
    // Adds up the velocity at the middle of each of 24 equal slices of the age so far; a constant
    // 2 at age 3 gives 6.
    for (int i = 0; i < velocitySamples; ++i)
        sum += settings.velocityOverLife((i + 0.5f) / velocitySamples * age / lifetime);
    return sum * (age / velocitySamples);
}

void paintParticle(const ParticleSettings& settings, Chance chance, float age, const Mat4& pose, Painter& painter,
                   const Viewpoint& view, Color tint) {
    const float lifetime = chance.within(settings.lifetime);
    // A birth is kept for the longest lifetime, so its shorter-lived particles are skipped here.
    if (age >= lifetime) return;
    const float share = age / lifetime;
    const float scale = glm::length(Vec3(pose[0]));

    const Start start = drawStart(settings, chance);
    const Vec3 launch = start.direction * chance.within(settings.speed);
    const float slowed = std::exp(-settings.drag * age);
    // The distance covered at a speed that decays by drag: at speed 4 and drag 2 a particle coasts
    // no further than 2. Without drag the formula would divide by zero.
    const float coasted = settings.drag > 0 ? (1 - slowed) / settings.drag : age;
    Vec3 position = pose * Vec4(start.position + launch * coasted + drift(settings, age, lifetime), 1);
    // Added after the pose, so turning the object does not change which way its particles fall.
    position += settings.gravity * (scale * age * age / 2);

    float angle = glm::radians(chance.within(settings.rotation));
    angle += glm::radians(chance.within(settings.spin)) * age;
    const float flutter = chance.within(settings.flutter);
    const float narrowing = flutter == 0 ? 1 : std::cos(2 * pi * (flutter * age + chance.next()));
    const float size = chance.within(settings.size) * overLife(settings.sizeOverLife, share, 1.f) * scale;

    Color color = tint;
    if (!settings.colors.empty()) color = color * settings.colors[chance.index(settings.colors.size())];
    color.a *= overLife(settings.alphaOverLife, share, 1.f);

    static const Picture dot = Picture::softDot();
    const Picture& picture =
        settings.pictures.empty() ? dot : settings.pictures[chance.index(settings.pictures.size())];
    // `size` is the length of the longer side: a 200 by 100 picture at size 2 gets halves of 1 and
    // 0.5.
    const Vec2 natural = picture.size(), half = natural * (size / 2 / std::max(natural.x, natural.y));
    const Vec3 right = view.right * std::cos(angle) + view.up * std::sin(angle);
    const Vec3 up = view.up * std::cos(angle) - view.right * std::sin(angle);
    painter.setTransform({Vec4(right * narrowing, 0), Vec4(up, 0), Vec4(view.forward, 0), Vec4(position, 1)});
    painter.draw(picture, {-half, half}, {.color = color, .additive = settings.additive});
}

} // namespace

void ParticleEmitter::play(const ParticleSettings& settings) {
    running = true;
    roundTime = -settings.delay;
    owed = 0;
    needsWarming = settings.loop && settings.prewarm && births.empty();
}

void ParticleEmitter::emit(int count, const Mat4& pose) {
    note(clock, count, pose);
}

void ParticleEmitter::note(double time, int count, const Mat4& pose) {
    // Shared by all emitters, so that births noted at the same moment still get different seeds.
    static std::uint32_t birthsSoFar = 0;
    if (count > 0) births.push_back({time, count, ++birthsSoFar * 2654435761u, pose});
}

/// Emits for the part [from, to) of the round; `from` is now on the clock.
void ParticleEmitter::emitBetween(const ParticleSettings& settings, float from, float to, const Mat4& pose) {
    for (const ParticleSettings::Burst& burst : settings.bursts)
        if (burst.time >= from && burst.time < to) note(clock + (burst.time - from), burst.count, pose);
    // The fraction is carried over: at 6 a second, a step of 0.25 owes 1.5, so one is born now and
    // two in the next. Time before 0 is the delay and earns nothing.
    owed += settings.rate * std::max(to - std::max(from, 0.f), 0.f);
    const int due = static_cast<int>(owed);
    owed -= due;
    note(clock, due, pose);
}

void ParticleEmitter::advance(const ParticleSettings& settings, float seconds, const Mat4& pose) {
    const float longestLife = std::max(settings.lifetime.min, settings.lifetime.max);
    // The flag is cleared first, since warming calls `advance` itself.
    if (std::exchange(needsWarming, false))
        for (float warmed = -settings.delay; warmed < longestLife; warmed += prewarmStep)
            advance(settings, prewarmStep, pose);

    // A round is never so short that one of its bursts is left out.
    float round = std::max(settings.duration, shortestRound);
    for (const ParticleSettings::Burst& burst : settings.bursts) round = std::max(round, burst.time + shortestRound);
    // A long frame may span rounds: with 0.2 left of a looping round and 0.5 to pass, 0.2 ends it
    // and 0.3 goes into the next.
    while (running && seconds > 0) {
        const float left = std::max(round - roundTime, 0.f), passed = std::min(seconds, left);
        emitBetween(settings, roundTime, roundTime + passed, pose);
        roundTime += passed;
        clock += passed;
        seconds -= passed;
        if (passed < left) break;
        roundTime = 0;
        running = settings.loop;
    }
    // Something is left over only when emission is not running; living particles must still age.
    clock += seconds;
    // Stops at the first birth still young enough; an older one behind it is merely kept longer
    // and paints nothing.
    births.erase(births.begin(),
                 std::ranges::find_if(births, [&](const Birth& birth) { return clock - birth.time < longestLife; }));
}

int ParticleEmitter::count() const {
    int total = 0;
    for (const Birth& birth : births) total += birth.count;
    return total;
}

void ParticleEmitter::paint(const ParticleSettings& settings, Painter& painter, const Viewpoint& view,
                            Color tint) const {
    const Mat4 here = painter.transform();
    for (const Birth& birth : births)
        for (int i = 0; i < birth.count; ++i)
            paintParticle(settings, Chance(birth.seed ^ i * 0x85ebca6bu), static_cast<float>(clock - birth.time),
                          settings.worldSpace ? birth.pose : here, painter, view, tint);
    painter.setTransform(here);
}
