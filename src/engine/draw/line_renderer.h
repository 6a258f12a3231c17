#pragma once

#include "engine/draw/painter.h"
#include "engine/draw/renderer.h"

#include <vector>

/// A ribbon through points, always turned to the camera: a beam, a rope, a path.
class LineRenderer : public Renderer {
public:
    std::vector<Vec3> points;
    /// Whether the points are in the world, or in the object's own space. Widths are always in world units.
    bool worldSpace = true;
    bool loop = false;
    float startWidth = 0.1f;
    float endWidth = 0.1f;
    Color startColor{1, 1, 1, 1};
    Color endColor{1, 1, 1, 1};
    /// Its left edge is at the start of the line. Without one the line is plain, with soft edges.
    Picture picture;
    /// Additive, tiling and uv offset. Its colour is multiplied by `color`.
    Paint look;

    Sphere bounds() const override;
    void paint(Painter& painter, const Viewpoint& view) const override;
};
