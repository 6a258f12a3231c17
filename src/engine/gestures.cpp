/*
 * Turns the pointer's state in this step into touch and drag signals for the world. What a press
 * hit and how far it has strayed stay in `touch` from step to step, so `raiseGestures` has to run
 * after the step's input has been read and the canvas has had its turn.
 */
#include "engine/input.h"
#include "engine/object.h"
#include "engine/physics.h"
#include "engine/runtime/phases.h"
#include "engine/screen.h"

namespace {

/// How far the pointer may wander, as a share of the screen's shorter side, and still be tapping.
constexpr float dragThreshold = 0.02f;

struct {
    Vec2 start{0};
    Ref<Object> firstPicked;
    bool dragging = false;
    bool sideways = false;
} touch;

} // namespace

Gestures& gestures() {
    static Gestures signals;
    return signals;
}

void phase::raiseGestures() {
    if (!(input::pointerHeld() || input::pointerReleased()) || input::pointerOnCanvas()) return;

    const Vec2 pointer = input::pointer();
    Object* const picked = physics::pick(pointer);
    // Both flags fall back to false here, so a new press starts as a tap.
    if (input::pointerPressed()) touch = {pointer, picked};
    if (input::pointerHeld()) {
        const float slack = dragThreshold * static_cast<float>(std::min(screen::width(), screen::height()));
        // The flags stick until the next press: coming back to the start does not undo a drag. On
        // a 1080 by 1920 screen the slack is 21.6.
        touch.dragging |= glm::distance(pointer, touch.start) > slack;
        touch.sideways |= std::abs(pointer.x - touch.start.x) > slack;
    }
    const Gesture touching{pointer, input::pointerDelta(), picked, touch.sideways};
    Gesture dragging = touching;
    dragging.picked = touch.firstPicked.get();

    if (input::pointerReleased()) {
        gestures().touchUp(touching);
        if (touch.dragging) gestures().dragEnd(dragging);
        return;
    }
    if (touch.dragging) gestures().drag(dragging);
    gestures().touchDown(touching);
}
