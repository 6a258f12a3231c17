/*
 * Frees a cube from what it carries and passes the release on to its neighbours. The
 * releasePrisoner, releasePool8 and balloon methods first test whether the item has reached the
 * given row, then count it, call releaseBlock and let continueRelease try the next cube of the
 * stack a moment later. releaseBlock also closes gaps in the column, while inmediateReleaseBlock
 * skips that step for a condition. Climbers that ride on a falling cube and the two steps of the
 * web are handled here too.
 */
#include "board/block.h"

#include "board/characters/npc.h"
#include "board/obstacles/win_condition.h"
#include "board/tower_controll.h"
#include "core/controller_access.h"
#include "core/data_base.h"
#include "level/camera_controll.h"
#include "level/tiger_control.h"
#include "level/vfx_controll.h"

using surroundings::game;

using enum conditionType;

namespace {

constexpr float timeBetweenReleases = 0.1f;

} // namespace

void Block::settleColumn() {
    // A cube in the bottom row has nothing to fall onto, and a column that is already detaching
    // needs no second call.
    if (!isBussyFalling && ren > 0 && !board->isDetachOnThisColumn(col)) board->detachColumn(col);
}

void Block::releaseLoosePowerUp() {
    if (!powerUpInstance) return;
    freePowerUp();
    settleColumn();
    showBlock();
}

void Block::releaseBlock() {
    releaseLoosePowerUp();
    if (!winConditionInstance) return;
    // Copied first, because the condition is gone after the next call and the later steps still
    // depend on its kind.
    const conditionType kind = winConditionInstance->typeCondition;
    freeWinCondition();
    // Balloons are left out: continueRelease looks at the cube below after its pause and closes
    // the column itself if that one is moving.
    if (kind != ballon && kind != voodieBallon) settleColumn();
    showBlock();
    postReleaseActions(kind, 0);
    punchBlockScaleLong();
}

void Block::inmediateReleaseBlock() {
    releaseLoosePowerUp();
    if (!winConditionInstance) return;
    const conditionType kind = winConditionInstance->typeCondition;
    const int pick = winConditionInstance->spawnObject;
    inmediateFreeWinCondition();
    showBlock();
    postReleaseActions(kind, pick);
}

void Block::postReleaseActions(conditionType kind, int pick) {
    if (kind == randObject || kind == randBObject) board->spawnRandObject(*this, pick);
    board->startDecalReplasement();
}

/// A stack of items leaves one by one: prisoners and balls from the bottom up, balloons from the top down.
void Block::continueRelease(conditionType kind) {
    after(timeBetweenReleases, [this, kind] {
        if (!validPosition()) return;
        const bool fromBottom = kind == prisoner || kind == pool8;
        // The neighbour is looked up after the pause, so it is whichever cube is there by then. It
        // gets its own row as the target and therefore counts as arrived. A prisoner or ball stack
        // ends at the first cube that holds neither.
        Block& next = *board->blockGrid(fromBottom ? board->upBlock(ren) : board->downBlock(ren), col);
        // A balloon that has risen leaves a gap under itself, which must close now.
        if (next.isBussyFalling && !fromBottom) return board->detachColumn(col);
        if (kind == prisoner) next.releasePrisoner(next.ren);
        if (kind == pool8) next.releasePool8(next.ren);
        if (kind == ballon) next.releaseBallon(next.ren);
        if (kind == voodieBallon) next.releaseVoodieBallon(next.ren);
    });
}

void Block::releasePrisoner(int posRen) {
    // Compares the row in which the fall will end: from row 4 with 4 rows to go, the item counts
    // as arrived at row 0.
    const bool arrived = ren - rowsToGetDown <= posRen;
    if (arrived && holds(pool8)) return releasePool8(posRen);
    if (!holds(prisoner)) return;
    if (!arrived) return winConditionInstance->prisonerGoDown();

    game().cameraControll->tigerControl->playRescue();
    // Must precede releaseBlock, which takes the condition off the cube.
    winConditionInstance->releasePrisoner();
    game().dataBase->updateWinCondition(goalKeyOf(prisoner), 1);
    spawnUpdateConditionParticle();
    game().dataBase->achivementAddPlushie();
    releaseBlock();
    continueRelease(prisoner);
}

void Block::releasePool8(int posRen) {
    if (ren - rowsToGetDown > posRen) return;
    // The two methods hand over to each other only when the cube holds the other's item, so the
    // calls cannot go round in circles.
    if (holds(prisoner)) return releasePrisoner(posRen);
    if (!holds(pool8)) return;

    audio::play(game().soundControll->poolBall);
    instantiate(game().vfxControll->particleOpenBall, jumpPoint());
    winConditionInstance->releasePool8();
    releaseBlock();
    continueRelease(pool8);
}

void Block::releaseBallon(int posRen) {
    const bool arrived = ren + rowsToGetDown >= posRen;
    if (arrived && holds(ballon))
        freeBalloon();
    else if (arrived && holds(voodieBallon))
        releaseVoodieBallon(posRen);
    else if (posRen < board->getRen() - 2)
        board->detachColumn(col);
}

void Block::releaseVoodieBallon(int posRen) {
    constexpr int worryingRow = 8;
    if (holds(voodieBallon) && ren + rowsToGetDown == worryingRow) game().cameraControll->tigerControl->playLastMoves();
    if (ren + rowsToGetDown >= posRen && holds(voodieBallon))
        freeBalloon();
    else if (posRen < board->getRen() - 2)
        board->detachColumn(col);
}

void Block::freeBalloon() {
    // Kept for continueRelease, since releaseBlock removes the condition. The kind also decides
    // whether the balloon counts towards winning or losing.
    const conditionType kind = winConditionInstance->typeCondition;
    game().soundControll->destroyConditionSound(game().soundControll->ballonFree);
    instantiate(game().vfxControll->particleOnBallonFree, jumpPoint());
    if (kind == ballon)
        game().dataBase->updateWinCondition(goalKeyOf(kind), 1);
    else
        game().dataBase->updateLooseCondition(goalKeyOf(kind), 1);
    spawnUpdateConditionParticle();
    releaseBlock();
    continueRelease(kind);
}

Routine Block::waitRelease() {
    // The same wait as in detachCountdown for a cube without a climber, so the column moves
    // together with the cubes that fall.
    co_await seconds(timings.timeToDetach + maxDelayToOpen - actualDelayToOpen);
    if (!isBussyFalling && ren > 0) board->detachColumn(col);
}

void Block::countPrisoner() {
    // travel comes here for each row of a fall to the bottom; the exchange lets only the first
    // call through.
    if (holds(prisoner) && !std::exchange(prisonerReleased, true)) winConditionInstance->prisonerStartFall();
}

void Block::captureNPC() {
    // travel asks again before each row, so a climber met on the way is picked up too, but one at
    // a time.
    NPC* climber = capturedNPC ? nullptr : board->getAnyNPC(ren, col);
    if (!climber || climber->isCaptured()) return;
    capturedNPC = climber->object();
    climber->rideOn(object());
}

void Block::releaseNPC() {
    if (!capturedNPC) return;
    std::exchange(capturedNPC, nullptr)->get<NPC>().stepOff({ren, col});
    board->recalculateNPCPaths();
}

void Block::prepareWeb() {
    if (open || staticBlock || board->isThereAnyNPC(ren, col)) return;
    // Marks the cube as open without moving it, so that other code already counts it as such.
    // fireWeb turns the mark back, and OpenClose then does the real opening.
    open = webReady = true;
}

void Block::fireWeb(const Material& nMat, const Template& nPart) {
    if (!std::exchange(webReady, false)) return;
    open = !open;
    audio::play(game().soundControll->swapSound);
    instantiate(nPart, decalPoint());
    OpenClose();
    // Comes after OpenClose, which may make the cube static and paint its plain face over this
    // material.
    forceMaterial(nMat);
}
