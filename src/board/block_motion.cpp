/*
 * Opens, closes, drops and recycles a cube. Opening a detachable cube starts a countdown to
 * onDetach, after which it falls as a trigger until destroyBlock bounces it once or lets burst
 * hand it to SimulateDestroy and the pool. A cube that stays on the tower travels row by row
 * instead, as rowsToGetDown demands, through arrive and settle. isBussyFalling keeps a second move
 * from starting meanwhile. motions counts routines under way; the ones that end in the pool never
 * lower it, since SimulateDestroy sets it to zero.
 */
#include "board/block.h"

#include "board/block_power_up.h"
#include "board/characters/fliying_npc.h"
#include "board/characters/npc.h"
#include "board/gem.h"
#include "board/obstacles/win_condition.h"
#include "board/tower_controll.h"
#include "core/game_controll.h"
#include "engine/physics.h"
#include "platform/random.h"

using enum conditionType;

namespace {

/// An open cube stands this much farther from the axis.
constexpr float openSwell = 0.15f;
constexpr float shortestFall = 0.04f;
constexpr float burstTime = 0.05f;
constexpr float pauseBetweenRows = 0.01f;
constexpr Vec3 parkingPlace{0, -100, 0};
/// Shrinks a cube, and all that it carries, out of sight.
constexpr float unseenScale = 0.001f;
constexpr std::string_view bursting = "burst";

float fallUnit() {
    return GameControll::instance->timeForBlockFall;
}

} // namespace

void Block::OpenClose() {
    // A condition of one of these kinds uses up the call: the cube loses it, but `open` is not
    // toggled here, so opening the cube takes another call.
    if (holds(jail)) return releaseBlock();
    if (holds(randBlock) || holds(randObject) || holds(randBObject) || holds(voodieJail)) {
        if (holds(voodieJail)) board->forceSpawnCharOnBlock(*this);
        return inmediateReleaseBlock();
    }

    open = !open;
    // `open` already equals the first argument, so setStatic does not call back into this method.
    // It also resets the scale, which is why it comes before the widening starts.
    if (open && avoidUndone && !isDetachable) setStatic(true, false, false);
    squashing.kill();
    const float size = open ? originalScale + openSwell : originalScale;
    // Only width and depth change; the height stays as it is at this moment.
    tween::scale(object(), {size, object().scale().y, size}, timings.timeToOpen);
    // Closing takes away the foothold of whoever stands one row higher.
    if (!open) board->killNPC(ren + 1, col);

    playSoundOnOpenClose();
    if (GameControll::instance->typeGameplay == GameControll::gamplayType::Conquer)
        after(timings.timeToOpen, [this] { spawnGem(); });
    detachBlock();
}

void Block::spawnGem() {
    if (gemValue < 1) return;
    gemInstance = instantiate(kit->gemPrefab, spawnPoint(), noTurn, &object());
    gemInstance->get<Gem>().value = gemValue;
}

void Block::setOpenDelays(int delay, int maxDelay) {
    // With a base delay of 0.1, a delay of 2 and a maxDelay of 5, this cube waits 0.2 seconds and
    // the last of its group 0.5. detachCountdown later uses the difference.
    maxDelayToOpen = timings.baseDelayToOpen * maxDelay;
    actualDelayToOpen = timings.baseDelayToOpen * delay;
}

void Block::OpenCloseDelayed(int delay, int maxDelay) {
    setOpenDelays(delay, maxDelay);
    run(openInTurn());
}

Routine Block::openInTurn() {
    fireArmedPowerUp();
    // While it waits, the board must already see the state that it is going to have.
    open = !open;
    ++motions;
    co_await seconds(actualDelayToOpen);
    --motions;
    // OpenClose toggles `open` itself, so the early change is taken back first. A closed cube thus
    // goes to open, back to closed and to open again; without this line it would end up closed.
    open = !open;
    OpenClose();
    // Read after the toggle: a closing cube waits for the end of its movement before the
    // particles, an opening one does not.
    if (!open) co_await seconds(timings.timeToOpen);
    spawnParticleOnOpenClose();
}

void Block::KillVoodieDelayed(int delay, int maxDelay) {
    setOpenDelays(delay, maxDelay);
    // ren and col are read when the delay ends, so the cell is the one that the cube has by then.
    after(actualDelayToOpen, [this] { board->killNPC(ren, col); });
}

void Block::setTimeToOpen(float newTimeToOpen, float newTimeToDetach, float delayToOpen) {
    timings = {newTimeToOpen, newTimeToDetach, delayToOpen};
}

void Block::detachBlock() {
    if (open && isDetachable && !staticBlock) run(detachCountdown());
}

Routine Block::detachCountdown() {
    isDetached = true;
    ++motions;
    const bool climbedOn = board->isThereAnyNPC(ren, col);
    // Cubes that opened early wait longer, so that a group falls together. With delays of 0.2 and
    // at most 0.5 seconds, this one adds 0.3 to timeToDetach, while the last one adds nothing. A
    // cube with a climber on it does not wait for the others.
    co_await seconds(climbedOn ? 0.1f : timings.timeToDetach + maxDelayToOpen - actualDelayToOpen);
    onDetach();
}

void Block::onDetach() {
    // As a trigger the cube no longer pushes others aside but reports them to onTriggerEnter,
    // which ignores contacts until this flag is set.
    collider->isTrigger = true;
    collider->teleported();
    // Even a cube of the bottom row must last long enough to hit whoever hangs before it.
    const float time = std::max(fallUnit() * ren, shortestFall);
    moving.kill();
    moving = tween::moveWorldY(object(), 0, time).ease(Ease::InQuart).onComplete([this] { destroyBlock(); });
    tween::scale(object(), {originalScale + openSwell, 1.2f, originalScale / 1.3f}, time).ease(Ease::InQuart);
    if (!isBussyFalling && !isDetachableDummy) board->detachColumn(col);
    // A matcher is taken off its parent so that the falling cube does not carry it along.
    if (holds(matcher)) winConditionInstance->object().setParent(nullptr);
}

void Block::onTriggerEnter(Collider& other) {
    if (!collider->isTrigger) return;
    const std::string& tag = other.object().tag;
    if (tag != "NPC" && tag != "Ornament") return;

    // A negative height makes destroyBlock skip the bounce, so a cube that has hit something
    // bursts. This also holds for one that hits a flying character: this handler lets it fall on,
    // and it bursts at the ground.
    setBounceHeight(-1);
    if (tag == "NPC") {
        if (gemInstance) gemInstance->get<Gem>().pickUpGem();
        if (FliyingNPC* voodie = other.object().find<FliyingNPC>()) return voodie->getHit(hitPower);
        // One who rides down on its own cube overtakes those that left below it.
        NPC& climber = *other.object().findAbove<NPC>();
        // A climber above the row that this cube left is spared: with the climber in row 5, a cube
        // from row 3 passes and one from row 7 hits. A gem on the cube has been picked up by then
        // in either case.
        if (climber.ren > ren) return;
        climber.getHit(hitPower);
    }
    destroyBlock();
}

void Block::destroyBlock() {
    const bool fragile = holds(moneyBox) || holdsGreen(secuencer) || holdsGreen(randomSecuencer);
    if (bounceHeight() >= 1 && !fragile) return hitBack();
    // An inactive cube is switched on but kept hidden, so it goes through the same burst and
    // return to the pool as the others.
    if (!object().isActive()) {
        object().setActive(true);
        ocluded = true;
        hideBlock();
    }
    destroyBlockOnAir(burstTime);
}

void Block::destroyBlockOnAir(float delay) {
    // The end of the fall and a contact can both ask for the burst; the routine's name lets only
    // one run at a time.
    if (!isRunning(bursting)) run(bursting, burst(delay));
}

void Block::hitBack() {
    // Zero ends the bouncing: when the rise is over, destroyBlock runs again and bursts the cube
    // in the air. From row 6 it rises to between 1.5 and 3 block heights, and a greater weight
    // shortens the time.
    setBounceHeight(0);
    const float height = blockHeight * ren / platform::random().real(2, 4);
    const float time = height / weight;
    moving = tween::moveWorldY(object(), height, time).onComplete([this] { destroyBlock(); });
    tween::scale(object(), {originalScale + openSwell, originalScale, originalScale}, time).ease(Ease::InOutBack);
}

Routine Block::burst(float delay) {
    isBussyFalling = true;
    ++motions;
    moving.kill();
    collider->setEnabled(false);
    playSoundOnDestroy();
    spawnParticleOnDerstroy();
    if (delay > 0) co_await seconds(delay);
    // Must come before SimulateDestroy, which sets ren and col to zero and would make the board
    // clear the wrong cell.
    board->clearBlockPosition(ren, col, this);
    SimulateDestroy();
}

void Block::SimulateDestroy() {
    // Nothing from this life may reach the cube in its next cell.
    stopRoutines();
    tween::kill(object());
    motions = 0;
    // Comes before ren and col are cleared, since releaseNPC tells the climber which cell it steps
    // off into.
    dropLoad();

    timings = {};
    staticBlock = avoidUndone = isDetached = visited = ocluded = open = false;
    enableFireParticle = powHit = winPointFixed = webReady = false;
    // A parked cube counts as falling, so getDown, getUp and forceGetDown refuse to move it until
    // the flag is cleared.
    isBussyFalling = hasMarks = true;
    colateralHit = 'n';
    gemValue = rowsToGetDown = comboDecalIndex = ren = col = 0;
    // comboDecalIndex is zero by now, so this paints the plain face; it also brings color back to
    // originalColor after an empty or power-up value.
    setMaterial(originalColor);
    setDrawn(true);

    object().setWorldPosition(parkingPlace).setScale(originalScale);
    collider->isTrigger = false;
    collider->setEnabled(true);
    board->returnToPool(this);
}

/// Removes all that was put on the cube, at once: it may be back on the tower in the next step.
void Block::dropLoad() {
    releaseNPC();
    deselectBlock();
    inmediateFreeWinCondition();
    freePowerUp();
    // Dropping the reference is enough here, because the model is a direct child of the cube and
    // goes in the loop below.
    firePowerUpStage = nullptr;
    for (Object* child : object().children())
        if (blockMesh != child) child->destroy();
    // These two hang under blockMesh, which the loop spares, so they need their own removal.
    for (Ref<Object>* look : {&emptyLook, &ornamentInstance}) {
        if (*look) (*look)->destroy();
        *look = nullptr;
    }
}

bool Block::validPosition() const {
    return ren >= 0 && ren < board->getRen() && col >= 0 && col < board->getCol();
}

void Block::getDown() {
    if (isBussyFalling || !validPosition()) return;
    board->clearBlockPosition(ren, col, this);
    run(travel(-1));
}

void Block::getUp() {
    if (isBussyFalling || !validPosition()) return;
    board->clearBlockPosition(ren, col, this);
    run(travel(1));
}

void Block::forceGetDown() {
    if (isBussyFalling) return;
    // It comes out from under the tower's roof, and must not be seen in the sky above it.
    if (ren >= board->getRen()) object().setScale(unseenScale);
    run(travel(-1));
}

/// Moves row by row: `step` is -1 for a fall and 1 for a rise.
Routine Block::travel(int step) {
    ++motions;
    // The product is negative as long as rows remain: 3 rows with step -1 give -3, and each row
    // brings the count nearer to zero. A rise uses a negative count. The count is read again for
    // each row, so rows added on the way extend the same journey.
    while (rowsToGetDown * step < 0) {
        // True when this fall is going to end in row 0 or below, which is where prisoners are
        // released.
        if (step < 0 && ren - rowsToGetDown <= 0)
            countPrisoner();
        else if (step < 0 && holds(prisoner))
            winConditionInstance->prisonerStartFall();
        isBussyFalling = true;
        captureNPC();

        const float time = fallUnit() + pauseBetweenRows;
        moving = tween::moveWorldY(object(), blockHeight * (ren + step), time).ease(Ease::Linear);
        co_await seconds(time);
        moving.kill();
        ren += step;
        rowsToGetDown += step;
        // Sets the exact height of the row, so that small errors of the tween do not add up.
        object().setPosition({0, blockHeight * ren, 0});
        // Ends the shrinking done by forceGetDown: on a board of 10 rows, a cube from row 11
        // appears at its full size on reaching row 9.
        if (step < 0 && ren == board->getRen() - 1) resetScale();
        if (rowsToGetDown == 0) arrive();
    }
    --motions;
    settle(step);
}

void Block::arrive() {
    forceBlockPosition();
    board->updateBlockPosition(ren, col, this);
    board->startDecalReplasement();
    board->noteLanding(*this);
}

void Block::settle(int step) {
    const int topRow = board->getRen() - 2;
    if (step < 0) {
        // These run while isBussyFalling is still true, so settleColumn, called during the
        // release, leaves the column alone. The 0 means that only an item in the bottom row is let
        // go.
        releasePrisoner(0);
        releasePool8(0);
    }
    isBussyFalling = false;
    if (step > 0 && holds(ballon)) releaseBallon(topRow);
    if (step > 0 && holds(voodieBallon)) releaseVoodieBallon(topRow);
    forceBlockPosition();
    releaseNPC();
    // Another cube has taken the cell in the meantime, so this one goes back to the pool instead
    // of sharing it.
    if (validPosition() && board->blockGrid(ren, col) != this) return SimulateDestroy();
    compressScale(step < 0 ? board->getRen() - ren : ren);
}

void Block::forceBlockPosition() {
    const Vec3 at = object().worldPosition();
    object().setWorldPosition({at.x, blockHeight * ren, at.z});
}

void Block::forceToPoolDelayed() {
    after(2 * fallUnit(), [this] {
        if (validPosition() && board->blockGrid(ren, col) != this) SimulateDestroy();
    });
}
