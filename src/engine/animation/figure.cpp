/*
 * Builds figures out of joint objects and paints them by walking the tree, handing each child its
 * parent's transform and tint. The object tree is read afresh at every paint, so changes to joints
 * show without any notice to the figure.
 */
#include "engine/animation/figure.h"

#include "engine/animation/animator.h"

#include <glm/gtc/matrix_transform.hpp>

namespace {

void paintChildren(Painter& painter, const Object& parent, const Mat4& parentToSpace, const Paint& paint) {
    for (const Object* child : parent.children()) {
        // An inactive child, or one without a part, hides everything under it as well.
        const FigurePart* part = child->isActive() ? child->find<FigurePart>() : nullptr;
        if (!part) continue;
        Paint tinted = paint;
        tinted.color = paint.color * part->color;
        // Skipping the whole branch loses nothing: the tint and the scale carry down, so the parts
        // below would be just as invisible.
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

void Figure::paint(Painter& painter, const Viewpoint& view) const {
    Paint tinted = look;
    tinted.color = look.color * color;
    const Animator* animator = object().find<Animator>();
    // A negative x scale at the root mirrors the whole tree, joints and pictures together.
    const Vec3 size(animator && animator->flipX ? -unit : unit, unit, unit);
    const Mat4 own = painter.transform();
    paintChildren(painter, object(), glm::scale(billboard ? facing(view) : own, size), tinted);
    // Painting the parts has replaced the painter's transform, so the caller's is put back.
    painter.setTransform(own);
}
