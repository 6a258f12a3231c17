/*
 * Turns the window between wide and tall and checks where the map's controls land. Repeating the
 * turn three times matters: an offset added to the current place instead of the home position
 * would grow with each round.
 */
#include "engine/camera.h"
#include "engine/scene.h"
#include "map/screen_fitting.h"
#include "playtest/driver.h"

#include <gtest/gtest.h>

namespace {

TEST(ScreenFitting, TurningATallScreenNeverMakesTheMapDrift) {
    Driver game;
    game.run("progress 3\n scene Map");
    const Object& button = game.object("ModesPlace");
    const Object& counter = game.object("LivesPill");
    const auto& cameras = game.object("Canvas").get<CameraSelection>();
    const Vec2 home(button.position());

    for (int turn = 0; turn < 3; ++turn) {
        game.run("window 1170 540\n wait 1");
        EXPECT_EQ(Vec2(button.position()), home + Vec2(0, 20));
        EXPECT_EQ(Camera::main(), cameras.camH);
        game.run("window 540 1170\n wait 1");
        EXPECT_EQ(Vec2(button.position()), home + Vec2(-20, 0));
        EXPECT_NEAR(counter.scale().x, 0.9f, 1e-4f);
        EXPECT_EQ(Camera::main(), cameras.camV);
    }

    // Back at this size, both the offsets and the 0.9 scale must be gone.
    game.run("window 540 960\n wait 1");
    EXPECT_EQ(Vec2(button.position()), home);
    EXPECT_NEAR(counter.scale().x, 1, 1e-4f);
}

} // namespace
