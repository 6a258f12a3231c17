#include "engine/animation/figure.h"

#include "engine/animation/animator.h"

#include <glm/gtc/matrix_transform.hpp>

namespace {

void paintChildren(Painter& painter, const Object& parent, const Mat4& parentToSpace, const Paint& paint) {
    for (const Object* child : parent.children()) {
        const FigurePart* part = child->isActive() ? child->find<FigurePart>() : nullptr;
        if (!part) continue;
        Paint tinted = paint;
        tinted.color = paint.color * part->color;
        if (tinted.color.a <= 0 || child->scale().x == 0) continue;

        const Mat4 turned = glm::translate(parentToSpace, child->position()) * glm::mat4_cast(child->rotation());
        const Mat4 toSpace = glm::scale(turned, child->scale());
        if (part->picture) {
            const Vec2 half = part->picture.size() * 0.5f;
            painter.setTransform(toSpace);
            painter.draw(part->picture, {part->offset - half, part->offset + half}, tinted);
        }
        paintChildren(painter, *child, toSpace, tinted);
    }
}

} // namespace

Object& addPart(Object& parent, std::string name, Vec2 at, Picture picture, Vec2 offset) {
    Object& joint = parent.addChild(std::move(name), Vec3(at, 0));
    FigurePart& part = joint.add<FigurePart>();
    part.picture = std::move(picture);
    part.offset = offset;
    return joint;
}

void paintFigure(Painter& painter, const Object& root, const Mat4& figureToSpace, const Paint& paint) {
    const Mat4 before = painter.transform();
    const Animator* animator = root.find<Animator>();
    const float side = animator && animator->flipX ? -1 : 1;
    paintChildren(painter, root, glm::scale(figureToSpace, Vec3(side, 1, 1)), paint);
    painter.setTransform(before);
}

void WorldFigure::paint(Painter& painter, const Viewpoint& view) const {
    Paint tinted = look;
    tinted.color = look.color * color;
    paintFigure(painter, object(), glm::scale(billboard ? facing(view) : painter.transform(), Vec3(unit)), tinted);
}
