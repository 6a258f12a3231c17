#pragma once

#include "engine/draw/atlas.h"

#include <optional>
#include <string>

/// What stands behind a `Picture` or a lettered text: something that can be rasterised at any size, and the sizes at
/// which it has been. A near size serves while it grows or shrinks; the exact one is made once it has come to rest.
class PictureSource {
public:
    enum class Sharpness {
        /// In the world, where sizes never rest.
        Near,
        ExactAtRest,
        /// For a captured frame, which has no next one.
        ExactNow,
    };

    explicit PictureSource(std::string name = {}) : name(std::move(name)) {}
    virtual ~PictureSource() = default;

    static constexpr Box2 whole{{0, 0}, {1, 1}};

    const std::string name;

    virtual Vec2 size() = 0;
    /// The raster for showing the whole picture about `pixels` large. Only its `shown` part, in uv, is sure to be
    /// there.
    Region region(Atlas& atlas, Vec2 pixels, Sharpness sharpness, bool repeats, Box2 shown = whole);
    virtual Bitmap rasterise(int width, int height) = 0;

protected:
    /// More pixels than this would add nothing.
    virtual Vec2 finest() { return Vec2(4096); }
    /// What lies in `area` of a raster `pixels` large. The area is in whole pixels, from the bottom-left.
    virtual Bitmap rasterisePart(glm::ivec2 pixels, Box2 area) { return rasterise(pixels.x, pixels.y).cropped(area); }

private:
    /// A size that has been asked for in every frame since `since`.
    struct Wish {
        Vec2 pixels;
        long since, last;
    };

    struct Raster {
        std::weak_ptr<Atlas::Entry> entry;
        /// The size of the whole picture, and the part of it, in uv, that was rasterised.
        Vec2 pixels;
        Box2 part;
    };
    /// What the rasters at hand offer for one size.
    struct Choice {
        /// The nearest of those that look clean at that size.
        const Raster* fitting = nullptr;
        const Raster* largest = nullptr;
        bool exact = false;
        /// One that was drawn in the last frame is too small now.
        bool outgrown = false;
    };

    Choice choose(Vec2 pixels, bool repeats, Box2 shown, long frame) const;
    /// How large a new raster should be; nothing where the chosen one is good enough.
    std::optional<Vec2> sizeToMake(const Choice& choice, Vec2 pixels, Sharpness sharpness, long frame);
    const Raster& make(Atlas& atlas, Vec2 pixels, bool repeats, Box2 part);
    bool hasRested(Vec2 pixels, long frame);
    bool wasDrawnIn(long frame) const;

    std::vector<Raster> rasters;
    std::vector<Wish> wishes;
};

/// Whether uv over this range needs the picture to repeat. The range's ends may be in either order.
inline bool leavesPicture(Box2 uv) {
    constexpr float slack = 1e-3f;
    const Vec2 least = glm::min(uv.min, uv.max), most = glm::max(uv.min, uv.max);
    return std::min(least.x, least.y) < -slack || std::max(most.x, most.y) > 1 + slack;
}
