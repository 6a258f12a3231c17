/*
 * Plans falls and rises on a copy of one column, swapping slots so that each answer allows for the
 * earlier ones.
 */
#include "board/rules/column_map.h"

#include <utility>

using enum ColumnSlot;

ColumnMap::ColumnMap(std::vector<ColumnSlot> slots) : slots(std::move(slots)) {}

int ColumnMap::getFirstEmptySpace(int row) const {
    int lowest = none;
    for (; row >= 0 && (*this)[row] != Anchor; --row) {
        // A balloon underneath cancels the fall, even when a gap was found above it.
        if ((*this)[row] == Balloon) return none;
        if ((*this)[row] == Empty) lowest = row;
    }
    return lowest;
}

int ColumnMap::getLastEmptySpace(int row) const {
    int highest = none;
    for (; row < rows() && (*this)[row] != Anchor; ++row)
        if ((*this)[row] == Empty) highest = row;
    return highest;
}

// Ask from the bottom row upwards, or a higher cube takes the gap and passes the one below. Empty,
// Static, Loose lets row 2 fall by 2.
int ColumnMap::getDisplacementForBlock(int row) {
    if ((*this)[row] != Loose) return 0;
    const int target = getFirstEmptySpace(row);
    if (target == none) return 0;
    std::swap((*this)[row], (*this)[target]);
    return row - target;
}

void ColumnMap::loadBalloons() {
    bool lifted = false;
    for (int row = 0; row < rows() - 1; ++row) {
        ColumnSlot& slot = (*this)[row];
        if (slot == Balloon || slot == Anchor)
            lifted = slot == Balloon;
        else if (slot == Loose && lifted)
            slot = Balloon;
    }
}

int ColumnMap::getDisplacementUpForBlock(int row) {
    if ((*this)[row] != Balloon) return 0;
    const int target = getLastEmptySpace(row);
    if (target == none || target == rows() - 1) return 0;
    std::swap((*this)[row], (*this)[target]);
    return row - target;
}

int ColumnMap::getEmptyCount() const {
    int count = 0;
    // Static slots are passed but not counted: Empty, Static, Empty, Loose from the top gives 2.
    for (int row = rows() - 1; row >= 0 && ((*this)[row] == Empty || (*this)[row] == Static); --row)
        count += (*this)[row] == Empty;
    return count;
}
