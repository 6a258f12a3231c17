#pragma once

#include "engine/object.h"

/// Keeps its object a little to the side of another, along the world's x.
class CameraFollow : public Component {
public:
    Ref<Object> goToFollow;

private:
    void onUpdate() override {
        constexpr float lead = 1.19f;
        const Vec3 at = object().worldPosition();
        object().setWorldPosition({goToFollow->worldPosition().x + lead, at.y, at.z});
    }
};
