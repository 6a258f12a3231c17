#pragma once

/// The pointer and the keys, as they stand in this step. All input enters through `post`.

#include "engine/math.h"
#include "engine/signal.h"
#include "platform/input.h"

#include <string>

class Object;

namespace input {

/// Queues an event. A press, the moves after it and its release never fall into one step, however close they came.
void post(InputEvent event);

/// In screen coordinates.
Vec2 pointer();
/// How far it moved in this step.
Vec2 pointerDelta();
bool pointerPressed();
bool pointerHeld();
bool pointerReleased();
/// Notches turned in this step, positive away from the player.
float wheel();

bool keyPressed(Key key);
bool keyHeld(Key key);
bool keyReleased(Key key);
/// What was typed in this step, as UTF-8.
const std::string& typed();

/// Whether the canvas has the pointer: the press that is held or was just released began on it, or with no press, the
/// pointer lies over it. Gestures stay silent then, and code that polls the pointer for the world should ask too.
bool pointerOnCanvas();
/// Gives the press that has just begun to the canvas.
void claimPress();
/// How the canvas answers whether it takes the pointer at a point of the screen.
void setCanvasTest(bool (*covers)(Vec2 screenPoint));

/// A link was dropped onto the window.
Signal<const std::string&>& linkDropped();
/// The window has a new size.
Signal<>& resized();

} // namespace input

/// What a finger is doing to the world.
struct Gesture {
    Vec2 position{0};
    /// In this step.
    Vec2 delta{0};
    /// For touches, what is under the pointer now; for drags, what was under it at the start. May be null.
    Object* picked = nullptr;
    /// Whether the pointer has left its first spot to the left or right since it was pressed.
    bool sideways = false;
};

/// Raised in the input phase of a step, for presses that did not begin on the canvas.
struct Gestures {
    /// In every step while the pointer is held, the first too.
    Signal<const Gesture&> touchDown;
    Signal<const Gesture&> touchUp;
    /// Before `touchDown`, in every step from when the held pointer leaves the spot where it was pressed.
    Signal<const Gesture&> drag;
    /// After `touchUp`.
    Signal<const Gesture&> dragEnd;
};

Gestures& gestures();
