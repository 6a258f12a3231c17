// The obstacles that act on whole lines of the tower, and the turn that they take when a move's lock has ended.

#include "board/obstacles/ring_swapper.h"
#include "board/obstacles/win_condition.h"
#include "board/surroundings.h"
#include "board/tower_oclusion_culling.h"

#include <algorithm>

using namespace surroundings;
using enum conditionType;

namespace {

constexpr int fullCharge = ObstacleState::laserTimeLimit;
constexpr float ringTurnTime = 0.33f;

// A laser one short of full charge counts as ready: it fires in place of taking its last charge.
bool firesNext(const Block* laser) {
    return laser->winConditionInstance->timerCounter + 1 >= fullCharge;
}

} // namespace

// Rings turn first, then the lasers either all gain a charge or, if at least one is ready,
// laserTurn runs and none is charged in this pass. laserTurn leaves comeFromAutoLaserTurn set, and
// the next pass uses it up to skip the rings, so they do not turn a second time for one move.
Routine TowerControll::middleTurnProcess() {
    const bool afterLaserTurn = std::exchange(obstacles.comeFromAutoLaserTurn, false);
    if (!obstacles.ringSwapperList.empty() && !afterLaserTurn && !game().stop) co_await turnRings();
    // Checked again because the game may have stopped while the rings were turning.
    if (game().stop) co_return;

    const std::vector<Block*> lasers = obstacles.listOf(laserAuto).cubes();
    if (std::ranges::any_of(lasers, firesNext))
        co_await laserTurn();
    else
        for (Block* laser : lasers) laser->winConditionInstance->laserCharge(1);
}

/// The lasers that are ready fire a chain of their own, which costs no move and gives no obstacle a turn.
Routine TowerControll::laserTurn() {
    touchCoolDown = false;
    isLaserReady = obstacles.comeFromAutoLaserTurn = true;
    co_await seconds(0.2f);
    for (Block* laser : obstacles.listOf(laserAuto).cubes())
        if (firesNext(laser)) laser->winConditionInstance->fireLaser();
    co_await seconds(0.5f);
    // A beam passes through cubes that are still falling.
    while (!isStill()) co_await nextFrame();

    resetSelection();
    int fired = 0;
    // The list is fetched again after the waits, as the board may have changed. fireLaser leaves
    // timerCounter alone, so firesNext still recognises the lasers that fired. One above the top
    // row clears no line but is reset and counted like the others.
    for (Block* laser : obstacles.listOf(laserAuto).cubes()) {
        if (!firesNext(laser)) continue;
        WinCondition& item = *laser->winConditionInstance;
        if (laser->ren <= size().topRow())
            forceFirePowerUp(laser->ren, laser->col, item.directionIsH ? effect::autoLaserRow : effect::autoLaserColumn,
                             0);
        // The charge for the player's move is still to come.
        item.laserReset(-1);
        ++fired;
    }
    run(touchCoolDownCoroutine(fired + 2));
    fireActualChain(ChainCause::Aftermath);
    resetSelection();
    isLaserReady = false;
}

// A laser that is still falling keeps its full charge for a later call. Without the beam, the goal
// is still counted and the charge still goes back to 0.
void TowerControll::fireManualLasers(bool withBeam) {
    for (Block* laser : obstacles.listOf(laserManual).cubes()) {
        WinCondition& item = *laser->winConditionInstance;
        if (item.timerCounter < fullCharge || laser->isBussyFalling) continue;
        countGoal(*laser, goalKeyOf(laserManual));
        if (withBeam) {
            forceFirePowerUp(laser->ren, laser->col,
                             item.directionIsH ? effect::manualLaserRow : effect::manualLaserColumn, 0);
            item.fireLaser();
        }
        item.laserReset(0);
    }
}

void TowerControll::addRings() {
    for (const bool right : {false, true}) {
        // The number is a set of bits, one for each row from the bottom: 5 is binary 101 and puts
        // rings on rows 0 and 2. A negative value becomes 0, meaning no rings, and the loop ends
        // early once no higher bit is left.
        const int rows = std::max(levelData().getTemplateData(right ? "ringRight" : "ringLeft"), 0);
        for (int row = 0; row <= size().topRow() && rows >> row != 0; ++row)
            if (rows >> row & 1) addRing(right, row);
    }
}

void TowerControll::addRing(bool right, int rowToSwapp) {
    const char* path = right ? "Conditions/RingSwapMarkerRight" : "Conditions/RingSwapMarkerLeft";
    RingSwapper& ring = instantiate(templates::load(path), &object()).get<RingSwapper>();
    ring.object().setPosition(axis::up * (colHeight * static_cast<float>(rowToSwapp)));
    ring.right = right;
    ring.row = rowToSwapp;
    obstacles.ringSwapperList.push_back(ring);
}

// Touch stays off from the first wait until the rows have turned and the columns are detached, so
// the player cannot act on a half-turned board.
Routine TowerControll::turnRings() {
    touchCoolDown = false;
    co_await seconds(0.4f);
    // A turned row would take the cells that falling cubes are heading for.
    while (!isStill()) co_await nextFrame();
    audio::play(sounds().ringSwapperSwapps);
    for (const Ref<RingSwapper>& ring : obstacles.ringSwapperList) ringSwapp(*ring);
    co_await seconds(0.2f);
    for (int c = 0; c < col; ++c) detachColumn(c);
    co_await seconds(0.2f);
    touchCoolDown = true;
    startDecalReplasement();
    object().get<TowerOclusionCulling>().doOclusionCulling(true);
}

void TowerControll::ringSwapp(const RingSwapper& ring) {
    // The rotation works through a pointer to the row's first cell, so the grid must store a row's
    // cells side by side.
    Block** const row = &blockGrid(ring.row, 0);
    // A right ring moves each cube to the next lower column and the first to the end: a b c d
    // becomes b c d a. A left ring gives d a b c.
    std::rotate(row, row + (ring.right ? 1 : col - 1), row + col);
    const auto step = static_cast<float>(size().degreesPerColumn());
    for (int c = 0; c < col; ++c) {
        Block& cube = *row[c];
        if (cube.isBussyFalling) continue;
        cube.col = c;
        // Hidden cubes may turn into view, so they are shown for the move; turnRings runs the
        // culling again afterwards.
        cube.ocluded = false;
        cube.showBlock();
        tween::turnTo(cube.object(), {0, step * static_cast<float>(c), 0}, ringTurnTime);
    }
    // The sign follows the cubes: a right ring lowers their column, hence their angle, by one
    // step.
    tween::turnBy(ring.object(), {0, ring.right ? -step : step, 0}, ringTurnTime);
}
