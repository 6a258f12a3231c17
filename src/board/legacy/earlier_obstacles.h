#pragma once

/// Earlier ways of handling slime, jelly and invaders, which no level starts.

#include "board/obstacles/condition_type.h"
#include "board/rules/grid.h"
#include "engine/routine.h"

class TowerControll;

namespace earlier {

/// The ice or jelly in this cell spreads no more, and none of its kind does after this move.
void destroySpreading(TowerControll& board, conditionType kind, Cell cell);

/// Puts a plain invader back into a slot, without the show of an entry. To be run on the board.
Routine respawnCoroutine(TowerControll& board, int idChar, Cell cell);

} // namespace earlier
