#pragma once

#include "board/rules/grid.h"

class Block;

/// Gives each cube that has no neighbour of its colour that of one of them, so that there are more paths to draw.
/// `highestRow` is the last that counts as a neighbour, and keeps its colours.
void reduceFragmentation(const TowerGrid<Block*>& cubes, TowerSize size, int highestRow);
