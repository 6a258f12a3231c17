#include "board/block_power_up.h"
#include "board/surroundings.h"

using namespace surroundings;

void TowerControll::startDecalReplasement() {
    if (!decalReplasementOnTheGo) run(resetDecalsIn());
}

/// Many cubes land within a moment of each other; one redraw serves them all.
Routine TowerControll::resetDecalsIn() {
    decalReplasementOnTheGo = true;
    co_await seconds(blockFallTime(1) + 0.1f);
    decalReplasementOnTheGo = false;
    selectDecals();
}

/// Shows on every cube which power-up its group would leave, and on every power-up whether it would combine.
void TowerControll::selectDecals() {
    if (isLocked() || inPathMode()) return;
    TowerGrid<char> seen(size());
    for (int c = 0; c < col; ++c)
        for (int r = 0; r <= size().topRow(); ++r) {
            if (seen(r, c)) continue;
            GroupExtent extent;
            const std::vector<Block*> group = groupAt({r, c}, &extent);
            const int mark = effect::powerUpForGroup(static_cast<int>(group.size()), extent.width() > extent.height(),
                                                     game().maxLevel, minCombination);
            for (Block* cube : group) {
                seen(cellOf(*cube)) = true;
                if (cube->powerUpInstance)
                    group.size() > 1 ? cube->powerUpInstance->setCombo() : cube->powerUpInstance->setIndividual();
                else if (!cube->winConditionInstance)
                    cube->selectDecal(mark);
            }
        }
    if (game().typeGameplay == GameControll::gamplayType::Defend && !game().stop) refreshSelection();
}
