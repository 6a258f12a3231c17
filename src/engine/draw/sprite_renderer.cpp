/*
 * Sizes a picture around its pivot, then draws that box, tinted and perhaps mirrored or turned to
 * the camera. Bounds and painting share `box`, so they agree on the size.
 */
#include "engine/draw/sprite_renderer.h"

namespace {
constexpr float pictureUnitsPerWorldUnit = 100;
}

Box2 SpriteRenderer::box() const {
    Vec2 extent = size;
    if (size == Vec2(0))
        extent = picture.size() / pictureUnitsPerWorldUnit;
    else if (size.x == 0)
        extent.x = size.y * picture.aspect();
    else if (size.y == 0)
        extent.y = size.x / picture.aspect();
    // A width of 4 with a pivot of 0.25 runs from -1 to 3.
    return {-pivot * extent, (1.f - pivot) * extent};
}

Renderer::Sphere SpriteRenderer::bounds() const {
    if (!picture) return {};
    // About the pivot, so that it holds however the sprite is flipped or turned.
    const Box2 place = box();
    return {Vec3(0), glm::length(glm::max(glm::abs(place.min), glm::abs(place.max)))};
}

void SpriteRenderer::paint(Painter& painter, const Viewpoint& view) const {
    if (billboard) painter.setTransform(facing(view));
    // Mirrors about the pivot: 0 to 2 becomes 0 to -2.
    const Vec2 mirror{flipX ? -1 : 1, 1};
    const Box2 place = box();
    Paint tinted = look;
    tinted.color = look.color * color;
    painter.draw(picture, {place.min * mirror, place.max * mirror}, tinted);
}
