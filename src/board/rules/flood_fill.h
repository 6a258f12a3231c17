#pragma once

#include "board/rules/grid.h"

#include <algorithm>

/// The bounding box of a group. Its columns keep counting past the tower's seam, so a group that
/// wraps around is measured by its true width.
struct GroupExtent {
    int lowestRow = 0;
    int highestRow = 0;
    int firstCol = 0;
    int lastCol = 0;

    int width() const { return lastCol - firstCol; }
    int height() const { return highestRow - lowestRow; }
};

namespace groups {

template <class Join>
void spread(TowerSize size, Cell cell, int unwrappedCol, GroupExtent& extent, Join& join) {
    if (!join(cell)) return;
    extent.lowestRow = std::min(extent.lowestRow, cell.row);
    extent.highestRow = std::max(extent.highestRow, cell.row);
    extent.firstCol = std::min(extent.firstCol, unwrappedCol);
    extent.lastCol = std::max(extent.lastCol, unwrappedCol);
    spread(size, {cell.row, size.left(cell.col)}, unwrappedCol - 1, extent, join);
    spread(size, {cell.row, size.right(cell.col)}, unwrappedCol + 1, extent, join);
    spread(size, {size.up(cell.row), cell.col}, unwrappedCol, extent, join);
    spread(size, {size.down(cell.row), cell.col}, unwrappedCol, extent, join);
}

/// Walks a group depth first: left, right, up, down. `join(cell)` takes the cell into the group and
/// answers true, or refuses it; it must refuse a cell that it has taken before.
template <class Join>
GroupExtent floodFill(TowerSize size, Cell start, Join join) {
    GroupExtent extent{start.row, start.row, start.col, start.col};
    spread(size, start, start.col, extent, join);
    return extent;
}

} // namespace groups
