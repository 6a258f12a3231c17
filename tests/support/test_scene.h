#pragma once

#include "engine/scene.h"
#include "playtest/driver.h"

/// Takes the game to a scene that the test builds itself.
inline void goToTestScene(Driver& game, scenes::Builder build = [](Scene&) {}) {
    scenes::define("TestScene", std::move(build));
    game.goTo("TestScene");
}
