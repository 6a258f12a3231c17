#include "board/legacy/path_mode.h"
#include "board/obstacles/win_condition.h"
#include "board/surroundings.h"
#include "level/effects/vanishing_label.h"

#include <fmt/format.h>

#include <algorithm>

using namespace surroundings;

void TowerControll::fireActualChain(ChainCause cause) {
    addMatchBlocks();
    // A cube that an earlier step has already sent on its way must not be hit or counted twice.
    std::erase_if(selectedBlocks, [](const Block* cube) {
        return cube->open && !cube->staticBlock && !game().allowOnePush && !inPathMode();
    });
    if (selectedBlocks.empty()) return;
    const int cubeCount = static_cast<int>(selectedBlocks.size());

    executeColateralHit();
    if (inPathMode()) object().get<PathMode>().resetFireSuggestionCounter();
    tutorial().tutorialCleanSelectionPath();
    game().actualChainCounter = 0;

    int step = 0;
    int comboValue = 0;
    const int hitColor = selectedBlocks.front()->color;
    // By index: showing a cube can fire a power-up's second stage, and a hit can replace cubes.
    for (std::size_t i = 0; i < selectedBlocks.size(); ++i) {
        Block& cube = *selectedBlocks[i];
        if (cube.staticBlock) {
            if (step == 0) step = 2;
            cube.KillVoodieDelayed(step, cubeCount);
            continue;
        }
        noteHit(cube);
        markBounce(cube, selectionExtent.lowestRow, comboValue);
        hitCube(cube, ++step, hitColor);
    }

    if (!endSecuence) {
        addPoints(static_cast<int>(levelData().calcComboValue(step)));
        mascot().playCombo(step);
    }
    const bool boosted = cause == ChainCause::Tool;
    if (cause == ChainCause::Move || cause == ChainCause::Blaster) obstaclesTakeTheirTurn();
    game().allowOnePush = false;
    if (inPathMode() && !boosted) recalculateNPCPaths();
    if (!inPathMode() && !endSecuence && !boosted) {
        recalculateNPCPaths();
        comboValue = cubeCount;
    }

    if (!game().winSecuenceFire) {
        game().maxCombo = std::max(game().maxCombo, cubeCount);
        game().numCombo = std::max(game().numCombo + 1, 1);
        game().totalCombo += cubeCount;
        game().midCombo = game().totalCombo / game().numCombo;
    }
    if (!std::exchange(silence, false)) sounds().playComboSound(comboValue);
    if (comboLabel && !selectedBlocks.empty())
        comboLabel->playVanishingLabel(selectedBlocks.back()->jumpPoint(), comboValue);

    if (cause != ChainCause::Move && cause != ChainCause::FirstHalf) giveMoveBack();
    levelData().updateLooseCondition("moves", 1);
    hud().hitMoves();
    game().checkConditionsDelayed();
    if (!tutorial().disableTutorial) tutorial().showTutorialDefend();
    game().calcStars();
    resetHelpSystem(false);
}

Routine TowerControll::fireActualChainDelayed(int code, ChainCause cause) {
    const bool slowShow = code == effect::color || code == effect::areaBooster || code == effect::colorBooster;
    co_await seconds(slowShow ? 1 : 0.31f);
    co_await fireWhenLanded(cause);
}

/// While a blast was on its way, some of its cubes may have begun to fall.
Routine TowerControll::fireWhenLanded(ChainCause cause) {
    while (std::ranges::any_of(selectedBlocks, &Block::isBussyFalling)) co_await nextFrame();
    fireActualChain(cause);
    resetSelection();
}

/// The cubes around the selection wobble, away from the side on which it leaves them.
void TowerControll::executeColateralHit() {
    std::vector<Block*> neighbours;
    const auto mark = [&](int r, int c, char side) {
        Block* cube = blockGrid(r, c);
        if (cube->isBussyFalling || isSelected(cube)) return;
        if (cube->colateralHit == 'n') neighbours.push_back(cube);
        const bool sideways = side == 'l' || side == 'r';
        if (sideways || (cube->colateralHit != 'l' && cube->colateralHit != 'r')) cube->colateralHit = side;
    };
    for (const Block* cube : selectedBlocks) {
        const int r = std::min(cube->ren, size().topRow());
        mark(upBlock(r), cube->col, 'd');
        mark(downBlock(r), cube->col, 'u');
        mark(r, leftBlock(cube->col), 'r');
        mark(r, rightBlock(cube->col), 'l');
    }
    for (Block* cube : neighbours) cube->executeColateralHit();
}

/// Only the top cube of a vertical run bounces when it hits the ground.
void TowerControll::markBounce(Block& cube, int baseRow, int& highest) {
    const int r = std::min(cube.ren, size().topRow());
    Block& below = *blockGrid(downBlock(r), cube.col);
    cube.gemValue = r - baseRow + 1;
    if (cube.gemValue < highest) {
        if (blockGrid(upBlock(r), cube.col)->gemValue >= cube.gemValue) cube.gemValue = -1;
        below.gemValue = -1;
    } else {
        highest = cube.gemValue;
        if (r > 0) below.gemValue = -1;
        lastSelectionHiger = cellOf(cube);
    }
    if (cube.gemValue >= 2) below.gemValue = 0;
}

void TowerControll::hitCube(Block& cube, int step, int hitColor) {
    const int cubeCount = static_cast<int>(selectedBlocks.size());
    if (game().allowOnePush) {
        if (cube.open) cube.OpenCloseDelayed(step, cubeCount);
        return;
    }
    if (cube.updateConditionHits(hitColor) > 0) return;

    if (!cube.winConditionInstance) {
        if (!cube.powerUpInstance) countGoal(cube, fmt::format("color{}", cube.color + 1));
    } else if (!cube.holds(conditionType::ballon) && !cube.holds(conditionType::voodieBallon)) {
        countGoal(cube, goalKeyOf(cube.winConditionInstance->typeCondition));
    }
    cube.OpenCloseDelayed(step, actingBooster == Booster::Plane ? 1 : cubeCount);
}

void TowerControll::countGoal(Block& cube, std::string_view key) {
    if (levelData().winConditions.contains(key) && levelData().updateWinCondition(key, 1))
        cube.spawnUpdateConditionParticle();
}

void TowerControll::addPoints(int points) {
    game().actualPoints += points;
    hud().showScore();
}

void TowerControll::playStar() {
    if (!selectedBlocks.empty()) selectedBlocks.front()->playStar();
}
