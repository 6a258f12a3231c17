#pragma once

#include "engine/canvas/button.h"
#include "engine/canvas/canvas.h"
#include "engine/canvas/group.h"
#include "engine/canvas/image.h"
#include "engine/canvas/input_field.h"
#include "engine/canvas/layout.h"
#include "engine/canvas/scroll_view.h"
#include "engine/canvas/slider.h"
#include "engine/canvas/text.h"
#include "engine/canvas/toggle.h"
#include "engine/object.h"
#include "scenes/kit/theme.h"

#include <functional>
#include <string>

namespace kit {

class Window;

/// A handle on an object of the canvas while a scene is being built; pass it by value. Makers add a child and return
/// it. Modifiers change the node itself and return it. Lengths are canvas units, with y up. See kit.h for an example.
class Node {
public:
    /// Gives the object a `Widget` if it has none.
    Node(Object& object);

    // Reaching in

    Object& object() const { return *self; }
    Object* operator->() const { return self; }
    Widget& widget() const { return self->get<Widget>(); }
    /// Where children go: the object itself, a list's content or a window's panel.
    Object& content() const { return *inner; }
    /// A part at any depth, such as "Label" or "Icon".
    Node operator[](std::string_view name) const;
    /// The first `T` on it or under it.
    template <class T>
    T& get() const {
        if (T* found = self->findBelow<T>()) return *found;
        throwAbsent(__PRETTY_FUNCTION__);
    }
    /// So a node can be assigned to a `Ref<Object>`, a `Ref<Button>`, a `Ref<Text>` and so on.
    template <class T>
    operator Ref<T>() const {
        if constexpr (std::is_same_v<T, Object>)
            return self;
        else
            return get<T>();
    }
    template <class T>
    T& add() const {
        return self->add<T>();
    }

    // Containers. All but `box` and `sheet` place their children, and grow to hold them.

    /// An empty rectangle, whose children keep to their anchors.
    Node box(std::string name, float width = 0, float height = 0) const;
    /// An empty rectangle as large as this one.
    Node sheet(std::string name) const;
    Node row(std::string name = "Row") const;
    Node column(std::string name = "Column") const;
    Node grid(std::string name, int columns) const;
    /// A column in portrait, a row in landscape: give it two columns.
    Node split(std::string name = "Split") const;
    /// A column in a sunken patch, as wide as there is room.
    Node well(std::string name = "Well") const;
    /// A column on a raised card. `.asRow().fill()` makes it a line of a list.
    Node card(std::string name = "Card") const;
    /// A column in a speech bubble, with a "Tail" under it.
    Node bubble(std::string name = "Bubble") const;
    /// Empty room; in a row, `spacer().fill()` pushes its neighbours apart.
    Node spacer(float length = 0) const;
    /// A column that scrolls (`ScrollView`); `.asGrid(n)` and `.asRow()` work on it.
    Node list(std::string name, float width, float height) const;
    /// A row that snaps to its children (`SnapList`); make each a `box` of the same size.
    Node pages(std::string name, float width, float height) const;
    /// A popup that is closed until `ShowWindow`. With no title it has no ribbon; `plain(" ")` gives one to fill later.
    Window window(std::string name, Words title = {}) const;
    /// The same frame, always there: no animation, shade or close button.
    Window panel(std::string name, Words title = {}) const;

    // Pictures (`Image`)

    /// The kit's frames stretch; anything else keeps its shape.
    Node image(std::string name, Picture picture, float width, float height) const;
    Node icon(std::string name, Picture picture, float side = 110) const;
    /// Covers this node whole, cropped as need be.
    Node background(Picture picture) const;
    /// A flat colour over this node whole.
    Node veil(std::string name, Color color) const;
    /// A picture ("Icon") before slowly turning "Rays": a prize.
    Node showcase(std::string name, Picture picture, float side = 300) const;
    /// Three stars "Star1" to "Star3", the first `lit` of them lit. Each has a child "Lit" to switch on and off.
    Node stars(std::string name, int lit = 0, float side = 150) const;
    Node spinner(std::string name, float side = 110) const;

    // Lettering (`Text`). It takes the room that it needs, unless given a size: then it shrinks to fit.

    /// Dark running text.
    Node label(std::string name, Words words = {}, float fontSize = 44) const;
    /// The teal heading of a group.
    Node heading(std::string name, Words words = {}, float fontSize = 46) const;
    /// White with an outline: for numbers, and whatever stands on a picture.
    Node title(std::string name, Words words = {}, float fontSize = 68) const;
    /// A title ("Label") on a banner.
    Node ribbon(std::string name, Words words, Hue hue = Hue::Purple) const;
    /// A red count ("Label") on this node's top right corner.
    Node badge(std::string name, Words words = {}) const;
    /// A counter: an "Icon" at the left end of a plate with a "Label".
    Node pill(std::string name, Picture picture, Words words = {}, float width = 340) const;
    /// An "Icon" with an amount ("Label") at its foot.
    Node tile(std::string name, Picture picture, Words amount = {}, float side = 150) const;
    /// An "Icon" and a "Label" side by side: a price, a time left.
    Node amount(std::string name, Picture picture, Words words = {}, float side = 76) const;

    // Controls

    /// A `Button` that is a row, with "Label" first: `.icon(...)` and `.title(...)` add a price to it.
    Node button(std::string name, Words words, Hue hue = Hue::Green) const;
    /// Buttons with an "Icon" on a round or a square face, and one that is only its picture.
    Node roundButton(std::string name, Picture picture, Hue hue = Hue::Blue, float side = 130) const;
    Node squareButton(std::string name, Picture picture, Hue hue = Hue::Blue, float side = 160) const;
    Node pictureButton(std::string name, Picture picture, float side = 150) const;
    /// An unseen `Button` over this node whole.
    Node tapArea(std::string name) const;
    /// `Toggle`s: a box to tick with its words, a sliding switch, and a round button that is crossed out ("Off").
    Node checkbox(std::string name, Words words = {}, bool on = false) const;
    Node toggle(std::string name, bool on = false) const;
    Node iconToggle(std::string name, Picture picture, bool on = true, Hue hue = Hue::Blue) const;
    /// A `Toggle` that excludes this node's other tabs; the first is on. `.shows(page)` ties a page to it.
    Node tab(std::string name, Words words) const;
    /// `Slider`s from 0 to 1: one that only shows ("Fill"), and one to drag.
    Node bar(std::string name, float width, Hue hue = Hue::Green, float height = 48) const;
    Node slider(std::string name, float width) const;
    /// An `InputField`.
    Node field(std::string name, Words placeholder = {}, float width = 700, int lines = 1) const;

    // Place and size

    /// Puts its middle at `offset` from a point of the parent, outside any layout.
    Node at(Vec2 anchorPoint, Vec2 offset = Vec2(0)) const;
    /// Puts its own corner or edge on the same one of the parent, `margin` inwards.
    Node dock(Vec2 anchorPoint, Vec2 margin = Vec2(0)) const;
    Node stretch(Insets margin = {}) const;
    /// Spans the parent's top, bottom, left or right edge.
    Node along(Vec2 edge, float thickness) const;
    Node size(float width, float height) const;
    Node width(float value) const;
    Node height(float value) const;
    /// Where lettering wraps.
    Node maxWidth(float value) const;
    /// Takes a column's full width, or what is left of a row's.
    Node fill() const;
    /// Centres it in the parent, and scales it down if it would not fit.
    Node scaleToFit(Insets margin = 30) const;
    Node scaled(float factor) const;
    Node turned(float degrees) const;
    /// Draws it before its siblings.
    Node behind() const;
    /// Lifts it to a sorting order of its own.
    Node onLayer(int order) const;

    /// These three hold in landscape, and give back in portrait what was set before them.
    Node landscapeAt(Vec2 anchorPoint, Vec2 offset = Vec2(0)) const;
    Node landscapeDock(Vec2 anchorPoint, Vec2 margin = Vec2(0)) const;
    Node landscapeSize(float width, float height) const;
    /// Calls now, and whenever the orientation changes.
    Node oriented(std::function<void(Node node, bool landscape)> arrange) const;

    // How it places its children

    Node asRow() const;
    Node asColumn() const;
    Node asGrid(int columns) const;
    Node gap(float length) const;
    Node pad(Insets padding) const;
    /// Where the children gather, or where lettering stands: an `anchor::` point.
    Node align(Vec2 point) const;

    // Looks

    /// Puts a picture, mostly one of the kit's frames, behind its children.
    Node framed(Picture picture) const;
    Node tint(Color color) const;
    /// Of the first lettering on it or under it.
    Node font(float size) const;
    /// A lower button with smaller lettering, for lists and second choices.
    Node small() const;
    Node hidden() const;
    /// Hides what sticks out of it.
    Node clipped() const;
    /// Keeps the pointer from what lies under it.
    Node blocking() const;
    /// Endless idle motions. They tween the scale, the position and the turn.
    Node pulsing() const;
    Node bobbing(float height = 14) const;
    Node spinning(float secondsPerTurn = 12) const;

    // Behaviour. A call is a method of the owner or any function, and is dropped when the owner is destroyed.

    /// Makes any node a button, if it is not yet a control.
    Node clickable() const;
    Node onClick(std::function<void()> call) const;
    template <class Owner, class Call>
    Node onClick(Owner& owner, Call call) const {
        clickable().get<Control>().clicked.connect(owner, bound(owner, call));
        return *this;
    }
    /// Picks the overload without arguments.
    template <class Owner>
    Node onClick(Owner& owner, void (std::type_identity_t<Owner>::*method)()) const {
        return onClick(owner, [&owner, method] { (owner.*method)(); });
    }
    /// The call may take the toggle's new state.
    template <class Owner, class Call>
    Node onToggle(Owner& owner, Call call) const {
        get<Toggle>().changed.connect(owner, bound<bool>(owner, call));
        return *this;
    }
    /// A click opens, or closes, a window.
    Node opens(Node window) const;
    Node closes(Node window) const;
    /// `page` is active while this toggle is on.
    Node shows(Node page) const;
    /// In place of the tap; {} for none.
    Node sound(Sound clip) const;

protected:
    template <class... Args, class Owner, class Call>
    static std::function<void(Args...)> bound(Owner& owner, Call call) {
        return [target = &owner, call]([[maybe_unused]] Args... args) {
            (void)target;
            if constexpr (std::is_invocable_v<Call, Args...>)
                std::invoke(call, args...);
            else if constexpr (std::is_invocable_v<Call>)
                std::invoke(call);
            else if constexpr (std::is_invocable_v<Call, Owner&, Args...>)
                std::invoke(call, *target, args...);
            else
                std::invoke(call, *target);
        };
    }

private:
    friend Node into(Object& object);
    friend class Window;

    Node make(std::string name) const;
    Node lettering(std::string name, const Words& words, const TextStyle& style) const;
    Node faceButton(std::string name, Picture face, Picture picture, float side, float iconShare) const;
    Node scroller(ScrollView& view) const;
    Node hugging() const;
    Node inLandscape(const std::function<void()>& change) const;
    Layout& layout() const;

    Object* self;
    Object* inner;
    bool buildsInPlace = false;
};

} // namespace kit
