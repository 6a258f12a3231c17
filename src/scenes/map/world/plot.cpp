#include "scenes/map/world/plot.h"

#include <algorithm>

using drumShape::Spot;

namespace {

constexpr int tries = 24;
/// Half of a level button, and a little more.
constexpr float roadRoom = 1.45f;
/// Units kept clear at the piece's ends, where a stream may run.
constexpr float endRoom = 1.2f;

/// The middle of the ground that something standing at `foot` covers on the screen.
Spot covered(Spot foot, Vec2 size) {
    return foot.moved(0, size.y * 0.35f);
}

float reachOf(Vec2 size) {
    return std::max(size.x * 0.38f, size.y * 0.27f);
}

} // namespace

Spot Plot::anywhere(Zone zone) {
    const float angle = angleAt(chance.real(zone.from, zone.to));
    const float out = chance.real(zone.inner, zone.outer);
    return {angle, chance.chance(0.5f) ? out : -out};
}

bool Plot::isFree(Spot spot, Vec2 size) const {
    const float fromEnd = std::min(spot.angle - start, start + 180 - spot.angle) / drumShape::degreesPerUnit;
    if (fromEnd < endRoom + (size.y > 0 ? 0 : size.x * 0.4f)) return false;
    for (float up : {0.f, 0.4f, 0.8f})
        if (drumShape::distanceToRoad(spot.moved(0, size.y * up)) < roadRoom + size.x * 0.36f) return false;
    return std::ranges::none_of(claims, [&](const Claim& other) {
        return drumShape::distance(covered(spot, size), other.spot) < other.radius + reachOf(size);
    });
}

std::optional<Spot> Plot::find(Vec2 size, Zone zone) {
    for (int attempt = 0; attempt < tries; ++attempt) {
        const Spot spot = anywhere(zone);
        if (!isFree(spot, size)) continue;
        claim(covered(spot, size), reachOf(size));
        return spot;
    }
    return std::nullopt;
}

Spot Plot::insist(Vec2 size, Zone zone) {
    for (;; zone.outer += 1, zone.from -= 0.004f, zone.to += 0.004f)
        if (const std::optional<Spot> spot = find(size, zone)) return *spot;
}
