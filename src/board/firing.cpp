#include "board/block_power_up.h"
#include "board/obstacles/win_condition.h"
#include "board/surroundings.h"

#include <algorithm>

using namespace surroundings;

namespace {

constexpr float colorCoolDownTime = 3;

bool clearsColorAtOnce(int code) {
    return code == effect::color || code == effect::colorBooster;
}

} // namespace

std::vector<Block*> TowerControll::cubesOfColor(int color) const {
    std::vector<Block*> cubes;
    for (int r = 0; r <= size().topRow(); ++r)
        for (int c = 0; c < col; ++c)
            if (Block* cube = blockGrid(r, c);
                cube->color == color && color >= 0 && color < ::cube::colorCount && isAtRest(*cube))
                cubes.push_back(cube);
    return cubes;
}

std::vector<Block*> TowerControll::powArea(Cell origin, int code, int color) const {
    std::vector<Block*> cubes;
    TowerGrid<char> inShape(size());
    for (const Cell cell : blastCells(effect::shapeOf(code), size(), origin)) {
        inShape(cell) = true;
        if (Block* cube = blockGrid(cell); !cube->isBussyFalling && cube->isValidForPU()) cubes.push_back(cube);
    }
    if (clearsColorAtOnce(code) || effect::colorFollowUpDelay(code) > 0)
        for (Block* cube : cubesOfColor(color))
            if (!inShape(cellOf(*cube))) cubes.push_back(cube);
    return cubes;
}

/// The one way by which a blast takes a cube. A power-up that it meets goes off too, so chains grow depth first.
void TowerControll::addBlockPowerUp(Block& cube) {
    if (cube.powerUpInstance && isAtRest(cube) && !cube.staticBlock) {
        const float delay = 0.05f * static_cast<float>(selectedBlocks.size());
        fireBlockPowerUp(cube.ren, cube.col, cube.powerUpInstance->powerUpType, delay);
        // A colour power-up can miss its own cube, whose opening must set off the second stage.
        if (cube.firePowerUpStage && !isSelected(&cube)) selectedBlocks.push_back(&cube);
    } else if (!cube.visited && !cube.isBussyFalling) {
        cube.reactToPowerUp();
        if (cube.isValidForPU() && !isSelected(&cube)) selectedBlocks.push_back(&cube);
    }
    cube.visited = true;
}

void TowerControll::selectEffectCells(Cell origin, int code, int color) {
    if (clearsColorAtOnce(code)) selectColorBlockPowerUp(origin, color);
    const std::vector<Cell> cells = blastCells(effect::shapeOf(code), size(), origin);
    if (code == effect::autoLaserRow || code == effect::autoLaserColumn)
        for (const Cell cell : cells) blockGrid(cell)->visited = false;
    for (const Cell cell : cells) addBlockPowerUp(*blockGrid(cell));
}

void TowerControll::selectColorBlockPowerUp(Cell origin, int color) {
    if (tutorial().disableTutorial) blockGrid(origin)->resetScale();
    for (Block* cube : cubesOfColor(color)) addBlockPowerUp(*cube);
    coolColorDown(color);
}

/// For a while no new cube has the cleared colour, not even those that already wait in the entry row.
void TowerControll::coolColorDown(int color) {
    run(colorCoolDownCoroutine(color));
    for (int c = 0; c < col; ++c) {
        Block& waiting = *blockGrid(size().entryRow(), c);
        // One that carries an item stays: the item may be a goal that will not come again.
        if (waiting.color != color || waiting.winConditionInstance || waiting.powerUpInstance || !isAtRest(waiting))
            continue;
        waiting.destroyBlock();
        spawnEntryCube(c);
    }
}

Routine TowerControll::colorCoolDownCoroutine(int color) {
    colorCoolDown = color;
    co_await seconds(colorCoolDownTime);
    colorCoolDown = -1;
}

/// With a delay the power-up takes its cells now, and shows its effect when the chain step reaches its cube.
void TowerControll::fireBlockPowerUp(int r, int c, int code, float delay) {
    Block& cube = *blockGrid(r, c);
    if (!cube.powerUpInstance) return;
    if (code < effect::firstColorCombination) targetColor = cube.powerUpInstance->colorTarget;
    if (delay <= 0) {
        forceFirePowerUp(r, c, code, targetColor);
    } else {
        cube.firePowerUpStage1();
        selectEffectCells({r, c}, code, targetColor);
    }
}

void TowerControll::forceFirePowerUp(int r, int c, int code, int color) {
    Block& cube = *blockGrid(r, c);
    // A cube that shows an item must stay hidden under it.
    if (cube.powerUpInstance) cube.firePowerUp();
    countPowerUpGoals(cube, code, true);
    selectEffectCells({r, c}, code, color);
    playEffect({r, c}, code, color);
    if (const float delay = effect::colorFollowUpDelay(code); delay > 0)
        run(blast, waitForColorBlockPowerUp(delay, {r, c}, color));
}

void TowerControll::forceFirePowerUpStage2(Block& cube, int kind) {
    cube.firePowerUpStage2();
    countPowerUpGoals(cube, kind, false);
    playEffect({std::min(cube.ren, size().topRow()), cube.col}, kind, cube.color);
}

/// A combination counts both of the kinds that its code names.
void TowerControll::countPowerUpGoals(Block& cube, int code, bool forContest) {
    using enum conditionType;
    if (code >= effect::autoLaserRow) return;
    for (const int kind : {code % 10, code / 10}) {
        if (kind < effect::horizontalArrow || kind > effect::color) continue;
        const auto [key, mark] = kind == effect::color  ? std::pair("pup3", pup3)
                                 : kind == effect::bomb ? std::pair("pup2", pup2)
                                                        : std::pair("pup1", pup1);
        if (!actingBooster) countGoal(cube, key);
        if (forContest) game().challengeCounter(mark);
    }
}

Routine TowerControll::waitForColorBlockPowerUp(float delay, Cell origin, int color) {
    const Vec3 from = pointAt(origin, &Block::jumpPoint);
    co_await seconds(delay);
    selectColorBlockPowerUp(origin, color);
    shootFireWorkParticles(from, color);
    audio::play(sounds().fireworkPU);
    co_await fireActualChainDelayed(effect::color, ChainCause::Aftermath);
    // Only now is the move resolved, even if no cube of the colour was left.
    obstaclesTakeTheirTurn();
}
