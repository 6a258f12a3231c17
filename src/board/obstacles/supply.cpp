// Where items come from without being asked for by a cell: the top-up of a new tower, and the refills.

#include "board/obstacles/win_condition.h"
#include "board/surroundings.h"
#include "board/tower_oclusion_culling.h"
#include "platform/random.h"
#include "tutorial/board_set_ups.h"

#include <algorithm>

using namespace surroundings;
using enum conditionType;

namespace {

// clang-format off
/// On a crowded tower the earlier kinds find room first.
constexpr ItemOrder topUps[] = {
    {bubble}, {ball}, {lego}, {colorLego}, {ice}, {jail}, {prisoner}, {moneyBox}, {bbomb}, {bchameleon}, {randBlock},
    {randObject}, {toaster}, {voodieJail}, {sewingMachine}, {sandClock}, {secuencer}, {randomSecuencer}, {magnet},
    {matcher}, {poolColor, 1}, {pool8}, {pup1}, {pup2}, {pup3}, {ballon}, {voodieBallon}, {randBObject},
    {flyingVoodie}, {reward}, {mole}, {clam}, {target}, {jelly}, {ufo}, {curtain}, {honeyComb}, {lightSerie},
};

// A refill tries these from first to last, so the earlier kinds get the free cells first. Kinds
// not named here do not arrive through refills.
constexpr ItemOrder refills[] = {
    {ball}, {prisoner}, {moneyBox}, {bbomb, 1}, {bchameleon}, {randBlock}, {randObject}, {voodieJail},
    {sewingMachine}, {sandClock}, {secuencer}, {randomSecuencer}, {magnet}, {matcher}, {poolColor}, {pool8},
    {randBObject}, {pup1}, {pup2}, {pup3}, {reward}, {ufo}, {clam}, {target},
};
// clang-format on

} // namespace

bool TowerControll::takesTopUp(conditionType kind, Cell cell) const {
    const Block& cube = *blockGrid(cell);
    if (cube.staticBlock || cube.isBussyFalling) return false;
    // Hanging items return before the tests for edges and for a plain cube, so they may hang
    // before a cube that carries an item. Only a second one of the same kind is refused.
    if (kind == bubble || kind == curtain) return !hangingAt(kind, cell);
    if (kind == flyingVoodie) return !flyingVoodieIn(cell.row, cell.col);
    // Items that leave at an edge do so on arriving there, so they must not start at it.
    if (cell.row == 0 && isAmong(kind, {prisoner, pool8, ufo})) return false;
    if (cell.row == size().topRow() && kind == ballon) return false;
    const bool lessonComes = game().level == game().maxLevel && game().currentMap() == MapKind::Story;
    if (kind >= pup1 && lessonComes && lessons::needsPlainCube(game().level, cell, size())) return false;
    return cube.isValidForBlockGenerator();
}

/// In a random order.
std::vector<Cell> TowerControll::cellsForTopUp(conditionType kind) const {
    std::vector<Cell> cells;
    for (int r = 0; r <= size().topRow(); ++r)
        for (int c = 0; c < col; ++c)
            if (takesTopUp(kind, {r, c})) cells.push_back({r, c});
    // The shuffle makes the choice random, as the caller simply keeps the first cells.
    platform::random().shuffle(cells);
    return cells;
}

void TowerControll::addItemsAtRandom() {
    for (const ItemOrder& order : topUps) {
        // This is read before placing, because addItem lowers the same counter.
        const int missing = itemsToPlace[goalKeyOf(order.kind)];
        if (missing <= 0) continue;
        // The cells are gathered anew for each kind, so the items placed for earlier kinds are
        // taken into account.
        std::vector<Cell> cells = cellsForTopUp(order.kind);
        // When there are fewer cells than missing items, the rest stay owed in itemsToPlace.
        cells.resize(std::min(cells.size(), static_cast<std::size_t>(missing)));
        for (const Cell cell : cells) addItem(order, cell);
    }
    // The lamps wait for their green until all are placed, or an early one could light before a
    // lamp with a lower number exists.
    checkGreen(secuencer);
    checkGreen(randomSecuencer);
}

void TowerControll::checkGreen(conditionType kind) {
    std::vector<Block*> lamps = obstacles.listOf(kind).cubes();
    // A lamp that is already green keeps its turn, so this may be called after any change to the
    // lamps.
    if (lamps.empty() || std::ranges::any_of(lamps, [&](const Block* cube) { return cube->holdsGreen(kind); })) return;
    // Numbered lamps go first: among orders 3, 1 and lastTurn, the lamp with 1 turns green. Only
    // when the lowest is lastTurn does none have a number, and one is drawn.
    Block* first = std::ranges::min(lamps, {}, [](const Block* cube) { return cube->winConditionInstance->order; });
    if (first->winConditionInstance->order < WinCondition::lastTurn) return first->setSecuencerGreen();
    // Unnumbered lamps in the entry row are not drawn. If no others exist, none turns green until
    // noteLanding asks again.
    std::erase_if(lamps, [&](const Block* cube) { return cube->ren >= size().entryRow(); });
    if (!lamps.empty()) platform::random().pick(lamps)->setSecuencerGreen();
}

/// Kinds that are due together spread out along the entry row.
void TowerControll::spawnObstacleConditions(int column) {
    const int row = size().entryRow();
    const auto isFree = [&](int c) { return blockGrid(row, c)->isValidForBlockGenerator(); };
    for (const ItemOrder& order : refills) {
        if (!isFree(column)) return;
        if (order.kind >= pup1 && game().winSecuenceFire) continue;
        // A forced matcher skips the frequency test, but still needs a free column.
        const bool forced = order.kind == matcher && obstacles.forceMatcher2;
        if (!forced && !levelData().matchFrecuencyForCondition(goalKeyOf(order.kind), totalBlocksDestroyed)) continue;
        addItem(order, {row, column});
        // After a match forceMatcher is set. The next matcher moves it into forceMatcher2, which
        // forces the one after that; placing that one clears both. The loop meets the matcher
        // once, so the forced one comes with a later call.
        if (order.kind == matcher) obstacles.forceMatcher2 = std::exchange(obstacles.forceMatcher, false);
        // The left neighbour is preferred. If the right one is taken as well, the test at the top
        // of the loop ends the refill.
        column = isFree(leftBlock(column)) ? leftBlock(column) : rightBlock(column);
    }
}

void TowerControll::increaseDecreaseFrecuency() {
    if (game().arcadeMode == 0) return;
    for (const ItemOrder& order : refills)
        if (!isAmong(order.kind, {ufo, clam, target}))
            levelData().increaseDecreaseFrecuency(goalKeyOf(order.kind), totalBlocksDestroyed);
}

void TowerControll::noteLanding(Block& cube) {
    if (const auto* culling = object().find<TowerOclusionCulling>()) culling->showIfNear(cube);
    // Matchers that came in at the entry row were not listed by addItem. One that lands again is
    // not listed twice, as add skips duplicates.
    if (cube.holds(matcher)) obstacles.listOf(matcher).add(cube);
    for (const conditionType kind : {secuencer, randomSecuencer})
        if (cube.holdsRed(kind)) checkGreen(kind);
    // A lesson may have enlarged it, together with the cube that stood here.
    if (WinCondition* item = hangingAt(bubble, cellOf(cube))) item->object().setScale(1);
}
