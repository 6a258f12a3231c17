#pragma once

#include "engine/math.h"

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

/// Pixels in memory: a captured frame, a downloaded portrait, a rasterised drawing.
/// Four bytes a pixel (red, green, blue, alpha), colours multiplied by alpha, rows from the top.
struct Bitmap {
    int width = 0;
    int height = 0;
    std::vector<std::uint8_t> rgba;

    Bitmap() = default;
    Bitmap(int width, int height, Color fill = {0, 0, 0, 0});

    bool empty() const { return rgba.empty(); }

    /// Coordinates count from the bottom-left, as on the screen.
    Color pixel(int x, int y) const;
    void setPixel(int x, int y, Color color);
    /// The part that lies inside `area`.
    Bitmap cropped(Box2 area) const;

    /// The bytes of a PNG file; none for an empty bitmap.
    std::string encodePng() const;
    /// Nothing where the bytes are not a PNG, JPEG or GIF file of a sane size.
    static std::optional<Bitmap> decode(std::string_view bytes);
};
