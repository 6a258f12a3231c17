/*
 * Compares the cells that a tap empties with shapes worked out from distance, for power-ups, their
 * pairs and the boosters. A test puts its blast at one origin, plays it with the fixture's tap(),
 * and checks the answer against cellsIn(), which turns a distance rule into a set of cells. The
 * origin lies one column from the seam, so wide shapes have to wrap round the tower. Moves, stock
 * and goal counters are checked beside the cells.
 */
#include "board/board_fixture.h"

#include "board/booster.h"
#include "platform/preferences.h"

#include <functional>

using namespace surroundings;

namespace {

/// By a cell's distance in rows and columns from the blast.
using Reach = std::function<bool(int rows, int cols)>;

const Reach nothing = [](int, int) { return false; };
const Reach oneCell = [](int rows, int cols) { return rows + cols == 0; };
const Reach row = [](int rows, int) { return rows == 0; };
const Reach column = [](int, int cols) { return cols == 0; };
const Reach bomb = [](int rows, int cols) { return rows + cols <= 2; };
const Reach bigBomb = [](int rows, int cols) { return rows + cols <= 4; };
const Reach cross = [](int rows, int cols) { return rows == 0 || cols == 0; };
const Reach threeRows = [](int rows, int) { return rows <= 1; };
const Reach threeColumns = [](int, int cols) { return cols <= 1; };
const Reach wideCross = [](int rows, int cols) { return rows <= 1 || cols <= 1; };

constexpr Cell origin{5, 1};
/// Out of the reach of every shape.
const std::set<Cell> redCells{{0, 12}, {1, 20}, {9, 9}};

} // namespace

class Blasts : public BoardTest {
protected:
    Blasts() {
        // Goes into the template, so the red cells stand again after each play().
        for (const Cell cell : redCells) paint(cell, 1, red);
    }

    // Columns count the shorter way round: from the origin in column 1, column 29 is 28 away one
    // way and 2 the other, so bomb reaches {5, 29}. Rows do not wrap, and a shape ends at the
    // tower's top and bottom.
    static std::set<Cell> cellsIn(const Reach& reach, bool withRed = false) {
        std::set<Cell> cells = withRed ? redCells : std::set<Cell>{};
        for (int r = 0; r < rows; ++r)
            for (int c = 0; c < 30; ++c)
                if (const int cols = std::abs(c - origin.col);
                    reach(std::abs(r - origin.row), std::min(cols, 30 - cols)))
                    cells.insert({r, c});
        return cells;
    }
};

TEST_F(Blasts, EveryPowerUpAndCombinationTakesItsCellsForOneMove) {
    // A beside of 0 stands for a lone power-up. The shape is centred on the tapped cell, not on
    // its neighbour in {5, 2}. The table holds references, so a shape has to be a named object
    // that outlives it.
    const struct {
        int tapped, beside;
        const Reach& reach;
    } cases[] = {
        {1, 0, row},   {2, 0, column}, {3, 0, bomb},      {4, 0, nothing},      {1, 1, cross},
        {1, 2, cross}, {2, 1, cross},  {3, 1, threeRows}, {2, 3, threeColumns}, {3, 3, bigBomb},
        {4, 1, cross}, {2, 4, cross},  {4, 3, bigBomb},   {4, 4, wideCross},
    };
    for (const auto& [tapped, beside, reach] : cases) {
        SCOPED_TRACE(fmt::format("{} tapped beside {}", tapped, beside));
        play();
        putPowerUp(origin, tapped);
        if (beside) putPowerUp({origin.row, origin.col + 1}, beside);
        // A colour power-up adds the red cells, because putPowerUp() aims at red by default. Alone
        // it is expected to take just those three, not its own cell.
        EXPECT_EQ(tap(origin), cellsIn(reach, tapped == effect::color || beside == effect::color));
        EXPECT_EQ(movesLeft(), 19);
    }
}

TEST_F(Blasts, APowerUpInAnothersWayGoesOffTooAndBothCount) {
    level.setData("pup1", 5);
    play();
    putPowerUp(origin, effect::horizontalArrow);
    putPowerUp({origin.row, 15}, effect::verticalArrow);
    // The row's 30 cells and the column's 10 share {5, 15}, so 39 are expected.
    std::set<Cell> cells = cellsIn(row);
    for (int r = 0; r < rows; ++r) cells.insert({r, 15});
    EXPECT_EQ(tap(origin), cells);
    EXPECT_EQ(goal("pup1"), 3);
}

TEST_F(Blasts, EveryBoosterTakesItsCellsAndCostsOneOfItsStockButNoMove) {
    // Indexed by the value of Booster, so the order must follow that enum. Unicorn's single cell
    // is the origin, and cellsIn() adds the other red ones.
    const Reach* reaches[] = {&oneCell, &row, &column, &bigBomb, &oneCell};
    paint(origin, 1, red);
    for (const BoosterFacts& facts : boosters::all()) {
        SCOPED_TRACE(facts.counterKey.key());
        play();
        // Set again for each booster, so that one use leaves exactly 1.
        platform::prefs().setInt(facts.counterKey.key(), 2);
        rig().armBooster(facts.booster);
        const std::set<Cell> cells =
            cellsIn(*reaches[static_cast<int>(facts.booster)], facts.booster == Booster::Unicorn);
        EXPECT_EQ(tap(origin), cells);
        EXPECT_EQ(marked, cells);
        EXPECT_EQ(movesLeft(), 20);
        EXPECT_EQ(platform::prefs().getInt(facts.counterKey.key()), 1);
        EXPECT_FALSE(game().powerUps());
    }
}

TEST_F(Blasts, ABoosterHitsWhatItMarksAndIsKeptWhereItCanDoNothing) {
    using enum conditionType;
    paint(origin, 1, red);
    for (const conditionType kind :
         {lego, ice, pool8, ballonGenerator, voodieBallonGenerator, iceGenerator, laserAuto, prisoner})
        for (const BoosterFacts& facts : boosters::all()) {
            SCOPED_TRACE(fmt::format("{} on a {}", facts.counterKey.key(), nameOf(kind)));
            play();
            board().addItem({kind}, origin);
            platform::prefs().setInt(facts.counterKey.key(), 2);
            rig().armBooster(facts.booster);
            EXPECT_EQ(tap(origin), marked);
            EXPECT_EQ(platform::prefs().getInt(facts.counterKey.key()), marked.empty() ? 2 : 1);
            EXPECT_EQ(game().powerUps(), marked.empty());
            // What hangs on a booster's own target is safe from blame.
            EXPECT_FALSE(levelData().looseConditionsAchived());

            const bool aimsAtOne = facts.booster == Booster::Wand || facts.booster == Booster::Unicorn;
            const bool isMachine = isAmong(kind, {ballonGenerator, voodieBallonGenerator, iceGenerator});
            // The laser and the prisoner stop every booster; the three generators stop only the
            // two that aim at one cube.
            EXPECT_EQ(marked.empty(), isAmong(kind, {laserAuto, prisoner}) || (aimsAtOne && isMachine));
        }
}

TEST_F(Blasts, AHintIsNotTakenForWhatABoosterHits) {
    for (int r = 0; r < rows; ++r) paint({r, 8}, 15, yellow);
    play();
    driver.wait(12);
    // Without a hint on show the comparison below would prove nothing.
    ASSERT_TRUE(std::ranges::any_of(board().blockGrid, [](const Block* cube) { return !!cube->selectionMarker; }));
    game().executeBlockPU = true;
    // A hint marker left over at the press would land in marked but not among the cells that went.
    EXPECT_EQ(tap(origin), marked);
}

TEST_F(Blasts, ThePlaneEarnsNoMovesFromThePowerUpsInItsPath) {
    play();
    putPowerUp({origin.row, 4}, effect::horizontalArrow);
    game().executeRowPU = true;
    tap(origin);
    // Still the starting 20: the plane costs no move, and the arrow in its row gives none.
    EXPECT_EQ(movesLeft(), 20);
}
