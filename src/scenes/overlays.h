#pragma once

/// The tutorial's overlays outside the levels, and the hand that all lessons point with.

#include "scenes/kit/node.h"

class TutorialRouletteScript;

namespace overlays {

/// An empty box at the fingertip. It points up, turned anticlockwise by `degrees`.
kit::Node addHand(kit::Node parent, std::string name, float degrees = 0);

/// The story map's reminder of the boosters.
void addBoosters(kit::Node screen);
/// Explains the roulette, with its hand on `spinButton`, from `showTuto` until the next tap.
TutorialRouletteScript& addRoulette(kit::Node screen, kit::Node spinButton);

} // namespace overlays
