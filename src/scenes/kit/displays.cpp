/*
 * Builds the nodes that only show something: pictures, lettering, and small groups of the two.
 * Pictures come down to `box` plus `framed`, and lettering to `lettering`, which resolves the
 * words and sets the style. The groups name their parts "Icon" and "Label" so that callers can
 * reach them with `[]`. Sizes inside several groups are fractions of one `side`, so they scale as
 * a whole.
 */
#include "data/texts.h"
#include "scenes/kit/node.h"

namespace kit {
namespace {

/// Running text wraps here, which suits a window in either orientation.
constexpr float lineLength = 760;

} // namespace

Node Node::image(std::string name, Picture picture, float imageWidth, float imageHeight) const {
    return box(std::move(name), imageWidth, imageHeight).framed(std::move(picture));
}

Node Node::icon(std::string name, Picture picture, float side) const {
    return image(std::move(name), std::move(picture), side, side);
}

Node Node::background(Picture picture) const {
    const Node made = sheet("Background").framed(std::move(picture));
    made.get<Image>().fit = Image::Fit::Cover;
    return made;
}

Node Node::veil(std::string name, Color color) const {
    // The empty picture still creates an `Image`, which `tint` needs as its `Graphic`.
    return sheet(std::move(name)).framed({}).tint(color);
}

Node Node::showcase(std::string name, Picture picture, float side) const {
    const Node made = box(std::move(name), side * 1.3f, side * 1.2f);
    // Added first, so the rays lie behind the icon. For a side of 300 they measure 570 in a box of
    // 390 by 360, so they reach beyond it without claiming room from the neighbours.
    made.icon("Rays", "ui/rays", side * 1.9f).tint(colors::gold.withAlpha(0.75f)).spinning();
    made.icon("Icon", std::move(picture), side).bobbing(side / 40);
    return made;
}

Node Node::stars(std::string name, int lit, float side) const {
    const Node made = make(std::move(name)).hugging().asRow().gap(side / 12).align(anchor::bottom);
    for (int i = 0; i < 3; ++i) {
        // The middle star is a quarter larger: 187.5 beside two of 150. Aligned at the bottom, it
        // stands taller.
        const Node star = made.icon("Star" + std::to_string(i + 1), "icons/star_empty", i == 1 ? side * 1.25f : side);
        // The stars turn by 10, 0 and -10 degrees, fanning outwards. "Lit" is a child that covers
        // its star, so it shares the size and turn. With `lit` at 2 the first two show; 0 or less
        // shows none, 3 or more all.
        star.turned(static_cast<float>(1 - i) * 10).sheet("Lit").framed("icons/star")->setActive(i < lit);
    }
    return made;
}

Node Node::spinner(std::string name, float side) const {
    return icon(std::move(name), "ui/spinner", side).tint(colors::teal).spinning(1.2f);
}

Node Node::lettering(std::string name, const Words& words, const TextStyle& style) const {
    const Node made = make(std::move(name)).hugging().maxWidth(lineLength);
    auto& text = made.add<Text>();
    text.style = style;
    text.color = style.color;
    // A text key wins over a literal; the literal is used when the key is empty.
    text.text = words.key.empty() ? words.literal : texts::game(words.key);
    return made;
}

Node Node::label(std::string name, Words words, float fontSize) const {
    return lettering(std::move(name), words, {.size = fontSize, .color = colors::ink});
}

Node Node::heading(std::string name, Words words, float fontSize) const {
    return lettering(std::move(name), words, {.size = fontSize, .color = colors::teal});
}

Node Node::title(std::string name, Words words, float fontSize) const {
    TextStyle style = TextStyle{.size = fontSize}.outlined();
    // A price on a button is lettered like its caption.
    const Text* caption = inner->find<Button>() ? inner->findBelow<Text>() : nullptr;
    // The lookup runs before the new text is made, so it cannot find itself. It needs a `Button`
    // on the parent already: `button` adds its own after the caption, which therefore keeps the
    // default until `button` colours it.
    if (caption) style.outlineColor = caption->style.outlineColor;
    return lettering(std::move(name), words, style);
}

Node Node::ribbon(std::string name, Words words, Hue hue) const {
    const Node made = box(std::move(name), 560, 164).framed(art("ribbon", hue)).asRow().pad({106, 106, 14, 32});
    // Set after `box`, whose `size` call clears it; the banner can then widen with its title.
    made.widget().hugsWidth = true;
    made.title("Label", std::move(words)).maxWidth(510).get<Text>().style.outlineColor = outlineOn(hue);
    return made;
}

Node Node::badge(std::string name, Words words) const {
    const Node made = image(std::move(name), "ui/badge", 64, 64).at(anchor::topRight, {-14, -14}).asRow().pad({16, 4});
    made.widget().hugsWidth = true;
    made.label("Label", std::move(words), 36).tint(Color::white());
    return made;
}

Node Node::pill(std::string name, Picture picture, Words words, float pillWidth) const {
    const Node made = image(std::move(name), "ui/pill", pillWidth, 104);
    made.label("Label", std::move(words), 46).stretch({92, 30, 8, 20});
    // Centred 32 from the left end, an icon of 116 spans -26 to 90, so it overhangs the plate and
    // the label's inset of 92 clears it.
    made.icon("Icon", std::move(picture), 116).at(anchor::left, {32, 6});
    return made;
}

Node Node::tile(std::string name, Picture picture, Words count, float side) const {
    const Node made = box(std::move(name), side * 1.12f, side * 1.1f);
    made.icon("Icon", std::move(picture), side).dock(anchor::top);
    made.title("Label", std::move(count), side * 0.34f)
        .size(side * 1.2f, side * 0.48f)
        .dock(anchor::bottomRight, {-side * 0.04f, -side * 0.06f})
        .align(anchor::right);
    return made;
}

Node Node::amount(std::string name, Picture picture, Words words, float side) const {
    const Node made = make(std::move(name)).hugging().asRow().gap(side / 6);
    made.icon("Icon", std::move(picture), side);
    made.label("Label", std::move(words), side * 0.66f);
    return made;
}

} // namespace kit
