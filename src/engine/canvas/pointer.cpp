#include "engine/canvas/canvas.h"
#include "engine/canvas/input_field.h"
#include "engine/canvas/walk.h"
#include "engine/input.h"
#include "engine/object.h"
#include "engine/per_launch.h"
#include "engine/time.h"

namespace {

/// How far the pointer may wander, in canvas units, and still be on its spot.
constexpr float wander = 24;

/// A double click is one press: its second half is meant for what had the first, and for nothing that a window has
/// bared or brought under the pointer since.
class DoubleClick {
public:
    /// Whether a press may reach what it found: a control, or else the world.
    bool admits(Vec2 point, const Ref<Control>& control) {
        const bool onWorld = !control && !input::pointerOnCanvas();
        const bool isSecond = isOnSpot(point) && gameTime::realNow() - releasedAt < longestPause;
        if (isSecond && (control != target || onWorld != hadWorld)) return false;
        if (!control && !onWorld) return true;
        spot = point;
        target = control;
        hadWorld = onWorld;
        return held = true;
    }

    /// After a drag comes no second half: lists are flicked again and again from one spot.
    void release(Vec2 point) {
        if (std::exchange(held, false)) releasedAt = isOnSpot(point) ? gameTime::realNow() : -longestPause;
    }

private:
    bool isOnSpot(Vec2 point) const { return glm::distance(point, spot) < wander * canvas::scale(); }

    /// From a release to the next press.
    static constexpr double longestPause = 0.35;

    Vec2 spot{0};
    Ref<Control> target;
    bool hadWorld = false;
    bool held = false;
    double releasedAt = -longestPause;
};

} // namespace

/// Follows a press from the control that it lands on to its release, and hands it to a list when it turns into a drag.
class PointerRouter {
public:
    void step() {
        const Vec2 point = input::pointer();
        // First, since a press takes the keyboard away.
        if (InputField* field = InputField::focused()) field->readKeys();
        if (input::pointerPressed()) press(point);
        if (holder && (!holder->isLive() || !holder->interactable)) letGo();
        if (input::pointerHeld() || input::pointerReleased()) move(point);
        if (input::pointerReleased()) release(point);
        if (!input::pointerHeld()) letGo();
        if (input::wheel() != 0) turnWheel(point);
    }

private:
    /// The controls at a point, nearest first; one that is switched off is absent.
    static std::vector<Ref<Control>> controlsAt(Vec2 point) {
        const CanvasWalk walk;
        std::vector<Ref<Control>> found;
        for (const CanvasItem* item : walk.controlsOver(walk.topmostAt(point)))
            found.emplace_back(item->isUsable() ? item->control : nullptr);
        return found;
    }

    void press(Vec2 point) {
        letGo();
        candidates = controlsAt(point);
        if (!doubleClick.admits(point, candidates.empty() ? nullptr : candidates.front())) {
            candidates.clear();
            input::claimPress();
        }
        start = last = point;
        dragging = false;
        if (InputField* field = InputField::focused()) field->blur();
        if (!candidates.empty() && candidates.front()) take(*candidates.front(), point);
    }

    void move(Vec2 point) {
        if (!dragging && glm::distance(point, start) > wander * canvas::scale()) beginDrag(point);
        if (!dragging || !holder) return;
        const Vec2 delta = point - std::exchange(last, point);
        holder->onDrag(point, delta);
        holder->dragged(delta / canvas::scale());
    }

    void beginDrag(Vec2 point) {
        for (const Ref<Control>& each : std::exchange(candidates, {})) {
            if (!each || !each->isLive() || !each->takesDrag(point - start)) continue;
            if (each != holder) take(*each, point);
            dragging = true;
            return;
        }
    }

    void release(Vec2 point) {
        const Ref<Control> target = holder;
        candidates.clear();
        doubleClick.release(point);
        if (!target) return;
        const std::vector<Ref<Control>> under = controlsAt(point);
        letGo();
        if (dragging || under.empty() || under.front() != target) return;
        target->onClick();
        target->clicked();
    }

    void turnWheel(Vec2 point) {
        for (const Ref<Control>& each : controlsAt(point))
            if (each && each->onWheel(input::wheel())) return;
    }

    void take(Control& control, Vec2 point) {
        letGo();
        holder = control;
        control.held = true;
        control.onPress(point);
        control.pressed();
    }

    void letGo() {
        const Ref<Control> control = std::exchange(holder, nullptr);
        if (!control) return;
        control->held = false;
        control->onRelease();
        control->released();
    }

    DoubleClick doubleClick;
    Ref<Control> holder;
    std::vector<Ref<Control>> candidates;
    Vec2 start{0};
    Vec2 last{0};
    bool dragging = false;
};

void canvas::handleInput() {
    static PerLaunch<PointerRouter> router;
    guarded(nullptr, "the canvas's input", [] { router->step(); });
}
