#pragma once

#include <compare>
#include <cstddef>
#include <vector>

/// One place on the tower. Row 0 is the bottom row.
struct Cell {
    int row = 0;
    int col = 0;

    auto operator<=>(const Cell&) const = default;
};

/// The size of a tower and its neighbour rules. Columns wrap around the cylinder; a step off the
/// bottom or the top lands on the row it came from, so no step reaches the hidden entry row.
struct TowerSize {
    int rows = 0; ///< with the entry row
    int cols = 0;

    int entryRow() const { return rows - 1; }
    int topRow() const { return rows - 2; }

    int left(int col) const { return col == 0 ? cols - 1 : col - 1; }
    int right(int col) const { return col == cols - 1 ? 0 : col + 1; }
    int up(int row) const { return row < topRow() ? row + 1 : row; }
    int down(int row) const { return row > 0 ? row - 1 : 0; }
    int wrap(int col) const { return (col % cols + cols) % cols; }

    bool contains(int row, int col) const { return row >= 0 && row < rows && col >= 0 && col < cols; }

    /// Whole degrees between two columns; a count that does not divide 360 leaves a wider seam.
    int degreesPerColumn() const { return cols > 0 ? 360 / cols : 0; }
};

/// One value for every cell of a tower, row after row from the bottom.
template <class T>
class TowerGrid {
public:
    TowerGrid() = default;
    explicit TowerGrid(TowerSize size, T value = {})
        : cols(size.cols), values(static_cast<std::size_t>(size.rows * size.cols), value) {}

    T& operator()(int row, int col) { return values[index(row, col)]; }
    const T& operator()(int row, int col) const { return values[index(row, col)]; }
    T& operator()(Cell cell) { return (*this)(cell.row, cell.col); }
    const T& operator()(Cell cell) const { return (*this)(cell.row, cell.col); }

    bool empty() const { return values.empty(); }
    auto begin() const { return values.begin(); }
    auto end() const { return values.end(); }

private:
    std::size_t index(int row, int col) const { return static_cast<std::size_t>(row * cols + col); }

    int cols = 0;
    std::vector<T> values;
};
