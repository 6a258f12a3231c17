/*
 * Turns names, glyphs, SVG text and pixels into shared sources that can be measured and rasterised
 * at a requested size. A `Picture` holds just a shared pointer; art, emoji and drawings made in
 * code sit in three separate maps, which keep their sources for good, so asking one map for the
 * same name again gives an equal handle. Making a handle parses nothing: an SVG is read and parsed
 * once its size or a raster is wanted. `PictureSource::region` asks `finest` for the size limit,
 * then has `rasterise` or `rasterisePart` fill the bitmap.
 */
#include "engine/draw/picture.h"

#include "engine/draw/cairo_bitmap.h"
#include "engine/draw/picture_source.h"
#include "platform/assets.h"
#include "platform/log.h"

#include <librsvg/rsvg.h>
#include <pango/pangocairo.h>

#include <deque>
#include <map>

namespace {

std::string artPath(std::string_view name) {
    return fmt::format("art/{}.svg", name);
}

/// Parsed when its size or its pixels are wanted. A parsed tree is many times the size of its text, so only the last
/// few are kept: enough for what is measured and then drawn, or drawn at a few sizes as it pops up.
class SvgSource : public PictureSource {
public:
    /// Without a text of its own, it reads the art of that name.
    explicit SvgSource(std::string_view name, std::optional<std::string> svg = {})
        : PictureSource(std::string(name)), text(std::move(svg)) {}

    Vec2 size() override {
        if (!measured) measure();
        return declared;
    }

private:
    using Tree = std::unique_ptr<RsvgHandle, decltype(&g_object_unref)>;

    /// Art marked `data-soft` has no edges, and loses nothing by being blown up from its declared size.
    Vec2 finest() override {
        // Asking for the size comes first because `soft` is only known once the text has been
        // parsed.
        const Vec2 own = size();
        return soft ? own : PictureSource::finest();
    }

    /// Good until another drawing is parsed; null for a broken one.
    RsvgHandle* tree() {
        constexpr std::size_t treesKept = 16;
        // Drawings live as long as the program, so their addresses tell them apart.
        static std::deque<std::pair<const SvgSource*, Tree>> kept;
        // The search comes before the test of `broken`, so a failed parse is found here as a null
        // entry; once that entry has been pushed out, `broken` keeps the text from being parsed
        // and logged again.
        for (const auto& [source, parsed] : kept)
            if (source == this) return parsed.get();
        if (broken) return nullptr;
        // The drawing parsed longest ago goes, however recently it was used. Its handle is
        // released here, which is why a pointer from `tree` must not be held across another call.
        if (kept.size() == treesKept) kept.pop_front();
        return kept.emplace_back(this, parse()).second.get();
    }

    Tree parse() {
        // A file that cannot be read becomes an empty text, which then fails to parse and is
        // reported below like any other broken drawing.
        const std::string svg = text ? *text : platform::assets().read(artPath(name)).value_or("");
        soft = svg.find("data-soft=") != svg.npos;
        GError* error = nullptr;
        Tree parsed{rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(svg.data()), svg.size(), &error),
                    g_object_unref};
        broken = !parsed;
        if (broken) logError("Cannot read the picture {}: {}", artPath(name), error ? error->message : "it is empty");
        g_clear_error(&error);
        return parsed;
    }

    void measure() {
        // Set before anything can fail, so a broken or sizeless drawing is tried once and keeps
        // the 100 by 100 default.
        measured = true;
        RsvgHandle* handle = tree();
        if (!handle) return;
        double width = 0, height = 0;
        // Without a width and height in fixed units the view box decides: the soft dot below has
        // only `0 0 64 64`, and so measures 64 by 64.
        if (!rsvg_handle_get_intrinsic_size_in_pixels(handle, &width, &height)) {
            gboolean hasViewBox = false;
            RsvgRectangle viewBox{};
            rsvg_handle_get_intrinsic_dimensions(handle, nullptr, nullptr, nullptr, nullptr, &hasViewBox, &viewBox);
            width = viewBox.width;
            height = viewBox.height;
        }
        if (width > 0 && height > 0)
            declared = Vec2(width, height);
        else
            logError("The picture {} declares no size", artPath(name));
    }

    Bitmap rasterise(int width, int height) override {
        return rasterisePart({width, height}, {Vec2(0), Vec2(width, height)});
    }

    Bitmap rasterisePart(glm::ivec2 pixels, Box2 area) override {
        const RsvgRectangle viewport{0, 0, size().x, size().y};
        return paintWithCairo(roundToInt(area.size().x), roundToInt(area.size().y), [&](cairo_t* cairo) {
            // The area counts from the bottom, cairo from the top. In a raster 100 high, an area
            // from y 60 to 80 begins 20 rows down, and 80 - 100 shifts the drawing up by 20. The
            // shift precedes the scaling so that it is in pixels.
            cairo_translate(cairo, -area.min.x, area.max.y - pixels.y);
            cairo_scale(cairo, pixels.x / viewport.width, pixels.y / viewport.height);
            if (RsvgHandle* handle = tree()) rsvg_handle_render_document(handle, cairo, &viewport, nullptr);
        });
    }

    std::optional<std::string> text;
    Vec2 declared{100, 100};
    bool measured = false;
    bool broken = false;
    bool soft = false;
};

class BitmapSource : public PictureSource {
public:
    explicit BitmapSource(Bitmap bitmap, std::string_view name = {})
        : PictureSource(std::string(name)), pixels(std::move(bitmap)) {}

    Vec2 size() override { return Vec2(pixels.width, pixels.height); }

private:
    // A bitmap is never rasterised beyond its own pixels, since enlarging it here would add no
    // detail.
    Vec2 finest() override { return glm::min(size(), 4096.f); }

    Bitmap rasterise(int width, int height) override {
        if (width == pixels.width && height == pixels.height) return pixels;
        return paintWithCairo(width, height, [&](cairo_t* cairo) {
            cairo_scale(cairo, double(width) / pixels.width, double(height) / pixels.height);
            cairo_set_source_surface(cairo, toCairo(pixels).get(), 0, 0);
            // Without padding, filtering at the border would mix in transparency and leave faint
            // edges.
            cairo_pattern_set_extend(cairo_get_source(cairo), CAIRO_EXTEND_PAD);
            cairo_paint(cairo);
        });
    }

    Bitmap pixels;
};

class EmojiSource : public PictureSource {
public:
    explicit EmojiSource(std::string_view glyph) : PictureSource(std::string(glyph)) {}

    Vec2 size() override { return Vec2(side); }

private:
    static constexpr float side = 128;

    // Twice the nominal side, so a glyph gets at most 256 pixels each way.
    Vec2 finest() override { return Vec2(2 * side); }

    Bitmap rasterise(int width, int height) override {
        return paintWithCairo(width, height, [&](cairo_t* cairo) {
            cairo_scale(cairo, width / side, height / side);
            PangoLayout* layout = pango_cairo_create_layout(cairo);
            PangoFontDescription* font = pango_font_description_from_string("Noto Color Emoji 92px");
            pango_layout_set_font_description(layout, font);
            pango_layout_set_text(layout, name.c_str(), -1);
            PangoRectangle room;
            pango_layout_get_pixel_extents(layout, nullptr, &room);
            // Centres the logical box, whose own offset has to be taken off: a box 108 wide starts
            // at (128 - 108) / 2 = 10, less `room.x`.
            cairo_move_to(cairo, (side - room.width) / 2 - room.x, (side - room.height) / 2 - room.y);
            // The glyph is drawn once into a group, which then serves as the mask for the outline
            // and as the picture on top. The outline has to come first, or it would cover the
            // glyph.
            cairo_push_group(cairo);
            pango_cairo_show_layout(cairo, layout);
            cairo_pattern_t* glyph = cairo_pop_group(cairo);
            outline(cairo, glyph);
            cairo_set_source(cairo, glyph);
            cairo_paint(cairo);
            cairo_pattern_destroy(glyph);
            pango_font_description_free(font);
            g_object_unref(layout);
        });
    }

    /// In ink, as all of the game's own art has it.
    static void outline(cairo_t* cairo, cairo_pattern_t* glyph) {
        constexpr float width = 3.5f;
        constexpr int steps = 16;
        cairo_set_source_rgb(cairo, 0.23, 0.165, 0.3);
        // Stamps the silhouette around a circle, 22.5 degrees apart. Neighbouring stamps lie about
        // 1.4 units from each other, close enough to merge into one rim 3.5 units wide. Saving and
        // restoring keeps the shifts from adding up.
        for (int i = 0; i < steps; ++i) {
            const float angle = glm::two_pi<float>() / steps * static_cast<float>(i);
            cairo_save(cairo);
            cairo_translate(cairo, width * std::cos(angle), width * std::sin(angle));
            // Only the glyph's alpha counts in a mask, so its colours do not reach the ink.
            cairo_mask(cairo, glyph);
            cairo_restore(cairo);
        }
    }
};

using Sources = std::map<std::string, std::shared_ptr<PictureSource>, std::less<>>;

// Finds the source of that name or makes it. The further arguments are used up only when it is
// made; for a known name they are ignored.
template <class Source, class... Args>
std::shared_ptr<PictureSource> cached(Sources& sources, std::string_view name, Args&&... args) {
    auto found = sources.find(name);
    if (found == sources.end())
        found = sources.emplace(name, std::make_shared<Source>(name, std::forward<Args>(args)...)).first;
    return found->second;
}

Sources& art() {
    static Sources sources;
    return sources;
}

} // namespace

Picture::Picture(std::string_view name) {
    if (name.empty()) return;
    // Art that is missing gets a source of its own on each call and is not cached, so every
    // request logs again and a later one looks for the file afresh.
    if (exists(name)) {
        shared = cached<SvgSource>(art(), name);
        return;
    }
    logError("Missing asset: {}", artPath(name));
    shared = std::make_shared<BitmapSource>(Bitmap(1, 1), name);
}

bool Picture::exists(std::string_view name) {
    // Names already loaded are answered from the map without asking the assets.
    return art().contains(name) || platform::assets().exists(artPath(name));
}

Picture Picture::emoji(std::string_view glyph) {
    static Sources glyphs;
    return glyph.empty() ? Picture() : Picture(cached<EmojiSource>(glyphs, glyph));
}

Picture Picture::fromSvg(std::string_view name, std::string svg) {
    static Sources drawings;
    return Picture(cached<SvgSource>(drawings, name, std::move(svg)));
}

Picture Picture::fromBitmap(Bitmap pixels) {
    // Pixels have no name to be cached by, so two calls give unequal pictures even for the same
    // content.
    return pixels.empty() ? Picture() : Picture(std::make_shared<BitmapSource>(std::move(pixels)));
}

Picture Picture::softDot() {
    // Solid white to 15% of the radius, 45% opaque at 55%, and clear at the rim: 4.8, 17.6 and 32
    // units from the centre.
    static const Picture dot = fromSvg("soft dot", R"svg(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 64 64">
        <radialGradient id="fade"><stop offset=".15" stop-color="#fff"/>
        <stop offset=".55" stop-color="#fff" stop-opacity=".45"/><stop offset="1" stop-color="#fff" stop-opacity="0"/>
        </radialGradient><circle cx="32" cy="32" r="32" fill="url(#fade)"/></svg>)svg");
    return dot;
}

Picture Picture::disc() {
    static const Picture shape = fromSvg("disc", R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 64 64">
        <circle cx="32" cy="32" r="31.5" fill="#fff"/></svg>)");
    return shape;
}

const std::string& Picture::name() const {
    static const std::string none;
    return shared ? shared->name : none;
}

// For an SVG the first call may read and parse the file.
Vec2 Picture::size() const {
    return shared ? shared->size() : Vec2(1);
}

float Picture::aspect() const {
    return size().x / size().y;
}
