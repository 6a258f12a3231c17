#pragma once

#include "engine/component.h"
#include "engine/math.h"

#include <vector>

/// Lights the meshes whose material is lit. Without a directional light, a soft one shines from over the camera's
/// left shoulder, so a scene needs none. A face turned full to the light shows its own colours.
class Light : public Component {
public:
    enum class Kind { Directional, Point };
    static constexpr float usualAmbient = 0.66f;

    /// A directional light shines along its object's forward axis; the last one enabled counts.
    Kind kind = Kind::Directional;
    Color color{1, 1, 1, 1};
    bool visible = true;
    float intensity = 1;
    /// Directional: how bright the faces are that it does not reach.
    float ambient = usualAmbient;
    /// Point: the distance at which it has faded out.
    float range = 5;

    ~Light() override;
    static const std::vector<Light*>& all();

private:
    void onEnable() override;
    void onDisable() override;
};
