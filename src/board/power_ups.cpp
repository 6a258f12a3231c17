/*
 * Turns groups into power-ups, places ready-made ones, and plays the merging of several into one
 * blast. The kind comes from a group size through translatePowerUpType, which also reads the
 * shared widerThanTall, so that flag has to be set before the call. Placing by hand passes the
 * smallest group size for the wanted kind and so takes the same path as a player's group.
 */
#include "board/block_power_up.h"
#include "board/surroundings.h"
#include "platform/random.h"

#include <algorithm>

using namespace surroundings;

namespace {

constexpr float madeVolume = 0.8f;
// Waited twice, so a combination fires at least 0.66 seconds after it starts.
constexpr float mergeStep = 0.33f;

} // namespace

// Kinds count from 1, hence the index shift. A code below the arrow's is raised to the arrow that
// fits widerThanTall.
const Template& TowerControll::translatePowerUpType(int groupSize) const {
    const int arrow = widerThanTall ? effect::horizontalArrow : effect::verticalArrow;
    const int kind = effect::powerUpForGroup(groupSize, widerThanTall, game().maxLevel, minCombination);
    return blockPowerUps[std::max(kind, arrow) - 1];
}

/// The tapped cube leaves with its group, so a fresh one takes its cell and carries the power-up.
void TowerControll::spawnPowerUp(Block& tapped, int groupSize) {
    if (!tapped.isDetachable || tapped.staticBlock ||
        effect::powerUpForGroup(groupSize, widerThanTall, game().maxLevel, minCombination) == effect::none)
        return;
    tapped.isDetachableDummy = true;
    Block& carrier = spawnBlock(tapped.ren, tapped.col, tapped.color);
    // The colour is passed again because spawnBlock may have swapped the carrier's own for another
    // during a cool-down.
    carrier.setPowerUp(translatePowerUpType(groupSize), tapped.color);
    carrier.playPower();
}

void TowerControll::addPup1(int r, int c, bool fx) {
    addPup1Forced(r, c, platform::random().integer(0, 3) != 0, fx);
}

void TowerControll::addPup1Forced(int r, int c, bool vertical, bool fx, float pitch) {
    --itemsToPlace["pup1"];
    // translatePowerUpType picks the arrow's direction from this flag, which keeps its new value
    // afterwards.
    widerThanTall = !vertical;
    Block& cube = *blockGrid(r, c);
    cube.setPowerUp(translatePowerUpType(minCombination.arrow), cube.originalColor);
    if (!fx) return;
    cube.punchBlockScale();
    instantiate(vfx().achiveComboPrefab, cube.decalPoint(), upright());
    audio::play(sounds().achiveCombo, madeVolume, pitch);
}

void TowerControll::addPup2(int r, int c, bool fx, float pitch) {
    --itemsToPlace["pup2"];
    placeBurstingPowerUp(r, c, minCombination.bomb, fx, pitch);
}

void TowerControll::addPup3(int r, int c, bool fx) {
    --itemsToPlace["pup3"];
    placeBurstingPowerUp(r, c, minCombination.color, fx);
}

void TowerControll::placeBurstingPowerUp(int r, int c, int groupSize, bool fx, float pitch) {
    Block& cube = *blockGrid(r, c);
    cube.setPowerUp(translatePowerUpType(groupSize), cube.originalColor);
    if (!fx) return;
    audio::play(sounds().achiveCombo, madeVolume, pitch);
    cube.punchBlockScale();
    instantiate(vfx().particleBlockHit, cube.jumpPoint());
}

effect::Combination TowerControll::calcPowerCombo(const std::vector<Block*>& group) const {
    std::vector<effect::Member> members;
    for (const Block* cube : group)
        if (cube->powerUpInstance)
            members.push_back({cube->powerUpInstance->powerUpType, cube->powerUpInstance->colorTarget});
    return effect::combine(members);
}

Routine TowerControll::comboMixCoroutine(Block* tapped, int code) {
    // Copied before the reset, since the selection and the target colour are shared and this
    // routine spans several frames.
    const std::vector<Block*> members = selectedBlocks;
    const int color = targetColor;
    resetSelection();
    resetVisits();
    if (code >= effect::firstCombination) {
        for (const Block* member : members) instantiate(vfx().achiveComboPrefab, member->decalPoint(), upright());
        audio::play(sounds().chainSound);
        co_await seconds(mergeStep);
        instantiate(vfx().puComboMixPrefab, tapped->jumpPoint(), upright());
        co_await seconds(mergeStep);
    }
    // Only the tapped cube fires, on behalf of all; the others must not go off by themselves.
    for (Block* member : members)
        if (member != tapped && member->powerUpInstance) member->resetPowerUp();
    // The previous move may have let it fall meanwhile, and a falling cube is in no cell.
    while (tapped->isBussyFalling && tapped->powerUpInstance) co_await nextFrame();
    targetColor = color;
    // Decided before firing, while the power-up is still known to be there. If it was lost during
    // the wait, nothing fires here, but the chain still runs as an ordinary move.
    const bool inHalves = tapped->powerUpInstance && effect::colorFollowUpDelay(code) > 0;
    if (tapped->powerUpInstance) fireBlockPowerUp(tapped->ren, tapped->col, code, 0);
    run(blast, fireActualChainDelayed(code, inHalves ? ChainCause::FirstHalf : ChainCause::Move));
}
