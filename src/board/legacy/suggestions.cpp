/*
 * Finds three matching closed cubes by trying fixed shapes at the cells of a ledge, going outwards
 * from the start. `along` walks the ledge and asks `firstFit` at each stop, first with the shapes
 * of the cell's own cube, then with those of the cube under it. The tables are written for one
 * direction, and `side` mirrors them for the other. Their order matters, as the first shape that
 * fits is returned.
 */
#include "board/legacy/suggestions.h"

#include <span>

namespace suggestions {
namespace {

/// Rows up and columns ahead, from the cell in which the character would stand.
struct Shape {
    Cell second, third;
    bool needsHeadroom;
};

// These begin at the cell's own cube...
constexpr Shape ownShapes[] = {{{0, 1}, {1, 1}, true},  {{0, 1}, {0, 2}, true},   {{0, 1}, {-1, 1}, true},
                               {{-1, 0}, {0, 1}, true}, {{-1, 0}, {-1, 1}, true}, {{-1, 0}, {-2, 0}, true}};
// ...and these at the cube under it.
constexpr Shape floorShapes[] = {{{0, 1}, {-1, 1}, true},   {{-1, 1}, {-1, 2}, false},  {{-1, 1}, {-2, 1}, false},
                                 {{-1, 1}, {-2, 0}, false}, {{-2, 0}, {-2, -1}, false}, {{-2, 0}, {-2, 1}, false},
                                 {{-2, 0}, {-3, 0}, false}};

struct Scan {
    const TowerGrid<Cube>& cubes;
    TowerSize size;
    int side;

    // Columns go round the tower, rows do not: with 30 columns and `side` -1, offset {1, 1} from
    // row 4, column 0 gives row 5, column 29. A row outside the tower is left for `isClosed` to
    // reject.
    Cell from(Cell cell, Cell offset) const { return {cell.row + offset.row, size.wrap(cell.col + side * offset.col)}; }
    // The range is tested before the grid is read. A cell outside the tower counts as not closed.
    bool isClosed(Cell cell) const { return cell.row >= 0 && cell.row <= size.topRow() && !cubes(cell).open; }

    std::optional<Triple> firstFit(Cell cell, Cell base, std::span<const Shape> shapes) const {
        if (!isClosed(base) || cubes(base).isStatic) return std::nullopt;
        const auto matches = [&](Cell other) { return isClosed(other) && cubes(other).color == cubes(base).color; };
        for (const Shape& shape : shapes) {
            // Offsets are counted from the standing cell, not from `base`, which for the floor
            // shapes lies one row lower.
            const Triple triple{base, from(cell, shape.second), from(cell, shape.third)};
            if (matches(triple[1]) && matches(triple[2]) &&
                (!shape.needsHeadroom || isClosed({size.up(cell.row), cell.col})))
                return triple;
        }
        return std::nullopt;
    }

    std::optional<Triple> under(Cell cell) const { return firstFit(cell, from(cell, {-1, 0}), floorShapes); }

    std::optional<Triple> along(Cell cell, bool canJump) const {
        for (int steps = 0;; ++steps, cell = from(cell, {0, 1})) {
            if (const auto found = firstFit(cell, cell, ownShapes)) return found;
            if (const auto found = under(cell)) return found;
            // The walk goes on while the cell's cube is closed and the one below is not. At row 0
            // the cell below is outside the tower, so the ground counts as floor. The step limit
            // ends a ledge that runs right round.
            if (steps == size.cols || !isClosed(cell) || isClosed(from(cell, {-1, 0}))) break;
        }
        // `cell` is now where the walk stopped; a jumper may also use the floor one column further
        // on.
        return canJump ? under(from(cell, {0, 1})) : std::nullopt;
    }
};

} // namespace

std::optional<Triple> minimunBlockCombination(const TowerGrid<Cube>& cubes, TowerSize size, Cell start, bool canJump) {
    // A find towards the lower columns wins even when the other side has a nearer one.
    const auto found = Scan{cubes, size, -1}.along(start, canJump);
    return found ? found : Scan{cubes, size, 1}.along(start, canJump);
}

} // namespace suggestions
