#pragma once

#include "engine/component.h"
#include "engine/template.h"

#include <string_view>

class CameraControll;

/// The path mode's camera, beside the `CameraControll` on the rig. It circles the tower by itself and climbs with the
/// highest character; a drag hurries it while the player's stamina lasts. It also carries out the six older powers.
class PathCamera : public Component {
public:
    /// Shown while the camera is frozen.
    Ref<Object> frost;
    Template forwardParticle, backwardParticle;
    bool rotateCameraAuto = true;
    /// Degrees a second; the sign is the direction.
    float rotationSpeed = 10;
    float actualStamina = 0;

    /// One step: climbs, and answers the degrees by which the rig is to turn.
    float cameraRotation(bool cameraDrag, float deltaDirection);

    /// Lets the last drag die away, where its end would otherwise stop it at once.
    Routine reduceDeltaDirection();

    void onFreeze();
    void onReverse();
    /// The next path closes open cubes.
    void onPush();
    void onSlow();
    /// The next cube tapped changes all of its colour.
    void onSwap();
    /// The next path may change colour a few times.
    void onChain();

    /// Stands the window upright, which shows more of the tower.
    void onZoom();
    static float DeviceDiagonalSizeInInches();

private:
    void onStart() override;

    void climb(float hurry);
    void spendStamina();
    void freeze();
    void holdFrozen();
    Routine freezeCoroutine();
    Routine keepFreezeCoroutine();
    Routine slowmoCoroutine();

    CameraControll* rig = nullptr;
    float upDirection = 1;
    bool dragging = false;
    int tmpFreezeCoolDown = 0;
};
