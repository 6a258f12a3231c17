#pragma once

#include "playtest/driver.h"

#include <memory>

/// Watches every step of a level, and fails the script when one of the game's promises to its player breaks:
///
/// 1. The obstacles take one turn for each move spent, and one for the area and the colour booster.
/// 2. Every item on the near side is drawn, the HUD tells the truth, and a lit booster is armed.
/// 3. A level whose goals are done is never lost, and its win is stored.
/// 4. No goal is ever out of reach while the player plays on, and no window opens unasked over the offer of extra
/// moves.
/// 5. A booster's stock falls only when that booster acts, and it hits every cube that it marked.
/// 6. A start booster that is paid for brings all that it says, on top of what the level has itself.
/// 7. A booster that is shown as free is neither for sale nor taken from the stock.
///
/// It compares the game before and after each step, so what a script sets between two steps is no breach.
std::unique_ptr<Driver::Watcher> watchPromises();
