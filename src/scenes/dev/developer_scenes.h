#pragma once

/// The scene "Developer" and those that only it leads to. Their labels are for developers, and are not translated.

#include "scenes/kit/kit.h"

class Cheetos;

namespace developer {

void defineScenes();

/// A small button that shows its object's name.
kit::Node tool(kit::Node parent, std::string name, kit::Hue hue = kit::Hue::Blue);

/// The windows of the scene "Developer".
Cheetos& addCheatPanel(kit::Node screen, Object& logViewer);
kit::Window addLevelChooser(kit::Node screen);
kit::Window addResetPanel(kit::Node screen);
kit::Window addLinkBuilder(kit::Node screen);
kit::Window addProbes(kit::Node screen);

void buildTestBench(Scene& scene);
void buildOlderComic(Scene& scene);
void buildOlderSplash(Scene& scene);
/// "s", to which ten taps on a map's egg lead. It is the one scene here that a player can find.
void buildHiddenScene(Scene& scene);

} // namespace developer
