#pragma once

#include "engine/draw/mesh.h"

/// A mesh with what drawing needs to know about it, worked out once.
struct PreparedMesh : Mesh {
    /// One triangle's view of an edge.
    struct Side {
        std::uint32_t triangle, from, to;
    };
    /// An edge that can show stair-steps: on the silhouette, or where the colour or the light jumps.
    struct Edge {
        Side first, second;
        /// With no triangle on its other side, `second` means nothing.
        bool open = true;
        bool crease = false;
    };

    explicit PreparedMesh(const Mesh& mesh);

    /// The corners of the box that holds it.
    Vec3 low{0, 0, 0}, high{0, 0, 0};
    Vec3 center{0, 0, 0};
    float radius = 0;
    Box2 uvRange;
    /// How large the whole picture is on the mesh, in its own units.
    Vec2 pictureExtent{1, 1};
    std::vector<Edge> edges;

private:
    void measure();
    void findEdges();
};
