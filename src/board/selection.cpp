/*
 * Turns the cube under the finger into the selection that a release acts on, and marks what it
 * would hit. Each new touch drops the old selection, then gathers either an armed booster's
 * targets or the group of one colour around the cube. selectedBlocks holds the cubes to fire,
 * fakePowSelection those marked only as a preview, and conditionList the neighbours with items;
 * resetSelection empties the three together.
 */
#include "board/block_power_up.h"
#include "board/booster.h"
#include "board/legacy/path_mode.h"
#include "board/legacy/swap_selection.h"
#include "board/obstacles/win_condition.h"
#include "board/surroundings.h"

#include <algorithm>

using namespace surroundings;

void TowerControll::On_TouchDown(Block* touched) {
    if (blockGrid.empty() || !game().gameStarted || phase() != LevelPhase::Playing) return;
    if (auto* paths = object().find<PathMode>()) return paths->swipeSelection(touched);
    if (auto* swaps = object().find<SwapSelection>()) return swaps->matchSelection(touched);
    // The call comes in each step of a touch, so the cube selected last is passed over until the
    // selection is reset or the finger reaches another one.
    if (touched && touched != lastSelectedBlock && !touched->staticBlock && isAtRest(*touched) &&
        tutorial().allows(*touched)) {
        instantiate(selectParticle, touched->jumpPoint());
        if (touched->holds(conditionType::prisoner) && !game().powerUps()) touched->winConditionInstance->react();
        oneTapSelection(*touched);
    }
}

void TowerControll::oneTapSelection(Block& cube) {
    // The reset clears lastSelectedBlock, so it has to come before the new cube is stored.
    resetSelection();
    resetVisits();
    lastSelectedBlock = &cube;
    if (game().powerUps()) {
        clearHint(); // its marks would promise more than the booster takes
        const std::vector<Block*> targets = boosterTargets(cube);
        if (targets.empty()) return;
        // showReach asks isSelected, so the tapped cube must be in selectedBlocks first; the other
        // targets then land in fakePowSelection.
        selectedBlocks = {&cube};
        // Measured from above the tower, a booster's cubes neither bounce nor count as a combo.
        selectionExtent = {ren, ren};
        showReach(targets);
        if (boosters::armed(game()) == Booster::Unicorn) coolColorDown(colorTakenFrom(cube));
    } else {
        selectedBlocks = groupAt(cellOf(cube), &selectionExtent);
        widerThanTall = selectionExtent.width() > selectionExtent.height();
        // A group below the minimum is still marked, but takes no neighbouring items along.
        if (static_cast<int>(selectedBlocks.size()) >= minimunNumBlockSelection)
            conditionList = itemsBeside(selectedBlocks);
        if (selectedBlocks.empty()) return;
        cube.selectBlock();
        for (Block* member : selectedBlocks) member->visited = true;
        for (Block* neighbour : conditionList) neighbour->visited = true;
        showReach(selectedBlocks);
        if (!cube.powerUpInstance) return;
        const auto [code, color] = calcPowerCombo(selectedBlocks);
        showReach(powArea(cellOf(cube), code, color));
        if (code == effect::color) coolColorDown(color);
    }
}

/// Cubes may have landed or left since the finger came down.
void TowerControll::refreshSelection() {
    if (!lastSelectedBlock) return;
    // oneTapSelection gathers the group afresh. It gets the cube by reference, so it can clear
    // lastSelectedBlock and still go on with the same cube.
    if (isAtRest(*lastSelectedBlock))
        oneTapSelection(*lastSelectedBlock);
    else
        resetSelection();
}

/// Marks the cubes that a release would hit. Power-ups in a blast's way go off in their own turn, and stay unmarked.
void TowerControll::showReach(const std::vector<Block*>& cubes) {
    for (Block* cube : cubes) {
        const bool selected = isSelected(cube);
        if (cube->staticBlock || (cube->powerUpInstance && !selected)) continue;
        if (!selected) fakePowSelection.push_back(cube);
        cube->addMarker();
    }
}

std::vector<Block*> TowerControll::groupAt(Cell start, GroupExtent* extent) const {
    std::vector<Block*> group;
    const int color = blockGrid(start)->color;
    // The test also collects: a cube joins as it passes, and one already in the group is refused,
    // so each is listed once. The visited flags stay untouched.
    const GroupExtent found = groups::floodFill(size(), start, [&](Cell cell) {
        Block* cube = blockGrid(cell);
        if (cube->color != color || cube->staticBlock || !isAtRest(*cube) || !isPlayableBlock(cell.row, cell.col) ||
            std::ranges::find(group, cube) != group.end())
            return false;
        group.push_back(cube);
        return true;
    });
    if (extent) *extent = found;
    return group;
}

std::vector<Block*> TowerControll::itemsBeside(const std::vector<Block*>& group) const {
    std::vector<Block*> items;
    for (const Block* member : group) {
        const auto [r, c] = cellOf(*member);
        // Columns wrap, so with 30 columns the left side of column 0 is column 29. In row 0 the
        // step down stays on the member itself. An item that touches two members is taken once.
        for (const Cell side : {Cell{upBlock(r), c}, {downBlock(r), c}, {r, rightBlock(c)}, {r, leftBlock(c)}}) {
            Block* neighbour = blockGrid(side);
            if (isAtRest(*neighbour) && neighbour->isValidWinCondition(group.front()->color) &&
                std::ranges::find(items, neighbour) == items.end())
                items.push_back(neighbour);
        }
    }
    return items;
}

bool TowerControll::isPlayableBlock(int r, int c) const {
    const Block& cube = *blockGrid(r, c);
    // A cube with an item joins a colour group only if the item is a bbomb or a bchameleon.
    return !cube.winConditionInstance || cube.holds(conditionType::bbomb) || cube.holds(conditionType::bchameleon);
}

bool TowerControll::isSelected(const Block* cube) const {
    return std::ranges::find(selectedBlocks, cube) != selectedBlocks.end();
}

void TowerControll::resetSelection() {
    lastSelectedBlock = nullptr;
    for (const auto* cubes : {&selectedBlocks, &fakePowSelection})
        for (Block* cube : *cubes) {
            cube->deselectBlock();
            // A cube that also belongs to the current hint gets its mark back after being
            // deselected.
            if (std::ranges::find(nextMoveBlocks, cube) != nextMoveBlocks.end()) cube->addMarker();
        }
    selectedBlocks.clear();
    fakePowSelection.clear();
    conditionList.clear();
    audioScaleIndex = 0;
}

void TowerControll::resetVisits() {
    for (Block* cube : blockGrid) cube->visited = false;
}
