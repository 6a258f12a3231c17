#pragma once

#include "engine/component.h"

#include <optional>
#include <vector>

/// On the axle of a drum: tips it so that the front level stands at the same height on the screen all along the map,
/// takes the jolts out of its turning, and keeps what stands on it upright.
class DrumView : public Component {
public:
    Ref<Object> drum;
    /// Degrees that it adds to the drum's angle: always, and for each degree of that angle.
    float lean = 0;
    float drift = 0;

private:
    void onLateUpdate() override;

    std::optional<float> shownAngle;
};

/// Keeps flat props facing the player, however the drum under them is turned.
class LookAtCameraMapObject : public Component {
public:
    std::vector<Ref<Object>> MovingObjects;

    void MakeObjectsLook();

private:
    void onStart() override { MakeObjectsLook(); }
};
