#pragma once

#include "engine/component.h"

#include <vector>

class Backdrop;

/// The sky behind the story map and the particles before it, which change with the world.
class MapBackground : public Component {
public:
    struct Sky {
        /// The second fades out over the first.
        Ref<Backdrop> present, past;
    };

    /// One for each camera.
    std::vector<Sky> skies;
    /// By world.
    std::vector<Ref<Object>> WorldParticules;

    /// Counted from 0. A fade that is under way ends first, so that no sky jumps.
    void show(int world) { wantedWorld = world; }
    /// Gives a backdrop the sky of that number, in both of its shapes.
    static void setSky(Backdrop& backdrop, int number);

private:
    void onUpdate() override;

    int wantedWorld = -1;
    int lastVisitedWorld = -1;
};
