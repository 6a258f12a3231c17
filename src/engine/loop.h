#pragma once

/// The engine's heartbeat. The game's executable and the test driver differ only in how often they call it.

#include <functional>

namespace loop {

/// One step of 1/60 s: input, the services' answers, scene loads, start hooks, triggers, update hooks, routines, tweens
/// and animation, destruction, one save commit, then `draw` if one is given, and the end-of-frame routines.
void step(const std::function<void()>& draw = {});

/// Asks whoever runs the loop to close the game.
void requestQuit();
bool quitRequested();

/// Closes the game as a player would: quit hooks, the destruction of every object, a last save commit. After it the
/// engine is as new, with its scenes and templates still defined.
void shutDown();

} // namespace loop
