#pragma once

#include "board/rules/grid.h"

#include <vector>

/// The cells that power-ups, combinations, lasers and boosters take around their origin.
enum class BlastShape { None, Row, Column, Bomb, Cross, ThreeRows, ThreeColumns, BigBomb, TripleCross };

/// The cells of a shape, each once, in the order in which their cubes open. Shapes are clipped at
/// the bottom and the top, never shifted, and wrap around the tower.
std::vector<Cell> blastCells(BlastShape shape, TowerSize size, Cell origin);
