#pragma once

#include "board/characters/npc.h"
#include "board/rules/grid.h"

#include <functional>
#include <optional>
#include <string>
#include <vector>

/// One character's search for a way up, in the path mode and in its prototype. Open cubes are ledges; a character
/// stands before a closed cube. The search runs from a goal back to the character and leaves falling numbers on the
/// cells, which the walk then climbs.
class PathSearch {
public:
    using IsOpen = std::function<bool(Cell)>;

    /// No cell at or below `killBoxRow` is used.
    PathSearch(TowerSize size, IsOpen isOpen, int killBoxRow = -1);

    /// Where the characters before this one will stand: it neither passes nor ends there.
    void markNpcsPosition(const std::vector<Cell>& cells);

    /// Tries the highest ledges first, by the climbing rules of the kind. Answers the goal that can be reached.
    std::optional<Cell> findGoal(Cell start, NPC::npcType kind);
    /// The prototype's search: one rule for all, and every branch is followed to its end.
    std::optional<Cell> floodFromGoal(Cell start);
    /// Lengthens the way along the goal's ledge, towards lower (-1) or higher (1) columns.
    void patchPath(Cell goal, int side, const std::function<bool(Cell)>& isOccupied);
    /// The side on which a character that has just reached its goal would walk on.
    int onwardSide() const { return onward; }

    /// The cells from `start` up the numbers. The last is there twice.
    std::vector<Cell> walkFrom(Cell start) const;
    /// Numbers one closed cell by hand.
    int lookPathPlayerToGoal(Cell cell, int value);
    /// The middle of the ledge that `ledge` is part of, which is then no goal any more.
    Cell processMiddleColumnNonVisited(Cell ledge);

    /// The numbers as a table, the top row first.
    std::string printManhathan() const;

private:
    std::optional<Cell> tryGoals(const std::function<bool(Cell goal, int value)>& leadsToStart);
    Cell npcLookForNonVisitHigerOpenBlock();
    bool lookPathGoalToNpc(Cell cell, int value, Cell start, NPC::npcType kind);
    bool flood(Cell cell, int value, Cell start);

    Cell beside(Cell cell, int side) const { return {cell.row, size.wrap(cell.col + side)}; }
    bool openAt(Cell cell, int rowsUp = 0) const;
    bool isUntriedLedge(Cell cell) const;
    bool isFree(Cell cell) const;
    bool isValidBlock(Cell cell, NPC::npcType kind) const;
    bool isThereFloor(Cell cell, int rowsDown = 0) const;
    int edgesAt(Cell cell) const;
    bool isThereEdgedWall(Cell cell) const;

    TowerSize size;
    IsOpen isOpen;
    int killBoxRow;
    TowerGrid<int> pathValue;
    TowerGrid<char> visited;
    std::vector<Cell> taken;
    int onward = 1;
};
