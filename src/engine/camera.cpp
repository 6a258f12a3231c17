/*
 * Converts between world, view and screen space, and keeps the list of enabled cameras. View space
 * has z pointing forward from the camera. The projection matrix, `toScreen`, `toWorld` and `sees`
 * each apply the mirroring, the view's half size and the lens shift, so a change to one must be
 * made in the others, or picking and culling will disagree with the picture.
 */
#include "engine/camera.h"

#include "engine/object.h"
#include "engine/screen.h"

#include <glm/ext/matrix_clip_space.hpp>

#include <algorithm>

namespace {

std::vector<Camera*> liveCameras;

/// Half of the view's width and height at that distance.
Vec2 halfView(const Camera& camera, float distance) {
    // A field of view of 90 degrees gives a half height of 10 at distance 10. An orthographic view
    // ignores the distance.
    const float half =
        camera.orthographic ? camera.orthographicSize : std::tan(glm::radians(camera.fieldOfView) / 2) * distance;
    return {half * screen::aspect(), half};
}

Vec2 flipOf(const Camera& camera) {
    return {camera.mirrored ? -1 : 1, 1};
}

Vec3 toView(const Camera& camera, Vec3 worldPoint) {
    // The conjugate undoes a unit rotation. The object's scale plays no part.
    return glm::conjugate(camera.object().worldRotation()) * (worldPoint - camera.object().worldPosition());
}

} // namespace

void Camera::onEnable() {
    liveCameras.push_back(this);
}

void Camera::onDisable() {
    std::erase(liveCameras, this);
}

// The first enabled camera with the tag wins, then the first enabled of any kind.
Camera* Camera::main() {
    for (Camera* camera : liveCameras)
        if (camera->object().tag == "MainCamera") return camera;
    return liveCameras.empty() ? nullptr : liveCameras.front();
}

std::vector<Camera*> Camera::all() {
    std::vector<Camera*> sorted = liveCameras;
    // Sorts a copy, as `main` relies on the order of enabling; cameras of equal depth keep that
    // order.
    std::ranges::stable_sort(sorted, {}, &Camera::depth);
    return sorted;
}

Mat4 Camera::view() const {
    Mat4 matrix = glm::mat4_cast(glm::conjugate(object().worldRotation()));
    matrix[3] = Vec4(toView(*this, Vec3(0)), 1);
    return matrix;
}

Mat4 Camera::projection() const {
    const Vec2 half = halfView(*this, nearPlane);
    Mat4 shift(1);
    shift[0][0] = flipOf(*this).x;
    // The fourth column is multiplied by w, so after the divide the shift is the same at every
    // depth: 0.5 moves the picture by a quarter of the screen.
    shift[3] = Vec4(lensShift, 0, 1);
    return shift * (orthographic
                        ? glm::orthoLH_NO(-half.x, half.x, -half.y, half.y, nearPlane, farPlane)
                        : glm::perspectiveLH_NO(glm::radians(fieldOfView), screen::aspect(), nearPlane, farPlane));
}

Vec3 Camera::toScreen(Vec3 worldPoint) const {
    const Vec3 seen = toView(*this, worldPoint);
    // The tiny distance stands in for 0, which would divide by zero in perspective. The returned z
    // is the distance along the view axis, negative behind the camera.
    const Vec2 fromCenter = Vec2(seen) * flipOf(*this) / halfView(*this, seen.z == 0 ? 1e-6f : seen.z) + lensShift;
    return {(fromCenter + 1.f) * 0.5f * screen::size(), seen.z};
}

Vec3 Camera::toWorld(Vec2 screenPoint, float distance) const {
    // Undoes `toScreen` in reverse order: the shift comes off before the mirroring, which is its
    // own inverse.
    const Vec2 fromCenter = (screenPoint / screen::size() * 2.f - 1.f - lensShift) * flipOf(*this);
    return object().worldPosition() + object().worldRotation() * Vec3(fromCenter * halfView(*this, distance), distance);
}

Ray Camera::rayThrough(Vec2 screenPoint) const {
    // At distance 0 this is the camera's position in perspective, and a point on the camera's
    // plane in an orthographic view.
    const Vec3 origin = toWorld(screenPoint, 0);
    return {origin, glm::normalize(toWorld(screenPoint, 10) - origin)};
}

bool Camera::sees(Vec3 worldCenter, float radius) const {
    const Vec3 seen = toView(*this, worldCenter);
    if (seen.z + radius < nearPlane || seen.z - radius > farPlane) return false;
    // Measured at the sphere's far side, where a perspective view is widest, so that a sphere
    // reaching in at the edge is not dropped.
    const Vec2 half = halfView(*this, std::max(seen.z + radius, nearPlane));
    return glm::all(glm::lessThanEqual(glm::abs(Vec2(seen) * flipOf(*this) + lensShift * half), half + radius));
}
