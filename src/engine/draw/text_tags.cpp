/*
 * Splits a tagged text into plain letters and coloured spans in a single scan. `take` decides
 * whether a tag is known; what it refuses is copied as text. So `a<color=red>b` gives `ab` with a
 * span from 1 to 2.
 */
#include "engine/draw/text_tags.h"

#include <charconv>
#include <optional>

namespace {

/// The names stand for the game's own shades, which read well on its panels.
constexpr std::pair<std::string_view, std::uint32_t> namedColors[] = {
    {"red", 0xf2504f},    {"green", 0x45b035},   {"blue", 0x3a9bf0}, {"yellow", 0xffc62e}, {"orange", 0xff8a2b},
    {"purple", 0xa262ea}, {"magenta", 0xff86c2}, {"cyan", 0x39c5d8}, {"brown", 0x9a6238},  {"grey", 0x948aa8},
    {"white", 0xffffff},  {"black", 0x000000},   {"lime", 0x8fdd5c}, {"teal", 0x2a9aa3},
};

std::optional<Color> readColor(std::string_view value) {
    if (value.size() >= 2 && value.front() == '"' && value.back() == '"') value = value.substr(1, value.size() - 2);
    for (const auto& [name, rgb] : namedColors)
        if (value == name) return Color::hex(rgb);
    if (!value.starts_with('#') || (value.size() != 7 && value.size() != 9)) return std::nullopt;
    std::uint32_t bits = 0;
    const char* end = value.data() + value.size();
    // Parsing stops at the first character that is no hex digit, so anything short of the end
    // means a malformed colour.
    if (std::from_chars(value.data() + 1, end, bits, 16).ptr != end) return std::nullopt;
    // With eight digits the last two are alpha: #ff000080 gives 0xff0000 at 128/255.
    return value.size() == 7 ? Color::hex(bits) : Color::hex(bits >> 8, (bits & 255) / 255.f);
}

} // namespace

TaggedText TaggedText::read(std::string_view text) {
    constexpr std::string_view colorTag = "color=";
    TaggedText out;
    // Indices of unclosed spans, innermost last. Indices stay valid when `spans` grows, as
    // pointers would not.
    std::vector<std::size_t> open;
    const auto close = [&] {
        out.spans[open.back()].end = out.plain.size();
        open.pop_back();
    };
    const auto take = [&](std::string_view tag) {
        if (tag == "/color") {
            // A closing tag with nothing open is still dropped from the text.
            if (!open.empty()) close();
            return true;
        }
        if (!tag.starts_with(colorTag)) return tag == "b" || tag == "/b" || tag == "i" || tag == "/i";
        const std::optional<Color> color = readColor(tag.substr(colorTag.size()));
        if (!color) return false;
        open.push_back(out.spans.size());
        out.spans.push_back({out.plain.size(), 0, *color});
        return true;
    };

    for (std::size_t at = 0; at < text.size(); ++at) {
        // After a refused tag only the `<` is copied and the scan goes on behind it, so `<<b>`
        // leaves `<`.
        const std::size_t end = text[at] == '<' ? text.find('>', at) : text.npos;
        if (end != text.npos && take(text.substr(at + 1, end - at - 1)))
            at = end;
        else
            out.plain += text[at];
    }
    while (!open.empty()) close();
    return out;
}
