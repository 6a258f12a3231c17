/*
 * Grows meshes in place and derives changed copies from them. Moving, scaling and turning all go
 * through one matrix routine, which keeps normals and winding right, and appending shifts the
 * incoming indices past the vertices already there.
 */
#include "engine/draw/mesh.h"

#include <glm/gtc/matrix_transform.hpp>

#include <algorithm>

namespace {

template <class Change>
Mesh withEachVertex(Mesh mesh, Change change) {
    for (Mesh::Vertex& vertex : mesh.vertices) change(vertex);
    return mesh;
}

Vec3 unitOr(Vec3 direction, Vec3 fallback) {
    const float length = glm::length(direction);
    return length > 0 ? direction / length : fallback;
}

} // namespace

Mesh& Mesh::addTriangle(const Vertex& a, const Vertex& b, const Vertex& c) {
    return add({{a, b, c}, {0, 1, 2}});
}

Mesh& Mesh::addQuad(Vec3 bottomLeft, Vec3 topLeft, Vec3 topRight, Vec3 bottomRight, Color color, Box2 uv) {
    // The diagonals of a unit quad that faces -z, (-1, 1, 0) and (1, 1, 0), cross to (0, 0, -2). A
    // quad without area gets the up axis instead.
    const Vec3 normal = unitOr(glm::cross(topLeft - bottomRight, topRight - bottomLeft), axis::up);
    return add({{{bottomLeft, normal, uv.min, color},
                 {topLeft, normal, {uv.min.x, uv.max.y}, color},
                 {topRight, normal, uv.max, color},
                 {bottomRight, normal, {uv.max.x, uv.min.y}, color}},
                {0, 1, 2, 0, 2, 3}});
}

Mesh& Mesh::add(const Mesh& other) {
    // Appending a mesh to itself would read from vectors while they grow, so it works from a copy.
    if (&other == this) return add(Mesh(other));
    const auto first = static_cast<std::uint32_t>(vertices.size());
    vertices.insert(vertices.end(), other.vertices.begin(), other.vertices.end());
    for (std::uint32_t index : other.indices) indices.push_back(first + index);
    return *this;
}

Mesh Mesh::moved(Vec3 offset) const {
    return transformed(glm::translate(Mat4(1), offset));
}

Mesh Mesh::scaled(Vec3 factors) const {
    return transformed(glm::scale(Mat4(1), factors));
}

Mesh Mesh::turned(Vec3 degrees) const {
    return transformed(glm::mat4_cast(fromEuler(degrees)));
}

Mesh Mesh::transformed(const Mat4& matrix) const {
    const Vec3 x = matrix[0], y = matrix[1], z = matrix[2];
    const bool mirrors = glm::dot(glm::cross(x, y), z) < 0;
    // Cross products of the axes keep normals upright under uneven scaling and need no division,
    // so a flattened axis is no problem. Mirroring turns their sign over, which the factor undoes.
    const glm::mat3 forNormals =
        glm::mat3(glm::cross(y, z), glm::cross(z, x), glm::cross(x, y)) * (mirrors ? -1.f : 1.f);
    Mesh mesh = withEachVertex(*this, [&](Vertex& vertex) {
        vertex.position = matrix * Vec4(vertex.position, 1);
        vertex.normal = unitOr(forNormals * vertex.normal, vertex.normal);
    });
    // Mirroring turns the winding over, and reading the list backwards restores it: 0, 1, 2, 0, 2,
    // 3 becomes 3, 2, 0, 2, 1, 0.
    if (mirrors) std::ranges::reverse(mesh.indices);
    return mesh;
}

Mesh Mesh::tinted(Color color) const {
    return withEachVertex(*this, [&](Vertex& vertex) { vertex.color = vertex.color * color; });
}
