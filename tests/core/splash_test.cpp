/*
 * Follows the start of the game from the studio logo through the publisher's splash to the consent
 * screen or the intro, and checks two parts on their own: the older splash and the watcher for a
 * turned device. Times are measured on the driven clock, and the order of the loaded scenes shows
 * which one has given way.
 */
#include "core/device_change.h"
#include "core/legacy/splash_screen.h"
#include "core/splash_scene_loader.h"
#include "engine/audio.h"
#include "engine/time.h"
#include "platform/preferences.h"
#include "scenes/kit/kit.h"
#include "support/test_scene.h"

#include <gmock/gmock.h>

namespace {

TEST(Splash, TheStudioLogoShrinksInTenStepsAndOnlyThePublisherRemains) {
    Driver game;
    game.start();
    // The reference turns false once its object is gone, which the last check of this test relies
    // on.
    const Ref<Object> logo = game.object("StudioLogo");
    game.waitFor("the shrinking", [&] { return logo->scale().x < 1; });
    EXPECT_FLOAT_EQ(logo->scale().x, 0.972f);
    // One step has been seen already. These eight leave the logo just visible, and the next one,
    // the tenth, brings it to 0.
    game.step(8);
    EXPECT_GT(logo->scale().x, 0);
    game.step();
    EXPECT_EQ(logo->scale().x, 0);

    game.run("wait scene PublisherSplash\n wait 0.1\n expect no object ProgressTrack\n expect visible GamePicture");
    game.run("wait 0.5\n expect scenes.length 1\n expect scenes.0 PublisherSplash");
    EXPECT_FALSE(logo);
}

TEST(Splash, IsSilentWithTheSoundSwitchedOff) {
    // Only the value 1 means off; 2 leaves the sound on.
    for (const int off : {1, 2}) {
        Driver game;
        platform::prefs().setInt("SoundOff", off);
        game.start();
        game.step();
        EXPECT_EQ(audio::isPaused(), off == 1);
    }
}

TEST(Splash, TheConsentScreenComesUntilItHasBeenPassed) {
    const struct {
        int comicPlayed;
        int policyShown;
        const char* next;
    } cases[] = {{0, 0, "Policy"}, {1, 0, "Policy"}, {0, 1, "Policy"}, {1, 1, "IntroGame"}};
    // Both marks must be set to skip the consent screen. A comic that has been played is not
    // enough by itself.
    for (const auto& [comicPlayed, policyShown, next] : cases) {
        Driver game;
        platform::prefs().setInt("ComicPlayed", comicPlayed);
        platform::prefs().setInt("PolicyShown", policyShown);
        game.start("PublisherSplash");
        // The next scene is loaded beside the splash, so it appears as the second entry before the
        // splash goes.
        game.waitFor("the next scene", [] { return scenes::loaded().size() == 2; });
        EXPECT_EQ(scenes::loaded()[1]->name, next);
        EXPECT_NEAR(gameTime::now(), 3.55, 0.06);
        // Holds in all four cases, also where the mark began at 0.
        EXPECT_EQ(platform::prefs().getInt("ComicPlayed"), 1);
    }
}

TEST(Splash, WithNoPictureTheStudiosSceneStaysLoaded) {
    Driver game;
    goToTestScene(game, [](Scene& scene) {
        kit::Node ui = kit::screen(scene);
        // Only the veil is assigned, so the loader has to manage without a picture.
        ui.box("Logo").add<Corvane::SplashSceneLoader>().colorScreen = ui.veil("Veil", Color::white());
    });
    game.object("Logo").get<Corvane::SplashSceneLoader>().LoadGame();
    game.run("wait 1\n expect scenes.0 TestScene\n expect scenes.1 PublisherSplash");
    // The fade may step slightly past zero, hence the comparison with at most 0.
    EXPECT_LE(game.object("Veil").get<Image>().color.a, 0);
}

TEST(Splash, TheOlderSplashGivesWayAfterItsDelay) {
    Driver game;
    goToTestScene(game, [](Scene& scene) { scene.add("Splash").add<SplashScreen>(); });
    // The two checks, at 0.9 and 1.1 seconds, enclose a delay of one second.
    game.run("wait 0.9\n expect scenes.0 TestScene\n wait 0.2\n expect scenes.0 PublisherSplash");
}

TEST(DeviceChange, ReportsATurnOnceAndMissesOneThatIsTakenBack) {
    Driver game;
    goToTestScene(game, [](Scene& scene) { scene.add("Layout").add<DeviceChange>(); });
    std::vector<Orientation> reported;
    auto& watcher = game.object("Layout").get<DeviceChange>();
    watcher.OnOrientationChange.connect(watcher, [&](Orientation now) { reported.push_back(now); });
    // The first turn is reversed before any time passes, so it is not reported. The window then
    // stays wide for two seconds, and that single turn is.
    game.run("window 960 540\n window 600 900\n wait 1\n window 960 540\n wait 2");
    EXPECT_THAT(reported, testing::ElementsAre(Orientation::Landscape));
}

} // namespace
