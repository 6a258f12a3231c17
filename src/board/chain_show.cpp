// What a chain step looks and sounds like.

#include "board/surroundings.h"
#include "level/effects/vanishing_label.h"

#include <algorithm>

using namespace surroundings;

/// The cubes around the selection wobble, away from the side on which it leaves them.
void TowerControll::executeColateralHit() {
    std::vector<Block*> neighbours;
    const auto mark = [&](int r, int c, char side) {
        Block* cube = blockGrid(r, c);
        if (cube->isBussyFalling || isSelected(cube)) return;
        // 'n' stands for a cube that no side has marked yet. The mark below replaces it at once,
        // so a cube that touches several selected ones is collected only once.
        if (cube->colateralHit == 'n') neighbours.push_back(cube);
        const bool sideways = side == 'l' || side == 'r';
        // A sideways mark overrides whatever is there, while 'u' and 'd' never replace 'l' or 'r'.
        // A cube marked 'd' and then 'l' ends as 'l', and so does one marked in the opposite
        // order.
        if (sideways || (cube->colateralHit != 'l' && cube->colateralHit != 'r')) cube->colateralHit = side;
    };
    for (const Block* cube : selectedBlocks) {
        const int r = std::min(cube->ren, size().topRow());
        mark(upBlock(r), cube->col, 'd');
        mark(downBlock(r), cube->col, 'u');
        mark(r, leftBlock(cube->col), 'r');
        mark(r, rightBlock(cube->col), 'l');
    }
    // The wobble starts only now, when the last selected cube has had its say about the sides.
    for (Block* cube : neighbours) cube->executeColateralHit();
}

/// Only the top cube of a vertical run bounces when it hits the ground.
void TowerControll::markBounce(Block& cube, int baseRow, int& highest) {
    const int r = std::min(cube.ren, size().topRow());
    Block& below = *blockGrid(downBlock(r), cube.col);
    // Heights count from 1 at baseRow: with baseRow 2, a cube in row 4 gets 3.
    cube.setBounceHeight(r - baseRow + 1);
    if (cube.bounceHeight() < highest) {
        if (blockGrid(upBlock(r), cube.col)->bounceHeight() >= cube.bounceHeight()) cube.setBounceHeight(-1);
        below.setBounceHeight(-1);
    } else {
        highest = cube.bounceHeight();
        if (r > 0) below.setBounceHeight(-1);
        lastSelectionHiger = cellOf(cube);
    }
    if (cube.bounceHeight() >= 2) below.setBounceHeight(0);
}

void TowerControll::showCombo(int comboValue) {
    // The silence holds for one combo, as reading the flag also clears it.
    if (!std::exchange(silence, false)) sounds().playComboSound(comboValue);
    if (comboLabel && !selectedBlocks.empty())
        comboLabel->playVanishingLabel(selectedBlocks.back()->jumpPoint(), comboValue);
}

void TowerControll::playStar() {
    if (!selectedBlocks.empty()) selectedBlocks.front()->playStar();
}
