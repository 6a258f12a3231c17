#pragma once

#include "board/rules/grid.h"
#include "storage/goals.h"

#include <vector>

class TowerControll;

/// Players who look one move ahead. They give every cell a worth by the goals still open and the dangers on the board,
/// and tap what clears the most. They use no boosters, and looking changes nothing.
namespace bot {

enum class Style {
    /// Weighs all the columns at every move, saves power-ups for each other and keeps them away from balloons.
    Thorough,
    /// Plays as most people do: takes the best move among the columns in front, fires power-ups freely, and turns the
    /// tower only when nothing useful shows or a threat is near.
    Casual,
};

/// One cell for every move that can be made, the thorough player's best first.
std::vector<Cell> rankMoves(const TowerControll& board, const Counters& goalsLeft, int highestLevel);

/// One player through one level.
struct Player {
    Style style = Style::Thorough;
    /// The column at which the casual player has left the tower.
    int front = 0;

    /// The moves that it would try, the best first; none only when the tower has none.
    std::vector<Cell> chooseMoves(const TowerControll& board, const Counters& goalsLeft, int highestLevel);
};

} // namespace bot
