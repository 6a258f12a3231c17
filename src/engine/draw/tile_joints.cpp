#include "engine/draw/tile_joints.h"

#include "engine/draw/prepared_mesh.h"

#include <algorithm>

namespace {

/// Edges meet when their ends are no further apart than this share of their length.
constexpr float slack = 0.015f;
/// A unit vector that no row or column of tiles is likely to stand square to.
constexpr Vec3 askew{0.36f, 0.8f, 0.48f};

} // namespace

void TileJoints::clear() {
    leading.clear();
    trailing.clear();
}

void TileJoints::add(const PreparedMesh& tile, const Mat4& toWorld, Walls& hidden) {
    const auto corner = [&](float x, float y) { return Vec3(toWorld * Vec4(x, y, tile.low.z, 1)); };
    const Vec3 bottomLeft = corner(tile.low.x, tile.low.y), bottomRight = corner(tile.high.x, tile.low.y);
    const Vec3 topLeft = corner(tile.low.x, tile.high.y), topRight = corner(tile.high.x, tile.high.y);
    const auto edge = [&](Vec3 from, Vec3 to, Walls wall) {
        return Edge{from, to, glm::dot(from, askew), wall, &hidden};
    };
    leading.push_back(edge(bottomLeft, topLeft, wall::left));
    leading.push_back(edge(bottomLeft, bottomRight, wall::bottom));
    trailing.push_back(edge(bottomRight, topRight, wall::right));
    trailing.push_back(edge(topLeft, topRight, wall::top));
}

void TileJoints::join() {
    std::ranges::sort(leading, {}, &Edge::key);
    for (const Edge& edge : trailing) {
        const float reach = slack * glm::distance(edge.from, edge.to);
        for (auto other = std::ranges::lower_bound(leading, edge.key - reach, {}, &Edge::key);
             other != leading.end() && other->key <= edge.key + reach; ++other) {
            if (glm::distance(edge.from, other->from) > reach || glm::distance(edge.to, other->to) > reach) continue;
            *edge.hidden |= edge.wall;
            *other->hidden |= other->wall;
        }
    }
}
