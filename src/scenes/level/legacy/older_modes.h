#pragma once

#include "engine/template.h"

class Scene;
struct LevelScene;

namespace levelScene {

/// Adds what the path mode or the swap mode needs, when the level is played in one of them.
void addOlderModes(LevelScene& level);
/// The scene "TowerPrototype".
void buildPrototype(Scene& scene);
/// The turf on a cube that stands out of the wall.
Template ledge();

} // namespace levelScene
