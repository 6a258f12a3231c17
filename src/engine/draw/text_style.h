#pragma once

/// The settings of lettering, shared by texts on the canvas and in the world.

#include "engine/math.h"

enum class TextAlign { Left, Center, Right };
enum class TextVAlign { Top, Middle, Bottom };

/// How a text is lettered and fitted into its box. Lengths are in the units of the box.
struct TextStyle {
    float size = 40;
    Color color{1, 1, 1, 1};
    TextAlign align = TextAlign::Center;
    TextVAlign verticalAlign = TextVAlign::Middle;
    bool wrap = true;
    /// Shrinks the text until it fits its box, but not below `minScale` times `size`.
    bool shrinkToFit = true;
    float minScale = 0.45f;
    /// The outline's thickness and how far it drops below the letters, both as shares of the size.
    float outline = 0;
    float lip = 0;
    Color outlineColor{0.231f, 0.165f, 0.302f, 1};
    /// Reads <color=#rrggbb>, <color=#rrggbbaa> and <color=red> ... </color>; <b> and <i> are dropped.
    /// Switch it off for what players type.
    bool tags = true;

    bool operator==(const TextStyle&) const = default;

    /// The same style in the outlined lettering of titles and buttons.
    TextStyle outlined() const {
        TextStyle style = *this;
        style.outline = 0.11f;
        style.lip = 0.05f;
        return style;
    }
};
