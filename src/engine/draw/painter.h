#pragma once

#include "engine/draw/picture.h"
#include "engine/draw/text_style.h"

#include <cstdint>
#include <span>
#include <string_view>
#include <vector>

class Batcher;
struct Region;

/// How a picture's colours are changed as it is drawn. None of these costs a draw call.
struct Paint {
    Color color{1, 1, 1, 1};
    /// 0 in colour, 1 fully grey.
    float grey = 0;
    /// Light added to the picture, scaled by its alpha: a flash or a highlight.
    Color glow{0, 0, 0, 0};
    /// Adds to what lies behind, rather than covering it.
    bool additive = false;
    /// A slanted band of light: its strength, and its place from -0.5 (left edge) to 0.5 (right edge).
    float shine = 0;
    float shinePosition = 0;
    /// The picture repeats `uvTiling` times and is shifted by `uvOffset`; (0, 0) is its bottom-left corner.
    /// Going outside 0 to 1 does cost a draw call. Sliced pictures ignore both.
    Vec2 uvOffset{0, 0};
    Vec2 uvTiling{1, 1};
};

/// The rims of a sliced picture that do not stretch, in the picture's own units.
struct Slices {
    float left = 0, bottom = 0, right = 0, top = 0;
    /// Units of the box to one unit of the picture. Rims also shrink evenly where the box is too small for them.
    float scale = 1;

    static Slices all(float rim, float scale = 1) { return {rim, rim, rim, rim, scale}; }
    bool any() const { return left > 0 || bottom > 0 || right > 0 || top > 0; }
};

/// The share of a picture that shows, as on a progress bar or a clock face.
struct Fill {
    enum class Kind { Horizontal, Vertical, Radial };
    Kind kind = Kind::Horizontal;
    float amount = 1;
};

/// Draws flat things, in the order given and in as few draw calls as it can. On the canvas its space is the screen in
/// pixels, y up from the bottom-left; a `Renderer` gets one whose space is the world. What lies off the screen or
/// outside the clip costs almost nothing. A box whose min and max are swapped draws mirrored.
class Painter {
public:
    struct Corner {
        Vec3 position;
        Vec2 uv;
        Color color{1, 1, 1, 1};
    };

    Painter(Batcher& batcher, const Mat4& spaceToClip, bool inWorld);

    /// Sets where the boxes of the following calls lie in the painter's space.
    void setTransform(const Mat4& matrix);
    const Mat4& transform() const { return localToSpace; }

    /// How many times as large things will soon be shown: pictures and texts are made sharp enough for that at once.
    float growthAhead = 1;

    void draw(const Picture& picture, Box2 box, const Paint& paint = {});
    void drawSliced(const Picture& picture, Box2 box, const Slices& slices, const Paint& paint = {});
    /// A straight fill may be sliced as well.
    void drawFilled(const Picture& picture, Box2 box, const Fill& fill, const Paint& paint = {},
                    const Slices& slices = {});
    /// Fading the style's alpha or changing the paint is free; any other change letters the text anew.
    void drawText(std::string_view text, const TextStyle& style, Box2 box, const Paint& paint = {});
    /// Free-form triangles. `extent` is about how large the whole picture would be, in local units.
    void drawTriangles(const Picture& picture, Vec2 extent, std::span<const Corner> corners,
                       std::span<const std::uint16_t> indices, const Paint& paint = {});

    /// Keeps what follows inside the box (its upright bounds on the screen). Clips nest.
    void pushClip(Box2 box);
    void popClip();
    /// Keeps what follows inside the picture's shape, or outside it when inverted. Masks nest, and cost more than
    /// clips.
    void pushMask(const Picture& shape, Box2 box, bool inverted = false, const Slices& slices = {});
    void popMask();

private:
    struct Patch;

    Vec4 toClip(Vec2 point) const;
    Box2 screenBounds(Box2 box) const;
    bool shows(Box2 box, const Paint& paint) const;
    Vec2 pixelsPerUnit(Vec3 at) const;
    Region regionFor(PictureSource* source, Vec2 pixels, const Paint& paint);
    void emit(const Region& region, const Patch& patch, Box2 box, const Paint& paint);
    /// Neither upright nor lying on its side, where the edges keep to the pixels.
    bool isTurned(Vec2 pixels) const;
    void emitSmooth(const Region& region, const Patch& whole, Box2 box, Vec2 pixels, const Paint& paint);
    void emitWithShine(const Region& region, const Patch& patch, Box2 box, const Paint& paint);
    void emitFilled(const Region& region, const Patch& patch, Box2 box, const Fill& fill, const Paint& paint);

    Batcher& batcher;
    Mat4 spaceToClip;
    Mat4 localToSpace{1};
    Mat4 localToClip;
    bool inWorld;
    std::vector<bool> maskHasLayer;
};
