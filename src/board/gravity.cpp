#include "board/obstacles/win_condition.h"
#include "board/rules/column_map.h"
#include "board/surroundings.h"

#include <algorithm>

using namespace surroundings;

namespace {

ColumnSlot slotOf(const Block& cube) {
    if (cube.isBussyFalling || cube.isDetached) return ColumnSlot::Empty;
    if (cube.staticBlock) return ColumnSlot::Static;
    if (cube.winConditionInstance && cube.winConditionInstance->gravityOff) return ColumnSlot::Anchor;
    if (cube.holds(conditionType::ballon) || cube.holds(conditionType::voodieBallon)) return ColumnSlot::Balloon;
    return ColumnSlot::Loose;
}

/// Hit by a move, and about to leave the tower or to shed its item.
bool isOpening(const Block& cube) {
    return cube.open && cube.isDetachable && !cube.isDetached && !cube.staticBlock;
}

} // namespace

/// Moving cubes have not claimed their cells yet. A drop planned now would send other cubes to the same cells, and
/// the losers would vanish with their items and power-ups.
bool TowerControll::isColumnBusy(int c) const {
    for (const Block* cube : cubesOnTheMove)
        if (cube->col == c && cube->isBussyFalling) return true;
    for (int r = 0; r < ren; ++r)
        if (isOpening(*blockGrid(r, c))) return true;
    return false;
}

void TowerControll::detachColumn(int c) {
    if (!isColumnBusy(c))
        dropColumn(c);
    else if (std::ranges::find(waitingColumns, c) == waitingColumns.end())
        waitingColumns.push_back(c);
}

void TowerControll::dropWaitingColumns() {
    std::erase_if(cubesOnTheMove, [](const Block* cube) { return !cube->isBussyFalling; });
    for (const int c : std::exchange(waitingColumns, {})) detachColumn(c);
}

void TowerControll::dropColumn(int c) {
    std::vector<ColumnSlot> slots;
    std::vector<Block*> cubes;
    for (int r = 0; r < ren; ++r) {
        Block* cube = cubes.emplace_back(blockGrid(r, c));
        // A leaving cube that is marked here knows that its column has been seen to.
        if (slots.emplace_back(slotOf(*cube)) == ColumnSlot::Empty) cube->isBussyFalling = true;
    }
    const auto statics = static_cast<int>(std::ranges::count(slots, ColumnSlot::Static));
    emptyBlocksCoolDownCounter = std::max(emptyBlocksCoolDownCounter, statics);

    ColumnMap map(std::move(slots));
    std::vector<int> rowsDown(cubes.size());
    std::vector<int> cameFrom(cubes.size());
    for (int r = 0; r < ren; ++r) {
        rowsDown[r] = map.getDisplacementForBlock(r);
        cameFrom[r] = r;
        cameFrom[r - rowsDown[r]] = r;
    }
    map.loadBalloons();
    for (int r = size().topRow(); r >= 0; --r) rowsDown[cameFrom[r]] += map.getDisplacementUpForBlock(r);

    for (int r = 0; r < ren; ++r) {
        if (rowsDown[r] == 0) continue;
        Block& cube = *cubes[r];
        cube.object().setActive(true);
        cube.enableBlock();
        cube.rowsToGetDown = rowsDown[r];
        cubesOnTheMove.push_back(&cube);
        rowsDown[r] > 0 ? cube.getDown() : cube.getUp();
    }
    refillColumn(c, map);
}

/// New cubes queue up above the tower. The last of them stays behind, hidden in the entry row.
void TowerControll::refillColumn(int c, ColumnMap& map) {
    const int entryRow = size().entryRow();
    const int count = map.getEmptyCount();
    for (int place = 1; place < count; ++place) {
        Block& cube = spawnBlock(entryRow, c);
        cube.ren = entryRow + place;
        cube.object().setPosition(Vec3(0, colHeight * static_cast<float>(cube.ren), 0));
        ++totalBlocksDestroyed;
        spawnObstacleConditions(c);
        map[entryRow] = ColumnSlot::Loose;
        cube.rowsToGetDown = map.getDisplacementForBlock(entryRow) + place;
        cubesOnTheMove.push_back(&cube);
        cube.forceGetDown();
    }
    if (count > 0) spawnEntryCube(c);
}

bool TowerControll::isPlayOnThisColumn(int r, int c) const {
    for (; r < ren; ++r)
        if (blockGrid(r, c)->isDetached || blockGrid(r, c)->open) return true;
    return false;
}

/// Only a leaving cube that has yet to drop the column counts. One that has done so will not close the gap under a
/// jail that opens just after.
bool TowerControll::isDetachOnThisColumn(int c) const {
    for (int r = 0; r < ren; ++r)
        if (blockGrid(r, c)->isDetached && !blockGrid(r, c)->isBussyFalling) return true;
    return false;
}

bool TowerControll::isStill() const {
    return waitingColumns.empty() && !isRunning(blast) && std::ranges::none_of(allCubes, &Block::isInMotion);
}
