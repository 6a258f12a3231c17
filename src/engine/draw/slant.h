#pragma once

/// A picture that is turned away from the eye covers fewer pixels across than its raster has, and sparkles. A narrower
/// raster cures that at no cost to the frame.

#include "engine/math.h"

/// The share of its width that a picture along the local x axis needs at the point `at`, where it would have
/// `facingPixels` to the unit if it faced the eye. It goes by halves, so that turning makes few new rasters.
inline float slantShare(const Mat4& localToClip, Vec3 at, Vec2 screenSize, float facingPixels) {
    constexpr float narrowest = 0.125f;
    constexpr float halvesBelow = 0.55f;
    const Vec4 point = localToClip * Vec4(at, 1);
    if (point.w <= 0) return 1;
    const Vec2 step = (Vec2(localToClip[0]) - Vec2(point) / point.w * localToClip[0].w) / point.w;
    const float pixels = glm::length(step * screenSize / 2.f);
    float share = 1;
    while (share > narrowest && pixels < facingPixels * share * halvesBelow) share /= 2;
    return share;
}
