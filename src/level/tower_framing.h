#pragma once

/// Where the camera must stand for a whole tower to fill the room that the HUD leaves it.

#include "engine/math.h"

struct TowerFraming {
    float fieldOfView = 0;
    /// Within the rig.
    Vec3 position{0};
    /// Degrees downwards.
    float pitch = 0;
    Vec2 lensShift{0};
    /// Screen pixels to one world unit, on the wall before the camera.
    float wallScale = 0;
};

/// The screen's edges that belong to the HUD, in canvas units.
namespace hudRoom {
inline constexpr float portraitTop = 330;
inline constexpr float portraitBottom = 230;
inline constexpr float landscapeSide = 480;
} // namespace hudRoom

/// `rows` are the playable ones.
TowerFraming frameTower(int rows, Vec2 screenSize);
