/*
 * Implements the handle itself: how it wraps an object, where its children go, and the modifiers
 * for place, layout, looks and idle motion. Each handle keeps two pointers, `self` for what
 * modifiers change and `inner` for where children and the layout live; they differ for a scrolling
 * list. Modifiers write straight to the object's components and return the handle, so in a chain
 * the later call wins where two touch the same field. Landscape variants are recorded as
 * differences and replayed when the screen turns.
 */
#include "scenes/kit/node.h"

#include "engine/input.h"
#include "engine/screen.h"
#include "engine/tween.h"
#include "scenes/kit/kit.h"

namespace kit {
namespace {

/// All that the landscape modifiers change.
struct Placement {
    Vec2 anchorMin, anchorMax, pivot, size, position;
    bool hugsWidth, hugsHeight, floats;

    // The position comes from the object, as the widget does not hold it; `applyOver` writes it
    // back there.
    static Placement of(const Widget& w) {
        return {w.anchorMin, w.anchorMax,  w.pivot, w.size, Vec2(w.object().position()),
                w.hugsWidth, w.hugsHeight, w.floats};
    }

    /// Sets only what differs from `other`, so that several modifiers, and the game, do not undo each other.
    void applyOver(const Placement& other, Widget& w) const {
        const auto set = [](auto& field, auto mine, auto theirs) {
            // A landscape size, for instance, writes `size` and leaves an anchor set by another
            // modifier alone.
            if (mine != theirs) field = mine;
        };
        set(w.anchorMin, anchorMin, other.anchorMin);
        set(w.anchorMax, anchorMax, other.anchorMax);
        set(w.pivot, pivot, other.pivot);
        set(w.size, size, other.size);
        set(w.hugsWidth, hugsWidth, other.hugsWidth);
        set(w.hugsHeight, hugsHeight, other.hugsHeight);
        set(w.floats, floats, other.floats);
        if (position != other.position) w.object().setPosition(position);
    }
};

/// An endless motion that runs only while its object is on show, so closed windows cost nothing.
class IdleMotion : public Component {
public:
    std::function<void(Object&, float)> apply;
    float period = 1;

private:
    void onEnable() override {
        // The tween belongs to this component, not to the object, so `onDisable` ends this motion
        // and leaves others on the same object running. Showing the object again starts from phase
        // 0.
        tween::value(*this, 0.f, 1.f, period, [this](float phase) { apply(object(), phase); })
            .ease(Ease::Linear)
            .loops(Tween::forever);
    }
    void onDisable() override { tween::kill(*this); }
};

void addMotion(Object& object, float period, std::function<void(Object&, float)> apply) {
    // Plain `add`, not `ensure`: a node may pulse and spin at once, with one component for each.
    auto& motion = object.add<IdleMotion>();
    motion.period = period;
    motion.apply = std::move(apply);
}

// Reuses a component already present, so calling a modifier twice changes its settings rather than
// stacking a second copy.
template <class T>
T& ensure(Object& object) {
    T* found = object.find<T>();
    return found ? *found : object.add<T>();
}

} // namespace

Node::Node(Object& object) : self(&object), inner(&object) {
    // An added widget spans its parent, with no size beyond its anchors. An existing one is left
    // as it was set up.
    if (!object.find<Widget>()) {
        auto& added = object.add<Widget>();
        added.anchorMin = anchor::bottomLeft;
        added.anchorMax = anchor::topRight;
        added.size = Vec2(0);
    }
    // Decided once, when the handle is made. A handle taken before the view had content goes on
    // adding children to the view itself.
    if (const ScrollView* view = object.find<ScrollView>(); view && view->content) inner = &view->content->object();
}

Node into(Object& object) {
    Node node(object);
    // The node that a maker returns is a new handle with this flag clear, so makers called on that
    // one add children as usual.
    node.buildsInPlace = true;
    return node;
}

Node screen(Scene& scene, std::string name, int order) {
    Object& root = scene.add(std::move(name));
    root.add<Canvas>().sortingOrder = order;
    return root;
}

Node Node::make(std::string name) const {
    const Node made(buildsInPlace ? *self : inner->addChild(std::move(name)));
    // Replaces the spanning anchors that the constructor gives a new widget, so a new node starts
    // at the parent's middle.
    made.widget().setAnchor(anchor::center);
    return made;
}

Node Node::operator[](std::string_view name) const {
    // A direct child wins over a deeper part of the same name. The search starts at the object,
    // not at `inner`.
    Object* found = self->findChild(name);
    return *Ref<Object>(found ? found : self->findDescendant(name));
}

Node Node::at(Vec2 anchorPoint, Vec2 offset) const {
    widget().setAnchor(anchorPoint);
    widget().pivot = anchor::center;
    widget().floats = true;
    self->setPosition(offset);
    return *this;
}

Node Node::dock(Vec2 anchorPoint, Vec2 margin) const {
    // Turns a margin into an offset that points into the parent: {50, 40} at the top right becomes
    // (-50, -40). On a centred axis the sign stays positive.
    const Vec2 inwards(anchorPoint.x > 0.5f ? -1 : 1, anchorPoint.y > 0.5f ? -1 : 1);
    // `at` centres the pivot, so the docking pivot has to be set after it.
    at(anchorPoint, margin * inwards).widget().pivot = anchorPoint;
    return *this;
}

Node Node::stretch(Insets margin) const {
    widget().stretch(margin);
    widget().floats = true;
    return *this;
}

Node Node::along(Vec2 edge, float thickness) const {
    // The axis to span: 0, across, for the top or bottom edge; 1, upwards, for the left or right.
    // The right edge with 12 gives a strip 12 wide whose height follows the parent.
    const int span = edge.x == 0.5f ? 0 : 1;
    // `dock` sets both anchors to one point, so it must run before the spanned axis is opened up
    // below.
    Widget& own = dock(edge).size(thickness, thickness).widget();
    own.anchorMin[span] = 0;
    own.anchorMax[span] = 1;
    own.size[span] = 0;
    return *this;
}

Node Node::size(float newWidth, float newHeight) const {
    return width(newWidth).height(newHeight);
}

Node Node::width(float value) const {
    widget().size.x = value;
    // A fixed width ends hugging and filling, so `fill` has to come after `size` or `width` in a
    // chain.
    widget().hugsWidth = widget().fills = false;
    return *this;
}

Node Node::height(float value) const {
    widget().size.y = value;
    widget().hugsHeight = false;
    return *this;
}

Node Node::maxWidth(float value) const {
    widget().maxWidth = value;
    return *this;
}

Node Node::fill() const {
    widget().fills = true;
    return *this;
}

Node Node::hugging() const {
    widget().hugsWidth = widget().hugsHeight = true;
    return *this;
}

Node Node::scaleToFit(Insets margin) const {
    widget().scalesToFit = widget().floats = true;
    widget().fitMargin = margin;
    return *this;
}

Node Node::scaled(float factor) const {
    self->setScale(factor);
    return *this;
}

Node Node::turned(float degrees) const {
    self->setEuler({0, 0, degrees});
    return *this;
}

Node Node::behind() const {
    self->setSiblingIndex(0);
    return *this;
}

Node Node::onLayer(int order) const {
    ensure<Canvas>(*self).sortingOrder = order;
    return *this;
}

Node Node::oriented(std::function<void(Node, bool)> arrange) const {
    // The leading `::` reaches the engine's namespace, since `kit::screen` is a function here.
    arrange(*this, ::screen::isLandscape());
    // Shared, so that copies of the handler agree on the orientation last applied.
    auto applied = std::make_shared<bool>(::screen::isLandscape());
    input::resized().connect(*self, [node = *this, arrange, applied] {
        // Stores the new orientation and compares it with the old, so a resize that keeps the
        // orientation does not arrange again.
        if (std::exchange(*applied, ::screen::isLandscape()) != ::screen::isLandscape()) arrange(node, *applied);
    });
    return *this;
}

// Runs `change` on the node for real and notes the placement before and after. `oriented` then
// applies the side that fits the screen, which in portrait takes the change back at once. Portrait
// settings must come earlier in the chain: a field that the change touches returns to its value
// from before this call.
Node Node::inLandscape(const std::function<void()>& change) const {
    const Placement upright = Placement::of(widget());
    change();
    const Placement wide = Placement::of(widget());
    return oriented([upright, wide](Node node, bool landscape) {
        (landscape ? wide : upright).applyOver(landscape ? upright : wide, node.widget());
    });
}

Node Node::landscapeAt(Vec2 anchorPoint, Vec2 offset) const {
    return inLandscape([&] { at(anchorPoint, offset); });
}

Node Node::landscapeDock(Vec2 anchorPoint, Vec2 margin) const {
    return inLandscape([&] { dock(anchorPoint, margin); });
}

Node Node::landscapeSize(float newWidth, float newHeight) const {
    return inLandscape([&] { size(newWidth, newHeight); });
}

Layout& Node::layout() const {
    // On `inner`, so gap, padding and flow set on a list reach its scrolling content.
    return ensure<Layout>(*inner);
}

Node Node::asRow() const {
    layout().flow = Layout::Flow::Row;
    ScrollView* view = self->find<ScrollView>();
    // A list starts vertical, so its strip must be anchored anew and its bar hidden; a view that
    // is already horizontal is left alone.
    if (view && !view->horizontal) {
        view->horizontal = true;
        scroller(*view);
    }
    return *this;
}

Node Node::asColumn() const {
    layout().flow = Layout::Flow::Column;
    return *this;
}

Node Node::asGrid(int columns) const {
    layout().flow = Layout::Flow::Grid;
    layout().columns = columns;
    return *this;
}

Node Node::gap(float length) const {
    layout().spacing = Vec2(length);
    return *this;
}

Node Node::pad(Insets padding) const {
    layout().padding = padding;
    return *this;
}

Node Node::align(Vec2 point) const {
    // Looks at the node itself, not below it: a button with a caption aligns its children, while a
    // label aligns its letters.
    if (Text* text = self->find<Text>()) {
        // Maps 0, 0.5 and 1 to 0, 1 and 2 from left to right. The next line flips y, so the top
        // (1) gives 0 and the bottom (0) gives 2. Both enums must keep their values in that order.
        text->style.align = static_cast<TextAlign>(roundToInt(point.x * 2));
        text->style.verticalAlign = static_cast<TextVAlign>(roundToInt(2 - point.y * 2));
    } else {
        layout().align = point;
    }
    return *this;
}

Node Node::framed(Picture picture) const {
    Image& frame = ensure<Image>(*self);
    // Read before the picture is moved from on the next line.
    frame.slices = slicesOf(picture);
    frame.picture = std::move(picture);
    return *this;
}

Node Node::tint(Color color) const {
    // The first graphic on the node or under it, so a bare container passes the tint to a child.
    get<Graphic>().color = color;
    return *this;
}

Node Node::font(float fontSize) const {
    get<Text>().style.size = fontSize;
    return *this;
}

Node Node::hidden() const {
    self->setActive(false);
    return *this;
}

Node Node::clipped() const {
    ensure<Mask>(*self);
    return *this;
}

Node Node::blocking() const {
    widget().blocksPointer = true;
    return *this;
}

Node Node::pulsing() const {
    // Swells from the scale at the time of the call to 1.06 times that and back, so `scaled` must
    // come first. The cosine is equal at phases 0 and 1, so the loop has no jump.
    addMotion(*self, 1.3f, [rest = self->scale()](Object& object, float phase) {
        object.setScale(rest * (1.03f - 0.03f * std::cos(2 * pi * phase)));
    });
    return *this;
}

Node Node::bobbing(float lift) const {
    // Adds just the change since the last step, so other moves of the object survive. `applied`
    // outlives a pause: on restart the first step takes back what was left over, and the node does
    // not drift.
    addMotion(*self, 2.2f, [lift, applied = 0.f](Object& object, float phase) mutable {
        const float now = lift * std::sin(2 * pi * phase);
        object.setPosition(object.position() + axis::up * (now - std::exchange(applied, now)));
    });
    return *this;
}

Node Node::spinning(float secondsPerTurn) const {
    // Sets the whole turn each step, so an angle from `turned` does not last once this runs.
    addMotion(*self, secondsPerTurn, [](Object& object, float phase) { object.setEuler({0, 0, -360 * phase}); });
    return *this;
}

} // namespace kit
