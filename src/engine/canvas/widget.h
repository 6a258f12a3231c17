#pragma once

#include "engine/component.h"

/// Points of a rectangle, as shares of its size from the bottom left.
namespace anchor {
inline constexpr Vec2 topLeft{0, 1}, top{0.5f, 1}, topRight{1, 1};
inline constexpr Vec2 left{0, 0.5f}, center{0.5f, 0.5f}, right{1, 0.5f};
inline constexpr Vec2 bottomLeft{0, 0}, bottom{0.5f, 0}, bottomRight{1, 0};
} // namespace anchor

/// Distances inwards from the edges of a rectangle.
struct Insets {
    float left, right, top, bottom;

    constexpr Insets(float all = 0) : Insets(all, all) {}
    constexpr Insets(float sides, float ends) : Insets(sides, sides, ends, ends) {}
    constexpr Insets(float left, float right, float top, float bottom)
        : left(left), right(right), top(top), bottom(bottom) {}

    Vec2 total() const { return {left + right, top + bottom}; }
    Box2 inside(const Box2& box) const { return {box.min + Vec2(left, bottom), box.max - Vec2(right, top)}; }
};

/// The rectangle of an object on the canvas. Its pivot sits at the object's position, which counts from the anchor in
/// the parent's rectangle, or from the place that the parent's `Layout` gives it. So moving the object, by hand or by a
/// tween, never fights the layout.
class Widget : public Component {
public:
    Vec2 anchorMin = anchor::center;
    Vec2 anchorMax = anchor::center;
    Vec2 pivot = anchor::center;
    /// Added to the span between the anchors: with both at one point, simply the size.
    Vec2 size{100, 100};

    /// Grows beyond `size` to hold its `Text`, or the children of its `Layout`.
    bool hugsWidth = false;
    bool hugsHeight = false;
    float maxWidth = 1e5f;
    /// In a column it takes the full width; in a row, a share of the width left over.
    bool fills = false;
    /// Keeps to its anchors even where the parent has a `Layout`.
    bool floats = false;
    /// Sits in the middle of the parent, and sets its object's scale so as to stay `fitMargin` inside it.
    bool scalesToFit = false;
    Insets fitMargin;
    /// Keeps the pointer from whatever lies under it, the world included.
    bool blocksPointer = false;

    void setAnchor(Vec2 point) { anchorMin = anchorMax = point; }
    /// Follows the parent's edges.
    void stretch(Insets margin = {});

    /// In the object's own space, and on the screen. Both lay out first.
    Box2 rect() const;
    Box2 screenRect() const;
    /// The rectangle as the last layout left it: for painting and arranging.
    Box2 placedRect() const { return {-pivot * placedSize, (1.f - pivot) * placedSize}; }

    float preferredWidth() const;
    float preferredHeight(float width) const;
    /// Puts it in `box`, given in the parent's space, and arranges all that is active under it.
    void place(const Box2& box);
    /// The same, by its anchors.
    void placeWithin(const Box2& parentRect);

private:
    void onEnable() override;
    void onDisable() override;

    Vec2 placedSize{0};
};

/// How a part of the tree is shown: each object hands this on to its children.
struct CanvasState {
    float alpha = 1;
    float grey = 0;
    bool interactable = true;
    bool takesPointer = true;
    /// How many times as large it will be once it has opened.
    float growthAhead = 1;
    /// In screen pixels.
    Box2 clip{Vec2(-1e6f), Vec2(1e6f)};
    /// Applied on the screen to the looks alone, as when a button is pressed.
    Mat4 distortion{1};
};

/// The base of the components that work with their object's `Widget`.
class CanvasPart : public Component {
public:
    /// An absent-reference error if the object has none.
    Widget& widget() const;

    /// The room that its content wants, for a widget that hugs.
    virtual float contentWidth() const { return 0; }
    virtual float contentHeight(float /*width*/) const { return 0; }
    /// Its widget has its place; the children come next.
    virtual void beforeChildren() {}
    virtual void afterChildren() {}
    /// Changes how its object and all under it are shown.
    virtual void affect(CanvasState& /*state*/) const {}
};
