#pragma once

/// The window from which a level starts: on the maps, and in a level as the replay window.

#include "scenes/kit/window.h"

class BuyMiniStore;
class LoadLevel;
class PowerUpActivation;
class SetConditions;

struct LevelWindow {
    kit::Window window;
    SetConditions& conditions;
    PowerUpActivation& boosters;
    /// On the button "Play".
    LoadLevel& play;
};

/// It brings its own "MiniStore".
LevelWindow addLevelWindow(kit::Node screen, std::string name = "LevelWindow");

/// A "Heading" over the three pre-level boosters.
PowerUpActivation& addBoosterPanel(kit::Node parent, BuyMiniStore& store);
/// The cat of the player's choice, looking over a window.
void addPeekingCat(kit::Window window);
