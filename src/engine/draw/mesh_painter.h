#pragma once

#include "engine/draw/batcher.h"
#include "engine/draw/prepared_mesh.h"
#include "engine/draw/renderer.h"
#include "engine/draw/tile_joints.h"

struct Material;

/// Turns meshes into the batcher's triangles: transformed, lit, and without those that face away. Multisampling is too
/// slow in software, so edges are smoothed by a fringe instead: a strip one pixel wide that fades outwards.
class MeshPainter {
public:
    explicit MeshPainter(Batcher& batcher) : batcher(batcher) {}

    void begin(const Camera& camera, const Viewpoint& viewpoint);
    /// In the batcher's present mode. A solid mesh's fringes are kept for `drawFringes`.
    void draw(const MeshRenderer& renderer, Walls hidden);
    /// Fringes blend with what lies behind them, so they come after all that is solid.
    void drawFringes();

private:
    struct Fringe {
        unsigned texture;
        std::array<Batcher::Vertex, 4> corners;
    };
    /// What is the same for all the vertices of the mesh in hand.
    struct Surface {
        const PreparedMesh& mesh;
        const Material& material;
        glm::mat3 normalsToWorld;
        Color color;
        Region region;
        float pixelsPerUnit;
    };

    void gatherLights();
    Batcher::Vertex shade(const Surface& surface, std::uint32_t index) const;
    void addEdges(const Surface& surface, bool smooth);
    void addOutline(const Surface& surface, Vec4 from, Vec4 to, Vec2 along, Vec2 outwards);
    Batcher::Vertex shifted(Batcher::Vertex vertex, Vec2 pixels) const;

    Batcher& batcher;
    Viewpoint view;
    Mat4 worldToClip{1};
    /// Pixels to a unit at a distance of one.
    float zoom = 1;
    /// Brings a fringe just clear of the surface that it lies on.
    float fringeLift = 0;
    Vec3 towardsSun{0, 1, 0};
    Vec3 ambient{0, 0, 0};

    std::vector<Vec4> projected;
    std::vector<std::uint32_t> slots;
    /// For each triangle: 1 where it faces the camera, -1 where its back is drawn, 0 where it is not drawn.
    std::vector<signed char> facing;
    std::vector<Batcher::Vertex> corners;
    std::vector<std::uint32_t> order;
    std::vector<Fringe> fringes;
};
