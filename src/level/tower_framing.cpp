#include "level/tower_framing.h"

#include "board/cube_shape.h"

#include <algorithm>

namespace {

// A long lens keeps the wall's rows level and its outer columns readable, and lets the camera see onto the roof.
constexpr float portraitLens = 20;
constexpr float landscapeLens = 16;
constexpr float pitch = 11;

constexpr float halfWidth = cube::towerRadius + 0.11f;
/// Below the bottom row and above the top one, as the camera sees them: the pedestal, and the roof with its crown.
constexpr float pedestalRoom = 0.66f;
constexpr float headRoom = 0.56f;
constexpr float edgeGap = 12;

} // namespace

TowerFraming frameTower(int rows, Vec2 screenSize) {
    const bool landscape = screenSize.x > screenSize.y;
    const Vec2 reference = landscape ? Vec2(1920, 1080) : Vec2(1080, 1920);
    const float unit = std::min(screenSize.x / reference.x, screenSize.y / reference.y);
    const float side = unit * (landscape ? hudRoom::landscapeSide : edgeGap);
    const Box2 room{{side, unit * (landscape ? edgeGap : hudRoom::portraitBottom)},
                    screenSize - Vec2(side, unit * (landscape ? edgeGap : hudRoom::portraitTop))};

    // In portrait the lowest step may go under the booster bar.
    const float footRoom = landscape ? pedestalRoom : pedestalRoom - 0.18f;
    const float wall = cube::side * static_cast<float>(rows);
    const float pixelsPerUnit = std::min(room.size().x / (2 * halfWidth), room.size().y / (footRoom + wall + headRoom));

    TowerFraming framing{.fieldOfView = landscape ? landscapeLens : portraitLens, .pitch = pitch};
    const float distance = screenSize.y / pixelsPerUnit / 2 / std::tan(glm::radians(framing.fieldOfView / 2));
    const Vec3 middle{0, (wall + headRoom - footRoom - cube::side) / 2, 0};
    framing.position = middle - fromEuler({pitch, 0, 0}) * axis::forward * distance;
    framing.lensShift = room.center() / screenSize * 2.f - 1.f;
    framing.wallScale = pixelsPerUnit * distance / (distance - cube::towerRadius);
    return framing;
}
