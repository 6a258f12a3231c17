#pragma once

#include "engine/camera.h"
#include "engine/object.h"

/// Keeps its object a little to the side of another, along the world's x.
class CameraFollow : public Component {
public:
    Ref<Object> goToFollow;
    /// Mirrors the main camera's picture.
    bool mirror = false;

private:
    void onStart() override {
        if (mirror) Camera::main()->mirrored = true;
    }
    void onUpdate() override {
        constexpr float lead = 1.19f;
        const Vec3 at = object().worldPosition();
        object().setWorldPosition({goToFollow->worldPosition().x + lead, at.y, at.z});
    }
};
