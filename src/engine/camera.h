#pragma once

#include "engine/component.h"

#include <vector>

/// A view on the world, along its object's +z. Live cameras draw in order of `depth`, lowest first.
class Camera : public Component {
public:
    /// From the bottom of the view to its top, in degrees.
    float fieldOfView = 60;
    bool orthographic = false;
    /// Half of the view's height in world units.
    float orthographicSize = 5;
    float nearPlane = 0.1f;
    float farPlane = 200;
    int depth = 0;
    Color background = Color::hex(0x4fb4f5);
    /// Slides the picture without turning the camera; 1 is half of the screen.
    Vec2 lensShift{0};
    /// Shows left as right.
    bool mirrored = false;

    /// The live camera tagged "MainCamera", else the first live one, else null.
    static Camera* main();
    static std::vector<Camera*> all();

    Mat4 view() const;
    Mat4 projection() const;

    Ray rayThrough(Vec2 screenPoint) const;
    /// x and y in screen pixels; z is the distance in front of the camera, negative behind it.
    Vec3 toScreen(Vec3 worldPoint) const;
    Vec3 toWorld(Vec2 screenPoint, float distance) const;
    /// Whether any of that sphere is inside the view.
    bool sees(Vec3 worldCenter, float radius = 0) const;

private:
    void onEnable() override;
    void onDisable() override;
};
