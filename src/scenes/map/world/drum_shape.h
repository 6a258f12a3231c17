#pragma once

/// The shape of the drum and of the road that winds round it. The drum is a barrel, so that its horizon is a hill.

#include "engine/draw/mesh.h"
#include "engine/draw/picture.h"

#include <functional>

class LookAtCameraMapObject;
class MeshRenderer;
class Object;
class SpriteRenderer;

namespace drumShape {

inline constexpr float radius = 20;
/// Degrees round the drum to one unit along its surface.
inline constexpr float degreesPerUnit = 180 / (pi * radius);
inline constexpr float halfWidth = 70;
/// The first half of the scenery begins here, between the last slot and the first.
inline constexpr float seamAngle = -5.14f;

/// A place on the drum: degrees from the first slot, and units to the right of the middle.
struct Spot {
    float angle = 0;
    float x = 0;

    Spot moved(float right, float ahead) const { return {angle + ahead * degreesPerUnit, x + right}; }
};

/// Sorting orders of what lies flat on the ground. Whatever stands is at 0.
namespace order {
inline constexpr int haze = -9, patches = -8, water = -7, road = -6, bridge = -5;
inline constexpr int weather = 5;
} // namespace order

Vec3 pointAt(Spot spot, float lift = 0);
float distance(Spot a, Spot b);
Spot onRoad(float angle);
float distanceToRoad(Spot spot);
/// The place nearest to the middle, at that angle, where something of this size stands clear of the road.
Spot besideRoad(float angle, float clearance);

/// A sheet that follows the ground. `place` takes a point of the picture, from (0, 0) to (1, 1), to its spot.
Mesh sheet(int columns, int rows, float lift, const std::function<Spot(Vec2)>& place);
/// A picture's worth of it, in units.
Mesh decal(Spot middle, Vec2 size);
MeshRenderer& addFlat(Object& parent, std::string name, const Mesh& mesh, Picture picture, int sortingOrder);

/// An object at a spot, which `keeper` holds upright. It is a child of the keeper's object.
Object& addUpright(LookAtCameraMapObject& keeper, std::string name, Spot spot);
/// A child of an upright object to build on: a step nearer to the player, so that the ground cuts nothing off.
Object& addFooting(Object& upright);
/// Of the map's art, in world units.
Vec2 propSize(const Picture& picture);
/// Stands a prop on the object.
SpriteRenderer& showProp(Object& footing, Picture picture, float scale = 1);

} // namespace drumShape
