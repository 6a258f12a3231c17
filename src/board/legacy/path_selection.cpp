// How a finger draws a path over the cubes, and what the path does.

#include "board/legacy/path_mode.h"

#include "board/surroundings.h"

#include <algorithm>

using namespace surroundings;

void PathMode::swipeSelection(Block* touched) {
    if (touched && game().allowOnePush) touched->resetStaticOnOpenBlock();
    Block* last = board->lastSelectedBlock;
    if (touched && touched == last) return;
    if (touched && !last) {
        instantiate(board->selectParticle, touched->jumpPoint());
        return extendPath(*touched);
    }

    std::vector<Block*>& path = board->selectedBlocks;
    if (touched && mayFollow(*last, *touched)) {
        const bool changesColor = touched->color != last->color;
        const bool extends = !touched->alreadySelected && !last->staticBlock && !last->isBussyFalling;
        if (extends || path.size() > 1) {
            if (changesColor) {
                audio::play(sounds().chainSound);
                game().actualChainCounter += extends ? -1 : 1;
                if (extends) instantiate(chainParticle, touched->jumpPoint());
            }
            if (extends) return extendPath(*touched);
            last->deselectBlockWithSound();
            std::erase(path, last);
            board->lastSelectedBlock = touched;
            return;
        }
    }

    if (allowChains && std::ssize(path) >= board->minimunNumBlockSelection) board->fireActualChain();
    board->resetSelection();
}

void PathMode::resolvePath(ChainCause cause) {
    board->addMatchBlocks();
    if (board->selectedBlocks.empty()) return;
    resetFireSuggestionCounter();
    game().actualChainCounter = 0;

    const auto pushBack = [](TowerControll& tower, Block& cube, int step, int) {
        if (cube.open) cube.OpenCloseDelayed(step, static_cast<int>(tower.selectedBlocks.size()));
    };
    const auto hits =
        game().allowOnePush ? board->hitSelection(pushBack) : board->hitSelection(&TowerControll::hitCube);
    game().allowOnePush = false;
    board->scoreHits(hits);
    if (givesObstaclesATurn(cause)) board->obstaclesTakeTheirTurn();
    if (cause != ChainCause::Tool) route();
    board->showCombo(hits.highestBounce);
    board->bookMove(cause, hits);
}

/// A step back over a change of colour is allowed even when that change was the last one to be had.
bool PathMode::mayFollow(const Block& last, const Block& next) const {
    const int columns = board->size().wrap(next.col - last.col);
    const bool sideBySide = next.ren == last.ren && (columns == 1 || columns == board->col - 1);
    const bool stacked = columns == 0 && std::abs(next.ren - last.ren) == 1;
    const std::vector<Block*>& path = board->selectedBlocks;
    const bool stepsBack = path.size() > 1 && path[path.size() - 2] == &next;
    return (sideBySide || stacked) && !next.staticBlock && !next.isDetached &&
           (next.color == last.color || game().actualChainCounter > 0 || stepsBack);
}

void PathMode::extendPath(Block& cube) {
    board->lastSelectedBlock = &cube;
    board->selectedBlocks.push_back(&cube);
    cube.selectBlock();
    cube.addMarker();
    board->selectionExtent = {minOnActualSelection(), std::ranges::max(board->selectedBlocks, {}, &Block::ren)->ren};
}

int PathMode::minOnActualSelection() const {
    constexpr int noRow = 1000;
    return board->selectedBlocks.empty() ? noRow : std::ranges::min(board->selectedBlocks, {}, &Block::ren)->ren;
}
