#pragma once

#include "engine/draw/painter.h"
#include "engine/draw/renderer.h"

/// Shows a flat picture in the world, in its object's xy plane and from both sides. It reads the right way round from
/// -z. Without a picture it shows nothing.
class SpriteRenderer : public Renderer {
public:
    Picture picture;
    /// In world units. A side of 0 follows from the other by the picture's shape; with both 0, a hundred of the
    /// picture's units make one.
    Vec2 size{0, 0};
    /// The point of the picture that stands on the object; (0, 0) is its bottom-left corner.
    Vec2 pivot{0.5f, 0.5f};
    bool flipX = false;
    /// Always faces the camera, keeping its object's turn about z.
    bool billboard = false;
    /// Grey, glow, additive, shine and uv offset. Its colour is multiplied by `color`.
    Paint look;

    /// Where the picture lies in the object's own space.
    Box2 box() const;

    Sphere bounds() const override;
    void paint(Painter& painter, const Viewpoint& view) const override;
};
