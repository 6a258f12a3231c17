/*
 * Turns the lifted finger into a move. `On_TouchUp` passes the selection to the swap mode, a
 * booster, a power-up or a plain group, or drops it if it is too small. Power-ups and groups start
 * the touch lock before their effects, and the lock's end starts what follows a turn.
 */
#include "board/legacy/swap_selection.h"
#include "board/obstacles/win_condition.h"
#include "board/surroundings.h"

using namespace surroundings;

void TowerControll::On_TouchUp() {
    if (blockGrid.empty() || phase() != LevelPhase::Playing) return;
    if (auto* swaps = object().find<SwapSelection>()) return swaps->release();
    if (game().typeGameplay == GameControll::gamplayType::Defend) refreshSelection();

    if (selectedBlocks.empty()) return resetSelection();
    if (game().powerUps())
        commitBooster();
    else if (selectedBlocks.front()->powerUpInstance)
        commitPowerUp();
    else if (static_cast<int>(selectedBlocks.size()) >= minimunNumBlockSelection)
        commitGroup();
    else
        resetSelection();
}

void TowerControll::commitPowerUp() {
    const effect::Combination combination = calcPowerCombo(selectedBlocks);
    targetColor = combination.colorTarget;
    run(touchCoolDownCoroutine(effect::lockUnits(combination.code)));
    run(blast, comboMixCoroutine(selectedBlocks.front(), combination.code));
    fireManualLasers();
}

void TowerControll::commitGroup() {
    // A group three rows high locks the board for the fall time of 3 + 2 = 5 units.
    run(touchCoolDownCoroutine(selectionExtent.height() + 2));
    // The size must be read before the obstacles are appended below, or they would make the
    // power-up bigger.
    spawnPowerUp(*selectedBlocks.front(), static_cast<int>(selectedBlocks.size()));
    addConditionsToSelectedBlocks();
    fireManualLasers();
    fireActualChain();
    resetSelection();
}

void TowerControll::addConditionsToSelectedBlocks() {
    for (Block* cube : conditionList) {
        // A matcher turns and a manual laser charges, just as in a blast; neither is hit.
        if (cube->holds(conditionType::matcher) || cube->holds(conditionType::laserManual))
            cube->reactToPowerUp();
        else
            selectedBlocks.push_back(cube);
    }
}

Routine TowerControll::touchCoolDownCoroutine(int blockFallUnits) {
    return touchCoolDownBySecondsCoroutine(blockFallTime(blockFallUnits));
}

Routine TowerControll::touchCoolDownBySecondsCoroutine(float time) {
    // Against its name, the flag is false during the wait and true after it.
    touchCoolDown = false;
    co_await seconds(time);
    // Read after the first wait, so units counted meanwhile lengthen the lock. The counter is then
    // cleared for the next move.
    if (emptyBlocksCoolDownCounter > 0) {
        co_await seconds(blockFallTime(emptyBlocksCoolDownCounter));
        emptyBlocksCoolDownCounter = 0;
    }
    while (isRunning(blast)) co_await nextFrame();
    // Reached only when the blast has ended too, however short the given time was.
    touchCoolDown = true;
    startDecalReplasement();
    run(middleTurnProcess());
    releaseTrapBallons();
}
