/*
 * Lists the cells that a blast takes, in the order in which they open. Each call of blastCells
 * builds a fresh Blast, whose walks propose cells freely, and take drops those outside the rows or
 * already listed. Overlapping arms and bombs therefore need no care of their own, but the order of
 * the calls decides the order of the result.
 */
#include "board/rules/blast_shapes.h"

namespace {

/// Collects cells in order. The walks below pass some cells twice; only the first visit counts.
class Blast {
public:
    Blast(TowerSize size, Cell origin) : size(size), origin(origin), taken(size) {}

    /// Spreads from the origin to both sides and up and down at once, until it has gone all round
    /// and left the tower. A width is the number of rows or columns that an arm covers: 0, 1 or 3.
    void lines(int rowWidth, int columnWidth) {
        // In the wide cross the column arms cover the origin's column anyway, so it is not taken
        // first; the cells on either side open before the centre.
        const bool wideCross = rowWidth == 3 && columnWidth == 3;
        if (rowWidth > 0 && !wideCross) rowArm(origin.col, rowWidth);
        for (int step = 1;; ++step) {
            const int right = size.wrap(origin.col + step);
            const int left = size.wrap(origin.col - step);
            // The vertical arms start on the origin's own row, which gives a plain column its
            // centre: from row 4 they take 4, then 5 and 3, then 6 and 2.
            const int above = origin.row + step - 1;
            const int below = origin.row - step + 1;
            const bool columnDone = columnWidth == 0 || (above > size.topRow() && below < 0);
            // Both row arms have met on the far side, so one call serves for both. With 12 columns
            // and origin 0 that is step 6, at column 6.
            if (columnDone && (rowWidth == 0 || right == left)) {
                rowArm(right, rowWidth);
                return;
            }
            rowArm(right, rowWidth);
            rowArm(left, rowWidth);
            columnArm(above, columnWidth);
            columnArm(below, columnWidth);
        }
    }

    /// Every cell within two steps of the centre.
    void bomb(Cell centre) {
        const auto [row, col] = centre;
        const int up = size.up(row), down = size.down(row);
        const int left = size.left(col), right = size.right(col);
        for (const Cell cell : {centre,
                                {row, left},
                                {row, right},
                                {up, col},
                                {down, col},
                                {up, left},
                                {up, right},
                                {down, left},
                                {down, right},
                                {row, size.left(left)},
                                {row, size.right(right)},
                                {size.up(up), col},
                                {size.down(down), col}})
            take(cell);
    }

    // Four bombs centred two steps away overlap into one diamond of radius 4: 41 different cells
    // where the tower leaves room, out of 52 proposed.
    void bigBomb() {
        bomb({origin.row, size.wrap(origin.col - 2)});
        bomb({origin.row, size.wrap(origin.col + 2)});
        bomb({size.up(size.up(origin.row)), origin.col});
        bomb({size.down(size.down(origin.row)), origin.col});
    }

    std::vector<Cell> cells;

private:
    void rowArm(int col, int width) {
        if (width == 3) take({size.up(origin.row), col});
        if (width > 0) take({origin.row, col});
        if (width == 3) take({size.down(origin.row), col});
    }

    void columnArm(int row, int width) {
        if (width == 3) take({row, size.right(origin.col)});
        if (width > 0) take({row, origin.col});
        if (width == 3) take({row, size.left(origin.col)});
    }

    void take(Cell cell) {
        // The row is tested first because it may lie off the grid; the column must already be
        // wrapped.
        if (cell.row < 0 || cell.row > size.topRow() || taken(cell)) return;
        taken(cell) = true;
        cells.push_back(cell);
    }

    TowerSize size;
    Cell origin;
    TowerGrid<char> taken;
};

} // namespace

std::vector<Cell> blastCells(BlastShape shape, TowerSize size, Cell origin) {
    Blast blast(size, origin);
    switch (shape) {
    case BlastShape::None: break;
    case BlastShape::Row: blast.lines(1, 0); break;
    case BlastShape::Column: blast.lines(0, 1); break;
    case BlastShape::Bomb: blast.bomb(origin); break;
    case BlastShape::Cross: blast.lines(1, 1); break;
    case BlastShape::ThreeRows: blast.lines(3, 0); break;
    case BlastShape::ThreeColumns: blast.lines(0, 3); break;
    case BlastShape::BigBomb: blast.bigBomb(); break;
    case BlastShape::TripleCross: blast.lines(3, 3); break;
    }
    // A member is not moved out implicitly on return, so this spares a copy.
    return std::move(blast.cells);
}
