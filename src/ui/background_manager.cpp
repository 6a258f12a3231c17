/*
 * Fades the backdrop layers, each in a routine of its own. backgroundsAlpha holds the level that a
 * layer got from a non-stacking call, and stacking fades leave it alone, so a layer lowered by one
 * above it still counts as up. CloseBackground relies on that: with 0 and 2 open, closing 2 skips
 * layer 1, finds 0 and raises it again.
 */
#include "ui/background_manager.h"

#include "engine/canvas/image.h"
#include "engine/object.h"
#include "engine/time.h"

void BackgroundManager::OpenBackground(int level, float duration, bool isStacking) {
    for (int below = 0; below < level; ++below)
        if (isUp(below)) startFade(below, 0, duration, true);
    startFade(level, 1, duration, isStacking);
}

void BackgroundManager::CloseBackground(int level, float duration, bool isStacking) {
    for (int below = isStacking ? level : level - 1; below >= 0; --below) {
        if (!isUp(below)) continue;
        OpenBackground(below, duration, true);
        break;
    }
    startFade(level, 0, duration, isStacking);
}

void BackgroundManager::turnOffBackgrounds(int level) {
    backgrounds.at(level)->object().setActive(false);
}

/// The newest fade of a layer wins: an older raise would switch a closed window's layer back on.
void BackgroundManager::startFade(int level, float target, float duration, bool isStacking) {
    backgroundsAlpha.resize(backgrounds.size());
    fades.resize(backgrounds.size());
    stop(fades.at(level));
    fades[level] = run(fade(level, target, duration, isStacking));
}

Routine BackgroundManager::fade(int level, float target, float duration, bool isStacking) {
    const Ref<Image> layer = backgrounds[level];
    const bool raising = target > 0;
    const bool gradient = level == gradientLevel;
    const auto show = [&](float value) {
        if (!isStacking) backgroundsAlpha[level] = value;
        if (raising) layer->object().setActive(true);
        if (!raising && isStacking && gradient) value = 1;
        layer->color.a = raising && !gradient ? value * alphaMax : value;
    };

    const float from = backgroundsAlpha[level];
    // A duration of 0 skips the loop, which would divide by it, and the target is applied without
    // waiting a frame.
    for (float progress = 0; duration > 0 && progress < 1;) {
        progress += gameTime::delta() / duration;
        show(blend(from, target, clamp01(progress)));
        co_await nextFrame();
    }
    show(target);
    // A stacking fade holds the gradient at 1, so it stays active here.
    if (!raising && layer->color.a == 0) layer->object().setActive(false);
}
