#pragma once

/// The game's colours, lettering and layers.

#include "engine/draw/painter.h"

#include <string>
#include <string_view>

namespace kit {

/// The colours that buttons, ribbons and bars come in. Cream is for buttons only.
enum class Hue { Green, Blue, Purple, Orange, Red, Yellow, Pink, Teal, Grey, Cream };

namespace colors {
inline constexpr Color ink = Color::hex(0x3b2a4d);
inline constexpr Color softInk = Color::hex(0x7d7699);
inline constexpr Color cream = Color::hex(0xfff6e3);
inline constexpr Color sand = Color::hex(0xe3c08f);
inline constexpr Color teal = Color::hex(0x2c9aa9);
inline constexpr Color gold = Color::hex(0xffc62e);
inline constexpr Color red = Color::hex(0xf2504f);
inline constexpr Color green = Color::hex(0x2e8f35);
inline constexpr Color sky = Color::hex(0x4fb4f5);
} // namespace colors

/// Sorting orders.
namespace layer {
inline constexpr int screen = 0;
inline constexpr int windows = 100;
/// Rewards that fly over the windows.
inline constexpr int effects = 200;
inline constexpr int tutorial = 300;
/// Curtains, and the sheets of the services.
inline constexpr int system = 1000;
} // namespace layer

/// The art of one family ("button", "round", "ribbon" or "fill") in a hue.
Picture art(std::string_view family, Hue hue);
/// The outline of lettering that stands on this hue.
Color outlineOn(Hue hue);
/// How the kit's frames stretch; none for any other picture.
Slices slicesOf(const Picture& picture);

/// What a label says. A bare string is a key of the in-game table, and "" is nothing yet.
struct Words {
    Words(const char* textKey = "") : key(textKey) {}
    Words(std::string textKey) : key(std::move(textKey)) {}

    std::string key;
    std::string literal;

    bool empty() const { return key.empty() && literal.empty(); }
};

/// Words that are not looked up: numbers, names, and texts of other tables.
Words plain(std::string text);
Words plain(int number);

} // namespace kit
