#pragma once

#include "engine/canvas/widget.h"

#include <vector>

class Control;

/// One active object of the canvas, as it is shown now.
struct CanvasItem {
    Object* object;
    /// Either may be null.
    Widget* widget;
    Control* control;
    CanvasState state;
    /// Below the top of its layer, which is 0.
    int depth;

    /// The upright bounds on the screen, within the clip.
    Box2 visibleBounds() const;
    bool isShown() const;
    bool takesPointerAt(Vec2 screenPoint) const;
    bool isUsable() const;
};

/// The canvas's own: lays out every live canvas and lists what is on them, back to front. Drawing, the pointer and
/// inspection all start from this, so they cannot disagree, and a step in which none of them runs pays nothing.
class CanvasWalk {
public:
    CanvasWalk();

    const std::vector<CanvasItem>& items() const { return all; }
    const CanvasItem* find(const Object& object) const;
    const CanvasItem* topmostAt(Vec2 screenPoint) const;
    /// The controls on `item` and over it within its layer, nearest first.
    std::vector<const CanvasItem*> controlsOver(const CanvasItem* item) const;

    /// Lays out around `element` unless that has been done in this step and no widget has come or gone since.
    static void refresh(const Object& element);
    static void invalidate();
    /// Arranges the active children of `parent` that no layout places.
    static void placeChildren(const Object& parent, const Box2& rect);

private:
    void visit(Object& object, CanvasState state, int depth);

    std::vector<CanvasItem> all;
};

/// The upright bounds of a box after a transform.
Box2 boundsOf(const Box2& box, const Mat4& transform);
