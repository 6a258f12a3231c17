/*
 * Samples the brightness at the edge of the screen while windows open and close, and checks that
 * the shade behind them neither jumps nor flashes. One Driver plays all the rows in order, and a
 * row whose first script is empty goes on from where the row before it ended.
 */
#include "engine/draw/drawing.h"
#include "playtest/driver.h"

#include <algorithm>
#include <gtest/gtest.h>

namespace {

constexpr int width = 270, height = 480;

/// Of the screen's edge, which no window reaches.
float light(const Driver& game) {
    game.machine.window().beginFrame();
    const Bitmap frame = drawing::capture(width, height);
    float sum = 0;
    for (int y = 0; y < height; ++y) sum += frame.pixel(2, y).g;
    return sum / height;
}

TEST(Shades, NeitherLightUpTheSceneNorDarkenItAtOnce) {
    const struct {
        const char *before, *road;
    } cases[] = {
        {"progress 24\n template 25 tests/play/level/roomy.csv\n level 25\n tap Pause\n wait 1", "tap Repeat"},
        {"", "tap ReplayWindow/Close"},
        {"progress 24\n scene Map\n wait 5\n tap MenuTab\n wait 1", "tap Options"},
        {"progress 15\n pref TutorialCount 0\n scene Map\n wait 2", "wait visible LessonText"},
        {"", "tap LessonTap"},
        {"progress 25\n pref TutoPower 0\n scene Map\n wait 2", "wait visible BoostersOverlay"},
        {"", "tap CloseBoostersOverlay"},
    };
    Driver game;
    game.resize(width, height);
    for (const auto& [before, road] : cases) {
        SCOPED_TRACE(road);
        game.run(before);
        std::vector<float> lights{light(game)};
        game.run(road);
        for (int step = 0; step < 40; ++step) {
            lights.push_back(light(game));
            // The list already holds the sample from before the road, so lights[step] is the one
            // just before the newest: at step 0, lights[1] is compared with lights[0].
            EXPECT_NEAR(lights.back(), lights[step], 0.15f) << step << " steps later";
            game.step();
        }
        // Small steps could still add up to a flash. With ends at 0.3 and 0.8, no sample may reach
        // 0.9.
        EXPECT_LT(std::ranges::max(lights), std::max(lights.front(), lights.back()) + 0.1f) << "lit up in between";
    }
}

} // namespace
