/*
 * Takes the logo away while scene 1 loads in the background. LoadGame picks one of two coroutines
 * by whether a game picture is set. Both hold the load back, shrink the logo, fade the colour
 * screen and then release the load. The one with a picture also drives the progress bar, and
 * merges the two loaded scenes at the end.
 */
#include "core/splash_scene_loader.h"

#include "engine/audio.h"
#include "engine/canvas/group.h"
#include "engine/canvas/image.h"
#include "engine/scene.h"
#include "engine/time.h"
#include "platform/log.h"
#include "storage/save_format.h"

namespace Corvane {

namespace {

constexpr int nextScene = 1;
constexpr float logoLinger = 0.6f;
constexpr float logoSwell = 1.08f;
constexpr float pictureLinger = 0.6f;
constexpr float pictureFadePerSecond = 2;

std::shared_ptr<SceneLoad> beginHeldLoad() {
    std::shared_ptr<SceneLoad> load = scenes::loadInBackground(nextScene, LoadMode::Add);
    load->held = true;
    return load;
}

} // namespace

void SplashSceneLoader::onStart() {
    if (SplashSource && saved::splashVolume.get(1) != 0) audio::play(SplashSource->clip);
}

void SplashSceneLoader::LoadGame() {
    run(gameSplashImage ? GameLoadRoutine() : EmpthyLoadRoutine());
}

Image& SplashSceneLoader::LogoRenderer() const {
    return object().get<Image>();
}

Routine SplashSceneLoader::GameLoadRoutine() {
    const std::shared_ptr<SceneLoad> load = beginHeldLoad();
    co_await seconds(logoLinger);
    gameSplashImage->object().setActive(true);
    object().setScale(logoSwell);
    co_await seconds(0.1f);
    co_await shrinkLogo();
    co_await fadeColorScreen(0.1f);

    // The bar follows the load only as far as readyProgress, where the wait ends, so it is set to
    // full by hand just before the release.
    while (load->progress < SceneLoad::readyProgress) {
        progressBar->fill.amount = load->progress;
        co_await nextFrame();
    }
    co_await seconds(pictureLinger);
    progressBar->fill.amount = 1;
    load->held = false;
    co_await nextFrame();
    progressBar->object().destroy();
    progressBG->destroy();

    while (gameSplashImage->alpha > 0) {
        // Scaled by the frame time: from an alpha of 1 the picture is gone in half a second at any
        // frame rate.
        gameSplashImage->alpha -= pictureFadePerSecond * gameTime::delta();
        co_await nextFrame();
    }
    const std::vector<Scene*> loaded = scenes::loaded();
    // This needs two loaded scenes, as `at` throws on fewer. Destroying the parent comes last,
    // because this object goes with it.
    scenes::merge(*loaded.at(0), *loaded.at(1));
    object().parent()->destroy();
}

Routine SplashSceneLoader::EmpthyLoadRoutine() {
    const std::shared_ptr<SceneLoad> load = beginHeldLoad();
    while (load->progress < SceneLoad::readyProgress) {
        // A cancelled load ends the routine here, with the logo unshrunk and the load still held.
        if (load->cancelled) co_return;
        logInfo("{}", load->progress);
        co_await nextFrame();
    }
    co_await shrinkLogo();
    load->held = false;
    co_await fadeColorScreen(0.06f);
    co_await nextFrame();
}

/// Each step takes a larger share of what is left, so the logo is gone after ten.
Routine SplashSceneLoader::shrinkLogo() {
    // The factors are 0.9, 0.8, 0.7 and so on, each applied to the scale already reached: three
    // frames leave about half the size. The clamp keeps the last factor from going below 0 when
    // the rounded sum passes 1.
    for (float share = 0; share <= 1;) {
        share += 0.1f;
        object().setScale(object().scale() * (1 - clamp01(share)));
        co_await nextFrame();
    }
}

Routine SplashSceneLoader::fadeColorScreen(float alphaPerStep) {
    // The step is taken once a frame, not once a second: from full alpha, 0.1 needs about ten
    // frames and 0.06 about seventeen. It must be above 0, or the loop would not end.
    while (colorScreen->color.a > 0) {
        colorScreen->color.a -= alphaPerStep;
        co_await nextFrame();
    }
}

} // namespace Corvane
