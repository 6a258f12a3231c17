#include "scenes/catalogue.h"

#include "engine/scene.h"
#include "scenes/cats/cat.h"
#include "scenes/startup/splash_scenes.h"

#include <utility>

namespace catalogue {

void defineAll() {
    static bool defined = false;
    if (std::exchange(defined, true)) return;

    // The game begins at the first scene, which knows the second only by its place here.
    scenes::define("StudioSplash", buildStudioSplash);
    scenes::define("PublisherSplash", buildPublisherSplash);
    cats::defineTemplates();
    cats::defineSheet();
}

} // namespace catalogue
