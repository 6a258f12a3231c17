#pragma once

/// Small motions that run by themselves.

#include "engine/component.h"
#include "engine/curve.h"

#include <vector>

class Camera;
class MeshRenderer;

/// Bobs its object, spins it, or both.
class LevitationController : public Component {
public:
    bool Levitation = false;
    /// Along x in place of y.
    bool horizontal = false;
    float height = 0;
    float translationTimeMe = 0;
    float waitTimeBeforeChangeDirectiont = 0;

    /// Degrees a second about each axis: its own, or the world's.
    Vec3 rotationSpeed{0};
    bool worldRotation = false;

private:
    void onEnable() override;
    void onDisable() override;
    void onUpdate() override;
    Routine bob();

    Vec3 originalPosition{0};
    RoutineId bobbing = RoutineId::None;
};

/// Turns against another object, as a cog does, and runs a belt along with it.
class gearRotation : public Component {
public:
    Ref<Object> followTarget;
    Ref<MeshRenderer> materialOffset;

private:
    void onUpdate() override;
};

/// Hangs the `LineRenderer` of its object from it, as a tail that lags behind.
class TrailControllerB : public Component {
public:
    enum class LocalDirections { XAxis, YAxis, ZAxis, YAxisDown, ZAxisDown };

    int trailResolution = 6;
    /// Between two points.
    float offset = 0.3f;
    LocalDirections localDirectionToUse = LocalDirections::XAxis;
    float lagTime = 0.1f;
    /// The points up to this one follow at once.
    int offsetLagPosition = 0;

private:
    void onStart() override;
    void onUpdate() override;
    Vec3 spacing() const;

    std::vector<Vec3> lineSegmentVelocities;
};

/// Travels once along a curve through some points.
class CurveTravel : public Component {
public:
    std::vector<Ref<Object>> curvePointsGO;
    float duration = 1;
    Curve acceleration{{0, 0}, {1, 1}};

private:
    void onStart() override;
};

/// Wobbles like something full of air.
class BalloonBounce : public Component {
public:
    float bounceHoriz = 0.05f;
    float bounceVertical = 0.05f;

private:
    void onStart() override { run(wobble()); }
    Routine wobble();
};

/// Runs the picture of its object's mesh along.
class Offset_Texture : public Component {
public:
    Vec2 scrollSpeed{0.5f};

private:
    void onUpdate() override;
};

/// Points its object at the main camera.
class LookToCamera : public Component {
    void onUpdate() override;
};

/// The same, turning about the upright axis only.
class LookToCameraOnY : public Component {
    void onUpdate() override;
};

/// Scales its object, once, to a hundred times a camera's flat view.
class BackGroundToCamera : public Component {
public:
    Ref<Camera> cam;

private:
    void onStart() override;
};
