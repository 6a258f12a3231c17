/*
 * Lays out the live canvases and lists their active objects with the state that their parts give
 * them. Building a walk forgets earlier layouts, sorts the canvases, refreshes each one and visits
 * its tree; the queries then only search that list. Layout also runs without a walk, through
 * `refresh`, and the registry's `fresh` list keeps a root from being laid out twice in a step
 * until something invalidates it. Items hold plain pointers, so a walk must not outlive the
 * objects on it.
 */
#include "engine/canvas/walk.h"

#include "engine/canvas/canvas.h"
#include "engine/canvas/control.h"
#include "engine/canvas/image.h"
#include "engine/canvas/inspect.h"
#include "engine/canvas/layout.h"
#include "engine/draw/drawing.h"
#include "engine/input.h"
#include "engine/object.h"
#include "engine/per_launch.h"
#include "engine/screen.h"
#include "engine/time.h"

#include <algorithm>
#include <tuple>

namespace {

// `live` holds plain pointers: a canvas enters when it is enabled and has to leave when it is
// disabled.
struct Registry {
    std::vector<Canvas*> live;
    unsigned serials = 0;
    /// The roots that were laid out in step `freshIn` and have not changed since.
    std::vector<const Object*> fresh;
    std::int64_t freshIn = -1;
};
PerLaunch<Registry> registry;

/// Below this, a thing counts as faded out or shrunk away.
constexpr float faint = 0.02f;

// Goes on past the first canvas that it meets, since nested canvases are laid out as part of the
// outermost one.
Object* rootCanvasOver(const Object& element) {
    Object* root = nullptr;
    for (const Object* each = &element; each; each = each->parent())
        if (const Canvas* found = each->find<Canvas>()) root = &found->object();
    return root;
}

void layOutRoot(Object& root) {
    const Box2 whole{canvas::size() / -2.f, canvas::size() / 2.f};
    const Vec2 middle = screen::size() / 2.f;
    if (root.scale() != Vec3(canvas::scale())) root.setScale(canvas::scale());
    if (Widget* widget = root.find<Widget>()) {
        widget->place({whole.min + middle, whole.max + middle});
    } else {
        root.setOrigin(Vec3(middle, 0));
        CanvasWalk::placeChildren(root, whole);
    }
}

/// The usual pass skips what is inactive; this one follows the way down to one element.
void layOutInactive(const Object& element, const Object& root) {
    if (&element == &root) return;
    // Outer ones first, because each is placed in the rect of a widget above it. Active ones are
    // passed over: placing what is over them has arranged them too.
    layOutInactive(*element.parent(), root);
    if (element.isActive()) return;
    const Widget* frame = element.parent()->findAbove<Widget>();
    const Box2 room = frame ? frame->placedRect() : Box2{canvas::size() / -2.f, canvas::size() / 2.f};
    Widget* widget = element.find<Widget>();
    if (widget)
        widget->placeWithin(room);
    else
        CanvasWalk::placeChildren(element, room);
}

void applyParts(const Object& object, CanvasState& state) {
    for (const Component* component : object.components())
        if (const auto* part = dynamic_cast<const CanvasPart*>(component); part && part->isEnabled())
            part->affect(state);
}

/// The share of its size at which an object is shown, squared.
float shownArea(const Mat4& world) {
    // At a canvas scale of 2, an object at half its size has a determinant of 1, which gives 1 / 4
    // = 0.25. Callers therefore compare with `faint` squared.
    return std::abs(glm::determinant(glm::mat2(world))) / (canvas::scale() * canvas::scale());
}

} // namespace

void Canvas::onEnable() {
    // A new number each time it is enabled, so among canvases of equal `sortingOrder` the latest
    // one is in front.
    serial = ++registry->serials;
    registry->live.push_back(this);
    object().setPlacer(CanvasWalk::refresh);
    CanvasWalk::invalidate();
    input::setCanvasTest(canvas::covers);
    drawing::setOverlay(canvas::paint);
}

void Canvas::onDisable() {
    std::erase(registry->live, this);
}

void canvas::layOut(const Object& element) {
    // Changing a widget's fields clears nothing by itself, so a root laid out earlier in this step
    // has to be forgotten first.
    CanvasWalk::invalidate();
    CanvasWalk::refresh(element);
}

void CanvasWalk::invalidate() {
    registry->fresh.clear();
}

void CanvasWalk::refresh(const Object& element) {
    Object* root = rootCanvasOver(element);
    if (!root) return;
    // The first call in a step finds an older number here and drops what the last step laid out.
    if (std::exchange(registry->freshIn, gameTime::stepCount()) != gameTime::stepCount()) invalidate();
    if (std::ranges::find(registry->fresh, root) == registry->fresh.end()) {
        // Listed before it is laid out, so that a refresh from within the layout doesn't start it
        // again.
        registry->fresh.push_back(root);
        layOutRoot(*root);
    }
    if (!element.isActiveInTree()) layOutInactive(element, *root);
}

void CanvasWalk::placeChildren(const Object& parent, const Box2& rect) {
    const Layout* layout = parent.find<Layout>();
    const bool arranged = layout && layout->isEnabled();
    for (Object* child : parent.children()) {
        if (!child->isActive()) continue;
        Widget* widget = child->find<Widget>();
        // A child without a widget passes the same rect on to its own children. One with a widget
        // is left to an enabled layout, unless it `floats`.
        if (!widget)
            placeChildren(*child, rect);
        else if (widget->floats || !arranged)
            widget->placeWithin(rect);
    }
}

CanvasWalk::CanvasWalk() {
    invalidate();
    // Sorted as a copy, so `live` keeps the order of enabling.
    std::vector<Canvas*> canvases = registry->live;
    std::ranges::sort(canvases, {}, [](const Canvas* each) { return std::tuple(each->sortingOrder, each->serial); });
    for (Canvas* each : canvases) {
        CanvasState state;
        bool switchedOff = false;
        // A nested canvas is visited on its own, so it has to collect the effects of everything
        // above it here. A disabled canvas above hides it.
        for (const Object* above = each->object().parent(); above; above = above->parent()) {
            applyParts(*above, state);
            if (const Canvas* outer = above->find<Canvas>()) switchedOff |= !outer->isEnabled();
        }
        if (switchedOff) continue;
        refresh(each->object());
        // Set after the parts above have had their say, so a nested canvas starts with the whole
        // screen whatever clip they left.
        state.clip = {Vec2(0), screen::size()};
        visit(each->object(), state, 0);
    }
}

// Lists a parent before its children, which puts whatever is nearer the front later in `all`. The
// state is a copy, so siblings don't affect each other. Nested canvases wait for their own turn in
// the constructor.
void CanvasWalk::visit(Object& object, CanvasState state, int depth) {
    applyParts(object, state);
    Control* control = object.find<Control>();
    all.push_back({&object, object.find<Widget>(), control && control->isEnabled() ? control : nullptr, state, depth});
    for (Object* child : object.children())
        if (child->isActive() && !child->find<Canvas>()) visit(*child, state, depth + 1);
}

const CanvasItem* CanvasWalk::find(const Object& object) const {
    const auto found = std::ranges::find(all, &object, &CanvasItem::object);
    return found == all.end() ? nullptr : &*found;
}

const CanvasItem* CanvasWalk::topmostAt(Vec2 screenPoint) const {
    for (auto item = all.rbegin(); item != all.rend(); ++item)
        if (item->takesPointerAt(screenPoint)) return &*item;
    return nullptr;
}

std::vector<const CanvasItem*> CanvasWalk::controlsOver(const CanvasItem* item) const {
    std::vector<const CanvasItem*> controls;
    while (item) {
        if (item->control && item->control->takesPointer) controls.push_back(item);
        const int depth = item->depth;
        // The closest earlier item of smaller depth is the parent: with depths 0, 1, 2, 2 the last
        // leads back to the 1. A layer begins at depth 0, so stopping there keeps the search out
        // of the canvas before it. `item` must point into `all`.
        if (depth == 0) break;
        while (item->depth >= depth) --item;
    }
    return controls;
}

Box2 CanvasItem::visibleBounds() const {
    return boundsOf(widget ? widget->placedRect() : Box2{}, object->worldMatrix()).intersection(state.clip);
}

bool CanvasItem::isShown() const {
    const Box2 bounds = visibleBounds();
    // Bounds of no size still pass; only a minimum beyond its maximum fails.
    return state.alpha > faint && shownArea(object->worldMatrix()) > faint * faint && bounds.min.x <= bounds.max.x &&
           bounds.min.y <= bounds.max.y;
}

bool CanvasItem::takesPointerAt(Vec2 screenPoint) const {
    if (!widget || !state.takesPointer || !(widget->blocksPointer || (control && control->takesPointer))) return false;
    // A shade is asked for its strength alone, so it takes the pointer outside its rect and clip
    // too.
    if (const Shade* shade = object->find<Shade>()) return shade->strength() > 0;
    const Mat4& world = object->worldMatrix();
    // The size test also guards the inverse below, which doesn't exist for an object scaled to 0.
    if (!state.clip.contains(screenPoint) || shownArea(world) <= faint * faint) return false;
    // Takes the point into the object's own space: at scale 2 and position (100, 50), the point
    // (140, 50) becomes (20, 0).
    return widget->placedRect().contains(glm::inverse(glm::mat2(world)) * (screenPoint - Vec2(world[3])));
}

bool CanvasItem::isUsable() const {
    return control && control->interactable && state.interactable;
}

Box2 boundsOf(const Box2& box, const Mat4& transform) {
    const Vec2 middle(transform * Vec4(box.center(), 0, 1));
    // Each side adds its reach along both screen axes. A box of 4 by 2 after a quarter turn has
    // halves of 1 and 2, so it is 2 wide and 4 high.
    const Vec2 half = (glm::abs(Vec2(transform[0])) * box.size().x + glm::abs(Vec2(transform[1])) * box.size().y) / 2.f;
    return {middle - half, middle + half};
}
