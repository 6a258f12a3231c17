#pragma once

/// Components that fade, colour or swap the picture on their object.

#include "engine/curve.h"
#include "engine/draw/picture.h"
#include "engine/object.h"

#include <vector>

class Image;

/// Fades a sprite out and in without end.
class PingPongColor : public Component {
    void onStart() override;
};

/// Fades an image in, once.
class AnimationTransparency : public Component {
public:
    float duration = 8;
    Curve acceleration{{0, 0}, {1, 1}};

private:
    void onStart() override;
};

/// Lets a tween set an image's opacity.
class colorSprite : public Component {
public:
    void tweenOnUpdateCallBack(float newValue);
};

/// Gives an image or a sprite one of several colours.
class ChooseRandomColorSprite : public Component {
public:
    std::vector<Color> colors;

private:
    void onStart() override;
};

/// Swaps pictures when it is first enabled.
class ChangeImage : public Component {
public:
    std::vector<Ref<Image>> imageLocations;
    Picture newImage;

private:
    void onStart() override;
};
