#pragma once

#include "engine/component.h"

class Painter;

/// The root of a tree of widgets, drawn over the world in sibling order. Lengths under it are canvas units: the screen
/// is at least 1080 by 1920 of them, or 1920 by 1080 in landscape. The "world" positions of objects under a canvas are
/// screen pixels. A canvas inside another only lifts its part of the tree to its own sorting order.
///
/// Any `Renderer` under a canvas (a figure, a sprite, particles) is drawn with the canvas, in canvas units.
class Canvas : public Component {
public:
    /// Higher is drawn later, and is nearer to the pointer. Among equals, the one enabled last is on top.
    int sortingOrder = 0;

private:
    friend class CanvasWalk;

    void onEnable() override;
    void onDisable() override;

    unsigned serial = 0;
};

namespace canvas {

/// Screen pixels to one canvas unit.
float scale();
/// The whole screen in canvas units.
Vec2 size();

/// Between screen pixels and canvas units counted from the middle of the screen.
Vec2 fromScreen(Vec2 screenPoint);
Vec2 toScreen(Vec2 canvasPoint);
/// The world position that puts an object of the canvas over a point that the main camera sees.
Vec3 over(Vec3 scenePoint);
/// The point that the main camera sees under an object of the canvas, `distance` in front of the camera.
Vec3 under(const Object& element, float distance);

/// Brings sizes and places up to date around `element`, active or not. Drawing, the pointer and a widget's world
/// position see to this themselves; call it to read a size right after changing what it depends on.
void layOut(const Object& element);

/// The loop's part: the pointer and the keys of this step, and the drawing.
void handleInput();
void paint(Painter& painter);

} // namespace canvas
