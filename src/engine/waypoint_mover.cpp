/*
 * Moves the object each frame by speed times game time towards the current point, and raises
 * reached at each arrival. Setting a path and starting a walk both stop the running walk first and
 * begin again at index 0.
 */
#include "engine/waypoint_mover.h"

#include "engine/object.h"
#include "engine/time.h"

void WaypointMover::setPath(std::vector<Vec3> worldPoints) {
    stopWalk();
    points = std::move(worldPoints);
    next = 0;
}

void WaypointMover::startWalk() {
    stopWalk();
    next = 0;
    if (points.empty()) return;
    if (startOnPath) object().setWorldPosition(points.front());
    walking = run(walk());
}

void WaypointMover::stopWalk() {
    stop(walking);
}

Routine WaypointMover::walk() {
    for (;;) {
        co_await nextFrame();
        // Read before reached is raised: a handler that starts another walk replaces the id in
        // walking, and this routine must then test its own.
        const RoutineId self = walking;
        // What is left of the stride at one point carries on towards the next.
        for (float stride = speed * gameTime::delta();;) {
            const Vec3 here = object().worldPosition();
            const float distance = glm::distance(here, points[next]);
            object().setWorldPosition(moveTowards(here, points[next], stride));
            if (distance > stride) break;
            stride -= distance;
            reached(next++);
            if (!isRunning(self)) co_return;
            if (next < static_cast<int>(points.size())) continue;
            stopWalk();
            co_return;
        }
    }
}
