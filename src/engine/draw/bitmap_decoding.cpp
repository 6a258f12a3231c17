// Picture files come from the network, so their format and size are checked before any memory is spent on them.

#include "engine/draw/bitmap.h"

#include <gdk-pixbuf/gdk-pixbuf.h>

#include <memory>

namespace {

constexpr int largestSide = 2048;

/// A GIF's first frame has a size of its own, which the loader does not tell.
bool firstFrameIsSane(std::string_view gif) {
    constexpr int extension = 0x21, frame = 0x2c, hasPalette = 0x80;
    const auto byte = [gif](std::size_t at) { return at < gif.size() ? static_cast<unsigned char>(gif[at]) : 0; };
    const auto side = [&](std::size_t at) { return byte(at) | byte(at + 1) << 8; };
    std::size_t at = 13 + (byte(10) & hasPalette ? 6 << (byte(10) & 7) : 0);
    for (; byte(at) == extension; ++at)
        for (at += 2; byte(at) != 0;) at += byte(at) + 1;
    return byte(at) == frame && side(at + 5) <= largestSide && side(at + 7) <= largestSide;
}

/// Null for every other format: the system's rarer loaders get no stranger's bytes.
const char* loaderFor(std::string_view bytes) {
    if (bytes.starts_with("\x89PNG")) return "png";
    if (bytes.starts_with("\xff\xd8")) return "jpeg";
    return bytes.starts_with("GIF8") && firstFrameIsSane(bytes) ? "gif" : nullptr;
}

/// Called once the header is read. A size of nothing ends the loading.
void checkSize(GdkPixbufLoader* loader, int width, int height, bool* sane) {
    *sane = width <= largestSide && height <= largestSide;
    if (!*sane) gdk_pixbuf_loader_set_size(loader, 0, 0);
}

Bitmap toBitmap(const GdkPixbuf* pixbuf) {
    Bitmap bitmap(gdk_pixbuf_get_width(pixbuf), gdk_pixbuf_get_height(pixbuf));
    const int channels = gdk_pixbuf_get_n_channels(pixbuf);
    auto to = bitmap.rgba.begin();
    for (int row = 0; row < bitmap.height; ++row) {
        const guint8* from = gdk_pixbuf_read_pixels(pixbuf) + std::ptrdiff_t{row} * gdk_pixbuf_get_rowstride(pixbuf);
        for (int column = 0; column < bitmap.width; ++column, from += channels) {
            const int alpha = channels == 4 ? from[3] : 255;
            for (int channel = 0; channel < 3; ++channel) *to++ = (from[channel] * alpha + 127) / 255;
            *to++ = alpha;
        }
    }
    return bitmap;
}

} // namespace

std::optional<Bitmap> Bitmap::decode(std::string_view bytes) {
    const char* format = loaderFor(bytes);
    const std::unique_ptr<GdkPixbufLoader, decltype(&g_object_unref)> loader{
        format ? gdk_pixbuf_loader_new_with_type(format, nullptr) : nullptr, g_object_unref};
    if (!loader) return std::nullopt;

    bool sane = false;
    g_signal_connect(loader.get(), "size-prepared", G_CALLBACK(checkSize), &sane);
    const bool read =
        gdk_pixbuf_loader_write(loader.get(), reinterpret_cast<const guchar*>(bytes.data()), bytes.size(), nullptr);
    if (!gdk_pixbuf_loader_close(loader.get(), nullptr) || !read || !sane) return std::nullopt;
    const GdkPixbuf* pixbuf = gdk_pixbuf_loader_get_pixbuf(loader.get());
    return pixbuf ? std::optional(toBitmap(pixbuf)) : std::nullopt;
}
