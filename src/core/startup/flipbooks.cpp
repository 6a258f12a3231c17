/*
 * Changes what is shown after set times: by a single delay, by a coroutine that waits between
 * pictures, or by a check on each update. The two that cycle keep their index when stopped, so
 * they go on instead of starting over.
 */
#include "core/startup/flipbooks.h"

#include "engine/canvas/image.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/time.h"

void TapTapNow::onEnable() {
    after(timeToStart, [this] { toShow->setActive(true); });
}

Routine ToggleImagesInTime::RunAnimation() {
    while (!images.empty()) {
        // The counter itself keeps growing: with three images, a startItt of 4 shows index 1.
        object().get<Image>().picture = images[startItt % images.size()];
        co_await seconds(timeBetweenChanges);
        ++startItt;
    }
}

void SpriteSwaper::TriggerAnimation(std::vector<Picture> newFrames, float secondsPerFrame) {
    frames = std::move(newFrames);
    waitTime = secondsPerFrame;
    if (mRenderer) mRenderer->visible = true;
    isEnabled = true;
    TriggerNewFrame();
}

void SpriteSwaper::onUpdate() {
    if (isEnabled && lastTriggerTime < gameTime::now()) TriggerNewFrame();
}

void SpriteSwaper::TriggerNewFrame() {
    if (frames.empty()) return;
    // TriggerAnimation swaps the frames without resetting the index, which may then lie past the
    // end of a shorter list.
    if (lastFrameIndex >= frames.size()) lastFrameIndex = 0;
    const Picture& frame = frames[lastFrameIndex++];
    if (mRenderer)
        mRenderer->picture = frame;
    else if (mSprite)
        mSprite->picture = frame;
    // Holds the moment when the next frame is due, not when this one was shown.
    lastTriggerTime = gameTime::now() + waitTime;
}
