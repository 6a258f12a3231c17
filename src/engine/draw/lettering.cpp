/*
 * Text is laid out by Pango at one reference size, and its measures are kept in font sizes, so
 * trying another size only means dividing the box by it. A lettering picks its font, joins letters
 * that must not be parted, searches for a size that fits and then finds the area its ink covers.
 * Placing and rasterising both rely on that area and on the layout left by the last try. Finished
 * letterings are cached by text, style and box, and a change of language drops them all.
 */
#include "engine/draw/lettering.h"

#include "engine/draw/cairo_bitmap.h"
#include "engine/draw/text_tags.h"
#include "platform/utf8.h"

#include <fmt/format.h>
#include <pango/pangocairo.h>

#include <algorithm>
#include <unordered_map>
#include <utility>

namespace {

constexpr int referenceSize = 64;
constexpr float pangoUnitsPerEm = referenceSize * PANGO_SCALE;
// Lines keep one pitch whichever fonts they fall back on, so that a layout holds in every language. In font sizes.
constexpr float lineHeight = 1.12f;
// Three lines are 1.12 + 2 * 1.24 = 3.6 font sizes high.
constexpr float linePitch = 1.24f;
constexpr float firstBaseline = 0.93f;
/// Comfortaa's boldest weight is still slim; a hairline in its own colour plumps it up.
constexpr float plumping = 0.03f;
// Each round halves the gap between a size that fits and one that does not, so six leave 1/64 of
// it.
constexpr int shrinkRounds = 6;
// The most entries the young generation holds before it becomes the old one, so both together hold
// at most twice this.
constexpr std::size_t cacheGeneration = 1500;

struct Key {
    std::string text;
    TextStyle style;
    Vec2 box;
};

// Lets the cache be searched without copying the text into a string.
struct KeyView {
    std::string_view text;
    const TextStyle& style;
    Vec2 box;
};

struct KeyTraits {
    using is_transparent = void;
    // Only part of the style is hashed; styles that differ elsewhere share a hash and are told
    // apart by the comparison.
    std::size_t operator()(const auto& key) const {
        const std::hash<float> hash;
        return std::hash<std::string_view>{}(key.text) ^
               hash(key.box.x + 7 * key.box.y + key.style.size + key.style.color.g);
    }
    bool operator()(const auto& a, const auto& b) const {
        return a.text == b.text && a.box == b.box && a.style == b.style;
    }
};

/// Two generations: what has not been asked for since the last turnover goes at the next.
struct Cache {
    std::unordered_map<Key, std::unique_ptr<Lettering>, KeyTraits, KeyTraits> young, old;
    std::string language = "en";
};

Cache& cache() {
    static Cache instance;
    return instance;
}

// Hinting and rounding are off because they would fit the glyphs to the pixels of the reference
// size, and the widths would no longer scale evenly to other sizes.
PangoContext* context() {
    static PangoContext* const instance = [] {
        PangoContext* made = pango_font_map_create_context(pango_cairo_font_map_get_default());
        cairo_font_options_t* options = cairo_font_options_create();
        cairo_font_options_set_hint_style(options, CAIRO_HINT_STYLE_NONE);
        cairo_font_options_set_hint_metrics(options, CAIRO_HINT_METRICS_OFF);
        cairo_font_options_set_antialias(options, CAIRO_ANTIALIAS_GRAY);
        pango_cairo_context_set_font_options(made, options);
        cairo_font_options_destroy(options);
        pango_context_set_round_glyph_positions(made, false);
        return made;
    }();
    return instance;
}

void chooseFont(PangoLayout* layout) {
    const std::string& language = cache().language;
    // Chinese, Japanese and Korean share code points whose shapes differ by region. Any other
    // language, English included, gets the Japanese ones.
    const char* region = language == "zh-Hans" ? "SC" : language == "zh-Hant" ? "TC" : language == "ko" ? "KR" : "JP";
    PangoFontDescription* font = pango_font_description_new();
    pango_font_description_set_family(font, fmt::format("Comfortaa,Loma,Noto Sans CJK {}", region).c_str());
    pango_font_description_set_weight(font, PANGO_WEIGHT_BOLD);
    pango_font_description_set_absolute_size(font, pangoUnitsPerEm);
    pango_layout_set_font_description(layout, font);
    pango_font_description_free(font);
}

bool isHangul(gunichar letter) {
    return g_unichar_get_script(letter) == G_UNICODE_SCRIPT_HANGUL;
}

bool isKatakana(gunichar letter) {
    // Unicode counts this mark as common to several scripts, so the script test alone would miss
    // it.
    constexpr gunichar lengthMark = U'ー';
    return letter == lengthMark || g_unichar_get_script(letter) == G_UNICODE_SCRIPT_KATAKANA;
}

bool areOneWord(gunichar a, gunichar b) {
    if (g_unichar_isspace(a) || g_unichar_isspace(b)) return false;
    // One Hangul letter is enough, so digits and punctuation stay with the Korean word they touch.
    // Katakana joins only to katakana.
    return isHangul(a) || isHangul(b) || (isKatakana(a) && isKatakana(b));
}

bool isFullWidth(gunichar letter) {
    // Starts just after the ideographic space, U+3000. Hangul syllables lie above the first range.
    return (letter >= U'\u3001' && letter <= U'\u9fff') || (letter >= U'\uff00' && letter <= U'\uff60');
}

/// A Chinese or Japanese paragraph would often leave one letter and its full stop for the last line. The ending starts
/// no earlier than after a katakana word, which is kept whole and may be long.
bool isPartOfEnding(gunichar last, std::string_view rest) {
    if (!isFullWidth(last) || isKatakana(last)) return false;
    constexpr int letters = 4;
    const char* at = rest.data();
    const char* const end = at + std::min(rest.find('\n'), rest.size());
    // `last` counts as the first of the four, so this succeeds when one to three letters are left
    // in the paragraph.
    for (int left = 1; left < letters && at < end; ++left, at = g_utf8_next_char(at))
        if (!isFullWidth(g_utf8_get_char(at))) return false;
    return at == end;
}

/// Korean breaks its lines between words, and Japanese never inside a katakana one, but Pango would break both between
/// any two syllables.
void joinSyllables(TaggedText& text) {
    constexpr std::string_view joiner = "\u2060";
    gunichar last = ' ';
    for (std::size_t at = 0; at < text.plain.size();) {
        const gunichar letter = g_utf8_get_char(&text.plain[at]);
        if (areOneWord(last, letter) || isPartOfEnding(last, std::string_view(text.plain).substr(at))) {
            text.plain.insert(at, joiner);
            // Spans count in bytes, so edges at or after the joiner move by its 3 bytes. An edge
            // right at it moves too, which leaves the joiner with the text before it.
            for (TaggedText::Span& span : text.spans)
                for (std::size_t* edge : {&span.begin, &span.end})
                    if (*edge >= at) *edge += joiner.size();
            at += joiner.size();
        }
        at += static_cast<std::size_t>(g_unichar_to_utf8(letter, nullptr));
        last = letter;
    }
}

void setText(PangoLayout* layout, std::string_view text, bool tags) {
    const std::string valid = platform::asUtf8(text);
    TaggedText tagged = tags ? TaggedText::read(valid) : TaggedText{valid, {}};
    // Must come before the text and the attributes are set, as both use the byte positions it
    // shifts.
    joinSyllables(tagged);
    pango_layout_set_text(layout, tagged.plain.c_str(), -1);

    PangoAttrList* attributes = pango_attr_list_new();
    // Pango would otherwise add a hyphen where it breaks inside a word.
    pango_attr_list_insert(attributes, pango_attr_insert_hyphens_new(false));
    for (const auto& [begin, end, color] : tagged.spans) {
        const auto word = [](float value) { return static_cast<guint16>(value * 65535); };
        for (PangoAttribute* each : {pango_attr_foreground_new(word(color.r), word(color.g), word(color.b)),
                                     pango_attr_foreground_alpha_new(word(color.a))}) {
            each->start_index = begin;
            each->end_index = end;
            // The list takes over the attribute, and a later span replaces an earlier one where
            // they overlap.
            pango_attr_list_change(attributes, each);
        }
    }
    pango_layout_set_attributes(layout, attributes);
    pango_attr_list_unref(attributes);
}

// A tag's colour replaces the style's red, green and blue but keeps its alpha, unless the tag
// brings an alpha too.
Color colorOf(const PangoGlyphItem& run, Color color) {
    for (GSList* node = run.item->analysis.extra_attrs; node; node = node->next) {
        auto* attribute = static_cast<PangoAttribute*>(node->data);
        if (const PangoAttrColor* tag = pango_attribute_as_color(attribute))
            color = {tag->color.red / 65535.f, tag->color.green / 65535.f, tag->color.blue / 65535.f, color.a};
        else if (attribute->klass->type == PANGO_ATTR_FOREGROUND_ALPHA)
            color.a = pango_attribute_as_int(attribute)->value / 65535.f;
    }
    return color;
}

// Asks for the font the run really got, which may be a fallback. The name belongs to the
// description, so it is compared before that is freed.
bool inFamily(const PangoGlyphItem& run, std::string_view family) {
    PangoFontDescription* font = pango_font_describe(run.item->analysis.font);
    const bool same = pango_font_description_get_family(font) == family;
    pango_font_description_free(font);
    return same;
}

void setSource(cairo_t* cairo, Color color) {
    cairo_set_source_rgba(cairo, color.r, color.g, color.b, color.a);
}

void fillRun(cairo_t* cairo, PangoGlyphItem& run, Color color) {
    PangoFont* font = run.item->analysis.font;
    setSource(cairo, colorOf(run, color));
    // Colour emoji are pictures without an outline to trace, so they are shown as they are.
    if (inFamily(run, "Noto Color Emoji")) return pango_cairo_show_glyph_string(cairo, font, run.glyphs);
    pango_cairo_glyph_string_path(cairo, font, run.glyphs);
    cairo_set_line_width(cairo, plumping * referenceSize);
    // The hairline is 0.03 * 64 = 1.92 wide, half of it outside the letter. Preserving the path
    // leaves it for the fill.
    if (inFamily(run, "Comfortaa")) cairo_stroke_preserve(cairo);
    cairo_fill(cairo);
}

float alignmentShare(TextAlign align) {
    return align == TextAlign::Left ? 0 : align == TextAlign::Center ? 0.5f : 1;
}

float alignmentShare(TextVAlign align) {
    return align == TextVAlign::Top ? 0 : align == TextVAlign::Middle ? 0.5f : 1;
}

} // namespace

// The reference lasts only until its entry is dropped by a turnover or a change of language, so do
// not keep it.
Lettering& Lettering::of(std::string_view text, const TextStyle& style, Vec2 box) {
    // Layouts jitter by rounding errors, which must not count as a new box.
    const float grain = std::max(style.size, 1e-4f) / 256;
    // At size 32 the grain is 0.125, so widths of 100.05 and 99.98 both become 100.
    box = glm::round(box / grain) * grain;

    Cache& known = cache();
    const KeyView key{text, style, box};
    if (const auto found = known.young.find(key); found != known.young.end()) return *found->second;
    if (known.young.size() >= cacheGeneration) known.old = std::exchange(known.young, {});
    // An entry asked for again moves back to the young generation without being laid out anew.
    if (const auto found = known.old.find(key); found != known.old.end())
        return *known.young.insert(known.old.extract(found)).position->second;
    return *known.young.emplace(Key{std::string(text), style, box}, std::make_unique<Lettering>(text, style, box))
                .first->second;
}

Lettering::Lettering(std::string_view text, const TextStyle& style, Vec2 box)
    : style(style), layout(pango_layout_new(context())) {
    // Kept above zero, since boxes are divided by it.
    this->style.size = std::max(style.size, 1e-4f);
    chooseFont(layout);
    setText(layout, text, style.tags);
    fitInto(box);
    findInk();
}

Lettering::~Lettering() {
    g_object_unref(layout);
}

bool Lettering::tryAt(float fontSize, Vec2 box) {
    constexpr float tolerance = 0.01f, widestLine = 2000;
    // A box of 200 by 50 at size 20 leaves room for 10 by 2.5 font sizes: two lines, 2.36 high,
    // fit and three do not. The tolerance lets a text fit a box of its own measured size despite
    // rounding.
    const Vec2 room = box / fontSize + tolerance;
    const bool wraps = style.wrap && room.x < widestLine;
    // Pango takes the width as an int, which an unbounded box would overflow; beyond the widest
    // line wrapping is turned off with -1.
    pango_layout_set_width(layout, wraps ? static_cast<int>(std::max(room.x, 0.f) * pangoUnitsPerEm) : -1);

    lineWidths.clear();
    for (GSList* line = pango_layout_get_lines_readonly(layout); line; line = line->next) {
        PangoRectangle extent;
        pango_layout_line_get_extents(static_cast<PangoLayoutLine*>(line->data), nullptr, &extent);
        lineWidths.push_back(extent.width / pangoUnitsPerEm);
    }
    const int lines = static_cast<int>(lineWidths.size());
    // Pango gives at least one line even for an empty text, so there is a maximum to take.
    block = {std::ranges::max(lineWidths), lineHeight + (lines - 1) * linePitch};
    fitted = {block * fontSize, fontSize, lines, block.x > room.x || block.y > room.y};
    return !fitted.overflows;
}

void Lettering::fitInto(Vec2 box) {
    if (tryAt(style.size, box)) return;
    // Without shrinking this is the size that has just failed, so it fails again and goes on to
    // breaking words.
    float fits = style.shrinkToFit ? style.size * std::clamp(style.minScale, 0.01f, 1.f) : style.size;
    if (!tryAt(fits, box)) {
        // Only now may a word be broken: a smaller whole word reads better.
        pango_layout_set_wrap(layout, PANGO_WRAP_WORD_CHAR);
        // The result is kept even if it still overflows; `fitted` tells.
        tryAt(fits, box);
        return;
    }
    float tooLarge = style.size;
    // `fits` always fits and `tooLarge` never does. From size 40 with a least scale of 0.5, the
    // search runs between 20 and 40 and ends within 20 / 64 = 0.31.
    for (int round = 0; round < shrinkRounds; ++round) {
        const float middle = (fits + tooLarge) / 2;
        (tryAt(middle, box) ? fits : tooLarge) = middle;
    }
    // The last try may have been one that was too large, and each try overwrites the line breaks
    // and measures.
    tryAt(fits, box);
}

Vec2 Lettering::lineStart(int line) const {
    return {(block.x - lineWidths[line]) * alignmentShare(style.align), firstBaseline + line * linePitch};
}

void Lettering::findInk() {
    // Starts inside out, so the first line with ink sets all four sides.
    ink = {Vec2(textLayout::unbounded), Vec2(-textLayout::unbounded)};
    for (int line = 0; line < fitted.lines; ++line) {
        PangoRectangle extent;
        pango_layout_line_get_extents(pango_layout_get_line_readonly(layout, line), &extent, nullptr);
        if (extent.width <= 0) continue;
        const Vec2 corner = lineStart(line) + Vec2(extent.x, extent.y) / pangoUnitsPerEm;
        ink = {glm::min(ink.min, corner),
               glm::max(ink.max, corner + Vec2(extent.width, extent.height) / pangoUnitsPerEm)};
    }
    if (ink.empty()) {
        ink = {};
        return;
    }
    constexpr float softEdge = 0.08f;
    // The outline's stroke reaches half the hairline, 0.015, past the outline, so 0.065 remains
    // for soft edges. The lip needs room only below.
    const float margin = style.outline + softEdge;
    ink = {ink.min - margin, ink.max + Vec2(margin, margin + style.lip)};
}

int Lettering::missingGlyphs() const {
    return pango_layout_get_unknown_glyphs_count(layout);
}

// The ink counts downwards and the box upwards, so its top and bottom swap signs. The result may
// reach outside the box, by the outline or when the text overflows.
Box2 Lettering::placeIn(Box2 box) const {
    const Vec2 spare = box.size() - fitted.size;
    const Vec2 topLeft{box.min.x + spare.x * alignmentShare(style.align),
                       box.max.y - spare.y * alignmentShare(style.verticalAlign)};
    return {topLeft + Vec2(ink.min.x, -ink.max.y) * fitted.fontSize,
            topLeft + Vec2(ink.max.x, -ink.min.y) * fitted.fontSize};
}

Bitmap Lettering::rasterise(int width, int height) {
    return paintWithCairo(width, height, [&](cairo_t* cairo) {
        const auto eachRun = [&](float drop, auto&& paintRun) {
            for (int line = 0; line < fitted.lines; ++line) {
                // The ink's corner becomes the bitmap's corner.
                Vec2 pen = (lineStart(line) + Vec2(0, drop) - ink.min) * float(referenceSize);
                for (GSList* node = pango_layout_get_line_readonly(layout, line)->runs; node; node = node->next) {
                    auto& run = *static_cast<PangoGlyphItem*>(node->data);
                    cairo_move_to(cairo, pen.x, pen.y);
                    // A run without a font is not painted but still moves the pen.
                    if (run.item->analysis.font) paintRun(run);
                    pen.x += float(pango_glyph_string_get_width(run.glyphs)) / PANGO_SCALE;
                }
            }
        };
        // Stretches the ink to the bitmap exactly, so the ink must not be empty here.
        cairo_scale(cairo, width / (ink.size().x * referenceSize), height / (ink.size().y * referenceSize));
        cairo_set_line_join(cairo, CAIRO_LINE_JOIN_ROUND);
        if (style.outline > 0 || style.lip > 0) {
            // All outlines are gathered into one path and painted before any letter, so that none
            // covers its neighbour's face.
            eachRun(style.lip, [&](PangoGlyphItem& run) {
                if (!inFamily(run, "Noto Color Emoji"))
                    pango_cairo_glyph_string_path(cairo, run.item->analysis.font, run.glyphs);
            });
            setSource(cairo, style.outlineColor);
            cairo_set_line_width(cairo, (2 * style.outline + plumping) * referenceSize);
            cairo_stroke_preserve(cairo);
            cairo_fill(cairo);
        }
        eachRun(0, [&](PangoGlyphItem& run) { fillRun(cairo, run, style.color); });
    });
}

namespace textLayout {

Fit fit(std::string_view text, const TextStyle& style, Vec2 box) {
    if (text.empty()) return {.fontSize = style.size};
    // Alpha does not change the layout, so a text that fades keeps using one cache entry.
    TextStyle opaque = style;
    opaque.color.a = 1;
    return Lettering::of(text, opaque, box).fit();
}

Vec2 measure(std::string_view text, const TextStyle& style, float width) {
    TextStyle fixed = style;
    // The height is unbounded, so the text keeps its wanted size and just grows by lines.
    fixed.shrinkToFit = false;
    return fit(text, fixed, {width, unbounded}).size;
}

int missingGlyphs(std::string_view text) {
    return Lettering(text, {}, Vec2(unbounded)).missingGlyphs();
}

void setLanguage(std::string_view code) {
    // Fonts are chosen when a lettering is made, so those of the former language are of no more
    // use.
    if (code != cache().language) cache() = {.language = std::string(code)};
}

} // namespace textLayout
