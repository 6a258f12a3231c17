/*
 * Single pixels and crops turn coordinates that count from the bottom into rows that count from
 * the top, over bytes already multiplied by alpha. Painting and PNG writing go through Cairo,
 * which orders its channels differently, so the bytes are rearranged in place after painting and
 * in a copy before encoding. Empty bitmaps leave early on both paths.
 */
#include "engine/draw/bitmap.h"

#include "engine/draw/cairo_bitmap.h"

#include <algorithm>
#include <array>
#include <cstring>

namespace {

/// Cairo keeps a pixel as one word, 0xAARRGGBB.
void copyToCairo(const Bitmap& bitmap, unsigned char* words) {
    for (std::size_t i = 0; i < bitmap.rgba.size(); i += 4) {
        const std::uint8_t* p = bitmap.rgba.data() + i;
        // Opaque red, bytes 255, 0, 0, 255, becomes 0xFFFF0000. Alpha is widened first, since
        // shifting it by 24 could overflow a signed int.
        const std::uint32_t word = std::uint32_t{p[3]} << 24 | p[0] << 16 | p[1] << 8 | p[2];
        std::memcpy(words + i, &word, 4);
    }
}

/// In place, since a backdrop on a large screen is tens of megabytes.
void reorderFromCairo(Bitmap& bitmap) {
    std::uint8_t* p = bitmap.rgba.data();
    for (std::size_t i = 0, end = bitmap.rgba.size(); i < end; i += 4) {
        std::uint32_t word;
        std::memcpy(&word, p + i, 4);
        p[i] = word >> 16;
        p[i + 1] = word >> 8;
        p[i + 2] = word;
        p[i + 3] = word >> 24;
    }
}

std::array<std::uint8_t, 4> premultiplied(Color color) {
    const float alpha = clamp01(color.a);
    // Each colour is clamped before it is multiplied, so none exceeds alpha: white at alpha 0.5
    // gives 128 in all four bytes.
    const auto byte = [alpha](float value) { return static_cast<std::uint8_t>(clamp01(value) * alpha * 255 + 0.5f); };
    return {byte(color.r), byte(color.g), byte(color.b), byte(1)};
}

} // namespace

Bitmap paintWithCairo(int width, int height, const std::function<void(cairo_t*)>& draw) {
    Bitmap bitmap(width, height);
    if (bitmap.empty()) return bitmap;
    // Cairo draws straight into the bitmap's zeroed bytes and does not own them. It must be
    // finished with them before they are reordered.
    const CairoSurface surface{
        cairo_image_surface_create_for_data(bitmap.rgba.data(), CAIRO_FORMAT_ARGB32, width, height, 4 * width),
        cairo_surface_destroy};
    cairo_t* cairo = cairo_create(surface.get());
    draw(cairo);
    cairo_destroy(cairo);
    cairo_surface_finish(surface.get());
    reorderFromCairo(bitmap);
    return bitmap;
}

// The surface has memory of its own, so it may outlive the bitmap.
CairoSurface toCairo(const Bitmap& bitmap) {
    CairoSurface surface{cairo_image_surface_create(CAIRO_FORMAT_ARGB32, bitmap.width, bitmap.height),
                         cairo_surface_destroy};
    cairo_surface_flush(surface.get());
    if (unsigned char* words = cairo_image_surface_get_data(surface.get())) copyToCairo(bitmap, words);
    cairo_surface_mark_dirty(surface.get());
    return surface;
}

// The members, already clamped to 0, size the buffer, so a negative side gives an empty bitmap.
Bitmap::Bitmap(int width, int height, Color fill)
    : width(std::max(width, 0)), height(std::max(height, 0)), rgba(std::size_t{4} * this->width * this->height) {
    if (fill.a <= 0) return;
    const auto bytes = premultiplied(fill);
    for (std::size_t i = 0; i < rgba.size(); i += 4) std::memcpy(&rgba[i], bytes.data(), 4);
}

Color Bitmap::pixel(int x, int y) const {
    if (x < 0 || y < 0 || x >= width || y >= height) return {0, 0, 0, 0};
    const std::uint8_t* p = &rgba[(std::size_t(height - 1 - y) * width + x) * 4];
    // The divisor is at least 1, so a clear pixel gives black at alpha 0 instead of dividing by
    // zero.
    const float alpha = std::max<float>(p[3], 1);
    return {p[0] / alpha, p[1] / alpha, p[2] / alpha, p[3] / 255.f};
}

// Overwrites without blending; a point outside is ignored.
void Bitmap::setPixel(int x, int y, Color color) {
    if (x < 0 || y < 0 || x >= width || y >= height) return;
    std::memcpy(&rgba[(std::size_t(height - 1 - y) * width + x) * 4], premultiplied(color).data(), 4);
}

Bitmap Bitmap::cropped(Box2 area) const {
    area = area.intersection({{0, 0}, Vec2(width, height)});
    // In a bitmap 100 high, an area from y 20 to 50 starts at row 50 and is 30 rows high.
    const int left = roundToInt(area.min.x), top = height - roundToInt(area.max.y);
    Bitmap part(roundToInt(area.max.x) - left, height - roundToInt(area.min.y) - top);
    if (part.empty()) return {};
    for (int row = 0; row < part.height; ++row)
        std::copy_n(&rgba[(std::size_t(top + row) * width + left) * 4], part.width * 4,
                    &part.rgba[std::size_t(row) * part.width * 4]);
    return part;
}

std::string Bitmap::encodePng() const {
    std::string png;
    if (empty()) return png;
    const auto append = [](void* to, const unsigned char* data, unsigned length) {
        static_cast<std::string*>(to)->append(reinterpret_cast<const char*>(data), length);
        return CAIRO_STATUS_SUCCESS;
    };
    // Cairo hands over the file in pieces; after a failure the pieces so far are dropped.
    if (cairo_surface_write_to_png_stream(toCairo(*this).get(), append, &png) != CAIRO_STATUS_SUCCESS) png.clear();
    return png;
}
