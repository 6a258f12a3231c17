#pragma once

/// Everything that the game can load by name, and the launch that leads to the first scene.
namespace catalogue {

/// Tells the engine of every scene and named template. Further calls do nothing.
void defineAll();

} // namespace catalogue
