/*
 * Builds the nodes that hold other nodes, from plain rectangles to scrolling lists. The simple
 * ones chain modifiers onto `make` or `column`. The scrolling ones create a view first, then
 * `scroller` gives it a "Content" strip and returns a fresh handle whose children go into that
 * strip. Gap, padding and later children must therefore go through the returned handle, not
 * through the view.
 */
#include "scenes/kit/node.h"

namespace kit {
namespace {

constexpr float usualGap = 28;

} // namespace

Node Node::box(std::string name, float boxWidth, float boxHeight) const {
    return make(std::move(name)).size(boxWidth, boxHeight);
}

Node Node::sheet(std::string name) const {
    return make(std::move(name)).stretch();
}

Node Node::column(std::string name) const {
    return make(std::move(name)).hugging().fill().gap(usualGap);
}

Node Node::row(std::string name) const {
    return column(std::move(name)).asRow();
}

Node Node::grid(std::string name, int columns) const {
    return column(std::move(name)).asGrid(columns);
}

Node Node::split(std::string name) const {
    return column(std::move(name)).oriented([](Node node, bool landscape) {
        // Each branch sets both flow and gap, as it must undo the other after a turn: 56 side by
        // side, 28 stacked. A gap set on the node by hand lasts until then.
        landscape ? node.asRow().gap(2 * usualGap) : node.asColumn().gap(usualGap);
    });
}

Node Node::well(std::string name) const {
    return column(std::move(name)).framed("ui/well").pad({32, 30}).gap(18);
}

Node Node::card(std::string name) const {
    return make(std::move(name)).hugging().framed("ui/card").pad({26, 26, 22, 34}).gap(16);
}

Node Node::bubble(std::string name) const {
    const Node made = make(std::move(name)).hugging().framed("ui/bubble").pad({48, 48, 36, 44}).gap(16);
    made.image("Tail", "ui/bubble_tail", 64, 48).at(anchor::bottom, {0, -7});
    return made;
}

Node Node::spacer(float length) const {
    return box("Spacer", length, length);
}

/// Hangs the content from the edge at which the view starts, as long as its children and as broad as the view.
Node Node::scroller(ScrollView& view) const {
    // `asRow` runs this again on a vertical list, so an existing strip is kept with its children.
    if (!view.content) view.content = clipped().box("Content").hugging();
    Widget& strip = *view.content;
    strip.anchorMin = view.horizontal ? anchor::bottomLeft : anchor::topLeft;
    strip.anchorMax = view.horizontal ? anchor::topLeft : anchor::topRight;
    strip.pivot = view.horizontal ? anchor::left : anchor::top;
    if (Object* bar = self->findChild("ScrollBar")) bar->setActive(!view.horizontal);
    return *self;
}

Node Node::list(std::string name, float viewWidth, float viewHeight) const {
    const Node view = box(std::move(name), viewWidth, viewHeight);
    auto& scroll = view.add<ScrollView>();
    const Node made = view.scroller(scroll).gap(18).pad({22, 14});

    // `view` was wrapped before the strip existed, so the track becomes a sibling of "Content" and
    // does not scroll with it.
    const Node track = view.box("ScrollBar").along(anchor::right, 12);
    auto& bar = track.add<Slider>();
    bar.vertical = true;
    bar.handle = track.sheet("Handle").framed("ui/capsule").tint(colors::sand);
    scroll.attachBar(bar);
    return made;
}

Node Node::pages(std::string name, float viewWidth, float viewHeight) const {
    const Node view = box(std::move(name), viewWidth, viewHeight);
    auto& scroll = view.add<SnapList>();
    // Set before `scroller`, so the strip is anchored for sideways scrolling at once and `asRow`
    // has nothing left to turn.
    scroll.horizontal = true;
    return view.scroller(scroll).asRow();
}

} // namespace kit
