#include "board/legacy/earlier_obstacles.h"

#include "board/tower_controll.h"

void earlier::destroySpreading(TowerControll& board, conditionType kind, Cell cell) {
    ObstacleState& state = board.obstacles;
    if (state.listOf(kind).remove(*board.blockGrid(cell)))
        (kind == conditionType::ice ? state.allowIceExpansion : state.allowJellyExpansion) = false;
}

Routine earlier::respawnCoroutine(TowerControll& board, int idChar, Cell cell) {
    co_await seconds(0.5f);
    board.spawnNewChar(idChar, cell, 0, 1);
}
