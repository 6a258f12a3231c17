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
/// Once a frame has rasterised for this long, whatever has a raster at all makes do with it until a later frame.
constexpr std::chrono::milliseconds frameBudget{2};
/// Windows pop up from nothing. What is first seen as a speck on the canvas is likely to grow too.
constexpr float speckSide = 32;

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

Region PictureSource::region(Atlas& atlas, Vec2 pixels, Sharpness sharpness, bool repeats) {
    const Vec2 limit = sharpness == Sharpness::Near ? glm::min(finest(), largestInWorld) : finest();
    if (!std::isfinite(pixels.x + pixels.y)) pixels = limit;
    pixels = glm::min(glm::max(pixels, smallestSide), limit);

    Atlas::Entry* best = nullptr;
    Atlas::Entry* largest = nullptr;
    float bestMisfit = 0;
    bool outgrown = false;
    for (const auto& raster : rasters) {
        Atlas::Entry* entry = raster.lock().get();
        if (!entry || entry->repeats != repeats) continue;
        if (!largest || entry->region.pixels.x > largest->region.pixels.x) largest = entry;
        const Vec2 ratio = entry->region.pixels / pixels;
        const float least = std::min(ratio.x, ratio.y), most = std::max(ratio.x, ratio.y);
        outgrown |= least < smallestRatio && entry->lastUsed == atlas.frame() - 1;
        if (least < smallestRatio || most > largestRatio) continue;
        // Blowing up blurs more than shrinking does.
        const float misfit = std::max(3 * (1 - least), most - 1);
        if (best && misfit >= bestMisfit) continue;
        best = entry;
        bestMisfit = misfit;
    }

    Vec2 wanted = pixels;
    const bool busy = atlas.rasterisingTime > frameBudget && sharpness != Sharpness::ExactNow;
    if (sharpness == Sharpness::Near) {
        wanted *= outgrown ? worldGrowth : worldHeadroom;
    } else if (!best || !matches(best->region.pixels, pixels)) {
        if (sharpness == Sharpness::ExactNow || (hasRested(pixels, atlas.frame()) && !busy))
            best = nullptr;
        else if (outgrown || (!largest && std::max(pixels.x, pixels.y) < speckSide))
            wanted *= headroom;
    }
    if (!best && busy) best = largest;

    if (!best) {
        const auto begin = std::chrono::steady_clock::now();
        wanted = glm::max(glm::round(glm::min(wanted, limit)), 1.f);
        std::erase_if(rasters, [](const auto& raster) { return raster.expired(); });
        const auto entry = atlas.add(rasterise(static_cast<int>(wanted.x), static_cast<int>(wanted.y)), repeats);
        rasters.push_back(entry);
        best = entry.get();
        if (atlas.hurried) atlas.rasterisingTime += std::chrono::steady_clock::now() - begin;
    }
    best->lastUsed = atlas.frame();
    return best->region;
}
