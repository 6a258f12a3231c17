/*
 * Puts a power-up on a cube and takes it off again in two stages. Stage 1 moves it from
 * powerUpInstance to firePowerUpStage, so the cube counts as free while the model is still there;
 * stage 2 destroys the model and shows the cube.
 */
#include "board/block.h"

#include "board/block_power_up.h"
#include "board/tower_controll.h"

void Block::setPowerUp(const Template& powerUp, int tColor) {
    hideBlock();
    freeWinCondition();
    freePowerUp();

    Object& model = instantiate(powerUp, &object());
    model.setPosition(blockMesh->position()).setRotation(blockMesh->rotation());
    powerUpInstance = model.get<blockPowerUp>();
    powerUpInstance->colorTarget = tColor;
    powerUpInstance->setMeshByTarget();
    // Only color is marked; originalColor keeps the paint that resetPowerUp and stage 1 restore.
    color = powerUpColor;
}

void Block::freePowerUp() {
    if (powerUpInstance) std::exchange(powerUpInstance, nullptr)->object().destroy();
}

void Block::resetPowerUp() {
    color = originalColor;
    freePowerUp();
    showBlock();
}

void Block::firePowerUpStage1() {
    color = originalColor;
    if (powerUpInstance) firePowerUpStage = std::exchange(powerUpInstance, nullptr);
}

void Block::fireArmedPowerUp() {
    if (firePowerUpStage) board->forceFirePowerUpStage2(*this, firePowerUpStage->powerUpType);
}

void Block::firePowerUpStage2() {
    // The reference is emptied before showBlock, which would otherwise find the power-up still
    // armed and fire it again.
    if (firePowerUpStage) std::exchange(firePowerUpStage, nullptr)->object().destroy();
    showBlock();
}

void Block::firePowerUpDelay(float timeToWait) {
    after(timeToWait, [this] {
        // Checked after the wait, as the cube may have lost its power-up or begun to fall.
        if (!powerUpInstance || isBussyFalling) return;
        board->fireBlockPowerUp(ren, col, powerUpInstance->powerUpType, 0);
        board->fireActualChain();
    });
}
