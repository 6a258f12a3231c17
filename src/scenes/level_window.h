#pragma once

/// The window from which a level starts: on the maps, and in a level as the replay window.

#include "scenes/kit/window.h"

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

LevelWindow addLevelWindow(kit::Node screen, std::string name = "LevelWindow");

/// A heading over the three pre-level boosters.
PowerUpActivation& addBoosterPanel(kit::Node parent);
