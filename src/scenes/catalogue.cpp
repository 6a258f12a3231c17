/*
 * Registers the game's scenes and named templates with the engine, pairing a name with the
 * function that builds it. defineAll names the splash, startup and loading scenes itself, then
 * lets the level, map, cat, shop and developer code register their own.
 */
#include "scenes/catalogue.h"

#include "engine/scene.h"
#include "scenes/cats/cat.h"
#include "scenes/dev/developer_scenes.h"
#include "scenes/economy/store.h"
#include "scenes/level/level_scene.h"
#include "scenes/map/map_scene.h"
#include "scenes/startup/splash_scenes.h"
#include "scenes/startup/startup_scenes.h"

#include <utility>

namespace catalogue {

void defineAll() {
    static bool defined = false;
    // The exchange returns the old value while setting the flag, so the first call gets false and
    // goes on, and later ones get true and leave.
    if (std::exchange(defined, true)) return;

    // The game begins at the first scene, which knows the second only by its place here.
    scenes::define("StudioSplash", buildStudioSplash);
    scenes::define("PublisherSplash", buildPublisherSplash);
    scenes::define("Policy", buildPolicyScene);
    scenes::define("MT Comic", buildComicScene);
    scenes::define("IntroGame", buildIntroScene);
    scenes::define("LoadingGame", buildLoadingScene);
    scenes::define("LoadingMap", buildMapLoadingScene);
    levelScene::define();
    mapScene::define();
    cats::defineTemplates();
    shop::defineTemplates();
    developer::defineScenes();
}

} // namespace catalogue
