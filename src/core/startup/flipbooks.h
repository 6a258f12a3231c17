#pragma once

/// Small timed effects for the comic.

#include "engine/draw/picture.h"
#include "engine/object.h"

#include <vector>

class Image;
class SpriteRenderer;

/// Switches an object on, a while after its own has become active.
class TapTapNow : public Component {
public:
    float timeToStart = 0;
    Ref<Object> toShow;

private:
    void onEnable() override;
};

/// Cycles pictures on the image of its object. After a pause it goes on from the picture that it showed last.
class ToggleImagesInTime : public Component {
public:
    std::vector<Picture> images;
    std::size_t startItt = 0;
    float timeBetweenChanges = 0.5f;

private:
    void onEnable() override { run(RunAnimation()); }
    void onDisable() override { stopRoutines(); }
    Routine RunAnimation();
};

/// An endless flipbook, on a sprite in the world or else on an image of the canvas.
class SpriteSwaper : public Component {
public:
    Ref<SpriteRenderer> mRenderer;
    Ref<Image> mSprite;
    std::vector<Picture> frames;
    /// Seconds for each frame.
    float waitTime = 0;
    bool isEnabled = false;

    void TriggerAnimation(std::vector<Picture> newFrames, float secondsPerFrame);

private:
    void onUpdate() override;
    void TriggerNewFrame();

    double lastTriggerTime = 0;
    std::size_t lastFrameIndex = 0;
};
