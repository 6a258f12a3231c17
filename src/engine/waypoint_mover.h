#pragma once

#include "engine/component.h"
#include "engine/signal.h"

#include <vector>

/// Walks its object along straight lines through points in the world, at an even speed.
class WaypointMover : public Component {
public:
    /// World units per game second.
    float speed = 1;
    /// Whether the object is put on the first point at the start; otherwise it walks there.
    bool startOnPath = true;
    /// With the index of the point reached. A handler may stop the walk or start another.
    Signal<int> reached;

    /// Stops any walk.
    void setPath(std::vector<Vec3> worldPoints);

    void startWalk();
    void stopWalk();
    bool isWalking() const { return isRunning(walking); }

private:
    Routine walk();

    std::vector<Vec3> points;
    RoutineId walking = RoutineId::None;
    int next = 0;
};
