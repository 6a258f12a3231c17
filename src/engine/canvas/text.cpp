#include "engine/canvas/text.h"

#include "engine/draw/text_layout.h"

namespace {

/// Added to what is measured, so that rounding never makes a text wrap or shrink in a box made for it.
constexpr float slack = 2;

} // namespace

Text::Measures& Text::measures() const {
    if (known.natural.x < 0 || known.text != text || known.style != style) {
        // An empty text keeps the height of a line, so that nothing jumps when it is filled.
        known = {text, style, textLayout::measure(text.empty() ? " " : text, style) + slack};
        if (text.empty()) known.natural.x = 0;
    }
    return known;
}

float Text::contentWidth() const {
    return measures().natural.x;
}

float Text::contentHeight(float width) const {
    Measures& sizes = measures();
    if (width + slack / 2 >= sizes.natural.x) return sizes.natural.y;
    if (sizes.wrapped.x != width) sizes.wrapped = {width, textLayout::measure(text, style, width).y + slack};
    return sizes.wrapped.y;
}

bool Text::overflows() const {
    return !text.empty() && textLayout::fit(text, style, widget().placedRect().size()).overflows;
}

void Text::paint(Painter& painter, const Box2& rect, Paint look) const {
    if (text.empty()) return;
    TextStyle lettering = style;
    lettering.color = color.withAlpha(1);
    look.color.a *= color.a;
    painter.drawText(text, lettering, rect, look);
}
