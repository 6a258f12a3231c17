/*
 * Works out a widget's box from its anchors, its size and what its parts measure. `placeWithin`
 * finds the box in the parent's rect, and `place` stores it and goes on to the children, so layout
 * runs down the tree. `rect` and `screenRect` force a layout before they answer.
 */
#include "engine/canvas/widget.h"

#include "engine/canvas/canvas.h"
#include "engine/canvas/walk.h"
#include "engine/object.h"

#include <algorithm>

namespace {

template <class Call>
void forEachPart(const Object& object, Call call) {
    for (Component* component : object.components())
        if (auto* part = dynamic_cast<CanvasPart*>(component); part && part->isEnabled()) call(*part);
}

} // namespace

Widget& CanvasPart::widget() const {
    return object().get<Widget>();
}

void Widget::onEnable() {
    CanvasWalk::invalidate();
}

void Widget::onDisable() {
    CanvasWalk::invalidate();
}

void Widget::stretch(Insets margin) {
    anchorMin = anchor::bottomLeft;
    anchorMax = anchor::topRight;
    // Between spread anchors the size is added to the span: in a parent 400 wide, margins of 10
    // and 30 give -40 and so a width of 360.
    size = -margin.total();
    object().setPosition(Vec2(margin.left, margin.bottom) + size * pivot);
}

Box2 Widget::rect() const {
    canvas::layOut(object());
    return placedRect();
}

Box2 Widget::screenRect() const {
    const Box2 own = rect();
    return boundsOf(own, object().worldMatrix());
}

float Widget::preferredWidth() const {
    float width = size.x;
    if (hugsWidth) forEachPart(object(), [&](const CanvasPart& part) { width = std::max(width, part.contentWidth()); });
    // `maxWidth` limits only the growth beyond `size.x`, never that size itself.
    return std::clamp(width, 0.f, std::max(maxWidth, size.x));
}

float Widget::preferredHeight(float width) const {
    float height = std::max(size.y, 0.f);
    if (hugsHeight)
        forEachPart(object(), [&](const CanvasPart& part) { height = std::max(height, part.contentHeight(width)); });
    return height;
}

void Widget::placeWithin(const Box2& parentRect) {
    const Vec2 span = (anchorMax - anchorMin) * parentRect.size();
    Vec2 extent = glm::max(span + size, Vec2(0));
    if (anchorMin.x == anchorMax.x) extent.x = preferredWidth();
    // Comes after the width, since the height of wrapped content depends on it.
    if (anchorMin.y == anchorMax.y) extent.y = preferredHeight(extent.x);

    Vec2 origin = parentRect.min + anchorMin * parentRect.size() + span * pivot;
    if (scalesToFit) {
        const Box2 room = fitMargin.inside(parentRect);
        const Vec2 shares = room.size() / glm::max(extent, Vec2(1));
        // Only ever shrinks: 400 by 200 in a room of 300 by 200 gets 0.75. The box keeps its full
        // extent, as the object's scale does the shrinking.
        const float factor = clamp01(std::min(shares.x, shares.y));
        if (object().scale() != Vec3(factor)) object().setScale(factor);
        origin = room.center() + (pivot - anchor::center) * extent * factor;
    }
    place({origin - pivot * extent, origin + (1.f - pivot) * extent});
}

void Widget::place(const Box2& box) {
    placedSize = box.size();
    const Vec3 origin(box.min + pivot * placedSize, 0);
    if (object().origin() != origin) object().setOrigin(origin);

    // Parts may set the children's anchors before these are placed, as a slider does, and read the
    // results afterwards, as a scroll view does.
    forEachPart(object(), [](CanvasPart& part) { part.beforeChildren(); });
    CanvasWalk::placeChildren(object(), placedRect());
    forEachPart(object(), [](CanvasPart& part) { part.afterChildren(); });
}
