#pragma once

#include "engine/canvas/graphic.h"

#include <string>

/// Lettering on the canvas. It reads <color> tags, wraps, and shrinks to fit its widget. The letters' colour is
/// `color`, not the style's.
class Text : public Graphic {
public:
    std::string text;
    TextStyle style;

    /// Too large for its widget even at the smallest size allowed.
    bool overflows() const;

    float contentWidth() const override;
    float contentHeight(float width) const override;
    void paint(Painter& painter, const Box2& rect, Paint look) const override;

private:
    /// Layout asks in every frame, and texts seldom change.
    struct Measures {
        std::string text;
        TextStyle style;
        Vec2 natural{-1};
        Vec2 wrapped{-1};
    };
    Measures& measures() const;

    mutable Measures known;
};
