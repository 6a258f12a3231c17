#pragma once

#include "engine/canvas/widget.h"
#include "engine/signal.h"

/// What answers the pointer within its widget's rectangle; the base of buttons, sliders and lists. On its own it is an
/// area that reports pointer events. Points are screen pixels.
class Control : public CanvasPart {
public:
    /// When off, it still keeps the pointer from what lies under it.
    bool interactable = true;
    /// When off, the pointer passes through.
    bool takesPointer = true;
    /// The world gets the pointer as well, as under the scroll area of a map.
    bool sharesPointer = false;

    Signal<> pressed;
    /// Follows every press, also one that a list took over as a drag.
    Signal<> released;
    /// Released over the control, without a drag.
    Signal<> clicked;
    /// With the step's movement in canvas units. A control that has a listener here keeps its drags to itself.
    Signal<Vec2> dragged;

    bool isHeld() const { return held; }

private:
    friend class PointerRouter;

    virtual void onPress(Vec2 /*point*/) {}
    /// Asked of the pressed control and then of those above it, once the pointer has moved off its spot.
    virtual bool takesDrag(Vec2 /*direction*/) const { return !dragged.empty(); }
    /// In every step of a drag, moving or not.
    virtual void onDrag(Vec2 /*point*/, Vec2 /*delta*/) {}
    virtual void onRelease() {}
    virtual void onClick() {}
    /// False passes it on upwards.
    virtual bool onWheel(float /*notches*/) { return false; }

    bool held = false;
};
