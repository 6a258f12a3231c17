/*
 * Builds a ribbon of two vertices per point and hands it to the painter in world space. The path
 * is transformed, closed and stripped of repeats first, since the lengths, directions and shares
 * worked out afterwards rely on neighbouring points being distinct.
 */
#include "engine/draw/line_renderer.h"

#include "engine/object.h"

#include <algorithm>

namespace {

/// The same all along, and soft at both edges.
Picture plainRibbon() {
    static const Picture ribbon =
        Picture::fromSvg("ribbon", R"svg(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 8 8">
        <linearGradient id="edges" x2="0" y2="1"><stop stop-color="#fff" stop-opacity="0"/>
        <stop offset=".2" stop-color="#fff"/><stop offset=".8" stop-color="#fff"/>
        <stop offset="1" stop-color="#fff" stop-opacity="0"/></linearGradient>
        <rect width="8" height="8" fill="url(#edges)"/></svg>)svg");
    return ribbon;
}

} // namespace

Renderer::Sphere LineRenderer::bounds() const {
    return points.size() < 2 ? Sphere{} : everywhere;
}

void LineRenderer::paint(Painter& painter, const Viewpoint& view) const {
    std::vector<Vec3> path = points;
    if (!worldSpace)
        for (Vec3& point : path) point = object().toWorld(point);
    if (loop) path.push_back(path.front());
    path.erase(std::unique(path.begin(), path.end()), path.end());
    if (path.size() < 2) return;

    std::vector<float> travelled{0};
    for (std::size_t i = 1; i < path.size(); ++i)
        travelled.push_back(travelled.back() + glm::distance(path[i - 1], path[i]));

    std::vector<Painter::Corner> corners;
    std::vector<std::uint16_t> indices;
    const std::size_t last = path.size() - 1;
    Vec3 across = view.up;
    for (std::size_t i = 0; i <= last; ++i) {
        // The direction runs from the previous point to the next, which evens out bends. A loop
        // wraps past its repeated end point: with `last` at 4, point 0 looks from path[3] to
        // path[1].
        const Vec3 along = path[i < last ? i + 1 : loop ? 1 : last] - path[i > 0 ? i - 1 : loop ? last - 1 : 0];
        // A stretch seen end-on has no sideways direction, so the last good one, at first the
        // camera's up, stays in use.
        if (const Vec3 side = glm::cross(view.forward, along); glm::length(side) > 1e-6f) across = glm::normalize(side);
        const float share = travelled[i] / travelled.back();
        const Vec3 half = across * (blend(startWidth, endWidth, share) / 2);
        const Color tint = blend(startColor, endColor, share) * color;
        corners.push_back({path[i] - half, {share, 0}, tint});
        corners.push_back({path[i] + half, {share, 1}, tint});
        // Point i owns vertices 2i and 2i + 1, so i = 1 gives the triangles 2, 3, 5 and 2, 5, 4.
        if (i < last)
            for (int corner : {0, 1, 3, 0, 3, 2}) indices.push_back(static_cast<std::uint16_t>(2 * i + corner));
    }
    // The picture keeps its shape in the raster, so that a line that stretches makes no new ones.
    const Picture shown = picture ? picture : plainRibbon();
    const float width = std::max(startWidth, endWidth);
    painter.setTransform(Mat4(1));
    painter.drawTriangles(shown, Vec2(width * shown.aspect(), width) * look.uvTiling, corners, indices, look);
}
