// What the path mode does while the player is idle: it shows moves, makes new ones, or gives up.

#include "board/legacy/path_mode.h"

#include "board/characters/npc.h"
#include "board/legacy/suggestions.h"
#include "board/surroundings.h"

using namespace surroundings;

Routine PathMode::findNpcsNextMoveCoroutine() {
    while (tutorial().tutorialIndex == 0) co_await seconds(0.1f);
    for (;;) {
        if (fireSuggestionCounter < suggestionFrecuency) {
            co_await seconds(1);
            ++fireSuggestionCounter;
            continue;
        }
        clearLastBlinkingBlocks();
        co_await seconds(1);
        if (game().stop) co_return;
        if (!findNpcsNextMove()) {
            reconfigureTower();
            ++noPlayCounter;
        }
        if (noPlayCounter >= noPlayCounterLimit && !findNpcsNextMove())
            for (NPC* npc : board->characters()) npc->killNPC();
        fireSuggestionCounter = 0;
    }
}

bool PathMode::findNpcsNextMove() {
    clearLastBlinkingBlocks();
    TowerGrid<suggestions::Cube> cubes(board->size());
    for (int r = 0; r < board->ren; ++r)
        for (int c = 0; c < board->col; ++c) {
            const Block& cube = *board->blockGrid(r, c);
            cubes(r, c) = {cube.color, cube.open, cube.staticBlock};
        }

    for (const NPC* npc : board->characters()) {
        if (npc->ren > board->size().topRow()) continue;
        const bool canJump = npc->typeNpc != NPC::npcType::soldier;
        if (const auto move = suggestions::minimunBlockCombination(cubes, board->size(), npc->cell(), canJump))
            for (const Cell cell : *move)
                blinkingBlocks.emplace_back(
                    instantiate(board->selectionPrefab, board->blockGrid(cell)->blockMesh.get()));
    }
    return !blinkingBlocks.empty();
}

void PathMode::clearLastBlinkingBlocks() {
    for (const Ref<Object>& mark : std::exchange(blinkingBlocks, {}))
        if (mark) mark->destroy();
}

void PathMode::resetFireSuggestionCounter() {
    clearLastBlinkingBlocks();
    fireSuggestionCounter = noPlayCounter = 0;
}

void PathMode::reconfigureTower() {
    audio::play(sounds().swapSound);
    for (int r = 0; r < board->size().topRow(); ++r)
        for (int c = 0; c < board->col; ++c)
            if (Block& cube = *board->blockGrid(r, c); !cube.open && !cube.staticBlock) cube.changeMaterial();
}
