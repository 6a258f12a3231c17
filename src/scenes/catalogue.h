#pragma once

/// Everything that the game can load by name.
namespace catalogue {

/// Tells the engine of every scene and named template. Further calls do nothing.
void defineAll();

} // namespace catalogue
