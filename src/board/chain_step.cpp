// The chain step, in which every move ends: the selected cubes are hit, and the level takes the consequences.

#include "board/legacy/path_mode.h"
#include "board/obstacles/win_condition.h"
#include "board/surroundings.h"

#include <fmt/format.h>

#include <algorithm>

using namespace surroundings;

void TowerControll::fireActualChain(ChainCause cause) {
    if (inPathMode()) return object().get<PathMode>().resolvePath(cause);

    addMatchBlocks();
    // A cube that an earlier step has already sent on its way must not be hit or counted twice.
    std::erase_if(selectedBlocks, [](const Block* cube) { return cube->open && !cube->staticBlock; });
    if (selectedBlocks.empty()) return;

    const Hits hits = hitSelection(&TowerControll::hitCube);
    scoreHits(hits);
    if (givesObstaclesATurn(cause)) obstaclesTakeTheirTurn();
    const bool playsOn = cause != ChainCause::Tool && !endSecuence;
    if (playsOn) recalculateNPCPaths();
    // A move is cheered by its cubes; a tool and the ending only by the height of what they hit.
    showCombo(playsOn ? hits.cubes : hits.highestBounce);
    bookMove(cause, hits);
}

TowerControll::Hits TowerControll::hitSelection(const CubeHit& hit) {
    executeColateralHit();
    tutorial().tutorialCleanSelectionPath();

    Hits hits{.cubes = static_cast<int>(selectedBlocks.size())};
    const int hitColor = selectedBlocks.front()->color;
    // By index: showing a cube can fire a power-up's second stage, and a hit can replace cubes.
    for (std::size_t i = 0; i < selectedBlocks.size(); ++i) {
        Block& cube = *selectedBlocks[i];
        // A static cube does not open: the hit goes to the invader in its cell.
        if (cube.staticBlock) {
            if (hits.steps == 0) hits.steps = 2;
            cube.KillVoodieDelayed(hits.steps, hits.cubes);
            continue;
        }
        noteHit(cube);
        markBounce(cube, selectionExtent.lowestRow, hits.highestBounce);
        hit(*this, cube, ++hits.steps, hitColor);
    }
    return hits;
}

void TowerControll::hitCube(Block& cube, int step, int hitColor) {
    const int cubeCount = static_cast<int>(selectedBlocks.size());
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

void TowerControll::scoreHits(const Hits& hits) {
    if (endSecuence) return;
    addPoints(static_cast<int>(levelData().calcComboValue(hits.steps)));
    mascot().playCombo(hits.steps);
}

void TowerControll::addPoints(int points) {
    game().actualPoints += points;
    hud().showScore();
}

/// The statistics, the move that the step costs, and the question whether the level has ended.
void TowerControll::bookMove(ChainCause cause, const Hits& hits) {
    if (!game().winSecuenceFire) {
        game().maxCombo = std::max(game().maxCombo, hits.cubes);
        game().numCombo = std::max(game().numCombo + 1, 1);
        game().totalCombo += hits.cubes;
        game().midCombo = game().totalCombo / game().numCombo;
    }
    if (costsAMove(cause))
        levelData().updateLooseCondition("moves", 1);
    else
        --game().numCombo; // It counts as no move in the average combo either.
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
