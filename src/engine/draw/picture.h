#pragma once

#include "engine/math.h"

#include <memory>
#include <string>
#include <string_view>

struct Bitmap;
class PictureSource;

/// A cheap handle to something that can be drawn: a piece of art, an emoji or pixels. Copy it freely.
/// Nothing is rasterised until it is first drawn, and then at the size shown. An empty picture draws as plain white.
///
///     sprite->picture = "ui/coin";   // assets/art/ui/coin.svg
class Picture {
public:
    Picture() = default;
    /// Art by name. A missing file is logged as an error at once; an empty name gives the empty picture.
    Picture(std::string_view name);
    Picture(const char* name) : Picture(std::string_view(name)) {}
    Picture(const std::string& name) : Picture(std::string_view(name)) {}

    /// Whether there is art of this name. Logs nothing.
    static bool exists(std::string_view name);
    /// A glyph of the colour emoji font, 128 units square.
    static Picture emoji(std::string_view glyph);
    /// A drawing put together in code, such as a recoloured piece of art. One name always gives the first picture
    /// that was made under it.
    static Picture fromSvg(std::string_view name, std::string svg);
    static Picture fromBitmap(Bitmap pixels);
    /// White shapes for tinting: a disc that fades towards its rim, and a solid one.
    static Picture softDot();
    static Picture disc();

    explicit operator bool() const { return shared != nullptr; }
    bool operator==(const Picture&) const = default;

    /// The art's name, or the emoji; empty for pixels.
    const std::string& name() const;
    /// The size that the drawing declares, or the bitmap's size in pixels. (1, 1) for the empty picture.
    Vec2 size() const;
    /// Width over height.
    float aspect() const;

    PictureSource* source() const { return shared.get(); }

private:
    explicit Picture(std::shared_ptr<PictureSource> source) : shared(std::move(source)) {}

    std::shared_ptr<PictureSource> shared;
};
