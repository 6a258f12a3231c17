/*
 * Turns the eater's model to its direction and picks a body piece by comparing that direction with
 * the last.
 */
#include "board/block_eater.h"

void BlockEater::changedirection(int newDir) {
    if (newDir < 0 || newDir > 3) return;
    dir = newDir;
    model->setEuler({0, 0, 90.f * (dir - 1)});
}

int BlockEater::chooseNextPiece() {
    if (std::exchange(firstTime, false)) return Tail;
    if (lastDir < 0 || lastDir > 3 || (dir - lastDir) % 2 == 0) return Straight;
    // The remainder lets the directions wrap: from 3 to 0 is BendOn, from 0 to 3 BendBack.
    return dir == (lastDir + 1) % 4 ? BendOn : BendBack;
}
