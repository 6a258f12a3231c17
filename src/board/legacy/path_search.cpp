#include "board/legacy/path_search.h"

#include <algorithm>

namespace {

/// Which of three numbers in a line to step to: -1, 0 or 1.
int bigger(int before, int here, int after) {
    if (before > here && before > after) return -1;
    if (after > here && after > before) return 1;
    return here == 0 && std::max(before, after) > 0 ? 1 : 0;
}

} // namespace

PathSearch::PathSearch(TowerSize size, IsOpen isOpen, int killBoxRow)
    : size(size), isOpen(std::move(isOpen)), killBoxRow(killBoxRow), pathValue(size), visited(size) {}

void PathSearch::markNpcsPosition(const std::vector<Cell>& cells) {
    taken = cells;
    for (const Cell cell : taken) visited(cell) = true;
}

std::optional<Cell> PathSearch::findGoal(Cell start, NPC::npcType kind) {
    return tryGoals([&](Cell goal, int value) { return lookPathGoalToNpc(goal, value, start, kind); });
}

std::optional<Cell> PathSearch::floodFromGoal(Cell start) {
    return tryGoals([&](Cell goal, int value) { return flood(goal, value, start); });
}

std::optional<Cell> PathSearch::tryGoals(const std::function<bool(Cell, int)>& leadsToStart) {
    for (;;) {
        const Cell ledge = npcLookForNonVisitHigerOpenBlock();
        const Cell goal{ledge.row + 1, ledge.col};
        if (leadsToStart(goal, size.rows * size.cols)) return goal;
        if (ledge.row == 0) return std::nullopt;
    }
}

Cell PathSearch::npcLookForNonVisitHigerOpenBlock() {
    for (int row = size.rows - 2; row > std::max(killBoxRow, -1); --row)
        for (int col = 0; col < size.cols; ++col)
            if (const Cell cell{row, col}; isUntriedLedge(cell)) {
                visited(cell) = true;
                return cell;
            }
    return {};
}

bool PathSearch::lookPathGoalToNpc(Cell cell, int value, Cell start, NPC::npcType kind) {
    if (cell != start && !isValidBlock(cell, kind)) return false;
    pathValue(cell) = value;
    visited(cell) = true;
    if (cell == start) return true;

    const auto leadsOn = [&](Cell next) { return lookPathGoalToNpc(next, value - 1, start, kind); };
    if (leadsOn({cell.row + 1, cell.col}) || leadsOn({cell.row - 1, cell.col})) return true;
    for (const int side : {1, -1})
        if (leadsOn(beside(cell, side))) {
            onward = -side;
            return true;
        }
    return false;
}

bool PathSearch::flood(Cell cell, int value, Cell start) {
    if (!isFree(cell) || !(isThereFloor(cell) || edgesAt(cell) > 0)) return false;
    pathValue(cell) = value;
    visited(cell) = true;
    if (cell == start) return true;

    bool found = false;
    for (const Cell next : {Cell{cell.row + 1, cell.col}, {cell.row - 1, cell.col}, beside(cell, 1), beside(cell, -1)})
        found |= flood(next, value - 1, start);
    return found;
}

void PathSearch::patchPath(Cell goal, int side, const std::function<bool(Cell)>& isOccupied) {
    int value = pathValue(goal);
    // A ledge that runs all round the tower ends where it began.
    for (Cell cell = beside(goal, side); cell != goal; cell = beside(cell, side)) {
        const Cell ledge{cell.row - 1, cell.col};
        if (std::ranges::count(taken, cell) > 0 || openAt(cell) || !openAt(ledge) || isOccupied(ledge)) return;
        pathValue(cell) = ++value;
    }
}

std::vector<Cell> PathSearch::walkFrom(Cell start) const {
    std::vector<Cell> walk{start};
    for (;;) {
        const Cell at = walk.back();
        const auto inRow = [&](int row) { return pathValue(std::clamp(row, 0, size.rows - 1), at.col); };
        const int up = bigger(inRow(at.row - 1), pathValue(at), inRow(at.row + 1));
        const int side = bigger(pathValue(beside(at, -1)), pathValue(at), pathValue(beside(at, 1)));
        const Cell next = beside({std::min(at.row + up, size.rows - 1), at.col}, side);
        // Diagonal steps through abandoned branches can go round in circles.
        const bool ends = std::ranges::find(walk, next) != walk.end();
        walk.push_back(ends ? at : next);
        if (ends) return walk;
    }
}

int PathSearch::lookPathPlayerToGoal(Cell cell, int value) {
    if (openAt(cell)) return value;
    visited(cell) = true;
    return pathValue(cell) = value;
}

Cell PathSearch::processMiddleColumnNonVisited(Cell ledge) {
    const auto reach = [&](int side, int most) {
        int cells = 0;
        while (cells < most && isUntriedLedge(beside(ledge, side * (cells + 1)))) ++cells;
        return cells;
    };
    const int left = reach(-1, size.cols - 1);
    const int right = reach(1, size.cols - 1 - left);
    const Cell middle = beside(ledge, (left + right + 1) / 2 - left);
    visited(middle) = true;
    return middle;
}

std::string PathSearch::printManhathan() const {
    std::string table;
    for (int row = size.rows - 1; row >= 0; --row) {
        for (int col = 0; col < size.cols; ++col) table += " " + std::to_string(pathValue(row, col) + 1000);
        table += " \n";
    }
    return table;
}

bool PathSearch::openAt(Cell cell, int rowsUp) const {
    return isOpen({cell.row + rowsUp, cell.col});
}

bool PathSearch::isUntriedLedge(Cell cell) const {
    return openAt(cell) && !openAt(cell, 1) && !visited(cell);
}

bool PathSearch::isFree(Cell cell) const {
    return cell.row > killBoxRow && size.contains(cell.row, cell.col) && !openAt(cell) && !visited(cell);
}

bool PathSearch::isValidBlock(Cell cell, NPC::npcType kind) const {
    using enum NPC::npcType;
    if (!isFree(cell)) return false;
    const int edges = edgesAt(cell);
    if (isThereFloor(cell) || (edges > 0 && isThereFloor(cell, 1))) return true;
    switch (kind) {
    case soldier: return false;
    case archer:
    case fauno: return edges == 2;
    case goblin: return edges == 2 || (edges > 0 && isThereFloor(cell, 2)) || isThereEdgedWall(cell);
    case spider: return edges > 0;
    }
    return false;
}

/// Under the cell that lies `rowsDown` lower; the ground counts.
bool PathSearch::isThereFloor(Cell cell, int rowsDown) const {
    return cell.row <= rowsDown || openAt(cell, -1 - rowsDown);
}

/// On how many sides a ledge ends next to the cell.
int PathSearch::edgesAt(Cell cell) const {
    const auto edge = [&](int side) { return isThereFloor(beside(cell, side)) && !openAt(beside(cell, side)); };
    return edge(-1) + edge(1);
}

bool PathSearch::isThereEdgedWall(Cell cell) const {
    if (cell.row >= size.rows - 1 || openAt(cell, 1)) return false;
    const auto wall = [&](int side) { return openAt(beside(cell, side)) && !openAt(beside(cell, side), 1); };
    return wall(-1) || wall(1);
}
