/*
 * Holds the board set-ups of the lessons in one constant table and answers two questions from it.
 * setUpOf finds the entry for a level and a set-up number, which is the number that a lesson step
 * carries in its setUp field, not the step's own. needsPlainCube reads all entries of a level
 * together, so it speaks for the whole lesson whichever step is due. Both scan the table without
 * relying on its order.
 */
#include "tutorial/board_set_ups.h"

#include <algorithm>

namespace lessons {
namespace {

using enum conditionType;

// Built on the first call and kept until the program ends, which lets setUpOf hand out addresses
// into it. An entry names only the fields it uses, in the order SetUp declares them, as the
// language demands; the rest keep their defaults, so one without an item has pup1 and one without
// a hand an empty optional. The order of cells matters in powerUpAmong, where the last cell with a
// power-up wins: in level 501, number 3, {4, 27} goes before {5, 27}.
const std::vector<SetUp>& table() {
    // Cells are {row, column}. Column 0 faces the player, with 29 beside it.
    static const SetUp::Cells totems{{6, 0}, {7, 28}, {7, 2}, {4, 27}, {4, 3}};
    // clang-format off
    static const std::vector<SetUp> setUps = {
        {.level = 1, .number = 1, .enlarged = {{5, 0}, {6, 0}}, .hand = Cell{5, 0}},
        {.level = 2, .number = 1, .enlarged = {{6, 29}, {6, 0}, {6, 1}, {6, 28}},
         .featured = {{5, 0}, {5, 1}, {5, 29}, {5, 28}}, .hand = Cell{6, 28}},
        {.level = 3, .number = 1, .enlarged = {{7, 28}, {7, 29}, {7, 0}, {7, 1}, {7, 2}}, .hand = Cell{7, 0}},
        {.level = 3, .number = 2, .hand = Cell{7, 0}, .powerUpAmong = {{7, 28}, {7, 29}, {7, 0}, {7, 1}, {7, 2}}},
        {.level = 3, .number = 4, .enlarged = {{3, 0}, {2, 0}, {6, 0}, {5, 0}, {4, 0}}, .hand = Cell{4, 0}},
        {.level = 4, .number = 1, .enlarged = {{4, 0}, {3, 0}, {2, 0}, {1, 0}, {0, 0}}, .hand = Cell{3, 0}},
        {.level = 5, .number = 1,
         .enlarged = {{5, 29}, {5, 0}, {5, 1}, {6, 29}, {6, 0}, {6, 1}, {7, 29}, {7, 0}, {7, 1}}, .hand = Cell{5, 29}},
        {.level = 6, .number = 3, .enlarged = {{2, 28}, {2, 29}, {2, 0}, {2, 1}, {2, 2}}, .hand = Cell{2, 0},
         .bubbles = true},
        {.level = 7, .number = 1,
         .enlarged = {{5, 29}, {5, 0}, {5, 1}, {6, 29}, {6, 0}, {6, 1}, {7, 29}, {7, 0}, {7, 1}, {8, 29}, {8, 0}, {8, 1}}, .hand = Cell{5, 29}},
        {.level = 8, .number = 1, .featured = {{5, 29}, {5, 0}}, .hand = Cell{5, 0}},
        {.level = 9, .number = 2, .enlarged = {{5, 1}}, .hand = Cell{5, 1}},
        {.level = 12, .number = 1, .enlarged = {{6, 29}, {6, 0}, {6, 1}, {6, 2}}, .hand = Cell{6, 0}, .bubbles = true},
        {.level = 13, .number = 2, .enlarged = {{6, 1}}, .hand = Cell{6, 1}},
        {.level = 16, .number = 2, .enlarged = {{8, 0}}, .hand = Cell{8, 0}},
        {.level = 17, .number = 1, .enlarged = {{5, 28}, {5, 29}}, .featured = {{5, 0}}, .hand = Cell{5, 29}},
        {.level = 17, .number = 2, .reset = {{5, 0}, {5, 29}, {5, 28}}},
        {.level = 18, .number = 2, .enlarged = {{5, 29}, {5, 0}}, .hand = Cell{5, 0}},
        {.level = 21, .number = 2, .enlarged = {{5, 0}}, .hand = Cell{5, 0}},
        {.level = 21, .number = 3, .reset = {{5, 0}}},
        {.level = 28, .number = 1, .enlarged = {{6, 29}, {6, 0}, {6, 1}, {6, 2}}, .featured = {{5, 0}, {5, 1}},
         .hand = Cell{6, 0}},
        {.level = 28, .number = 2, .featured = {{3, 0}, {3, 1}, {3, 29}}, .hand = Cell{3, 0}},
        {.level = 35, .number = 2, .enlarged = {{6, 29}, {6, 0}, {6, 1}, {6, 2}, {5, 0}, {5, 1}}, .hand = Cell{6, 0}},
        {.level = 35, .number = 3, .reset = {{5, 0}, {5, 1}}},
        {.level = 46, .number = 1, .enlarged = {{6, 29}, {6, 0}, {6, 1}, {5, 29}}, .featured = {{5, 0}, {5, 1}},
         .hand = Cell{5, 0}},
        {.level = 46, .number = 2, .featured = {{7, 0}, {8, 0}}, .hand = Cell{7, 0}},
        {.level = 46, .number = 3, .reset = {{7, 0}, {8, 0}}},
        {.level = 58, .number = 1, .placed = {{6, 0}}, .enlarged = {{6, 29}, {6, 1}}, .featured = {{6, 0}},
         .hand = Cell{6, 0}},
        {.level = 71, .number = 1, .enlarged = {{4, 28}, {4, 29}, {4, 0}, {4, 1}, {3, 28}, {3, 29}, {3, 0}, {3, 1}},
         .hand = Cell{4, 0}},
        {.level = 71, .number = 2, .reset = {{3, 28}, {3, 29}, {3, 0}, {3, 1}}},
        {.level = 89, .number = 1, .enlarged = {{5, 29}, {5, 0}}, .featured = {{6, 29}, {6, 0}}, .hand = Cell{5, 0}},
        {.level = 89, .number = 2, .enlarged = {{4, 29}, {4, 0}}, .featured = {{5, 29}, {5, 0}}, .hand = Cell{4, 0}},
        {.level = 89, .number = 3, .reset = {{6, 29}, {6, 0}}},
        {.level = 111, .number = 1, .item = randObject, .placed = {{6, 29}, {6, 0}},
         .enlarged = {{7, 29}, {7, 0}, {6, 29}, {6, 0}}, .hand = Cell{7, 29}},
        {.level = 111, .number = 2, .enlarged = {{5, 2}}, .reset = {{7, 29}, {7, 0}, {6, 29}, {6, 0}},
         .hand = Cell{5, 2}},
        {.level = 130, .number = 1, .item = bchameleon, .placed = {{7, 0}}, .enlarged = {{7, 0}, {6, 0}},
         .hand = Cell{5, 0}},
        {.level = 130, .number = 2, .enlarged = {{7, 29}}, .hand = Cell{7, 29}},
        {.level = 130, .number = 3, .reset = {{7, 29}}},
        {.level = 143, .number = 1, .item = bbomb, .placed = {{6, 29}, {6, 0}}, .enlarged = {{6, 0}, {7, 0}},
         .hand = Cell{6, 0}},
        {.level = 143, .number = 2, .enlarged = {{4, 29}}, .hand = Cell{4, 29}},
        {.level = 152, .number = 1, .enlarged = {{8, 0}, {8, 29}}, .featured = {{7, 0}, {7, 29}}, .hand = Cell{8, 29}},
        {.level = 152, .number = 2, .featured = {{6, 28}}, .hand = Cell{6, 28}},
        {.level = 160, .number = 1, .featured = {{4, 1}}, .hand = Cell{4, 1}},
        {.level = 160, .number = 2, .enlarged = {{3, 1}, {2, 1}, {1, 1}, {0, 1}}, .featured = {{4, 1}},
         .hand = Cell{3, 1}},
        {.level = 160, .number = 3, .reset = {{4, 1}, {0, 1}}},
        {.level = 176, .number = 1, .enlarged = {{2, 1}, {2, 0}, {2, 29}}, .hand = Cell{2, 0}},
        {.level = 176, .number = 2, .enlarged = {{3, 1}, {3, 0}, {3, 29}}, .hand = Cell{2, 0}},
        {.level = 176, .number = 3, .reset = {{8, 1}}},
        {.level = 186, .number = 1, .enlarged = {{5, 0}, {5, 1}, {5, 29}}, .featured = {{8, 0}}, .hand = Cell{5, 0}},
        {.level = 186, .number = 2, .enlarged = {{7, 0}}},
        {.level = 186, .number = 3, .reset = {{8, 0}, {7, 0}}},
        {.level = 201, .number = 1, .enlarged = {{4, 29}, {5, 29}}, .featured = {{4, 0}}, .hand = Cell{4, 29}},
        {.level = 201, .number = 2, .reset = {{4, 0}}},
        {.level = 212, .number = 1, .enlarged = {{3, 0}, {3, 1}, {3, 29}}, .featured = {{4, 0}}, .hand = Cell{4, 0}},
        {.level = 212, .number = 2, .reset = {{4, 0}}},
        {.level = 226, .number = 1, .enlarged = {{3, 0}, {3, 1}, {3, 29}}, .featured = {{4, 0}}, .hand = Cell{3, 0}},
        {.level = 226, .number = 3, .reset = {{4, 0}}},
        {.level = 237, .number = 1, .enlarged = {{6, 0}, {7, 0}}, .featured = {{7, 29}}, .hand = Cell{7, 0}},
        {.level = 237, .number = 2, .reset = {{7, 29}}},
        {.level = 251, .number = 1, .enlarged = {{5, 29}, {6, 29}}, .featured = totems, .hand = Cell{5, 29}},
        {.level = 251, .number = 2, .enlarged = {{5, 1}, {6, 1}}, .featured = totems, .hand = Cell{5, 1}},
        {.level = 251, .number = 3, .enlarged = {{10, 1}, {8, 2}}, .featured = totems, .hand = Cell{8, 2}},
        {.level = 276, .number = 1, .enlarged = {{7, 1}}, .hand = Cell{7, 1}},
        {.level = 276, .number = 2, .enlarged = {{6, 1}}, .hand = Cell{6, 1}},
        {.level = 276, .number = 3, .enlarged = {{7, 28}}, .reset = {{7, 1}}, .hand = Cell{7, 28}},
        {.level = 276, .number = 4, .reset = {{7, 28}}},
        {.level = 328, .number = 1, .placed = {{6, 0}}, .enlarged = {{6, 0}, {7, 0}},
         .featured = {{5, 0}, {6, 1}, {6, 29}}, .hand = Cell{6, 0}},
        {.level = 328, .number = 2, .featured = {{6, 0}, {7, 0}}, .hand = Cell{7, 0}},
        {.level = 328, .number = 3, .enlarged = {{8, 0}, {9, 0}}, .featured = {{7, 0}}, .hand = Cell{8, 0}},
        {.level = 328, .number = 4, .reset = {{7, 0}, {10, 0}}},
        {.level = 351, .number = 1, .enlarged = {{7, 1}, {6, 1}}, .featured = {{5, 1}, {5, 28}}, .hand = Cell{6, 1}},
        {.level = 351, .number = 2, .enlarged = {{8, 1}, {9, 1}}, .hand = Cell{8, 1}},
        {.level = 351, .number = 3, .featured = {{5, 28}}, .reset = {{7, 1}, {6, 1}}},
        {.level = 351, .number = 4, .reset = {{5, 28}, {5, 1}}},
        {.level = 426, .number = 1, .featured = {{4, 0}}},
        {.level = 426, .number = 2, .enlarged = {{6, 28}, {7, 28}}, .reset = {{4, 0}}, .hand = Cell{7, 28}},
        {.level = 426, .number = 3, .reset = {{6, 28}, {7, 28}}},
        {.level = 434, .number = 1, .enlarged = {{7, 1}, {8, 1}}, .featured = {{8, 0}}, .hand = Cell{7, 1}},
        {.level = 434, .number = 2, .enlarged = {{9, 1}, {10, 1}}, .hand = Cell{7, 1}},
        {.level = 434, .number = 3, .enlarged = {{8, 29}, {7, 29}}, .reset = {{8, 1}, {7, 1}}, .hand = Cell{8, 29}},
        {.level = 434, .number = 4, .reset = {{9, 29}, {10, 29}, {8, 0}}},
        {.level = 501, .number = 1, .enlarged = {{3, 29}, {4, 29}}, .featured = {{3, 0}, {5, 2}, {7, 28}},
         .hand = Cell{4, 29}},
        {.level = 501, .number = 2, .enlarged = {{5, 27}, {4, 27}}, .hand = Cell{5, 27}},
        {.level = 501, .number = 3, .hand = Cell{0, 27}, .powerUpAmong = {{5, 27}, {4, 27}}},
        {.level = 501, .number = 4, .featured = {{4, 27}}},
        {.level = 501, .number = 5, .reset = {{3, 0}, {5, 2}, {7, 28}}},
        {.level = 601, .number = 1, .item = randBObject, .placed = {{6, 29}, {6, 0}},
         .enlarged = {{7, 29}, {7, 0}, {6, 29}, {6, 0}}, .hand = Cell{7, 29}},
        {.level = 701, .number = 1, .enlarged = {{5, 0}, {5, 1}, {5, 29}, {5, 28}, {5, 2}}, .hand = Cell{5, 0}},
        {.level = 726, .number = 1, .hand = Cell{5, 0}},
        {.level = 726, .number = 2, .enlarged = {{4, 0}, {3, 0}, {2, 0}}, .hand = Cell{4, 0}},
        {.level = 726, .number = 3, .enlarged = {{8, 28}, {7, 28}, {6, 28}}, .featured = {{5, 29}},
         .hand = Cell{8, 28}},
        {.level = 834, .number = 1, .enlarged = {{7, 0}, {6, 0}, {5, 0}}, .hand = Cell{7, 0}},
        {.level = 834, .number = 2, .enlarged = {{7, 1}, {6, 1}, {5, 1}}, .hand = Cell{7, 1}},
        {.level = 834, .number = 3, .enlarged = {{7, 29}, {6, 29}, {5, 29}}, .hand = Cell{7, 29}},
        {.level = 834, .number = 4, .reset = {{5, 0}}},
        {.level = 876, .number = 1, .hand = Cell{3, 29}},
        {.level = 1001, .number = 1, .featured = {{5, 0}}, .hand = Cell{5, 0}},
        {.level = 1001, .number = 2, .enlarged = {{5, 29}, {5, 28}, {4, 28}}, .hand = Cell{5, 29}},
        {.level = 1001, .number = 3, .featured = {{4, 0}, {3, 0}}, .hand = Cell{4, 29}},
        {.level = 1026, .number = 1, .featured = {{5, 0}}, .hand = Cell{5, 0}},
        {.level = 1026, .number = 2, .enlarged = {{5, 29}, {5, 28}, {4, 28}}, .hand = Cell{5, 29}},
        {.level = 1026, .number = 3, .featured = {{4, 0}, {3, 0}}, .hand = Cell{4, 29}},
    };
    // clang-format on
    return setUps;
}

} // namespace

// A level and number should occur together only once: with a duplicate the first entry would be
// returned here, while needsPlainCube would still count the cells of both. The pointer goes to the
// table's own entry, so the caller must not free it.
const SetUp* setUpOf(int level, int number) {
    for (const SetUp& setUp : table())
        if (setUp.level == level && setUp.number == number) return &setUp;
    // Gaps in the numbering end up here. Level 3 has entries 1, 2 and 4, so level 3, number 3
    // gives null, as does any number for level 10, which has no entries.
    return nullptr;
}

// Checks the cell against the hand, the enlarged cells and the featured cells of the level's
// set-ups. The placed, reset and powerUpAmong lists are not read; in the present table each of
// their columns is within the margin of a cell that is. An entry with such a list alone, in
// columns of its own, would go unnoticed. A level with no set-ups gives false for every cell.
bool needsPlainCube(int level, Cell cell, TowerSize size) {
    // Columns to either side that count as near, so one cell covers five. The totems of level 251,
    // in columns 27, 28, 0, 2 and 3, together cover column 25 round through 0 to column 5.
    constexpr int margin = 2;
    const auto isNear = [&](Cell other) {
        // Only columns are compared, whatever the rows. The tower is a ring, so the distance is
        // measured both ways round and the shorter one taken. With 30 columns, columns 1 and 29
        // give 2 and 28, hence 2, which is near; columns 2 and 29 give 3 and 27, which is not.
        return std::min(size.wrap(cell.col - other.col), size.wrap(other.col - cell.col)) <= margin;
    };
    return std::ranges::any_of(table(), [&](const SetUp& setUp) {
        if (setUp.level != level) return false;
        // The hand's row counts all the way round, on top of the columns near it. Level 876 has
        // nothing but a hand at {3, 29}: there {3, 15} is true by its row and {9, 1} by its
        // column, while {9, 2} is false. Set-ups that only reset cells have no hand, so it is
        // tested before it is read.
        if (setUp.hand && (setUp.hand->row == cell.row || isNear(*setUp.hand))) return true;
        // The rows of these cells get no such treatment. In level 2 the hand is in row 6 and the
        // featured cells in row 5, so {6, 10} is true but {5, 10} is not: the lesson's columns, 28
        // to 1, reach no further than 26 to 3.
        return std::ranges::any_of(setUp.enlarged, isNear) || std::ranges::any_of(setUp.featured, isNear);
    });
}

} // namespace lessons
