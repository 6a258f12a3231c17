#pragma once

#include "engine/canvas/graphic.h"

#include <vector>

/// The tower's mask: it dims the world behind the HUD, all but the cubes and invaders that the lesson is about, which
/// get a golden rim. Its object has a `Fader`.
class Spotlight : public Graphic {
public:
    void paint(Painter& painter, const Box2& rect, Paint look) const override;

private:
    void onLateUpdate() override;

    bool teaching = false;
    /// On the screen.
    std::vector<Box2> lit;
};

/// Draws the hand that stands in the world on the canvas, where the mask cannot dim it.
class HandOverTower : public Component {
public:
    Ref<Object> hand3d;
    Ref<Object> picture;

private:
    void onLateUpdate() override;
};
