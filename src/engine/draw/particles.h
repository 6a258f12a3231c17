#pragma once

#include "engine/draw/picture.h"

#include <cstdint>
#include <functional>
#include <vector>

class Painter;
struct Viewpoint;

/// What a particle effect looks like. Lengths are in the units of its object: world units, or canvas units.
///
///     ParticleSettings puff{.pictures = {"fx/star"}, .bursts = {{0, 12}}, .speed = {2, 4}, .gravity = {0, -9, 0}};
struct ParticleSettings {
    /// Each particle draws a value between the two.
    struct Range {
        float min = 0, max = 0;
        Range(float value = 0) : min(value), max(value) {}
        Range(float min, float max) : min(min), max(max) {}
    };
    struct Burst {
        float time = 0;
        int count = 0;
    };
    enum class Shape {
        /// From within `radius`, outwards in all directions.
        Sphere,
        /// From within `radius`, outwards in the xy plane: the one for the canvas.
        Circle,
        /// From the rim of `radius`, outwards in the xz plane.
        Ring,
        /// From within `radius`, along `direction` give or take `spread`.
        Cone,
        /// From within `boxSize`, along `direction` give or take `spread`.
        Box,
    };

    /// Each particle takes one of these; a soft dot where there are none.
    std::vector<Picture> pictures;
    bool additive = false;

    /// Seconds of one round of emission.
    float duration = 1;
    bool loop = false;
    /// A looping effect starts as if it had been running for long.
    bool prewarm = false;
    float delay = 0;
    std::vector<Burst> bursts;
    /// Particles a second.
    float rate = 0;

    Shape shape = Shape::Sphere;
    float radius = 0;
    Vec3 boxSize{0, 0, 0};
    Vec3 direction{0, 1, 0};
    /// Degrees to each side.
    float spread = 25;

    Range lifetime{0.6f};
    Range speed{1};
    /// The picture's longer side.
    Range size{0.3f};
    /// Degrees, and degrees a second.
    Range rotation{0};
    Range spin{0};
    /// Turns a second about the picture's own upright axis, as a coin or confetti does.
    Range flutter{0};

    /// Along the world's (or the screen's) axes, however the object is turned.
    Vec3 gravity{0, 0, 0};
    /// How fast the starting speed dies away, per second.
    float drag = 0;
    /// Extra velocity in the object's own space, by the share of its life that a particle has lived.
    std::function<Vec3(float)> velocityOverLife;
    /// Particles stay where they were born when the object moves on; otherwise they move with it.
    bool worldSpace = false;

    /// Each particle takes one of these; white where there are none.
    std::vector<Color> colors;
    /// Factors at evenly spaced moments from birth to death; empty for no change.
    std::vector<float> alphaOverLife{1, 1, 1, 0};
    std::vector<float> sizeOverLife;
};

/// The running state of one effect, for a component to own. It only notes when particles are born; where each one is
/// follows from its age when it is painted, so an effect that nobody sees costs next to nothing. Its chance is its own,
/// never the game's.
class ParticleEmitter {
public:
    /// Starts a round of emission. Living particles stay.
    void play(const ParticleSettings& settings);
    /// Ends emission. Living particles stay.
    void stop() { running = false; }
    void clear() { births.clear(); }
    /// `pose` takes the object's space into the painter's; only effects in world space use it.
    void emit(int count, const Mat4& pose);
    void advance(const ParticleSettings& settings, float seconds, const Mat4& pose);

    bool alive() const { return running || !births.empty(); }
    int count() const;

    /// Paints about the painter's present transform.
    void paint(const ParticleSettings& settings, Painter& painter, const Viewpoint& view, Color tint) const;

private:
    struct Birth {
        double time;
        int count;
        std::uint32_t seed;
        Mat4 pose;
    };

    void emitBetween(const ParticleSettings& settings, float from, float to, const Mat4& pose);
    void note(double time, int count, const Mat4& pose);

    std::vector<Birth> births;
    double clock = 0;
    /// Seconds into the round; negative during the delay.
    float roundTime = 0;
    float owed = 0;
    bool running = false;
    bool needsWarming = false;
};
