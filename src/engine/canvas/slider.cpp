/*
 * Turns presses and drags into a value from 0 to `maxValue`, and lets the anchors of `fill` and
 * `handle` follow it at each layout.
 */
#include "engine/canvas/slider.h"

#include "engine/object.h"

#include <algorithm>

void Slider::setValue(float value) {
    const float before = current;
    setValueQuietly(value);
    if (current != before) changed(current);
}

void Slider::setValueQuietly(float value) {
    current = std::max(0.f, std::min(value, maxValue));
}

void Slider::beforeChildren() {
    const int along = vertical ? 1 : 0;
    if (fill) {
        fill->anchorMin[along] = 0;
        fill->anchorMax[along] = fraction();
    }
    if (handle) {
        // The handle travels over what it leaves free: at half the value with a share of 0.4, it
        // spans 0.3 to 0.7.
        handle->anchorMin[along] = fraction() * (1 - handleShare);
        handle->anchorMax[along] = handle->anchorMin[along] + handleShare;
    }
}

void Slider::onPress(Vec2 point) {
    const int along = vertical ? 1 : 0;
    const Widget* lane = handle ? handle->object().parent()->find<Widget>() : nullptr;
    const Box2 track = (lane ? *lane : widget()).screenRect();
    // Half a handle is cut off at each end, so that the handle's middle comes under the pointer.
    const float inset = track.size()[along] * handleShare / 2;
    setValue(maxValue * fractionBetween(track.min[along] + inset, track.max[along] - inset, point[along]));
}
