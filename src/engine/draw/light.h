#pragma once

#include "engine/component.h"
#include "engine/math.h"

#include <vector>

/// Lights the meshes whose material is lit, along its object's forward axis; the last one enabled counts. Without one,
/// a soft light shines from over the camera's left shoulder, so a scene needs none. A face turned full to the light
/// shows its own colours.
class Light : public Component {
public:
    static constexpr float usualAmbient = 0.66f;

    /// How bright the faces are that it does not reach.
    float ambient = usualAmbient;

    static const std::vector<Light*>& all();

private:
    void onEnable() override;
    void onDisable() override;
};
