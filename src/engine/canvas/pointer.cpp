#include "engine/canvas/canvas.h"
#include "engine/canvas/input_field.h"
#include "engine/canvas/walk.h"
#include "engine/input.h"
#include "engine/object.h"
#include "engine/per_launch.h"

/// Follows a press from the control that it lands on to its release, and hands it to a list when it turns into a drag.
class PointerRouter {
public:
    void step() {
        const Vec2 point = input::pointer();
        if (input::pointerPressed()) press(point);
        if (holder && (!holder->isLive() || !holder->interactable)) letGo();
        if (input::pointerHeld() || input::pointerReleased()) move(point);
        if (input::pointerReleased()) release(point);
        if (!input::pointerHeld()) letGo();
        if (input::wheel() != 0) turnWheel(point);
        if (InputField* field = InputField::focused()) field->readKeys();
    }

private:
    /// In canvas units.
    static constexpr float dragThreshold = 24;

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
        start = last = point;
        dragging = false;
        if (InputField* field = InputField::focused()) field->blur();
        if (!candidates.empty() && candidates.front()) take(*candidates.front(), point);
    }

    void move(Vec2 point) {
        if (!dragging && glm::distance(point, start) > dragThreshold * canvas::scale()) beginDrag(point);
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
