#pragma once

#include "engine/canvas/control.h"

/// A value along a track: a slider, a scroll bar or, with `takesPointer` off, a progress bar.
class Slider : public Control {
public:
    float maxValue = 1;
    /// Grows upwards rather than to the right.
    bool vertical = false;
    /// Their anchors follow the value within their parents. Either may be absent.
    Ref<Widget> fill;
    Ref<Widget> handle;
    /// The share of the track that the handle covers, as on a scroll bar.
    float handleShare = 0;
    Signal<float> changed;

    float value() const { return current; }
    /// From 0 to 1 at `maxValue`.
    float fraction() const { return fractionBetween(0, maxValue, current); }
    /// Clamps, and raises `changed` if that is a change.
    void setValue(float value);
    void setValueQuietly(float value);

    void beforeChildren() override;

private:
    void onPress(Vec2 point) override;
    bool takesDrag(Vec2) const override { return true; }
    void onDrag(Vec2 point, Vec2) override { onPress(point); }

    float current = 0;
};
