#include "board/tower_oclusion_culling.h"

#include "board/rules/far_side.h"
#include "board/surroundings.h"

using namespace surroundings;

void TowerOclusionCulling::onStart() {
    // By then the tower has been built.
    after(0.1f, [this] {
        board = object().get<TowerControll>();
        doOclusionCulling(false);
    });
}

void TowerOclusionCulling::onUpdate() {
    if (board && std::abs(lastAngle - rig().yaw()) > static_cast<float>(board->size().degreesPerColumn()))
        doOclusionCulling(false);
}

void TowerOclusionCulling::doOclusionCulling(bool force) {
    if (!board) return;
    lastAngle = rig().yaw();
    const TowerSize size = board->size();
    const FarSide farSide = farSideAt(lastAngle, size);
    for (int c = 0; c < size.cols; ++c) {
        const bool hide = farSide.hides(c);
        if (!force && hide == ocludedCol(c)) continue;
        for (int r = 0; r <= size.topRow(); ++r) {
            Block& cube = *board->blockGrid(r, c);
            cube.ocluded = hide && !cube.isBussyFalling;
            cube.ocluded ? cube.hideBlock() : cube.showBlock();
        }
    }
}

void TowerOclusionCulling::showIfNear(Block& landed) const {
    if (!board || !landed.ocluded || farSideAt(lastAngle, board->size()).hides(landed.col)) return;
    landed.ocluded = false;
    landed.showBlock();
}

/// One hidden cube is enough: after a fall a column can hold both kinds, and none may stay hidden in plain view.
bool TowerOclusionCulling::ocludedCol(int col) const {
    for (int r = 0; r <= board->size().topRow(); ++r)
        if (board->blockGrid(r, col)->ocluded) return true;
    return false;
}
