#pragma once

#include "engine/math.h"

#include <cstdint>
#include <memory>
#include <span>
#include <vector>

/// Triangles made in code. Build one, then `share` it among all the renderers that show it.
/// A triangle's front is the side from which its corners run clockwise; uv (0, 0) is a picture's bottom-left corner.
struct Mesh {
    struct Vertex {
        Vec3 position{0, 0, 0};
        Vec3 normal{0, 0, -1};
        Vec2 uv{0.5f, 0.5f};
        Color color{1, 1, 1, 1};
    };

    std::vector<Vertex> vertices;
    std::vector<std::uint32_t> indices;

    Mesh& addTriangle(const Vertex& a, const Vertex& b, const Vertex& c);
    /// A flat face showing the `uv` part of the picture. Corners as seen from the front.
    Mesh& addQuad(Vec3 bottomLeft, Vec3 topLeft, Vec3 topRight, Vec3 bottomRight, Color color = {1, 1, 1, 1},
                  Box2 uv = {{0, 0}, {1, 1}});
    /// Merges another mesh into this one.
    Mesh& add(const Mesh& other);

    /// Changed copies, for chaining: `meshes::cylinder(1, 2).tinted(green).moved({0, 1, 0})`.
    Mesh moved(Vec3 offset) const;
    Mesh scaled(Vec3 factors) const;
    /// By Euler angles in degrees: about z, then x, then y.
    Mesh turned(Vec3 degrees) const;
    Mesh transformed(const Mat4& matrix) const;
    Mesh tinted(Color color) const;

    std::shared_ptr<const struct PreparedMesh> share() const;
};

/// A finished mesh with what drawing needs to know about it. Keep it in a static and hand it to every renderer.
using SharedMesh = std::shared_ptr<const PreparedMesh>;

/// Shapes centred on the origin, with y as their axis. Software drawing pays by the triangle: keep the counts low.
namespace meshes {

/// Faces -z, towards a camera that looks along z.
Mesh quad(Vec2 size = {1, 1});
/// 12 triangles; every face shows the whole picture, upright on the four sides.
Mesh box(Vec3 size = {1, 1, 1});
/// A box with softly lit bevelled edges, 44 triangles; every face shows the whole picture.
Mesh roundedBox(Vec3 size, float radius);
/// The picture wraps once round the side; each cap shows it whole.
Mesh cylinder(float radius, float height, int segments = 24, bool caps = true);
Mesh sphere(float radius, int segments = 12);
/// Faces up.
Mesh disc(float radius, int segments = 24);
/// A washer; with no height, only its upper face.
Mesh ring(float innerRadius, float outerRadius, float height = 0, int segments = 32);
/// Spins a profile of (radius, y) points, listed from the bottom up, about the y axis. A point given twice is a crease.
Mesh lathe(std::span<const Vec2> profile, int segments = 24);
inline Mesh lathe(std::initializer_list<Vec2> profile, int segments = 24) {
    return lathe(std::span(profile.begin(), profile.size()), segments);
}

} // namespace meshes
