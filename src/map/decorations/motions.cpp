/*
 * Moves, turns, stretches and scrolls scenery without outside control. Some components hand the
 * work to tweens or routines at the start, while others recompute a rotation, a texture offset or
 * a line on each update. The bobbing is the one motion here that is undone on disabling, so that
 * it can begin again from the same place.
 */
#include "map/decorations/motions.h"

#include "engine/camera.h"
#include "engine/draw/line_renderer.h"
#include "engine/draw/mesh_renderer.h"
#include "engine/screen.h"
#include "engine/time.h"
#include "engine/tween.h"
#include "platform/random.h"

void LevitationController::onEnable() {
    if (!Levitation) return;
    originalPosition = object().position();
    bobbing = run(bob());
}

void LevitationController::onDisable() {
    if (!Levitation) return;
    // The routine stops first so that it cannot start another tween after the kill. Putting the
    // object back then gives the next `onEnable` the true origin, not a point halfway through a
    // bob.
    stop(bobbing);
    tween::kill(object());
    object().setPosition(originalPosition);
}

Routine LevitationController::bob() {
    for (bool out = true;; out = !out) {
        // The motion runs between the origin and one side of it, not evenly around it. A negative
        // `height` bobs the other way.
        const Vec3 goal = originalPosition + (horizontal ? axis::right : axis::up) * (out ? height : 0);
        tween::move(object(), goal, translationTimeMe).ease(Ease::InOutQuad);
        // The extra hundredth of a second lets one tween finish before the next one starts on the
        // same object.
        co_await seconds(translationTimeMe + waitTimeBeforeChangeDirectiont + 0.01f);
    }
}

void LevitationController::onUpdate() {
    if (rotationSpeed == Vec3(0)) return;
    const Vec3 degrees = rotationSpeed * gameTime::delta();
    // Multiplying from the left turns the object about the world's axes, however it is already
    // tilted.
    if (worldRotation)
        object().setWorldRotation(fromEuler(degrees) * object().worldRotation());
    else
        object().rotate(degrees);
}

void gearRotation::onUpdate() {
    const Vec3 angles = followTarget->euler();
    object().setEuler({angles.x, -angles.y, angles.z});
    // The belt's offset comes from the angle itself, not from elapsed time, so it stops when the
    // followed object does. An angle of 90 gives -0.9.
    materialOffset->material.uvOffset = {angles.y * -0.01f, 0};
}

Vec3 TrailControllerB::spacing() const {
    // Indexed by the enum's value, so the order must match `LocalDirections`.
    constexpr Vec3 directions[] = {axis::right, axis::up, axis::forward, {0, -1, 0}, {0, 0, -1}};
    return object().worldRotation() * directions[static_cast<int>(localDirectionToUse)] * offset;
}

void TrailControllerB::onStart() {
    std::vector<Vec3>& points = object().get<LineRenderer>().points;
    points.clear();
    for (int i = 0; i < trailResolution; ++i)
        points.push_back(object().worldPosition() + spacing() * static_cast<float>(i));
    // One velocity for each point, kept between updates for `smoothDamp`. Both lists get their
    // size here, so `trailResolution` must be at least 1 and must not grow afterwards.
    lineSegmentVelocities.assign(points.size(), Vec3(0));
}

void TrailControllerB::onUpdate() {
    std::vector<Vec3>& points = object().get<LineRenderer>().points;
    const Vec3 step = spacing();
    points.front() = object().worldPosition();
    for (int i = 1; i < trailResolution; ++i) {
        // The point before has already moved in this update, so the lag adds up towards the tail's
        // end.
        const Vec3 goal = points[i - 1] + step;
        // With 6 points and an `offsetLagPosition` of 2, points 1 and 2 stay rigid and 3 to 5 lag.
        points[i] = i > offsetLagPosition
                        ? smoothDamp(points[i], goal, lineSegmentVelocities[i], lagTime, gameTime::delta())
                        : goal;
    }
}

void CurveTravel::onStart() {
    std::vector<Vec3> curvePoints;
    curvePoints.reserve(curvePointsGO.size());
    for (const Ref<Object>& point : curvePointsGO) curvePoints.push_back(point->worldPosition());
    tween::path(object(), std::move(curvePoints), duration).ease(acceleration);
}

Routine BalloonBounce::wobble() {
    constexpr int wobbles = 1000;
    co_await seconds(1.5f);
    // Read after the wait, so a scale reached during the first second and a half counts as the
    // rest.
    const Vec3 rest = object().scale();
    for (int i = 0; i < wobbles; ++i) {
        // Even steps make it narrow and tall, odd ones wide and flat. Each goal is measured from
        // `rest`, so the random sizes do not add up.
        const float swell = platform::decorRandom().real(0.5f, 1) * (i % 2 ? 1.f : -1.f);
        tween::scale(object(), rest + Vec3(bounceHoriz, -bounceVertical, bounceHoriz) * swell, 1).ease(Ease::InOutSine);
        co_await seconds(1);
    }
}

void Offset_Texture::onUpdate() {
    // Taken from the total time and kept below 1: at a speed of 0.5, after 3 seconds, 1.5 becomes
    // 0.5.
    object().get<MeshRenderer>().material.uvOffset = glm::fract(scrollSpeed * static_cast<float>(gameTime::now()));
}

void LookToCamera::onUpdate() {
    if (const Camera* camera = Camera::main()) object().lookAt(camera->object().worldPosition());
}

void LookToCameraOnY::onUpdate() {
    const Camera* camera = Camera::main();
    if (!camera) return;
    const Vec3 eye = camera->object().worldPosition();
    // Aiming at a point on the object's own height keeps it from tilting.
    object().lookAt({eye.x, object().worldPosition().y, eye.z});
}

void BackGroundToCamera::onStart() {
    // The orthographic size is half the view's height, so a size of 5 gives a height of 1000.
    const float height = cam->orthographicSize * 2 * 100;
    object().setScale({height * screen::aspect(), height, 1});
}
