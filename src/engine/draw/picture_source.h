#pragma once

#include "engine/draw/atlas.h"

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

    const std::string name;

    virtual Vec2 size() = 0;
    /// The raster for showing the whole picture about `pixels` large.
    Region region(Atlas& atlas, Vec2 pixels, Sharpness sharpness, bool repeats);
    virtual Bitmap rasterise(int width, int height) = 0;

protected:
    /// More pixels than this would add nothing.
    virtual Vec2 finest() { return Vec2(4096); }

private:
    /// A size that has been asked for in every frame since `since`.
    struct Wish {
        Vec2 pixels;
        long since, last;
    };

    bool hasRested(Vec2 pixels, long frame);

    std::vector<std::weak_ptr<Atlas::Entry>> rasters;
    std::vector<Wish> wishes;
};

/// Reads one piece of art that has been named but not shown yet, so that a window has less to do when it first opens.
void readArtAhead();

/// Whether uv over this range needs the picture to repeat. The range's ends may be in either order.
inline bool leavesPicture(Box2 uv) {
    constexpr float slack = 1e-3f;
    const Vec2 least = glm::min(uv.min, uv.max), most = glm::max(uv.min, uv.max);
    return std::min(least.x, least.y) < -slack || std::max(most.x, most.y) > 1 + slack;
}
