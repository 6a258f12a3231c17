#pragma once

/// The pieces of a level's HUD, from the back to the front. hud.cpp puts them together.

#include "scenes/kit/kit.h"

class GameHuds;

namespace levelScene {

// hud.cpp
void addCounters(kit::Node ui, GameHuds& hud);
/// A window that the HUD opens through its `InGameWindow`.
kit::Window levelWindow(kit::Node ui, std::string name, kit::Words title);

// hud_bar.cpp
void addBoosterBar(kit::Node ui, GameHuds& hud);
void addMenu(kit::Node ui, GameHuds& hud);
void addNotes(kit::Node ui, GameHuds& hud);

// hud_result.cpp
void addGoalWindow(kit::Node ui, GameHuds& hud);
void addWinShow(kit::Node ui, GameHuds& hud);
void addPauseWindow(kit::Node ui, GameHuds& hud);

// hud_offers.cpp
void addExtraMovesWindow(kit::Node ui, GameHuds& hud);
void addBoosterWindow(kit::Node ui, GameHuds& hud);
void addReplayWindow(kit::Node ui, GameHuds& hud);
void addShop(kit::Node ui, GameHuds& hud);

} // namespace levelScene
