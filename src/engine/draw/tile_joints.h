#pragma once

#include "engine/math.h"

#include <cstdint>
#include <vector>

struct PreparedMesh;

/// A set of the four walls that run back from a tile's face.
using Walls = std::uint8_t;

namespace wall {
inline constexpr Walls left = 1, right = 2, bottom = 4, top = 8, all = 15;
}

/// The wall that has this normal in the tile's own space; none for the face.
inline Walls wallFacing(Vec3 normal) {
    constexpr float mostly = 0.7f;
    if (std::abs(normal.x) > mostly) return normal.x < 0 ? wall::left : wall::right;
    if (std::abs(normal.y) > mostly) return normal.y < 0 ? wall::bottom : wall::top;
    return 0;
}

/// Finds the walls that nobody can see, because the faces of two tiles meet before them. They are most of a tower's
/// triangles. It goes by where the tiles stand in this frame, so a gap, or a tile that moves, swells or fades, brings
/// the walls beside it back without the game's saying so.
class TileJoints {
public:
    void clear();
    /// `hidden` is filled in by `join`.
    void add(const PreparedMesh& tile, const Mat4& toWorld, Walls& hidden);
    void join();

private:
    /// One side of a face, in the world.
    struct Edge {
        Vec3 from, to;
        /// Edges that meet have nearly the same key, and few others do.
        float key;
        Walls wall;
        Walls* hidden;
    };

    /// Left and bottom edges, and the right and top ones that they may meet.
    std::vector<Edge> leading, trailing;
};
