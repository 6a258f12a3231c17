/*
 * Turns flat pictures, slices, fills and text into vertices in clip space and hands them to the
 * batcher. A boxed draw first drops what is invisible, then works out how many pixels the picture
 * covers, asks for a region of that sharpness, and sends a patch through the fill cut and the
 * shine bands to `emit`. Patches are measured in shares of the box, so each stage can cut them
 * without knowing its place or size. The transform and the clip are shared state: `setTransform`
 * affects only later calls, and pushes must be matched by pops.
 */
#include "engine/draw/painter.h"

#include "engine/draw/batcher.h"
#include "engine/draw/lettering.h"
#include "engine/draw/slant.h"

#include <algorithm>
#include <array>

namespace {

constexpr float nearestW = 1e-3f;
/// A plain quad over more than this share of the screen is worth a draw call of its own, to spare the sampling.
constexpr float largePlainShare = 0.15f;
constexpr float shineHalfWidth = 0.16f;
constexpr float shineSlant = 0.3f;
constexpr Box2 wholePicture{{0, 0}, {1, 1}};

Box2 uvBox(const Paint& paint) {
    return {paint.uvOffset, paint.uvOffset + paint.uvTiling};
}

Paint withoutTiling(Paint paint) {
    paint.uvOffset = {0, 0};
    paint.uvTiling = {1, 1};
    return paint;
}

Vec3 glowOf(const Paint& paint) {
    return Vec3(paint.glow.r, paint.glow.g, paint.glow.b) * paint.glow.a;
}

Vec2 towards(float degreesFromTop) {
    return {std::sin(glm::radians(degreesFromTop)), std::cos(glm::radians(degreesFromTop))};
}

} // namespace

/// A convex piece of a picture. Fills and the shine cut it along straight lines.
struct Painter::Patch {
    struct Point {
        /// In the whole box, from 0 to 1.
        Vec2 at;
        Vec2 uv;
        // White light from the shine. `cut` resets it to 0 for the points that it makes, so it
        // must be set after the last cut.
        float light;
    };

    // A straight cut adds at most one point to a convex shape. Four corners, two cuts for a wedge
    // and two for a shine band make at most eight.
    std::array<Point, 10> points;
    int count = 4;

    // Clockwise from the bottom left; the indices in `emitSmooth` rely on this order.
    Patch(Box2 part, Box2 uv) {
        points[0] = {part.min, uv.min, 0};
        points[1] = {{part.min.x, part.max.y}, {uv.min.x, uv.max.y}, 0};
        points[2] = {part.max, uv.max, 0};
        points[3] = {{part.max.x, part.min.y}, {uv.max.x, uv.min.y}, 0};
    }

    /// The part where dot(normal, at) is at most `limit`.
    Patch cut(Vec2 normal, float limit) const {
        Patch kept = *this;
        kept.count = 0;
        for (int i = 0; i < count; ++i) {
            const Point &a = points[i], &b = points[(i + 1) % count];
            const float overA = glm::dot(normal, a.at) - limit, overB = glm::dot(normal, b.at) - limit;
            if (overA <= 0) kept.points[kept.count++] = a;
            // The edge crosses the line only if the signs differ. A corner that lies on the line
            // gives 0 and is kept by its own test, so it is not added twice.
            if (overA * overB >= 0) continue;
            const float t = overA / (overA - overB);
            kept.points[kept.count++] = {blend(a.at, b.at, t), blend(a.uv, b.uv, t), 0};
        }
        return kept;
    }

    /// The slice between two directions from the middle, clockwise and at most a half turn apart.
    Patch wedge(float fromDegrees, float toDegrees) const {
        // Each border is a cut through the middle whose normal points a quarter turn out of the
        // slice. From 0 to 90 the normals are (-1, 0) and (0, -1), which leaves the top right
        // quarter.
        const Vec2 before = towards(fromDegrees - 90), after = towards(toDegrees + 90), middle(0.5f);
        return cut(before, glm::dot(before, middle)).cut(after, glm::dot(after, middle));
    }
};

Painter::Painter(Batcher& batcher, const Mat4& spaceToClip, bool inWorld)
    : batcher(batcher), spaceToClip(spaceToClip), localToClip(spaceToClip), inWorld(inWorld) {}

void Painter::setTransform(const Mat4& matrix) {
    localToSpace = matrix;
    localToClip = spaceToClip * localToSpace;
}

Vec4 Painter::toClip(Vec2 point) const {
    // The third column is left out because boxes lie at z = 0. On the canvas depth is flattened,
    // so that the near and far planes cut nothing away.
    Vec4 clip = localToClip[0] * point.x + localToClip[1] * point.y + localToClip[3];
    if (!inWorld) clip.z = 0;
    return clip;
}

Box2 Painter::screenBounds(Box2 box) const {
    Box2 bounds{Vec2(INFINITY), Vec2(-INFINITY)};
    for (Vec2 corner : {box.min, box.max, Vec2(box.min.x, box.max.y), Vec2(box.max.x, box.min.y)}) {
        const Vec4 clip = toClip(corner);
        // A corner at or behind the eye has no place on the screen, so the whole screen stands in:
        // too large a bound costs some drawing, too small a one would lose the picture.
        if (clip.w < nearestW) return {{0, 0}, batcher.size()};
        const Vec2 pixel = (Vec2(clip) / clip.w + 1.f) * 0.5f * batcher.size();
        bounds = {glm::min(bounds.min, pixel), glm::max(bounds.max, pixel)};
    }
    return bounds;
}

bool Painter::shows(Box2 box, const Paint& paint) const {
    return paint.color.a > 0.002f && !screenBounds(box).intersection(batcher.clip()).empty();
}

// In the world both directions get the same value: with a vertical zoom of 2, a screen 1000 pixels
// high and a w of 10, one unit takes 2 * 500 / 10 = 100 pixels.
Vec2 Painter::pixelsPerUnit(Vec3 at) const {
    const Vec2 half = batcher.size() * 0.5f;
    if (!inWorld) return {glm::length(Vec2(localToClip[0]) * half), glm::length(Vec2(localToClip[1]) * half)};
    // As if it faced the camera, so that turning makes no new rasters.
    const float zoom = glm::length(Vec3(spaceToClip[0].y, spaceToClip[1].y, spaceToClip[2].y)) * half.y;
    const float scale = std::max(glm::length(Vec3(localToSpace[0])), glm::length(Vec3(localToSpace[1])));
    return Vec2(zoom * scale / std::max((localToClip * Vec4(at, 1)).w, nearestW));
}

Region Painter::regionFor(PictureSource* source, Vec2 pixels, const Paint& paint) {
    if (!source)
        return pixels.x * pixels.y > largePlainShare * batcher.size().x * batcher.size().y ? Region{}
                                                                                           : batcher.atlas.white();
    // Sharpness is chosen for one copy of a tiled picture: 400 pixels that hold 4 copies ask for a
    // raster 100 wide. The absolute value allows for negative tiling.
    return source->region(batcher.atlas, growthAhead * glm::abs(pixels / paint.uvTiling),
                          inWorld ? PictureSource::Sharpness::Near : batcher.sharpness, leavesPicture(uvBox(paint)));
}

void Painter::emit(const Region& region, const Patch& patch, Box2 box, const Paint& paint) {
    const Batcher::Rgba color = Batcher::pack(paint.color, paint.additive);
    std::array<Batcher::Vertex, std::tuple_size_v<decltype(patch.points)>> corners;
    for (int i = 0; i < patch.count; ++i) {
        const Patch::Point& point = patch.points[i];
        corners[i] = {toClip(box.min + box.size() * point.at), region.at(point.uv), color,
                      Batcher::packEffect((glowOf(paint) + point.light) * paint.color.a, paint.grey)};
    }
    batcher.addFan(region.texture, std::span(corners).first(patch.count));
}

bool Painter::isTurned(Vec2 pixels) const {
    constexpr float leastRise = 0.5f;
    // The bottom edge as it runs on the screen. If 100 pixels long and turned by 1 degree, it
    // rises about 1.7 pixels and counts as turned; at 0.2 degrees it rises 0.35 and does not.
    const Vec2 along = glm::normalize(Vec2(localToClip[0]) * batcher.size()) * pixels.x;
    return !inWorld && std::min(std::abs(along.x), std::abs(along.y)) > leastRise;
}

/// Art that fills its picture would show stairs along a turned edge, so that fades out over one pixel.
void Painter::emitSmooth(const Region& region, const Patch& whole, Box2 box, Vec2 pixels, const Paint& paint) {
    // Half a pixel as a share of the box: 0.005 for 100 pixels. The cap makes the inner corners of
    // a box under one pixel meet in the middle rather than pass each other.
    const Vec2 halfPixel = glm::min(0.5f / pixels, 0.5f);
    const Batcher::Rgba color = Batcher::pack(paint.color, paint.additive);
    const Batcher::Rgba effect = Batcher::packEffect(glowOf(paint) * paint.color.a, paint.grey);
    std::array<Batcher::Vertex, 8> corners;
    for (int i = 0; i < 4; ++i) {
        const Patch::Point& corner = whole.points[i];
        const Vec2 outwards = (corner.at * 2.f - 1.f) * halfPixel;
        const Vec2 uv = region.at(corner.uv);
        corners[i] = {toClip(box.min + box.size() * (corner.at - outwards)), uv, color, effect};
        // The outer corners are fully clear and reuse the uv of the inner ones, so the rim samples
        // nothing beyond the patch.
        corners[i + 4] = {toClip(box.min + box.size() * (corner.at + outwards)), uv, {}, {}};
    }
    static constexpr std::uint32_t order[] = {0, 1, 2, 0, 2, 3, 0, 4, 5, 0, 5, 1, 1, 5, 6,
                                              1, 6, 2, 2, 6, 7, 2, 7, 3, 3, 7, 4, 3, 4, 0};
    batcher.add(region.texture, corners, order);
}

void Painter::emitWithShine(const Region& region, const Patch& patch, Box2 box, const Paint& paint) {
    if (paint.shine <= 0) return emit(region, patch, box, paint);
    const Vec2 across{1, -shineSlant};
    const float peak = glm::dot(across, Vec2(0.5f + paint.shinePosition, 0.5f));
    // Light is interpolated between points, so the bands must break where its slope changes. At
    // position 0 the peak is 0.35, between borders at 0.19 and 0.51. Over the box this measure
    // runs from -0.3 to 1, which -2 and 2 enclose.
    const float borders[] = {-2, peak - shineHalfWidth, peak, peak + shineHalfWidth, 2};
    for (int band = 0; band < 4; ++band) {
        Patch piece = patch.cut(-across, -borders[band]).cut(across, borders[band + 1]);
        for (Patch::Point& point : std::span(piece.points).first(piece.count))
            point.light = paint.shine * clamp01(1 - std::abs(glm::dot(across, point.at) - peak) / shineHalfWidth);
        emit(region, piece, box, paint);
    }
}

void Painter::emitFilled(const Region& region, const Patch& patch, Box2 box, const Fill& fill, const Paint& paint) {
    if (fill.amount >= 1) return emitWithShine(region, patch, box, paint);
    if (fill.kind != Fill::Kind::Radial) {
        const Vec2 along = fill.kind == Fill::Kind::Horizontal ? Vec2(1, 0) : Vec2(0, 1);
        return emitWithShine(region, patch.cut(along, fill.amount), box, paint);
    }
    // A wedge can't exceed half a turn, so the sweep is drawn in two halves: 0.75 gives 0 to 135
    // and 135 to 270 degrees.
    const float sweep = fill.amount * 360;
    emitWithShine(region, patch.wedge(0, sweep / 2), box, paint);
    emitWithShine(region, patch.wedge(sweep / 2, sweep), box, paint);
}

void Painter::draw(const Picture& picture, Box2 box, const Paint& paint) {
    drawFilled(picture, box, {}, paint);
}

void Painter::drawSliced(const Picture& picture, Box2 box, const Slices& slices, const Paint& paint) {
    drawFilled(picture, box, {}, paint, slices);
}

void Painter::drawFilled(const Picture& picture, Box2 box, const Fill& fill, const Paint& paint, const Slices& slices) {
    if (fill.amount <= 0 || !shows(box, paint)) return;
    const Vec2 density = pixelsPerUnit(Vec3(box.center(), 0)), extent = glm::abs(box.size());
    if (!picture || !slices.any()) {
        const float share = inWorld ? slantShare(localToClip, Vec3(box.center(), 0), batcher.size(), density.x) : 1;
        const Region region = regionFor(picture.source(), extent * density * Vec2(share, 1), paint);
        const Patch whole(wholePicture, picture ? uvBox(paint) : wholePicture);
        // Only a whole quad without shine gets the soft rim; pieces of one would fade along their
        // seams.
        if (fill.amount >= 1 && paint.shine <= 0 && isTurned(extent * density))
            return emitSmooth(region, whole, box, extent * density, paint);
        return emitFilled(region, whole, box, fill, paint);
    }

    const Vec2 low{slices.left, slices.bottom}, high{slices.right, slices.top}, natural = picture.size();
    // How many times the rims fit. In a box 30 wide, two rims of 20 give 0.75, so each shrinks to
    // 15 and the empty middle column is skipped. The floor avoids dividing by zero where there are
    // no rims.
    const Vec2 room = extent / glm::max(low + high, 1e-6f);
    const float scale = std::min({slices.scale, room.x, room.y});
    const Region region = regionFor(picture.source(), natural * scale * density, withoutTiling(paint));
    const Vec2 at[] = {Vec2(0), low * scale / extent, 1.f - high * scale / extent, Vec2(1)};
    const Vec2 uv[] = {Vec2(0), low / natural, 1.f - high / natural, Vec2(1)};
    for (int y = 0; y < 3; ++y)
        for (int x = 0; x < 3; ++x) {
            const Box2 part{{at[x].x, at[y].y}, {at[x + 1].x, at[y + 1].y}};
            if (!part.empty())
                emitFilled(region, Patch(part, {{uv[x].x, uv[y].y}, {uv[x + 1].x, uv[y + 1].y}}), box, fill, paint);
        }
}

void Painter::drawText(std::string_view text, const TextStyle& style, Box2 box, const Paint& paint) {
    Paint faded = withoutTiling(paint);
    faded.color.a *= style.color.a;
    // A text may run over its box; one that is far off is not worth laying out.
    const Vec2 reach{style.size * text.size(), style.size * 4};
    if (text.empty() || !shows({box.min - reach, box.max + reach}, faded)) return;

    // The style's alpha travels in the paint instead, so each step of a fade asks for the same
    // lettering.
    TextStyle opaque = style;
    opaque.color.a = 1;
    Lettering& lettering = Lettering::of(text, opaque, box.size());
    Box2 place = lettering.placeIn(box);
    if (place.empty() || !shows(place, faded)) return;
    const Vec2 density = pixelsPerUnit(Vec3(place.center(), 0));
    const Region region = regionFor(&lettering, place.size() * density, faded);

    // Upright text at its exact size is set on whole pixels, where it is sharpest.
    const bool upright = !inWorld && localToClip[0].y == 0 && localToClip[0].x > 0 && localToClip[1].y > 0;
    if (upright && glm::distance(region.pixels, place.size() * density) < 1) {
        // The corner moves to a whole pixel, from 10.3 to 10 for instance, and the size is taken
        // from the raster, so that its pixels meet those of the screen one to one.
        const Vec2 corner = screenBounds(place).min;
        place.min += (glm::round(corner) - corner) / density;
        place.max = place.min + region.pixels / density;
    }
    emitWithShine(region, Patch(wholePicture, wholePicture), place, faded);
}

void Painter::drawTriangles(const Picture& picture, Vec2 extent, std::span<const Corner> corners,
                            std::span<const std::uint16_t> indices, const Paint& paint) {
    if (indices.empty() || paint.color.a <= 0) return;
    // The middle corner stands for the whole shape's distance, so `corners` must not be empty when
    // a picture is given.
    const Region region =
        picture ? regionFor(picture.source(), extent * pixelsPerUnit(corners[corners.size() / 2].position), paint)
                : batcher.atlas.white();
    const Box2 uv = picture ? uvBox(paint) : wholePicture;
    std::vector<Batcher::Vertex> vertices;
    vertices.reserve(corners.size());
    for (const Corner& corner : corners) {
        const Color color = corner.color * paint.color;
        Vec4 position = localToClip * Vec4(corner.position, 1);
        if (!inWorld) position.z = 0;
        vertices.push_back({position, region.at(uv.min + uv.size() * corner.uv), Batcher::pack(color, paint.additive),
                            Batcher::packEffect(glowOf(paint) * color.a, paint.grey)});
    }
    batcher.add(region.texture, vertices, std::vector<std::uint32_t>(indices.begin(), indices.end()));
}

void Painter::pushClip(Box2 box) {
    batcher.pushClip(screenBounds(box));
}

void Painter::popClip() {
    batcher.popClip();
}

void Painter::pushMask(const Picture& shape, Box2 box, bool inverted, const Slices& slices) {
    // What lies around an inverted shape stays visible, so only an ordinary mask may narrow the
    // clip to the box.
    batcher.pushClip(inverted ? batcher.clip() : screenBounds(box));
    const bool needsLayer = !batcher.clip().empty();
    // Noted even without a layer, so that `popMask` finds a matching entry and takes back just
    // what was pushed.
    maskHasLayer.push_back(needsLayer);
    if (!needsLayer) return;
    batcher.beginMask(inverted);
    drawSliced(shape, box, slices);
    batcher.endMask();
}

void Painter::popMask() {
    if (maskHasLayer.empty()) return;
    if (maskHasLayer.back()) batcher.popMask();
    maskHasLayer.pop_back();
    batcher.popClip();
}
