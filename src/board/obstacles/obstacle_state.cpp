/*
 * Keeps a list of items in the order of placing and turns it into cubes on demand, by asking each
 * item which cube carries it now.
 */
#include "board/obstacles/obstacle_state.h"

#include "board/block.h"
#include "board/obstacles/win_condition.h"

#include <algorithm>

void CarrierList::add(const Block& cube) {
    // Emptied references are swept out at each call, so they do not pile up.
    std::erase_if(items, [](const Ref<WinCondition>& item) { return !item; });
    if (std::ranges::find(items, cube.winConditionInstance) == items.end()) items.push_back(cube.winConditionInstance);
}

bool CarrierList::remove(const Block& cube) {
    return cube.winConditionInstance && std::erase(items, cube.winConditionInstance) > 0;
}

std::vector<Block*> CarrierList::cubes() const {
    std::vector<Block*> carriers;
    for (const Ref<WinCondition>& item : items)
        if (Block* cube = item ? item->carrier() : nullptr) carriers.push_back(cube);
    return carriers;
}
