/*
 * Builds the two opening splashes, each on a screen with its own layer, and hands their widgets to
 * the component that runs them. In the studio's splash the hidden game picture, the veil and the
 * sound are stored in the loader first. The swing of the vane then sets the pace, and its end
 * calls LoadGame.
 */
#include "scenes/startup/splash_scenes.h"

#include "core/splash_scene_loader.h"
#include "core/velmoran_splash.h"
#include "engine/tween.h"
#include "scenes/kit/kit.h"

namespace {

// The publisher's curtain hangs over the screens that follow it, and the studio's splash over that.
constexpr int publisherLayer = kit::layer::system - 20;
constexpr int studioLayer = kit::layer::system - 10;

constexpr Color studioPaper = Color::hex(0xfff6e3);
constexpr float entranceTime = 0.8f;

/// The game's name over its tower, with the loading bar.
void addGamePicture(kit::Node ui, Corvane::SplashSceneLoader& loader) {
    // The picture starts hidden, and the loader receives its group, through which it can be shown
    // later.
    kit::Node picture = ui.sheet("GamePicture").hidden();
    loader.gameSplashImage = picture.add<Group>();
    picture.background("startup/sky");
    picture.icon("Rays", "startup/rays", 1900).at(anchor::center, {0, 480}).landscapeAt(anchor::center, {-400, 150});
    picture.image("Meadow", "startup/meadow", 0, 0).along(anchor::bottom, 720).get<Image>().fit = Image::Fit::Cover;
    picture.image("Tower", "startup/tower", 600, 820)
        .dock(anchor::bottom, {0, 250})
        .landscapeDock(anchor::bottom, {470, 150});
    picture.image("GameLogo", "startup/logo", 940, 524)
        .at(anchor::center, {0, 480})
        .landscapeAt(anchor::center, {-400, 150});

    kit::Node track = picture.image("ProgressTrack", "ui/track", 700, 52).dock(anchor::bottom, {0, 80});
    loader.progressBG = track;
    loader.progressBar = track.image("Progress", kit::art("fill", kit::Hue::Yellow), 0, 0).stretch(6);
    // The next scene takes no time to load, so the bar creeps on by itself while the picture shows.
    loader.progressBar->fill.amount = 0;
    // The wait is 0.8 + 0.85 = 1.65 seconds, counted from the building of the scene, so the bar
    // starts 0.85 seconds after the vane has come to rest. It stops at nine tenths and never looks
    // finished.
    tween::field(*loader.progressBar, loader.progressBar->fill.amount, 0.9f, 0.7f).delay(entranceTime + 0.85f);
}

} // namespace

void buildStudioSplash(Scene& scene) {
    kit::Node ui = kit::screen(scene, "StudioSplash", studioLayer);
    kit::Node logo = ui.image("StudioLogo", "splash/studio", 760, 760).at(anchor::center, {0, 30});
    auto& loader = logo.add<Corvane::SplashSceneLoader>();
    loader.SplashSource = logo.add<AudioSource>();
    loader.SplashSource->clip = "splash/studio";
    addGamePicture(ui, loader);
    loader.colorScreen = ui.veil("ColorScreen", studioPaper);
    // The logo had to exist before the picture and the veil, because it carries the loader that
    // they are stored in. Moving it to the end puts it in front of both again.
    logo->setLastSibling();

    // The crow's vane swings round into the wind.
    kit::Node vane = logo.icon("Vane", "splash/studio_vane", 760);
    // A horizontal scale of -1 mirrors the vane. On the way to 1 it passes through 0, which looks
    // like a turn about the upright axis.
    vane->setScale({-1, 1, 1});
    // The callback holds the loader by reference, so the tween is tied to the loader and must not
    // outlive it.
    tween::scale(vane.object(), 1.f, entranceTime).ease(Ease::OutBack).ownedBy(loader).onComplete([&loader] {
        loader.LoadGame();
    });
}

void buildPublisherSplash(Scene& scene) {
    kit::Node ui = kit::screen(scene, "VelmoranSplash", publisherLayer);
    ui.add<AudioSource>().clip = "splash/publisher";
    auto& splash = ui.add<VelmoranSplash>();
    splash.VelmoBackground = ui.background("splash/night");
    // The logo starts small and fully transparent, so nothing of it is seen until its scale and
    // tint are changed.
    splash.VelmoLogo = ui.image("PublisherLogo", "splash/publisher", 860, 760)
                           .at(anchor::center, {0, 30})
                           .scaled(0.6f)
                           .tint(Color::clear());
}
