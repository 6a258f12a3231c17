/*
 * Sets or fades the colour, opacity or picture of sprites and images, mostly once at the start;
 * colorSprite acts whenever a value is passed to it.
 */
#include "level/effects/fades.h"

#include "engine/canvas/image.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/tween.h"
#include "platform/random.h"

void PingPongColor::onStart() {
    // Yoyo runs every second loop backwards: 0.7 seconds out, then 0.7 seconds back.
    tween::fade(object().get<SpriteRenderer>(), 0, 0.7f)
        .ease(Ease::InOutQuint)
        .loops(Tween::forever, Tween::Loop::Yoyo);
}

void AnimationTransparency::onStart() {
    tween::fade(object().get<Image>(), 1, duration).ease(acceleration);
}

void colorSprite::tweenOnUpdateCallBack(float newValue) {
    object().get<Image>().color = Color::white().withAlpha(newValue);
}

void ChooseRandomColorSprite::onStart() {
    Image* image = object().find<Image>();
    (image ? image->color : object().get<SpriteRenderer>().color) = platform::decorRandom().pick(colors);
}

void ChangeImage::onStart() {
    for (const Ref<Image>& image : imageLocations) image->picture = newImage;
}
