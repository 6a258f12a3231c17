#pragma once

#include "engine/component.h"

#include <vector>

class Block;
class TowerControll;

/// The swap mode, beside the board on its object: a tapped cube changes places with a tapped neighbour, and stays there
/// only if that makes a group on either side. No level of the maps is played this way.
class SwapSelection : public Component {
public:
    /// Called in every step while the finger is down, and when it is lifted.
    void matchSelection(Block* touched);
    void release();
    /// Forgets the first cube, unless an exchange is already under way.
    void resetMatch();

private:
    void onCreate() override;

    std::vector<Block*> matchOptions() const;
    void swapMatchBlocks();
    void selectGroupOf(Block& cube);
    Routine resolve();

    TowerControll* board = nullptr;
    Block* firstMatch = nullptr;
    /// Set from the exchange until the finger is lifted.
    Block* secondMatch = nullptr;
};
