#pragma once

/// What each world is made of: its colours, its props and its weather. All art is under "map/".

#include "engine/draw/particles.h"

#include <string>
#include <vector>

struct WorldLook {
    enum class Weather { Petals, Leaves, Bubbles, Sand, Snow, Sprinkles, Fireflies, Stars };

    /// The folder with its "road", "pool", "patch" and "banner", and with every prop that names no other.
    std::string folder;
    /// The ground along the road, and far out to the sides.
    Color ground, outskirts;
    std::vector<const char*> trees, buildings, trinkets;
    const char* animal;
    Weather weather;
    bool hasFish = true;

    Picture art(const std::string& name) const;
    /// For a box of air before the camera.
    ParticleSettings particles() const;
};

namespace worldLooks {

/// After the story's eight come those of the side maps. A look's number is also that of its sky.
inline constexpr int event = 8;
inline constexpr int extra = 9;

const WorldLook& of(int world);

} // namespace worldLooks
