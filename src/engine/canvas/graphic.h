#pragma once

#include "engine/canvas/widget.h"
#include "engine/draw/painter.h"

/// The base of what is painted into a widget's rectangle. It never takes the pointer: controls and
/// `Widget::blocksPointer` do.
class Graphic : public CanvasPart {
public:
    Color color;
    bool visible = true;
    /// Grey, glow, shine and the like. Its colour is multiplied by `color`.
    Paint effects;

    /// The painter's transform is the object's own. `look` holds the effects and the alpha of the groups above.
    virtual void paint(Painter& painter, const Box2& rect, Paint look) const = 0;
};
