/*
 * Checks the level's camera by projecting points of the tower onto the screen: whether the tower
 * fits between the HUD's bars, turns with the finger and is picked correctly in a mirrored view.
 * It also checks that effects clear themselves away and how the booster clock writes its time. The
 * driver resizes, drags and waits, and the results are read from the main camera and the rig.
 */
#include "board/board_fixture.h"

#include "engine/camera.h"
#include "engine/canvas/canvas.h"
#include "engine/scene.h"
#include "engine/screen.h"
#include "level/tower_framing.h"
#include "platform/preferences.h"

namespace {

class LevelView : public BoardTest {
protected:
    static CameraControll& rig() { return surroundings::rig(); }
    static Vec2 onScreen(Vec3 point) { return Camera::main()->toScreen(point); }
};

TEST_F(LevelView, EveryTowerFitsBetweenTheHudsBarsInEveryWindow) {
    level.tower.clear();
    for (const int height : {4, 10, 20}) {
        level.setData("ren", height);
        play();
        for (const Vec2 size : {Vec2(540, 960), {960, 540}, {700, 720}, {400, 1000}}) {
            SCOPED_TRACE(testing::Message() << height << " rows in " << size.x << " by " << size.y);
            driver.resize(static_cast<int>(size.x), static_cast<int>(size.y));
            // The view needs to settle in the new window before anything is measured.
            driver.step(2);
            // Turns the HUD's sizes into pixels. It has to be read anew for each window.
            const float unit = canvas::scale();
            const Vec2 side{hudRoom::landscapeSide * unit, 0};
            // The bars stand at the left and right in landscape, and at the bottom and top in
            // portrait. Screen y grows upwards, so the bottom bar is cut from the low end.
            const Box2 room = screen::isLandscape() ? Box2{side, size - side}
                                                    : Box2{{0, hudRoom::portraitBottom * unit},
                                                           size - Vec2(0, hudRoom::portraitTop * unit)};
            // Goes all the way round, through the lowest and highest row, as the edges of the view
            // are reached there.
            for (int col = 0; col < board().col; ++col)
                for (const int row : {0, height - 1})
                    EXPECT_TRUE(room.contains(onScreen(cubeAt({row, col}).jumpPoint())));
            // Column 0 faces the player, so it must lie on the middle line.
            EXPECT_NEAR(onScreen(cubeAt({0, 0}).decalPoint()).x, size.x / 2, 1);
        }
    }
}

TEST_F(LevelView, TheWallFollowsTheFingerAndDriftsOnUnlessFrozen) {
    play();
    driver.drag({240, 500}, {300, 500});
    const float released = rig().yaw();
    // The drag of 60 pixels takes column 0 along, from 270 in the middle to about 330.
    EXPECT_NEAR(onScreen(cubeAt({5, 0}).decalPoint()).x, 330, 15);
    driver.wait(1);
    EXPECT_GT(rig().yaw(), released);

    const float rested = rig().yaw();
    rig().doFreezeCamera();
    driver.drag({240, 500}, {300, 500});
    // Compared exactly: frozen, the rig may not turn at all.
    EXPECT_EQ(rig().yaw(), rested);
}

TEST_F(LevelView, AMirroredCameraStillPicksWhatItShows) {
    play();
    const Vec3 point = cubeAt({5, 2}).decalPoint();
    const Vec3 plain = Camera::main()->toScreen(point);
    Camera::main()->mirrored = true;
    EXPECT_NEAR(onScreen(point).x, screen::size().x - plain.x, 1);
    // The depth comes from the plain view, since mirroring changes only x.
    EXPECT_LT(glm::distance(Camera::main()->toWorld(onScreen(point), plain.z), point), 0.01f);
}

TEST_F(LevelView, EffectsRemoveThemselves) {
    using V = VFXControll;
    for (const int switchedOff : {0, 1}) {
        platform::prefs().setInt("vfx", switchedOff);
        play();
        const V& effects = surroundings::vfx();
        const std::size_t before = scenes::active().roots().size();
        // Pointers to members let one loop start every effect, whichever template the slot holds.
        for (const Template V::* slot :
             {&V::shovel, &V::particleWatterMelon, &V::particleUnicornStart, &V::bombPlane, &V::particleBigBomb,
              &V::particleFireWorkStart, &V::achiveStarPrefab, &V::doPellorPop})
            instantiate(effects.*slot, cubeAt({5, 0}).jumpPoint());
        // With "vfx" at 1 the slots hold the empty part instead of the real effect.
        EXPECT_EQ(effects.shovel.name == effects.emptyPart.name, switchedOff == 1);
        driver.wait(6);
        // As many roots as before means that each copy is gone after six seconds.
        EXPECT_EQ(scenes::active().roots().size(), before);
        EXPECT_EQ(scenes::find("StarBadge(Clone)"), nullptr);
    }
}

TEST(BoosterClock, DropsTheSecondsFromAnHourUpAndWholeDays) {
    // 125 seconds are 2:05, but 3661 show hours and minutes. 90000 are 25 hours, of which the full
    // day is left out.
    for (const auto& [secs, text] : {std::pair{0, "00:00"}, {125, "02:05"}, {3661, "01:01"}, {90000, "01:00"}})
        EXPECT_EQ(CameraControll::castToClock(secs), text);
}

} // namespace
