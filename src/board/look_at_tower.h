#pragma once

#include "engine/object.h"

/// Keeps the booster's plane turned towards the tower's axis while it circles.
class lookAtTower : public Component {
public:
    bool enable = true;

    void disableLookAtTower(float time) {
        after(time, [this] { enable = false; });
    }

private:
    void onUpdate() override {
        if (enable) object().lookAt({0, object().worldPosition().y, 0});
    }
};
