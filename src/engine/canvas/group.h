#pragma once

#include "engine/canvas/widget.h"

/// Fades, greys or switches off its object and all under it as one.
class Group : public CanvasPart {
public:
    float alpha = 1;
    /// 0 in colour, 1 fully grey.
    float grey = 0;
    bool interactable = true;
    /// When off, the pointer passes through.
    bool takesPointer = true;

    void affect(CanvasState& state) const override;
};

/// Keeps its object and all under it inside the widget, for the eye and for the pointer.
class Mask : public CanvasPart {
public:
    /// The eye sees only what lies within the shape of the object's `Image`, which may itself be invisible.
    bool usesPicture = false;

    void affect(CanvasState& state) const override;
};
