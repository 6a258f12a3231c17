#include "board/surroundings.h"
#include "level/tiger_hud_control.h"
#include "platform/random.h"

using namespace surroundings;

Sound TowerControll::nextScaleClip() {
    const std::vector<Sound>& scale = sounds().scaleOnDestroy;
    const int top = static_cast<int>(scale.size()) - 1;
    return scale[top > 0 ? top - std::abs(top - audioScaleIndex++ % (2 * top)) : 0];
}

void TowerControll::replaceColorBlockPowerUp(int sourceColor) {
    for (Block* cube : cubesOfColor(sourceColor)) {
        spawnPowerUp(*cube, minCombination.arrow);
        if (!std::exchange(cube->visited, true)) selectedBlocks.push_back(cube);
    }
}

void TowerControll::selectPlanePowerUp(Cell origin) {
    for (int step = 0; step < col; ++step) {
        Block& cube = *blockGrid(origin.row, size().wrap(origin.col + step));
        cube.setTimeToOpen(0.1f, 0.1f, 0.06f);
        cube.powHit = step == 0 || cube.col % 3 == 0;
        addBlockPowerUp(cube);
    }
}

void TowerControll::selectHammerPowerUp(int c) {
    for (int r = size().topRow(); r >= 0; --r) {
        blockGrid(r, c)->powHit = r % 3 == 0;
        addBlockPowerUp(*blockGrid(r, c));
    }
}

void TowerControll::selectDoubleAreaBlockPowerUp(Cell origin) {
    const auto [r, c] = origin;
    for (const Cell centre : {Cell{r, leftBlock(c)}, {r, rightBlock(c)}, {upBlock(r), c}, {downBlock(r), c}})
        selectEffectCells(centre, effect::bomb, -1);
}

void TowerControll::shootPlaneParticles(Cell origin, const Template& look) {
    std::vector<Vec3> points;
    for (int step = 1; step <= col; ++step)
        points.push_back(pointAt({origin.row, size().wrap(origin.col + step)}, &Block::jumpPoint));
    const float time = colHeight * static_cast<float>(col) * 0.315f;
    const Ref<Object> plane = instantiate(look, pointAt(origin, &Block::jumpPoint));
    tween::path(*plane, std::move(points), time).ease(Ease::Linear).ownedBy(*this).onComplete([this, plane] {
        destroyPlane(plane);
    });
    rig().autoRotateTower(360, time, 4);
}

void TowerControll::shootMegaphoneParticles() {
    hud().tigerHudControl->playTigerMegaphone();
    mascot().playBlank();
    lightFireworks();
}

bool TowerControll::addOnePup1Random() {
    const int c = platform::random().integer(0, col);
    const int r = platform::random().integer(0, ren - 1);
    Block& cube = *blockGrid(r, c);
    cube.inmediateFreeWinCondition();
    if (cube.powerUpInstance || cube.staticBlock || cube.isBussyFalling) return false;
    addPup1(r, c, true);
    return true;
}

bool TowerControll::findValidBlock(int r) const {
    for (int c = 0; c < col; ++c)
        if (const Block& cube = *blockGrid(r, c); !cube.staticBlock && !cube.powerUpInstance && !cube.isBussyFalling)
            return true;
    return false;
}

void TowerControll::destroyPupInOrder() {
    float delay = 0;
    for (int c = 0; c < col; ++c)
        for (int r = ren - 1; r >= 0; --r)
            if (blockGrid(r, c)->powerUpInstance) blockGrid(r, c)->firePowerUpDelay(delay += endPUpFireRate);
}
