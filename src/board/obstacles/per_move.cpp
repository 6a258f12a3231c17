// What the obstacles do once after every move.

#include "board/characters/npc.h"
#include "board/obstacles/win_condition.h"
#include "board/surroundings.h"
#include "core/global.h"
#include "level/tiger_control.h"
#include "platform/random.h"

#include <algorithm>

using namespace surroundings;
using enum conditionType;

namespace {

// A bomb with this many ticks left, or fewer, shakes and sets off the alarm.
constexpr int alarmingCountdown = 5;

/// Keeps their order, but draws the one that comes first.
void startAnywhere(auto& choices) {
    const auto count = static_cast<int>(std::size(choices));
    // With four sides and a draw of 2, up, down, left, right becomes left, right, up, down.
    if (count > 0) std::ranges::rotate(choices, std::begin(choices) + platform::random().integer(0, count));
}

} // namespace

void TowerControll::noteHit(Block& cube) {
    const WinCondition* item = cube.winConditionInstance.get();
    // An item with more than one hit to go stays listed, and a bubble or curtain at its cell stays
    // too.
    if (item && item->hits > 1) return;
    destroyHanging(cube);
    if (!item) return;
    // Only a listed cube clears the flag. Ice generators are listed under ice, so the hit that
    // takes one off the list holds the ice back as well.
    if (obstacles.listOf(ice).remove(cube)) obstacles.allowIceExpansion = false;
    if (obstacles.listOf(jelly).remove(cube)) obstacles.allowJellyExpansion = false;
    // The lamp leaves its list before checkGreen looks, so the green can only pass to one that
    // remains.
    for (const conditionType kind : {secuencer, randomSecuencer})
        if (obstacles.listOf(kind).remove(cube)) checkGreen(kind);
    for (const conditionType kind : {mole, clam, target}) obstacles.listOf(kind).remove(cube);
}

void TowerControll::obstaclesTakeTheirTurn() {
    ++obstacles.turnsTaken;
    // The exchange reads the flag and sets it again in one step: ice that was hit skips this one
    // spread and may spread after the next move.
    if (std::exchange(obstacles.allowIceExpansion, true)) expand(ice);
    if (std::exchange(obstacles.allowJellyExpansion, true)) expand(jelly);
    inflate(ballonGenerator, ballon);
    inflate(voodieBallonGenerator, voodieBallon);
    changeChameleonsColor();
    reduceBBombsTimer();
    flyingVoodiesFly();
    increaseDecreaseFrecuency();
    blockEaterEat();
    checkDangerousNPC();
    for (const conditionType kind : {mole, clam})
        for (Block* cube : obstacles.listOf(kind).cubes()) cube->winConditionInstance->hideAnimal();
}

std::vector<Block*> TowerControll::cubesHolding(conditionType kind) const {
    std::vector<Block*> cubes;
    // The result is a separate list, so callers may change or explode the cubes while they walk
    // it. Cubes still waiting above the top row are left out.
    for (Block* cube : blockGrid)
        if (cube->holds(kind) && isAtRest(*cube) && cube->ren <= size().topRow()) cubes.push_back(cube);
    return cubes;
}

bool TowerControll::validForIcing(Cell cell) const {
    const Block& cube = *blockGrid(cell);
    // A gap can be filled, unless a falling cube is on its way there.
    if (cube.isBussyFalling) return !isColumnBusy(cell.col);
    // Open cubes, static cubes and cubes that carry an item are refused, so ice and jelly never
    // replace another item.
    return !cube.open && !cube.winConditionInstance && !cube.staticBlock;
}

/// One of them, at the most, spreads to one neighbour.
void TowerControll::expand(conditionType kind) {
    // This is a copy of the list, which matters because addItem appends the new cube to the list
    // itself.
    std::vector<Block*> sources = obstacles.listOf(kind).cubes();
    startAnywhere(sources);
    for (Block* source : sources) {
        const auto [r, c] = cellOf(*source);
        if (r > size().topRow() || source->isBussyFalling) continue;
        Cell sides[] = {{upBlock(r), c}, {downBlock(r), c}, {r, leftBlock(c)}, {r, rightBlock(c)}};
        startAnywhere(sides);
        // A source with no usable side passes the turn to the next source. The first usable side
        // ends the whole search through the return below.
        for (const Cell side : sides) {
            if (!validForIcing(side)) continue;
            addItem({kind}, side, true);
            return source->winConditionInstance->startFan();
        }
    }
}

void TowerControll::inflate(conditionType generator, conditionType balloon) {
    for (const Block* pump : obstacles.listOf(generator).cubes()) {
        // The test is >= and not > because the balloon needs the row above: with top row 9, a
        // generator in row 8 fills row 9, and one in row 9 does nothing.
        if (pump->ren >= size().topRow() || pump->isBussyFalling) continue;
        const auto floatsHere = [&](const Block* cube) { return cube->col == pump->col && cube->holds(balloon); };
        // One balloon of the kind per column is the limit. Cubes on the move are searched too, or
        // a balloon that is just travelling could be missed and a second one pumped.
        if (std::ranges::any_of(blockGrid, floatsHere) || std::ranges::any_of(cubesOnTheMove, floatsHere)) continue;
        const Block& above = *blockGrid(pump->ren + 1, pump->col);
        if (above.isValidForBlockGenerator() && !above.open) addItem({balloon}, cellOf(above), true);
    }
}

void TowerControll::changeChameleonsColor() {
    for (Block* cube : cubesHolding(bchameleon)) {
        // The draw is not compared with the present colour, so a chameleon may keep it.
        cube->setMaterial(platform::random().integer(0, avalibleMaterials));
        cube->punchBlockScale();
        cube->swap();
    }
}

void TowerControll::reduceBBombsTimer() {
    // One above the limit stands for "no bomb is alarming". A bomb that explodes below does not
    // lower it, so it raises no alarm by itself.
    int shortest = alarmingCountdown + 1;
    for (Block* cube : cubesHolding(bbomb)) {
        WinCondition& item = *cube->winConditionInstance;
        if (!item.updateTimer(-1)) {
            levelData().updateLooseCondition(goalKeyOf(bbomb), 1);
            cube->explode();
        } else if (item.timerCounter <= alarmingCountdown) {
            item.startShake();
            shortest = std::min(shortest, item.timerCounter);
        }
        sounds().execSound(sounds().bbombTick);
    }

    if (shortest <= alarmingCountdown) audio::play(sounds().bbombAlarm);
    // Equality makes the mascot react when the shortest timer reaches 5. With bombs at 5 and 9
    // both the alarm and the mascot start; a move later, at 4 and 8, only the alarm sounds.
    if (shortest == alarmingCountdown) mascot().playLastMoves();
    // The mascot calms down only if bombs, moves left and the danger flag all allow it, since each
    // of them can be a reason for its alarm.
    if (shortest > alarmingCountdown && movesLeft() > Global::FEW_MOVES && !danger) {
        mascot().lastMovesFlag = mascot().lastMovesAchived = false;
        mascot().playIdle();
    }
}

void TowerControll::showConditionLimbs(bool on) {
    for (const Block* cube : blockGrid) {
        WinCondition* item = cube->winConditionInstance.get();
        if (item && item->allowHidePart && cube->ren <= size().topRow()) on ? item->showParts() : item->hideParts();
    }
    for (const Ref<Object>& mark : voodiesSpawnPointsList)
        if (mark) mark->setActive(on);
    if (game().winSecuenceFire)
        for (NPC* npc : characters()) npc->npcModel->setActive(on);
}
