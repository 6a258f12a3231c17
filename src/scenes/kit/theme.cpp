/*
 * Turns a `Hue` into picture names and outline colours, and a picture's name back into the slices
 * of its frame. The hue table is indexed by the enum's value, so a new hue needs a row at the same
 * place; the frame table is searched by name.
 */
#include "scenes/kit/theme.h"

namespace kit {
namespace {

struct HueLook {
    std::string_view name;
    std::uint32_t outline;
};
/// In the order of `Hue`.
constexpr HueLook hues[] = {
    {"green", 0x1f6b28},  {"blue", 0x1b4a94}, {"purple", 0x47257a}, {"orange", 0x9a4410}, {"red", 0x8a1f30},
    {"yellow", 0x8f5600}, {"pink", 0x9c2f6c}, {"teal", 0x17606d},   {"grey", 0x5b5276},   {"cream", 0x3b2a4d},
};

struct Frame {
    std::string_view prefix;
    Slices slices;
};
constexpr Frame frames[] = {
    {"ui/button_", {64, 80, 64, 64}}, {"ui/ribbon_", {130, 80, 130, 64}}, {"ui/fill_", {24, 24, 24, 23}},
    {"ui/track", {24, 24, 24, 23}},   {"ui/window", {80, 100, 80, 80}},   {"ui/card", {44, 56, 44, 44}},
    {"ui/well", {44, 44, 44, 50}},    {"ui/pill", {50, 59, 50, 48}},      {"ui/field", {42, 42, 42, 48}},
    {"ui/plate", {38, 38, 38, 38}},   {"ui/capsule", {32, 31, 32, 31}},   {"ui/outline", {46, 46, 46, 46}},
    {"ui/badge", {33, 33, 33, 33}},   {"ui/bubble", {58, 66, 58, 58}},
};

} // namespace

Picture art(std::string_view family, Hue hue) {
    return "ui/" + std::string(family) + "_" + std::string(hues[static_cast<int>(hue)].name);
}

Color outlineOn(Hue hue) {
    return Color::hex(hues[static_cast<int>(hue)].outline);
}

Slices slicesOf(const Picture& picture) {
    if (!picture) return {};
    for (const Frame& frame : frames) {
        if (!picture.name().starts_with(frame.prefix)) continue;
        const bool wholeName = picture.name().size() == frame.prefix.size();
        // A prefix that ends in an underscore covers a whole family, so "ui/button_green" takes
        // the button slices. Other entries match their exact name or a selected variant:
        // "ui/card_selected" stretches like "ui/card", while "ui/card_old" gets no slices.
        if (wholeName || frame.prefix.ends_with('_') || picture.name().ends_with("_selected")) return frame.slices;
    }
    return {};
}

Words plain(std::string text) {
    Words words;
    words.literal = std::move(text);
    return words;
}

Words plain(int number) {
    return plain(std::to_string(number));
}

} // namespace kit
