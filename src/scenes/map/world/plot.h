#pragma once

#include "platform/random.h"
#include "scenes/map/world/drum_shape.h"

#include <optional>

/// The ground of one scenery piece while it is laid out: it finds each thing a place of its own from which it hides no
/// part of the road. One seed always gives one layout.
class Plot {
public:
    /// A stretch of the piece: shares of its length, and units from the middle to either side.
    struct Zone {
        float inner = 0;
        float outer = 0;
        float from = 0;
        float to = 1;
    };

    Plot(int seed, float startAngle) : chance(seed), start(startAngle) {}

    Random chance;

    float angleAt(float share) const { return start + 180 * share; }
    void claim(drumShape::Spot spot, float radius) { claims.push_back({spot, radius}); }
    /// For something that stands `size.y` tall. Nothing if the zone is too full.
    std::optional<drumShape::Spot> find(Vec2 size, Zone zone);
    /// Widens the zone until there is room.
    drumShape::Spot insist(Vec2 size, Zone zone);
    /// Anywhere in the zone, whatever is there.
    drumShape::Spot anywhere(Zone zone);

private:
    struct Claim {
        drumShape::Spot spot;
        float radius;
    };

    bool isFree(drumShape::Spot spot, Vec2 size) const;

    float start;
    std::vector<Claim> claims;
};
