#pragma once

#include "board/rules/grid.h"
#include "storage/goals.h"

#include <vector>

class TowerControll;

/// A player who looks all round the tower and one move ahead. It gives every cell a worth by the goals still open and
/// the dangers on the board, and taps what clears the most. It uses no boosters, and looking changes nothing.
namespace bot {

/// One cell for every move that can be made, the best first.
std::vector<Cell> rankMoves(const TowerControll& board, const Counters& goalsLeft, int highestLevel);

} // namespace bot
