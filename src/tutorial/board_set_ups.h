#pragma once

/// What the steps of a lesson do to the tower. The level's template has the lesson's cubes at these cells. A set-up
/// that follows a move is made before anything has fallen: its cubes are named by the cells that they are about to
/// leave, and the hand points at the cell where they will land.

#include "board/obstacles/condition_type.h"
#include "board/rules/grid.h"

#include <optional>
#include <vector>

namespace lessons {

struct SetUp {
    using Cells = std::vector<Cell>;

    int level;
    int number;
    /// An item of this kind goes onto each of these cells; `pup1` is an arrow along the row.
    conditionType item = conditionType::pup1;
    Cells placed = {};
    Cells enlarged = {};
    /// These stand out further: power-ups, and the items that are being taught.
    Cells featured = {};
    Cells reset = {};
    std::optional<Cell> hand = {};
    /// The last of these cells that has a power-up takes the hand's place. That cube, or the hand's, is featured.
    Cells powerUpAmong = {};
    /// The bubbles before the enlarged cubes grow with them.
    bool bubbles = false;
};

/// Null for a set-up that changes nothing.
const SetUp* setUpOf(int level, int number);
/// Whether a power-up in this cell could spoil the level's lesson: among or beside its cubes, or in a row that it
/// blasts.
bool needsPlainCube(int level, Cell cell, TowerSize size);

} // namespace lessons
