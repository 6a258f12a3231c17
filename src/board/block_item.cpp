/*
 * Handles the item on a cube, from hiding the cube under it to giving the colour back when it
 * goes. The tests tell whether a group, a blast or a generator may touch the cube, and change
 * nothing. updateConditionHits then does the work of a hit and returns what is left, so that a
 * result below 1 means the cube goes. The colour is replaced in setWinCondition and restored from
 * originalColor by the two freeing methods.
 */
#include "board/block.h"

#include "board/obstacles/win_condition.h"
#include "board/tower_controll.h"
#include "core/data_base.h"
#include "core/game_controll.h"
#include "core/sound_control.h"
#include "level/vfx_controll.h"
#include "platform/random.h"

#include <algorithm>

using enum conditionType;

namespace {

constexpr int movesInASandClock = 3;
constexpr int lastTopping = 5;

/// What no group and no power-up can hit: the machines, and a lamp whose turn has not come.
bool isFixture(const WinCondition& item) {
    return isAmong(item.typeCondition, {iceGenerator, ballonGenerator, voodieBallonGenerator, laserAuto}) ||
           item.showsRed();
}

} // namespace

void Block::setWinCondition(conditionType kind) {
    if (isAmong(kind, {jail, bbomb, bchameleon})) return;
    hideBlock();
    // With this code the cube no longer counts as one of its own colour; originalColor still has
    // the real one.
    color = underItemColor;
}

bool Block::holds(conditionType kind) const {
    return winConditionInstance && winConditionInstance->is(kind);
}

bool Block::holdsRed(conditionType kind) const {
    return holds(kind) && winConditionInstance->showsRed();
}

bool Block::holdsGreen(conditionType kind) const {
    return holds(kind) && winConditionInstance->showsGreen();
}

void Block::setSecuencerGreen() {
    if (!winConditionInstance) return;
    winConditionInstance->setSecuencerGreen();
    audio::play(GameControll::instance->soundControll->spotLightOn);
}

bool Block::isValidWinCondition(int colorB) const {
    // No item means no here but yes in isValidForPU: this asks about the item, that one about the
    // whole cube.
    if (!winConditionInstance) return false;
    const WinCondition& item = *winConditionInstance;
    return !isFixture(item) && !isAmong(item.typeCondition, {bbomb, bchameleon, ballon, voodieBallon}) &&
           item.isValid(colorB);
}

bool Block::isValidForPU() const {
    if (!winConditionInstance) return true;
    const WinCondition& item = *winConditionInstance;
    // Matchers and manual lasers are refused because a blast does not take them; reactToPowerUp
    // gives them their own answer.
    return !isFixture(item) && !isAmong(item.typeCondition, {prisoner, matcher, laserManual});
}

void Block::reactToPowerUp() {
    if (holds(matcher)) winConditionInstance->match();
    if (holds(laserManual)) winConditionInstance->laserCharge(1);
}

bool Block::isValidForBlockGenerator() const {
    return !winConditionInstance && !powerUpInstance && !staticBlock && !isBussyFalling;
}

bool Block::isValidForFlyingVoodie(bool checkPlayOnCol) const {
    // The board is asked only when checkPlayOnCol is set and the cube is otherwise free.
    return isValidForBlockGenerator() && !(checkPlayOnCol && board->isPlayOnThisColumn(ren, col));
}

void Block::setSafeAction() {
    if (winConditionInstance) winConditionInstance->safeAction = true;
}

int Block::updateConditionHits(int colorHit) {
    if (!winConditionInstance) return 0;
    WinCondition& item = *winConditionInstance;
    GameControll& game = *GameControll::instance;

    if (item.is(sandClock)) game.dataBase->looseConditions["moves"] += movesInASandClock;
    // An item marked by setSafeAction skips the loss, the effect and the sound.
    if (item.is(pool8) && !item.safeAction) {
        game.dataBase->updateLooseCondition("pool8s", 1);
        instantiate(game.vfxControll->particleOpenBbomb, jumpPoint());
        audio::play(game.soundControll->pool8);
    }
    // These two work at every hit, and never go.
    if (item.is(sewingMachine) || item.is(blockGenerator)) {
        item.shakeSewing();
        item.is(sewingMachine) ? hitSewingMachine() : hitCupcake();
        // A fixed 1 keeps the caller from ever seeing the item as used up.
        return 1;
    }
    // A green lamp goes at the first hit, whatever its count, and an item with no hits left is not
    // counted down further.
    if (item.showsGreen() || item.hits < 1) return 0;
    item.updateHits(colorHit);
    item.updatePins(colorHit);
    return item.hits;
}

void Block::hitSewingMachine() {
    GameControll& game = *GameControll::instance;
    if (game.dataBase->updateWinCondition(goalKeyOf(sewingMachine), 1)) spawnUpdateConditionParticle();
    instantiate(game.vfxControll->particleOnSewing, jumpPoint());
    audio::play(game.soundControll->sewing);
}

/// Three hits make a batch: the topping, the berry, and then the cubes.
void Block::hitCupcake() {
    WinCondition& cake = *winConditionInstance;
    // The counter is read before it grows, so 0, 1, 2, 3 give the steps 1, 2, 3 and 1 again.
    const int step = cake.hitAcumulator++ % 3 + 1;
    if (step == 1) {
        // A colorGenerator of 0 means a random topping; other values count from one, so 3 gives
        // topping 2. The choice is kept in generatorColor for the next two hits.
        const int topping = cake.colorGenerator != 0 ? cake.colorGenerator - 1
                                                     : static_cast<int>(platform::random().real(0, lastTopping));
        generatorColor = std::min(topping, lastTopping);
    }
    // The topping shows after the first and second hits, the berry after the second only, and the
    // third clears both.
    cake.cakeOptions.at(generatorColor)->setActive(step < 3);
    cake.berry->setActive(step == 2);
    // The cap is for the topping alone: a colorGenerator of 8 shows topping 5 but spawns colour 7.
    if (step == 3)
        board->blockGeneratorStartSpawning(*this, cake.colorGenerator != 0 ? cake.colorGenerator - 1 : generatorColor);
    cake.hitCake();
}

void Block::freeWinCondition() {
    if (!winConditionInstance) return;
    // The reference is emptied before the item is told to go, so during that call the cube already
    // counts as having none.
    std::exchange(winConditionInstance, nullptr)->deleteCondition();
    color = originalColor;
}

void Block::inmediateFreeWinCondition() {
    if (!winConditionInstance) return;
    std::exchange(winConditionInstance, nullptr)->inmediateDeleteCondition();
    color = originalColor;
}
