#pragma once

#include "engine/loop.h"
#include "engine/scene.h"
#include "platform/headless/headless_machine.h"
#include "scenes/catalogue.h"

#include <gtest/gtest.h>

/// A test of a few components in a scene of their own, without the rest of the game.
class SceneTest : public testing::Test {
protected:
    ~SceneTest() override { loop::shutDown(); }

    /// Loads a scene and runs its first step.
    static void open(scenes::Builder build) {
        catalogue::defineAll(); // The game's own scenes keep their numbers for the tests that follow.
        scenes::define("Test", std::move(build));
        scenes::load("Test");
        loop::step();
    }

    /// Plays on, with the clock keeping pace.
    static void wait(int seconds) {
        for (int second = 0; second < seconds; ++second) {
            clock().advance(1);
            for (int step = 0; step < 60; ++step) loop::step();
        }
    }

    static platform::VirtualClock& clock() { return platform::HeadlessMachine::current().clock(); }
};
