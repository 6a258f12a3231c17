#pragma once

#include "engine/component.h"
#include "engine/draw/picture.h"

/// On a camera's object: a picture behind all that the camera draws, scaled to cover the screen. It is cheaper than a
/// sprite, since it is not blended unless its colour is translucent. Of several, each lies over the one before.
class Backdrop : public Component {
public:
    Picture picture;
    /// Takes the place of `picture` on a screen that is wider than high, where set.
    Picture landscapePicture;
    Color color{1, 1, 1, 1};
    bool visible = true;
    /// The point of the picture that is kept when its sides are cut off; (0.5, 0) keeps the bottom.
    Vec2 focus{0.5f, 0.5f};
};

/// On a camera's object: a pass over the whole picture after the camera has drawn it, under the canvas.
class ImageEffect : public Component {
public:
    bool visible = true;
    /// The overlay is stretched over the screen and tinted by `color`; without a picture it is a plain wash.
    Picture overlay;
    Color color{1, 1, 1, 0};
    bool additive = false;
    /// White light added to the picture, from 0 to 1.
    float brightness = 0;
    /// 0 in colour, 1 fully grey.
    float grey = 0;
    /// Rings that bend the picture: their height as a share of the screen, and how far they have run, in rings.
    float ripple = 0;
    float ripplePhase = 0;
};
