#pragma once

#include "engine/draw/mesh_renderer.h"

#include <array>

/// On a camera's object: names a solid cylinder, standing about its own y axis, behind which nothing need be drawn.
/// The depth test would hide it all the same, but a driver that draws in software pays for hidden pixels in full.
class Occluder : public Component {
public:
    Ref<MeshRenderer> pillar;
};

/// The space that a pillar is sure to hide in one frame.
class HiddenZone {
public:
    /// Hides nothing.
    HiddenZone() = default;
    HiddenZone(const MeshRenderer& pillar, const Mat4& worldToClip, const Viewpoint& view);

    bool holds(const Renderer::Sphere& sphere) const;

    /// What it covers of the screen, from 0 to 1. It may be empty.
    Box2 onScreen;

private:
    /// Facing inwards: four sides, and the plane through the pillar's axis.
    std::array<Vec4, 5> planes{};
};
