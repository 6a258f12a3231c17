#pragma once

#include "engine/canvas/graphic.h"

/// A picture on the canvas: whole, sliced or partly filled. With no picture it is a rectangle of its colour.
class Image : public Graphic {
public:
    enum class Fit {
        Stretch,
        /// As large as fits the rectangle, in its own shape.
        Contain,
        /// In its own shape, cropped to fill the rectangle.
        Cover,
    };

    Picture picture;
    /// Sliced pictures always stretch.
    Fit fit = Fit::Contain;
    Slices slices;
    /// `fill.amount` is the share that shows.
    Fill fill;

    /// The part of `rect` over which the picture is spread.
    Box2 pictureBox(const Box2& rect) const;
    void paint(Painter& painter, const Box2& rect, Paint look) const override;
};

/// Dims the whole screen behind its parent and keeps the pointer from all that is under it. It fades as the parent
/// shrinks or slides away, whoever moves it.
class Shade : public Graphic {
public:
    /// From 0 to 1.
    float strength() const;
    void paint(Painter& painter, const Box2& rect, Paint look) const override;
};
