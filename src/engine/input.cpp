#include "engine/input.h"

#include "engine/loop.h"
#include "engine/runtime/lifecycle.h"
#include "engine/runtime/phases.h"
#include "engine/screen.h"

#include <algorithm>
#include <array>
#include <deque>

namespace {

struct Switch {
    bool held = false;
    bool changed = false;

    /// False if it has already changed in this step, so that the event must wait for the next.
    bool set(bool down) {
        if (down == held) return true;
        if (changed) return false;
        held = down;
        return changed = true;
    }
};

struct {
    std::deque<InputEvent> queue;
    Vec2 pointer{0};
    Vec2 pointerBefore{0};
    Vec2 pressedAt{0};
    Switch button;
    bool pressOnCanvas = false;
    std::array<Switch, 4> keys;
    float wheel = 0;
    std::string typed;
    bool focused = true;
} state;

bool (*canvasCovers)(Vec2) = nullptr;

Switch& switchOf(Key key) {
    return state.keys.at(static_cast<std::size_t>(key));
}

bool takePointer(const InputEvent& event) {
    // The press or release is seen at its own spot; later moves wait.
    if (state.button.changed) return false;
    // Nor is a release seen before most of its way, or a quick flick would be a tap. Otherwise it keeps its speed.
    if (event.kind == InputEvent::Kind::PointerUp && input::pointerHeld() &&
        glm::length(input::pointerDelta()) > glm::distance(state.pointerBefore, state.pressedAt))
        return false;
    state.pointer = {event.x, screen::size().y - event.y};
    if (event.kind == InputEvent::Kind::PointerMove) return true;
    state.button.set(event.kind == InputEvent::Kind::PointerDown);
    if (input::pointerPressed()) {
        state.pointerBefore = state.pressedAt = state.pointer;
        state.pressOnCanvas = canvasCovers && canvasCovers(state.pointer);
    }
    return true;
}

/// False if the event has to wait for the next step.
bool take(const InputEvent& event) {
    using Kind = InputEvent::Kind;
    switch (event.kind) {
    case Kind::PointerDown:
    case Kind::PointerMove:
    case Kind::PointerUp: return takePointer(event);
    // A text and the keys around it are read in different steps, in the order in which they came.
    case Kind::KeyDown:
    case Kind::KeyUp: return state.typed.empty() && switchOf(event.key).set(event.kind == Kind::KeyDown);
    case Kind::Wheel: state.wheel += event.y; break;
    case Kind::Text:
        if (std::ranges::any_of(state.keys, &Switch::changed)) return false;
        state.typed += event.text;
        break;
    case Kind::Resize:
        screen::setSize(roundToInt(event.x), roundToInt(event.y));
        input::resized().emit();
        break;
    case Kind::FocusLost:
    case Kind::FocusGained:
        if (const bool focused = event.kind == Kind::FocusGained; std::exchange(state.focused, focused) != focused)
            Lifecycle::tellFocus(focused);
        break;
    case Kind::LinkDropped: input::linkDropped().emit(event.text); break;
    case Kind::Close: loop::requestQuit(); break;
    }
    return true;
}

} // namespace

void phase::readInput() {
    state.button.changed = false;
    for (Switch& key : state.keys) key.changed = false;
    state.pointerBefore = state.pointer;
    state.wheel = 0;
    state.typed.clear();
    while (!state.queue.empty() && take(state.queue.front())) state.queue.pop_front();
}

void phase::resetInput() {
    state = {};
}

namespace input {

void post(InputEvent event) {
    state.queue.push_back(std::move(event));
}

Vec2 pointer() {
    return state.pointer;
}
Vec2 pointerDelta() {
    return state.pointer - state.pointerBefore;
}
bool pointerPressed() {
    return state.button.changed && state.button.held;
}
bool pointerHeld() {
    return state.button.held;
}
bool pointerReleased() {
    return state.button.changed && !state.button.held;
}
float wheel() {
    return state.wheel;
}

bool keyPressed(Key key) {
    return switchOf(key).changed && switchOf(key).held;
}
bool keyHeld(Key key) {
    return switchOf(key).held;
}
bool keyReleased(Key key) {
    return switchOf(key).changed && !switchOf(key).held;
}
const std::string& typed() {
    return state.typed;
}

bool pointerOnCanvas() {
    if (pointerHeld() || pointerReleased()) return state.pressOnCanvas;
    return canvasCovers && canvasCovers(state.pointer);
}

void claimPress() {
    state.pressOnCanvas = true;
}

void setCanvasTest(bool (*covers)(Vec2)) {
    canvasCovers = covers;
}

Signal<const std::string&>& linkDropped() {
    static Signal<const std::string&> signal;
    return signal;
}

Signal<>& resized() {
    static Signal<> signal;
    return signal;
}

} // namespace input
