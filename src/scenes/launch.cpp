/*
 * Starts the game in a fixed order, with the scenes defined and the screen sized before the first
 * scene loads.
 */
#include "scenes/launch.h"

#include "core/sound_on_off.h"
#include "engine/loop.h"
#include "engine/scene.h"
#include "engine/screen.h"
#include "platform/window.h"
#include "scenes/catalogue.h"
#include "scenes/services/service_overlay.h"

Launch::Launch(std::string_view firstScene) : overlay(std::make_unique<ServiceOverlay>()) {
    catalogue::defineAll();
    const auto [width, height] = platform::window().size();
    screen::setSize(width, height);
    applySoundSwitch();
    if (firstScene.empty())
        scenes::load(0);
    else
        scenes::load(firstScene);
}

// This body runs before the members are destroyed, so the overlay still exists while the loop
// shuts down.
Launch::~Launch() {
    loop::shutDown();
}
