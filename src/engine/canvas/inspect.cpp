/*
 * Answers what the player can see and reach by asking a fresh walk of the canvas in each query.
 * Reachability is tested by probing points in a control's visible bounds and checking which
 * control the pointer would meet first. The button query judges looks apart from whether the
 * control is on. Scrolling works differently: it climbs the object tree and moves the lists it
 * meets.
 */
#include "engine/canvas/inspect.h"

#include "engine/canvas/button.h"
#include "engine/canvas/scroll_view.h"
#include "engine/canvas/text.h"
#include "engine/canvas/walk.h"
#include "engine/object.h"

#include <algorithm>

namespace {

/// The middle first; the others are for a control that is partly covered.
constexpr Vec2 probes[] = {{0.5f, 0.5f}, {0.5f, 0.2f}, {0.5f, 0.8f}, {0.2f, 0.5f}, {0.8f, 0.5f},
                           {0.1f, 0.1f}, {0.9f, 0.1f}, {0.1f, 0.9f}, {0.9f, 0.9f}};

/// Where the pointer would find it, whether it is on or off.
std::optional<Vec2> pointOf(const CanvasWalk& walk, const CanvasItem& item) {
    if (!item.isShown()) return {};
    const Box2 bounds = item.visibleBounds();
    for (const Vec2 probe : probes) {
        // Probes are shares of the visible part, not of the whole widget: bounds from (100, 200)
        // to (300, 300) and probe (0.5, 0.2) give (200, 220).
        const Vec2 point = bounds.min + bounds.size() * probe;
        // Another control reached first means this spot is covered, so the next probe is tried.
        const std::vector<const CanvasItem*> reached = walk.controlsOver(walk.topmostAt(point));
        if (!reached.empty() && reached.front() == &item) return point;
    }
    return {};
}

std::optional<Vec2> reach(const CanvasWalk& walk, const CanvasItem& item) {
    return item.isUsable() ? pointOf(walk, item) : std::nullopt;
}

/// Whether anything of it can be seen, in full colour.
bool isBright(const CanvasWalk& walk, const CanvasItem& button) {
    constexpr float full = 0.9f;
    // Allows grey up to 0.1 and requires an inherited alpha of at least 0.9.
    if (button.state.grey > 1 - full || button.state.alpha < full) return false;
    return std::ranges::any_of(button.object->allBelow<Graphic>(), [&](const Graphic* graphic) {
        const CanvasItem* item = walk.find(graphic->object());
        // One graphic at or under the button is enough, and its own alpha need only exceed 0.1. An
        // object that the walk does not hold is skipped.
        return item && item->isShown() && graphic->isEnabled() && graphic->visible && graphic->color.a > 1 - full;
    });
}

} // namespace

namespace canvas {

Object* objectAt(Vec2 screenPoint) {
    const CanvasWalk walk;
    const CanvasItem* item = walk.topmostAt(screenPoint);
    return item ? item->object : nullptr;
}

bool covers(Vec2 screenPoint) {
    const Object* top = objectAt(screenPoint);
    const Control* control = top ? top->find<Control>() : nullptr;
    // Only a control on the topmost object itself can share the pointer; an object there without
    // one covers the world.
    return top && !(control && control->sharesPointer);
}

std::vector<ReachableControl> controls() {
    const CanvasWalk walk;
    std::vector<ReachableControl> found;
    for (const CanvasItem& item : walk.items())
        if (const std::optional<Vec2> point = reach(walk, item)) found.push_back({item.object, *point});
    return found;
}

std::vector<ReachableControl> brightButtons() {
    const CanvasWalk walk;
    std::vector<ReachableControl> found;
    // Uses `pointOf` rather than `reach`, so a button that is off but still looks bright is kept.
    for (const CanvasItem& item : walk.items())
        if (dynamic_cast<const Button*>(item.control) && isBright(walk, item))
            if (const std::optional<Vec2> point = pointOf(walk, item)) found.push_back({item.object, *point});
    return found;
}

std::optional<Vec2> tapPoint(const Object& target) {
    const Control* control = target.findBelow<Control>();
    // The search goes down before it goes up, so a row containing a button gives that button
    // rather than a control around the row.
    if (!control) control = target.findAbove<Control>();
    if (!control || !target.isActiveInTree()) return {};
    const CanvasWalk walk;
    const CanvasItem* item = walk.find(control->object());
    return item ? reach(walk, *item) : std::nullopt;
}

void scrollIntoView(const Object& target) {
    // Climbs to the root, so nested lists are each scrolled, the innermost first.
    for (const Object* each = &target; each->parent(); each = each->parent()) {
        ScrollView* view = each->parent()->findAbove<ScrollView>();
        // Acts only where `each` is a direct child of the view's content. This handles a view at a
        // single level of the climb, and makes `each` the page when the view is paged.
        if (!view || !view->content || &view->content->object() != each->parent()) continue;
        if (auto* paged = dynamic_cast<SnapList*>(view)) {
            const std::vector<Object*>& pages = each->parent()->children();
            // Inactive pages take no number: with an inactive second page, the third child is page
            // 1, counted from 0.
            const auto before = std::count_if(pages.begin(), pages.begin() + each->siblingIndex(),
                                              [](const Object* page) { return page->isActive(); });
            paged->goToPage(static_cast<int>(before), false);
        } else {
            // Reveals the original target, not the child of the content that holds it, which may
            // be much larger.
            view->reveal(target);
        }
    }
}

bool isShown(const Object& element) {
    const CanvasWalk walk;
    const CanvasItem* item = walk.find(element);
    return item && item->isShown();
}

std::vector<Text*> labels() {
    const CanvasWalk walk;
    std::vector<Text*> found;
    for (const CanvasItem& item : walk.items()) {
        Text* label = item.object->find<Text>();
        // Unlike the reachability queries, this does not ask whether something lies on top of the
        // text.
        if (label && label->isEnabled() && label->visible && label->color.a > 0 && !label->text.empty() &&
            item.isShown())
            found.push_back(label);
    }
    return found;
}

} // namespace canvas
