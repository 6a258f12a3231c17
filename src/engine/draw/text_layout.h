#pragma once

#include "engine/draw/text_style.h"

#include <string>
#include <string_view>

/// Questions about text that need no drawing surface. Answers are cached, but the first costs about 0.1 ms:
/// ask when a text changes, not in every step.
namespace textLayout {

/// A side of a box that sets no limit.
constexpr float unbounded = 1e6f;

struct Fit {
    /// The room that the lines take.
    Vec2 size{0, 0};
    /// The size after shrinking.
    float fontSize = 0;
    int lines = 0;
    /// Too large for the box even at the smallest size allowed.
    bool overflows = false;
};

/// How the text falls in a box of this size.
Fit fit(std::string_view text, const TextStyle& style, Vec2 box);
/// The room that the text takes at its full size, wrapped at `width` if the style wraps.
Vec2 measure(std::string_view text, const TextStyle& style, float width = unbounded);
/// How many characters no installed font can draw.
int missingGlyphs(std::string_view text);
/// The language ("ja", "zh-Hant") picks among the shapes that Chinese characters take.
void setLanguage(std::string_view code);

} // namespace textLayout
