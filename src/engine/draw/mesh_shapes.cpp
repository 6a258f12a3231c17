/*
 * Generates the stock shapes. Flat-sided ones are made of quads, while round ones come from
 * `lathe`, which joins rings of vertices along a profile. The order of a profile's points decides
 * which way its surface faces, so discs, tubes and rings are the same routine fed with differently
 * ordered points. Hard rims come from merging separate pieces that share no vertices.
 */
#include "engine/draw/mesh.h"

#include <algorithm>

namespace {

/// A face of a box, with the directions of its picture.
struct Face {
    Vec3 out, right, up;
};

// In each row `up` crossed with `right` gives `out`, which is what makes `addQuad` arrive at an
// outward normal.
constexpr Face boxFaces[] = {
    {{0, 0, -1}, {1, 0, 0}, {0, 1, 0}},  {{1, 0, 0}, {0, 0, 1}, {0, 1, 0}}, {{0, 0, 1}, {-1, 0, 0}, {0, 1, 0}},
    {{-1, 0, 0}, {0, 0, -1}, {0, 1, 0}}, {{0, 1, 0}, {1, 0, 0}, {0, 0, 1}}, {{0, -1, 0}, {1, 0, 0}, {0, 0, -1}},
};

/// Lays the picture flat on the mesh, as seen from above.
Mesh mappedFromAbove(Mesh mesh, float radius) {
    for (Mesh::Vertex& vertex : mesh.vertices)
        vertex.uv = Vec2(vertex.position.x, vertex.position.z) / (2 * radius) + 0.5f;
    return mesh;
}

/// Adds a triangle of a shape that surrounds the origin, turned to face outwards.
void addOutward(Mesh& mesh, std::uint32_t a, std::uint32_t b, std::uint32_t c) {
    const auto at = [&](std::uint32_t index) { return mesh.vertices[index].position; };
    // A front face's cross product points along its normal. A negative dot product means that it
    // points at the origin, and swapping two corners turns it round.
    if (glm::dot(glm::cross(at(b) - at(a), at(c) - at(a)), at(a)) < 0) std::swap(b, c);
    mesh.indices.insert(mesh.indices.end(), {a, b, c});
}

/// The direction in which a profile faces at one of its points. A closed one runs on smoothly through its ends.
Vec2 profileNormal(std::span<const Vec2> profile, std::size_t i) {
    const std::size_t last = profile.size() - 1;
    // The first and last point of a closed profile coincide, so the neighbours beyond the ends are
    // found one point further on.
    const bool closed = last > 1 && glm::distance(profile.front(), profile.back()) < 1e-5f;
    const Vec2 before = i > 0 ? profile[i - 1] : profile[closed ? last - 1 : 0];
    const Vec2 after = i < last ? profile[i + 1] : profile[closed ? 1 : last];
    Vec2 along{0, 0};
    // Steps count equally whatever their length. A repeated point has a zero step on one side,
    // which is left out, so each copy takes the normal of its own segment and a crease appears.
    for (Vec2 step : {profile[i] - before, after - profile[i]})
        if (step != Vec2(0)) along += glm::normalize(step);
    // An upward profile, (0, 1), faces (1, 0), away from the axis.
    return along == Vec2(0) ? Vec2(1, 0) : glm::normalize(Vec2(along.y, -along.x));
}

} // namespace

namespace meshes {

Mesh quad(Vec2 size) {
    const Vec2 half = size * 0.5f;
    return Mesh().addQuad({-half, 0}, {-half.x, half.y, 0}, {half, 0}, {half.x, -half.y, 0});
}

Mesh box(Vec3 size) {
    Mesh mesh;
    for (const Face& face : boxFaces) {
        const auto corner = [&](float x, float y) { return (face.out + face.right * x + face.up * y) * size * 0.5f; };
        mesh.addQuad(corner(-1, -1), corner(-1, 1), corner(1, 1), corner(1, -1));
    }
    return mesh;
}

Mesh roundedBox(Vec3 size, float radius) {
    // Kept above zero so that the core's faces have an area to take normals from, and no
    // coordinate has a sign of 0 in `cornerAt`. A size of 1 with a radius of 0.1 gives 0.4, and
    // the faces then move out to 0.5.
    const Vec3 core = glm::max(size * 0.5f - radius, 1e-4f);
    Mesh mesh = box(core * 2.f);
    for (Mesh::Vertex& vertex : mesh.vertices) vertex.position += vertex.normal * radius;

    // The corner of the face across axis `a` that lies in the given octant.
    const auto cornerAt = [&](Vec3 octant, int a) {
        const auto found = std::ranges::find_if(mesh.vertices, [&](const Mesh::Vertex& vertex) {
            return std::abs(vertex.normal[a]) > 0.5f && glm::sign(vertex.position) == octant;
        });
        // Returned as a copy, because adding bevels can move the vertices in memory.
        return *found;
    };
    // A bevel takes the colour of the picture's rim, rather than squeezing the whole picture in.
    const auto addBevel = [&](std::initializer_list<Mesh::Vertex> corners) {
        const auto first = static_cast<std::uint32_t>(mesh.vertices.size());
        // The corners keep the normals of the faces they came from, so light runs smoothly across
        // the bevel.
        for (Mesh::Vertex corner : corners) {
            corner.uv = {0.03f, 0.5f};
            mesh.vertices.push_back(corner);
        }
        for (std::uint32_t i = 2; i < corners.size(); ++i) addOutward(mesh, first, first + i - 1, first + i);
    };
    for (int bits = 0; bits < 8; ++bits) {
        const Vec3 octant{bits & 1 ? 1 : -1, bits & 2 ? 1 : -1, bits & 4 ? 1 : -1};
        addBevel({cornerAt(octant, 0), cornerAt(octant, 1), cornerAt(octant, 2)});
        for (int along = 0; along < 3; ++along) {
            // An edge joins two octants and is built only from its negative end. That makes 12
            // edges of two triangles, besides 8 corners and the core's 12 triangles: 44.
            if (octant[along] > 0) continue;
            Vec3 next = octant;
            next[along] = 1;
            const int a = (along + 1) % 3, b = (along + 2) % 3;
            addBevel({cornerAt(octant, a), cornerAt(octant, b), cornerAt(next, b), cornerAt(next, a)});
        }
    }
    return mesh;
}

Mesh lathe(std::span<const Vec2> profile, int segments) {
    Mesh mesh;
    if (profile.size() < 2 || segments < 3) return mesh;
    std::vector<float> travelled{0};
    for (std::size_t i = 1; i < profile.size(); ++i)
        travelled.push_back(travelled.back() + glm::distance(profile[i - 1], profile[i]));

    for (std::size_t i = 0; i < profile.size(); ++i) {
        const Vec2 normal = profileNormal(profile, i);
        // The seam has two columns at the same place, one with u at 0 and one with u at 1. The
        // remainder in the angle makes their positions exactly equal.
        for (int segment = 0; segment <= segments; ++segment) {
            // The middle of the picture faces -z.
            const float angle = 2 * pi * (segment % segments) / segments;
            const Vec3 out{-std::sin(angle), 0, std::cos(angle)};
            mesh.vertices.push_back({out * profile[i].x + axis::up * profile[i].y,
                                     out * normal.x + axis::up * normal.y,
                                     {float(segment) / segments, fractionBetween(0, travelled.back(), travelled[i])}});
        }
    }
    const std::uint32_t stride = segments + 1;
    for (std::uint32_t i = 0; i + 1 < profile.size(); ++i) {
        // The two copies of a crease point lie on top of each other, so nothing is stretched
        // between them.
        if (profile[i] == profile[i + 1]) continue;
        for (std::uint32_t low = i * stride; low + 1 < (i + 1) * stride; ++low) {
            const std::uint32_t high = low + stride;
            // On the axis a ring shrinks to a point, and the triangle with two corners there is
            // left out. With 24 segments a ring has 25 vertices, so the first pair is 0, 25, 26
            // and 0, 26, 1.
            if (profile[i + 1].x > 0) mesh.indices.insert(mesh.indices.end(), {low, high, high + 1});
            if (profile[i].x > 0) mesh.indices.insert(mesh.indices.end(), {low, high + 1, low + 1});
        }
    }
    return mesh;
}

Mesh disc(float radius, int segments) {
    return ring(0, radius, 0, segments);
}

Mesh cylinder(float radius, float height, int segments, bool caps) {
    if (caps) return ring(0, radius, height, segments);
    return lathe({{radius, -height / 2}, {radius, height / 2}}, segments);
}

Mesh ring(float innerRadius, float outerRadius, float height, int segments) {
    const float top = height / 2;
    // Listed from the rim inwards, the profile faces up. The underside runs outwards to face down,
    // and the inner wall runs from top to bottom to face the axis.
    Mesh mesh = mappedFromAbove(lathe({{outerRadius, top}, {innerRadius, top}}, segments), outerRadius);
    if (height <= 0) return mesh;
    mesh.add(lathe({{outerRadius, -top}, {outerRadius, top}}, segments));
    mesh.add(mappedFromAbove(lathe({{innerRadius, -top}, {outerRadius, -top}}, segments), outerRadius));
    if (innerRadius > 0) mesh.add(lathe({{innerRadius, top}, {innerRadius, -top}}, segments));
    return mesh;
}

Mesh sphere(float radius, int segments) {
    // With 12 segments there are 6 bands, 30 degrees apart.
    const int rings = std::max(segments / 2, 2);
    std::vector<Vec2> profile{{0, -radius}};
    for (int i = 1; i < rings; ++i)
        profile.push_back(radius * Vec2(std::sin(pi * i / rings), -std::cos(pi * i / rings)));
    profile.emplace_back(0, radius);
    Mesh mesh = lathe(profile, segments);
    // At the poles a profile normal leans towards its only neighbour, so exact normals replace
    // them all.
    for (Mesh::Vertex& vertex : mesh.vertices) vertex.normal = vertex.position / radius;
    return mesh;
}

} // namespace meshes
