/*
 * Keeps the list of enabled renderers and works out where each stands and whether a camera can see
 * it. A subclass supplies `bounds` in local space, from which `worldBounds` and then `seenBy`
 * follow. Disabling reorders the list, so only `serial` tells which renderer was enabled first.
 */
#include "engine/draw/renderer.h"

#include "engine/camera.h"
#include "engine/canvas/canvas.h"
#include "engine/draw/mesh_renderer.h"
#include "engine/draw/prepared_mesh.h"
#include "engine/object.h"

#include <algorithm>

namespace {

std::vector<Renderer*> liveRenderers;

} // namespace

std::span<Renderer* const> Renderer::all() {
    return liveRenderers;
}

void Renderer::onEnable() {
    static unsigned enabledSoFar = 0;
    slot = static_cast<int>(liveRenderers.size());
    serial = ++enabledSoFar;
    liveRenderers.push_back(this);
}

// The last renderer fills the gap, so nothing else shifts: when slot 0 of three leaves, the one in
// slot 2 becomes slot 0.
void Renderer::onDisable() {
    liveRenderers[slot] = liveRenderers.back();
    liveRenderers[slot]->slot = slot;
    liveRenderers.pop_back();
}

bool Renderer::onCanvas() const {
    if (const std::uint32_t pose = object().poseVersion(); placeChecked != pose) {
        placeChecked = pose;
        underCanvas = object().findAbove<Canvas>() != nullptr;
    }
    return underCanvas;
}

Renderer::Sphere Renderer::worldBounds() const {
    const Sphere local = bounds();
    if (local.radius <= 0) return local;
    const Mat4& toWorld = object().worldMatrix();
    const Vec3 x = toWorld[0], y = toWorld[1], z = toWorld[2];
    // The longest axis counts, so scales of 1, 3 and 2 triple the radius and the sphere still
    // holds the stretched object.
    const float scale = std::sqrt(std::max({glm::dot(x, x), glm::dot(y, y), glm::dot(z, z)}));
    return {toWorld * Vec4(local.center, 1), local.radius * scale};
}

bool Renderer::seenBy(const Camera& camera) const {
    if (!visible || !isLive()) return false;
    const Sphere sphere = worldBounds();
    return sphere.radius > 0 && camera.sees(sphere.center, sphere.radius);
}

Mat4 Renderer::facing(const Viewpoint& view) const {
    const Vec3 scale = object().worldScale();
    // At a roll of 90 degrees, right becomes the view's up and up becomes its left.
    const float roll = glm::radians(object().euler().z);
    const Vec3 right = view.right * std::cos(roll) + view.up * std::sin(roll);
    const Vec3 up = view.up * std::cos(roll) - view.right * std::sin(roll);
    return {Vec4(right * scale.x, 0), Vec4(up * scale.y, 0), Vec4(view.forward * scale.z, 0),
            Vec4(object().worldPosition(), 1)};
}

Renderer::Sphere MeshRenderer::bounds() const {
    return mesh ? Sphere{mesh->center, mesh->radius} : Sphere{};
}
