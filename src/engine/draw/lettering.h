#pragma once

#include "engine/draw/picture_source.h"
#include "engine/draw/text_layout.h"

using PangoLayout = struct _PangoLayout;

/// One text, shaped and fitted into a box, ready to be rasterised at any size. It is laid out at one reference size
/// and scaled, so lines break in the same places on every screen.
class Lettering : public PictureSource {
public:
    /// From a cache; good until the next call.
    static Lettering& of(std::string_view text, const TextStyle& style, Vec2 box);

    Lettering(std::string_view text, const TextStyle& style, Vec2 box);
    ~Lettering() override;

    const textLayout::Fit& fit() const { return fitted; }
    int missingGlyphs() const;
    /// Where its picture, outline and all, lies for a text that stands in `box`.
    Box2 placeIn(Box2 box) const;
    Vec2 size() override { return ink.size() * fitted.fontSize; }

private:
    bool tryAt(float fontSize, Vec2 box);
    void fitInto(Vec2 box);
    void findInk();
    Vec2 lineStart(int line) const;
    Bitmap rasterise(int width, int height) override;

    TextStyle style;
    PangoLayout* layout;
    textLayout::Fit fitted;
    /// In font sizes. `ink` counts from the block's top-left corner, y down.
    std::vector<float> lineWidths;
    Vec2 block{0, 0};
    Box2 ink;
};
