#pragma once

#include <vector>

/// What stands in one row of a column, as gravity sees it.
enum class ColumnSlot {
    Empty,   ///< no cube, or one that is moving or leaving the tower
    Loose,   ///< a settled cube that can fall
    Static,  ///< stays where it is; falling cubes pass it
    Anchor,  ///< stays where it is, and nothing passes it
    Balloon, ///< rises, and lifts the cubes that stand on it
};

/// One column from the bottom up to the entry row. A drop plans its moves on this map first, one
/// cube after another, so that no two cubes are sent to the same row.
class ColumnMap {
public:
    explicit ColumnMap(std::vector<ColumnSlot> slots);

    ColumnSlot& operator[](int row) { return slots[static_cast<unsigned>(row)]; }
    ColumnSlot operator[](int row) const { return slots[static_cast<unsigned>(row)]; }
    int rows() const { return static_cast<int>(slots.size()); }

    /// Moves a loose cube to the lowest row it can reach, and answers how many rows it falls.
    int getDisplacementForBlock(int row);

    /// Turns the loose cubes above a balloon into balloons, up to the next anchor.
    void loadBalloons();

    /// Moves a balloon to the highest row it can reach, and answers the rise as a negative number.
    int getDisplacementUpForBlock(int row);

    /// How many rows at the top of the column a refill can reach, the entry row included.
    int getEmptyCount() const;

private:
    static constexpr int none = -1;

    int getFirstEmptySpace(int row) const;
    int getLastEmptySpace(int row) const;

    std::vector<ColumnSlot> slots;
};
