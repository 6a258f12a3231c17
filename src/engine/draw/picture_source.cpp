#include "engine/draw/picture_source.h"

#include <algorithm>

namespace {

/// A raster serves from a little blown up to halved, which is as far as bilinear filtering stays clean.
constexpr float smallestRatio = 0.87f;
constexpr float largestRatio = 2;
/// Something that has outgrown its raster is likely to go on growing.
constexpr float headroom = 1.9f;
constexpr float worldGrowth = 1.4f;
constexpr float worldHeadroom = 1.15f;
constexpr float largestInWorld = 2048;
/// Below this many pixels nobody sees the difference.
constexpr float smallestSide = 8;
constexpr long framesToRest = 6;
/// Once a frame has rasterised for this long, whatever in the world has a raster at all makes do with it until a later
/// frame. The canvas never waits: a window is there to be read, and one longer frame as it opens is hardly seen.
constexpr std::chrono::milliseconds frameBudget{1};
/// Windows pop up from nothing. What is first seen as a speck on the canvas is likely to grow too.
constexpr float speckSide = 32;
/// A backdrop larger than this is rasterised in bands, since fresh memory for a second copy costs more than the
/// drawing.
constexpr int bandPixels = 1 << 21;

bool matches(Vec2 raster, Vec2 wanted) {
    return glm::all(glm::lessThanEqual(glm::abs(raster - wanted), glm::max(wanted * 0.01f, 1.f)));
}

} // namespace

bool PictureSource::hasRested(Vec2 pixels, long frame) {
    std::erase_if(wishes, [frame](const Wish& wish) { return wish.last < frame - 1; });
    const auto wish =
        std::ranges::find_if(wishes, [&](const Wish& each) { return glm::distance(each.pixels, pixels) < 0.01f; });
    if (wish == wishes.end()) {
        wishes.push_back({pixels, frame, frame});
        return false;
    }
    wish->last = frame;
    return frame - wish->since >= framesToRest;
}

bool PictureSource::wasDrawnIn(long frame) const {
    return std::ranges::any_of(rasters, [frame](const Raster& raster) {
        const auto entry = raster.entry.lock();
        return entry && entry->lastUsed == frame;
    });
}

PictureSource::Choice PictureSource::choose(Vec2 pixels, bool repeats, Box2 shown, long frame) const {
    Choice choice;
    float leastMisfit = INFINITY;
    for (const Raster& raster : rasters) {
        const auto entry = raster.entry.lock();
        if (!entry || entry->repeats != repeats || raster.part.intersection(shown) != shown) continue;
        if (!choice.largest || raster.pixels.x > choice.largest->pixels.x) choice.largest = &raster;
        const Vec2 ratio = raster.pixels / pixels;
        const float least = std::min(ratio.x, ratio.y), most = std::max(ratio.x, ratio.y);
        choice.outgrown |= least < smallestRatio && entry->lastUsed == frame - 1;
        if (least < smallestRatio || most > largestRatio) continue;
        // Blowing up blurs more than shrinking does. But an exact raster comes first, even one that was rounded down,
        // or it would be made again and again.
        const bool exact = matches(raster.pixels, pixels);
        const float misfit = std::max(3 * (1 - least), most - 1);
        if (exact == choice.exact ? misfit >= leastMisfit : choice.exact) continue;
        choice.fitting = &raster;
        choice.exact = exact;
        leastMisfit = misfit;
    }
    return choice;
}

std::optional<Vec2> PictureSource::sizeToMake(const Choice& choice, Vec2 pixels, Sharpness sharpness, long frame) {
    if (choice.exact) return std::nullopt;
    if (sharpness == Sharpness::ExactNow || (sharpness == Sharpness::ExactAtRest && hasRested(pixels, frame)))
        return pixels;
    if (choice.fitting) return std::nullopt;
    if (sharpness == Sharpness::Near) return pixels * (choice.outgrown ? worldGrowth : worldHeadroom);
    const bool growing = choice.outgrown || (!choice.largest && std::max(pixels.x, pixels.y) < speckSide);
    return growing ? pixels * headroom : pixels;
}

const PictureSource::Raster& PictureSource::make(Atlas& atlas, Vec2 pixels, bool repeats, Box2 part) {
    const auto begin = std::chrono::steady_clock::now();
    const glm::ivec2 size = pixels = glm::max(glm::round(pixels), 1.f);
    // With a pixel to spare, which filtering reaches.
    const Box2 area =
        Box2{glm::floor(part.min * pixels) - 1.f, glm::ceil(part.max * pixels) + 1.f}.intersection({Vec2(0), pixels});
    const glm::ivec2 extent = area.size();
    const auto band = [&](int first, int rows) {
        return rasterisePart(size, {{area.min.x, area.max.y - first - rows}, {area.max.x, area.max.y - first}});
    };
    std::shared_ptr<Atlas::Entry> entry;
    if (part != whole && !repeats && extent.x * extent.y > bandPixels)
        entry = atlas.addInBands(extent, bandPixels / extent.x, band);
    else
        entry = atlas.add(part == whole ? rasterise(size.x, size.y) : rasterisePart(size, area), repeats);
    if (atlas.hurried) atlas.rasterisingTime += std::chrono::steady_clock::now() - begin;
    std::erase_if(rasters, [](const Raster& raster) { return raster.entry.expired(); });
    return rasters.emplace_back(Raster{entry, pixels, {area.min / pixels, area.max / pixels}});
}

Region PictureSource::region(Atlas& atlas, Vec2 pixels, Sharpness sharpness, bool repeats, Box2 shown) {
    const Vec2 limit = sharpness == Sharpness::Near ? glm::min(finest(), largestInWorld) : finest();
    if (!std::isfinite(pixels.x + pixels.y)) pixels = limit;
    pixels = glm::min(glm::max(pixels, smallestSide), limit);
    shown = shown.intersection(whole);

    const Choice choice = choose(pixels, repeats, shown, atlas.frame());
    const std::optional<Vec2> wanted = sizeToMake(choice, pixels, sharpness, atlas.frame());
    const Raster* raster = choice.fitting ? choice.fitting : choice.largest;
    const bool waits = sharpness == Sharpness::Near && atlas.rasterisingTime > frameBudget;
    if (wanted && !(waits && raster)) {
        // The window is being resized, and would want another part in every frame.
        const bool partMoves = !choice.fitting && wasDrawnIn(atlas.frame() - 1);
        raster = &make(atlas, glm::min(*wanted, limit), repeats, partMoves ? whole : shown);
    }

    const auto entry = raster->entry.lock();
    entry->lastUsed = atlas.frame();
    const Vec2 span = entry->region.span / raster->part.size();
    return {entry->region.texture, entry->region.origin - span * raster->part.min, span, raster->pixels};
}
