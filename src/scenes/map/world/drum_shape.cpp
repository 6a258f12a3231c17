/*
 * Turns spots on the drum, given in degrees and units, into positions, meshes and objects.
 * Everything rests on pointAt, which bends a spot onto the barrel, and on onRoad, which gives the
 * road's middle at an angle. The distance functions measure on the unrolled surface, and
 * besideRoad searches with them. Flat things go through sheet and addFlat, while standing ones go
 * from addUpright to addFooting to showProp.
 */
#include "scenes/map/world/drum_shape.h"

#include "engine/draw/mesh_renderer.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/object.h"
#include "map/drum_view.h"

namespace drumShape {
namespace {

/// How far the barrel's ends lie under its middle, and how gently they get there.
constexpr float shoulderDrop = 5.5f;
// Divides the squared distance from the middle: at x = 20 the drop is about 2.95 units, and at x =
// 70 practically the whole 5.5.
constexpr float shoulderSpread = 520;
constexpr float flatLift = 0.12f;

/// Units of a prop's art to one of the world, and the room that it keeps under its foot for a shadow.
constexpr float artPerUnit = 38;
constexpr float shadowRoom = 16;

} // namespace

// Angle 0 faces -z and 90 degrees faces +y. With no lift the reach is 20 in the middle and about
// 14.5 at the ends.
Vec3 pointAt(Spot spot, float lift) {
    const float reach = radius + lift - shoulderDrop * (1 - std::exp(-spot.x * spot.x / shoulderSpread));
    const float turn = glm::radians(spot.angle);
    return {spot.x, reach * std::sin(turn), -reach * std::cos(turn)};
}

// Treats the ground as unrolled at the middle radius: 28.65 degrees count as 10 units, whatever
// the x.
float distance(Spot a, Spot b) {
    return std::hypot(a.x - b.x, angleBetween(a.angle, b.angle) / degreesPerUnit);
}

Spot onRoad(float angle) {
    // Whole numbers of bends, so that the road meets itself after a turn.
    const float turn = glm::radians(angle);
    // The two swings add up to at most 4 units, which widestBend in distanceToRoad relies on.
    return {angle, 3.3f * std::sin(7 * turn) + 0.7f * std::sin(3 * turn)};
}

float distanceToRoad(Spot spot) {
    constexpr float widestBend = 4;
    // Far out, the gap to the widest bend is close enough and never too large, and it saves the
    // sampling below.
    if (std::abs(spot.x) > 3 * widestBend) return std::abs(spot.x) - widestBend;
    float nearest = halfWidth;
    // Fifteen samples, 2 degrees or 0.7 units apart, cover nearly 5 units of road each way.
    for (float ahead = -14; ahead <= 14; ahead += 2)
        nearest = std::min(nearest, distance(spot, onRoad(spot.angle + ahead)));
    return nearest;
}

// Steps outwards by a quarter unit, trying the right side first. The second test, 1.5 units ahead,
// keeps the upper part of a standing thing off the road too.
Spot besideRoad(float angle, float clearance) {
    for (float out = 0;; out += 0.25f)
        for (const Spot spot : {Spot{angle, out}, Spot{angle, -out}})
            if (std::min(distanceToRoad(spot), distanceToRoad(spot.moved(0, 1.5f))) >= clearance) return spot;
}

Mesh sheet(int columns, int rows, float lift, const std::function<Spot(Vec2)>& place) {
    Mesh mesh;
    for (int row = 0; row <= rows; ++row)
        for (int column = 0; column <= columns; ++column) {
            const Vec2 uv = Vec2(column, row) / Vec2(columns, rows);
            const Spot spot = place(uv);
            // Out to the sides the ground has coarser facets, which would poke through.
            const float height = lift * (1 + std::abs(spot.x) / 12);
            // The normal is that of the drum's middle at this angle, so it ignores the slope of
            // the shoulders.
            mesh.vertices.push_back({pointAt(spot, height), glm::normalize(pointAt({spot.angle, 0})), uv});
        }
    for (int row = 0; row < rows; ++row)
        for (int column = 0; column < columns; ++column) {
            // Vertices lie row by row. In a sheet of 2 by 2 cells, the first cell of the second
            // row has low 3 and high 6, giving triangles 3, 6, 7 and 3, 7, 4.
            const std::uint32_t low = row * (columns + 1) + column, high = low + columns + 1;
            mesh.indices.insert(mesh.indices.end(), {low, high, high + 1, low, high + 1, low + 1});
        }
    return mesh;
}

Mesh decal(Spot middle, Vec2 size) {
    return sheet(2, 2, flatLift, [&](Vec2 uv) {
        const Vec2 offset = (uv - 0.5f) * size;
        return middle.moved(offset.x, offset.y);
    });
}

MeshRenderer& addFlat(Object& parent, std::string name, const Mesh& mesh, Picture picture, int sortingOrder) {
    auto& flat = parent.addChild(std::move(name)).add<MeshRenderer>();
    flat.mesh = mesh.share();
    flat.material.picture = std::move(picture);
    flat.material.lit = false;
    flat.material.blend = Blend::Blended;
    flat.smoothEdges = false;
    flat.sortingOrder = sortingOrder;
    return flat;
}

Object& addUpright(LookAtCameraMapObject& keeper, std::string name, Spot spot) {
    Object& upright = keeper.object().addChild(std::move(name), pointAt(spot));
    // Being in this list is what puts the object in the keeper's care.
    keeper.MovingObjects.push_back(upright);
    return upright;
}

Object& addFooting(Object& upright) {
    return upright.addChild("Footing", {0, 0.1f, -1.1f});
}

Vec2 propSize(const Picture& picture) {
    return picture.size() / artPerUnit;
}

SpriteRenderer& showProp(Object& footing, Picture picture, float scale) {
    auto& sprite = footing.add<SpriteRenderer>();
    sprite.size = propSize(picture) * scale;
    // Puts the foot, not the picture's lower edge, on the origin: art 160 tall gets a pivot of
    // 0.1. The picture may only be moved away after its size has been read.
    sprite.pivot = {0.5f, shadowRoom / picture.size().y};
    sprite.picture = std::move(picture);
    return sprite;
}

} // namespace drumShape
