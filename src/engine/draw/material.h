#pragma once

/// How a surface is coloured and blended.

#include "engine/draw/picture.h"

enum class Blend {
    /// Ignores alpha, hides what lies behind it, and is the fastest. Drawn as blended while its colour is faded.
    Opaque,
    /// Solid but for the picture's clear parts.
    CutOut,
    Blended,
    Additive,
};

/// The surface of a mesh. It is a plain value: each renderer has its own, and differing ones still share a draw call.
struct Material {
    Picture picture;
    Color tint{1, 1, 1, 1};
    bool lit = true;
    Blend blend = Blend::Opaque;
    /// Going outside 0 to 1 repeats the picture, and costs a draw call.
    Vec2 uvOffset{0, 0};
    Vec2 uvTiling{1, 1};
    /// 0 in colour, 1 fully grey.
    float grey = 0;
    /// Light added all over, and light added where the surface turns away from the eye; each scaled by its alpha.
    Color glow{0, 0, 0, 0};
    Color rim{0, 0, 0, 0};
    /// A line round the silhouette, in world units.
    float outlineWidth = 0;
    Color outlineColor{0.231f, 0.165f, 0.302f, 1};
};
