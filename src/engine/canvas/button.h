#pragma once

#include "engine/audio.h"
#include "engine/canvas/control.h"

/// A control that squashes under the finger and sounds when it is clicked. Listen to `clicked`. The squash is only
/// painted, so the object's scale is free for the game to tween.
class Button : public Control {
public:
    Sound sound;
    bool squashes = true;
    bool greysWhenOff = true;

    void affect(CanvasState& state) const override;

protected:
    void onClick() override;

private:
    void onPress(Vec2 point) override;
    void onRelease() override;
    float squash() const;

    double pressedAt = -1;
    double releasedAt = -1;
};
