#include "engine/draw/occluder.h"

#include "engine/draw/prepared_mesh.h"
#include "engine/object.h"

#include <algorithm>

namespace {

/// A cylinder of twelve sides or more is this wide from wherever it is seen.
constexpr float sureWidth = 0.96f;

} // namespace

HiddenZone::HiddenZone(const MeshRenderer& pillar, const Mat4& worldToClip, const Viewpoint& view) {
    const PreparedMesh& mesh = *pillar.mesh;
    const Mat4& toWorld = pillar.object().worldMatrix();
    const Mat4 toLocal = glm::inverse(toWorld);
    const Vec3 eye = toLocal * Vec4(view.position, 1);
    // Written so that a pillar squashed flat, which has no inverse, hides nothing either.
    if (!(std::hypot(eye.x, eye.z) > 2 * mesh.high.x)) return;
    const Vec3 front = glm::normalize(Vec3(eye.x, 0, eye.z)), right = glm::cross(front, axis::up);

    // Both the cut through the axis and the line down the front must cover it, since the ends may be open.
    Box2 inner{Vec2(-1), Vec2(1)};
    for (const float height : {mesh.low.y, mesh.high.y})
        for (const float across : {-sureWidth, 0.f, sureWidth}) {
            const Vec3 point = (across == 0 ? front : right * across) * mesh.high.x + axis::up * height;
            const Vec4 clip = worldToClip * toWorld * Vec4(point, 1);
            if (clip.w <= 0) return;
            const Vec2 at = Vec2(clip) / clip.w;
            if (across < 0) inner.min.x = std::max(inner.min.x, at.x);
            if (across > 0) inner.max.x = std::min(inner.max.x, at.x);
            if (height == mesh.low.y) inner.min.y = std::max(inner.min.y, at.y);
            if (height == mesh.high.y) inner.max.y = std::min(inner.max.y, at.y);
        }
    onScreen = {inner.min / 2.f + 0.5f, inner.max / 2.f + 0.5f};

    const Mat4 rows = glm::transpose(worldToClip);
    planes = {rows[0] - rows[3] * inner.min.x, rows[3] * inner.max.x - rows[0], rows[1] - rows[3] * inner.min.y,
              rows[3] * inner.max.y - rows[1], Vec4(-front, 0) * toLocal};
    for (Vec4& plane : planes) plane /= glm::length(Vec3(plane));
}

bool HiddenZone::holds(const Renderer::Sphere& sphere) const {
    return !onScreen.empty() && std::ranges::all_of(planes, [&](const Vec4& plane) {
        return glm::dot(Vec3(plane), sphere.center) + plane.w > sphere.radius;
    });
}
