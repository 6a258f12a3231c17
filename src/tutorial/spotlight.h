#pragma once

#include "engine/canvas/graphic.h"
#include "engine/time.h"

/// The tower's mask: it dims the world behind the HUD, all but the cubes and invaders that the lesson is about, which
/// get a golden rim.
class Spotlight : public Graphic {
public:
    void paint(Painter& painter, const Box2& rect, Paint look) const override;

private:
    void onUpdate() override { age += gameTime::delta(); }
    void onEnable() override { age = 0; }

    float age = 0;
};

/// Draws the hand that stands in the world on the canvas, where the mask cannot dim it.
class HandOverTower : public Component {
public:
    Ref<Object> hand3d;
    Ref<Object> picture;

private:
    void onLateUpdate() override;
};
