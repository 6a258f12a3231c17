#include "engine/draw/world_text.h"

#include "engine/draw/painter.h"

Renderer::Sphere WorldText::bounds() const {
    if (text.empty()) return {};
    // No letter is wider than its size for each byte that it takes.
    return {Vec3(0), box == Vec2(0) ? style.size * (text.size() + 1) : glm::length(box) / 2 + style.size};
}

void WorldText::paint(Painter& painter, const Viewpoint& view) const {
    if (billboard) painter.setTransform(facing(view));
    TextStyle lettering = style;
    if (box == Vec2(0)) lettering.wrap = lettering.shrinkToFit = false;
    painter.drawText(text, lettering, {-box / 2.f, box / 2.f}, {.color = color});
}
