#pragma once

/// The scene "Developer" and those that only it leads to. Their labels are for developers, and are not translated.

#include "scenes/kit/kit.h"

class Cheetos;
class GiftsManager;

namespace developer {

void defineScenes();

/// A small button that shows its object's name.
kit::Node tool(kit::Node parent, std::string name, kit::Hue hue = kit::Hue::Blue);

/// What a reward needs away from the map: the controller, the two counters and the gift system, on a meadow.
struct RewardScreen {
    kit::Node ui, coins;
    GiftsManager& gifts;
};
RewardScreen addRewardScreen(Scene& scene);

/// The windows of the scene "Developer".
Cheetos& addCheatPanel(kit::Node screen, Object& logViewer);
kit::Window addLevelChooser(kit::Node screen);
kit::Window addResetPanel(kit::Node screen);
kit::Window addLinkBuilder(kit::Node screen);
kit::Window addProbes(kit::Node screen);

/// One of every widget, and lettering in each script that the game speaks.
void buildWidgetSheet(Scene& scene);
void buildCatSheet(Scene& scene);
void buildRewardSheet(Scene& scene);
/// Submits, reads and shares scores by hand.
void buildScoreDesk(Scene& scene);
void buildTestBench(Scene& scene);

/// "Cinematic": the earlier policy gate, to which the start-up road no longer leads.
void buildOlderPolicy(Scene& scene);
void buildOlderComic(Scene& scene);
void buildOlderSplash(Scene& scene);
/// "s", to which ten taps on a map's egg lead. It is the one scene here that a player can find.
void buildHiddenScene(Scene& scene);

} // namespace developer
