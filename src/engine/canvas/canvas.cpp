/*
 * Converts between screen pixels, canvas units and points in the main camera's view, with every
 * conversion resting on `scale()`.
 */
#include "engine/canvas/canvas.h"

#include "engine/camera.h"
#include "engine/object.h"
#include "engine/screen.h"

#include <algorithm>

namespace canvas {

// Takes the smaller of the two ratios, so both sides reach their minimum: 1080 by 2400 pixels
// gives min(1, 1.25) = 1. The floor of one pixel keeps the result above zero for the divisions
// below.
float scale() {
    constexpr float shortSide = 1080;
    constexpr float longSide = 1920;
    const Vec2 pixels = glm::max(screen::size(), Vec2(1));
    return std::min(std::min(pixels.x, pixels.y) / shortSide, std::max(pixels.x, pixels.y) / longSide);
}

Vec2 size() {
    return screen::size() / scale();
}

Vec2 fromScreen(Vec2 screenPoint) {
    return (screenPoint - screen::size() / 2.f) / scale();
}

Vec2 toScreen(Vec2 canvasPoint) {
    return canvasPoint * scale() + screen::size() / 2.f;
}

Vec3 over(Vec3 scenePoint) {
    const Ref<Camera> camera = Camera::main();
    return {Vec2(camera->toScreen(scenePoint)), 0};
}

Vec3 under(const Object& element, float distance) {
    const Ref<Camera> camera = Camera::main();
    return camera->toWorld(Vec2(element.worldPosition()), distance);
}

} // namespace canvas
