/*
 * Exchanges two neighbouring cubes picked by touch and keeps the exchange only if it forms a
 * group. `matchSelection` stores the first pick, then a neighbour as the second, swaps them on the
 * board and collects their groups. `release` marks the possible partners after a first pick,
 * commits a booster, or starts `resolve`, which blasts the groups or swaps the cubes back. While
 * `secondMatch` is set, further touches are ignored.
 */
#include "board/legacy/swap_selection.h"

#include "board/surroundings.h"

#include <algorithm>

using namespace surroundings;

namespace {

/// A little longer than the cubes take to change places.
constexpr float exchangeTime = 0.35f;
constexpr float lockTime = 2;

} // namespace

void SwapSelection::onCreate() {
    board = &object().get<TowerControll>();
}

void SwapSelection::matchSelection(Block* touched) {
    if (!touched || secondMatch || touched == firstMatch || touched->staticBlock || !isAtRest(*touched)) return;
    // Both this answer and `first` must be taken before `resetMatch`, which clears `firstMatch`.
    const bool isNeighbour = firstMatch && std::ranges::count(matchOptions(), touched) > 0;
    Block* const first = firstMatch;
    resetMatch();
    board->resetSelection();
    if (!isNeighbour) {
        firstMatch = touched;
        touched->addMarker();
        return;
    }

    firstMatch = first;
    secondMatch = touched;
    instantiate(board->selectParticle, touched->jumpPoint());
    if (game().powerUps()) {
        // With a power-up in use nothing is exchanged: the touched cube becomes the target, unless
        // it holds a prisoner, and `release` commits it.
        if (!touched->holds(conditionType::prisoner)) board->selectedBlocks = {touched};
        return;
    }
    swapMatchBlocks();
    // The second cube's group goes in first, so the new power-up, made at the front of the
    // selection, lands there if that group counts.
    selectGroupOf(*secondMatch);
    selectGroupOf(*firstMatch);
}

std::vector<Block*> SwapSelection::matchOptions() const {
    std::vector<Block*> options;
    const auto [r, c] = cellOf(*firstMatch);
    // A first cube that is still moving offers no partners, so no exchange can begin with it.
    if (!isAtRest(*firstMatch)) return options;
    for (const Cell side :
         {Cell{board->upBlock(r), c}, {board->downBlock(r), c}, {r, board->rightBlock(c)}, {r, board->leftBlock(c)}})
        if (Block* cube = board->blockGrid(side); cube != firstMatch && !cube->staticBlock) options.push_back(cube);
    return options;
}

void SwapSelection::swapMatchBlocks() {
    // Both cells are read before the grid changes, and each cube is then given the other's.
    const Cell one = cellOf(*firstMatch), other = cellOf(*secondMatch);
    std::swap(board->blockGrid(one), board->blockGrid(other));
    firstMatch->startSwap(*secondMatch, other.row, other.col);
    secondMatch->startSwap(*firstMatch, one.row, one.col);
    firstMatch->swap();
}

void SwapSelection::selectGroupOf(Block& cube) {
    GroupExtent extent;
    const std::vector<Block*> group = board->groupAt(cellOf(cube), &extent);
    // When both cubes belong to one group, the second call finds its cube selected and adds
    // nothing twice.
    if (board->isSelected(&cube) || std::ssize(group) < board->minimunNumBlockSelection) return;
    board->selectionExtent = extent;
    board->widerThanTall = extent.width() > extent.height();
    board->selectedBlocks.insert(board->selectedBlocks.end(), group.begin(), group.end());
    // An item that lies beside both groups is listed once.
    for (Block* item : board->itemsBeside(group))
        if (std::ranges::count(board->conditionList, item) == 0) board->conditionList.push_back(item);
}

void SwapSelection::release() {
    if (!secondMatch) {
        if (firstMatch)
            for (Block* option : matchOptions()) option->addMarker();
    } else if (game().powerUps()) {
        firstMatch = secondMatch = nullptr;
        if (!board->selectedBlocks.empty()) board->commitBooster();
    } else {
        // Without a group the lock lasts 0.7 seconds, time for the cubes to go and come back; with
        // one it lasts `lockTime`. Either way it also waits for `resolve`, which runs as the
        // blast.
        board->run(board->touchCoolDownBySecondsCoroutine(board->selectedBlocks.empty() ? 2 * exchangeTime : lockTime));
        board->run(TowerControll::blast, resolve());
    }
}

/// Cubes that left in the middle of the exchange would fall down the wrong columns.
Routine SwapSelection::resolve() {
    co_await seconds(exchangeTime);
    if (board->selectedBlocks.empty()) {
        std::swap(board->blockGrid(cellOf(*firstMatch)), board->blockGrid(cellOf(*secondMatch)));
        firstMatch->cancelSwap();
        secondMatch->cancelSwap();
    } else {
        // The size is taken before the obstacles join the selection, so they do not count towards
        // the power-up.
        board->spawnPowerUp(*board->selectedBlocks.front(), static_cast<int>(board->selectedBlocks.size()));
        board->addConditionsToSelectedBlocks();
        board->fireActualChain();
    }
    board->resetSelection();
    firstMatch = secondMatch = nullptr;
}

void SwapSelection::resetMatch() {
    if (!firstMatch || secondMatch) return;
    // The partners are worked out from `firstMatch`, so they are unmarked before it is cleared.
    for (Block* option : matchOptions()) option->deselectBlock();
    std::exchange(firstMatch, nullptr)->deselectBlock();
}
