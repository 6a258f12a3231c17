/*
 * Recycles the tower's cubes and keeps the grid in step with them. spawnBlock draws a cube by
 * colour, puts it in a cell and resets its state; returnToPool files it for the next draw. The
 * front cube of initialBlockList stands in for "no cube" in cleared cells and serves pointAt as a
 * model, so stockPools must run before either is used.
 */
#include "board/surroundings.h"
#include "platform/log.h"
#include "platform/random.h"

#include <algorithm>

using namespace surroundings;

namespace {

/// The first cube of a pool never leaves it, and a draw needs one more.
constexpr std::size_t smallestPool = 2;

} // namespace

// The cube is only registered in allCubes; the caller files it in a pool or puts it in a cell.
Block* TowerControll::addCube(int color) {
    return allCubes.emplace_back(makeCube(object(), color));
}

std::vector<Block*>& TowerControll::poolOf(int color) {
    return color < avalibleMaterials ? initialBlockList : remanentBlockList;
}

void TowerControll::stockPools() {
    while (initialBlockList.size() < smallestPool) initialBlockList.push_back(addCube(0));
}

/// A pool grows by the cube that it lacks, so it never runs dry of a colour and a level makes no more than it uses.
Block& TowerControll::takeFromPool(int color) {
    std::vector<Block*>& pool = poolOf(color);
    // stockPools leaves remanentBlockList alone, so that one may be empty; this test also keeps
    // begin() + 1 valid.
    if (pool.size() > smallestPool) {
        const auto found =
            std::find_if(pool.begin() + 1, pool.end(), [&](Block* cube) { return cube->color == color; });
        if (found != pool.end()) {
            Block& cube = **found;
            pool.erase(found);
            return cube;
        }
    }
    return *addCube(color);
}

void TowerControll::returnToPool(Block* cube) {
    // Purged before the duplicate test, so a second call still clears the lists but files the cube
    // only once.
    std::erase(cubesOnTheMove, cube);
    std::erase(selectedBlocks, cube);
    std::erase(nextMoveBlocks, cube);
    std::vector<Block*>& pool = poolOf(cube->originalColor);
    if (std::ranges::find(pool, cube) != pool.end()) return;
    pool.push_back(cube);
    cube->object().name = "onPool";
}

/// Drawing the colour rather than the cube keeps refills evenly mixed, whatever the player has been clearing.
Block& TowerControll::spawnBlock(int r, int c) {
    return spawnBlock(r, c, platform::random().integer(0, avalibleMaterials));
}

Block& TowerControll::spawnBlock(int r, int c, int color) {
    // This overrides a requested colour too: with five materials and a cool-down on 4, a 4 becomes
    // 0.
    if (color == colorCoolDown) color = (color + 1) % avalibleMaterials;
    Block& cube = takeFromPool(color);
    blockGrid(r, c) = &cube;
    cube.ren = r;
    cube.col = c;
    cube.isBussyFalling = false;
    cube.isDetachableDummy = false;
    cube.avoidUndone = avoidUndone;
    cube.isDetachable = !inPathMode();
    // The row gives only the height and the column only the turn about the tower's axis.
    cube.object()
        .setPosition(Vec3(0, colHeight * static_cast<float>(r), 0))
        .setEuler({0, static_cast<float>(c * size().degreesPerColumn()), 0})
        .name = "OnGrid";
    cube.enableBlock();
    return cube;
}

Block& TowerControll::spawnEntryCube(int c) {
    Block& cube = spawnBlock(size().entryRow(), c);
    cube.object().setActive(false);
    cube.fixWinPoint();
    return cube;
}

void TowerControll::clearBlockPosition(int r, int c, Block* cube) {
    // A cube that has already been replaced here must not wipe out its successor.
    if (!size().contains(r, c) || blockGrid(r, c) != cube) return;
    blockGrid(r, c) = initialBlockList.front();
    initialBlockList.front()->isBussyFalling = true;
}

void TowerControll::updateBlockPosition(int r, int c, Block* cube) {
    if (!size().contains(r, c)) return;
    Block* displaced = std::exchange(blockGrid(r, c), cube);
    if (displaced != cube && displaced != initialBlockList.front() && !displaced->isDetached)
        displaced->forceToPoolDelayed();
}

Vec3 TowerControll::pointAt(Cell cell, Vec3 (Block::*anchor)() const) const {
    const Block& model = *initialBlockList.front();
    const Vec3 offset = model.object().toLocal((model.*anchor)());
    const Quat turn = aroundAxis(axis::up, static_cast<float>(cell.col * size().degreesPerColumn()));
    return turn * offset + axis::up * (colHeight * static_cast<float>(cell.row));
}

void TowerControll::printMatrix() const {
    static constexpr std::array tags{"gray", "yellow", "red", "blue", "purple", "green", "orange"};
    logLine(LogLevel::Info, std::string(129, '-'));
    for (int r = ren - 1; r >= 0; --r) {
        std::string line = fmt::format("r{:02}: | ", r + 1);
        for (int c = col - 1; c >= 0; --c) {
            const int color = blockGrid(r, c)->color;
            // Colour -1 maps to gray and 5 to orange; anything outside that range prints black.
            const auto tag = static_cast<std::size_t>(color + 1);
            line +=
                fmt::format("<color={}>{}</color> | ", tag < tags.size() ? tags[tag] : "black", std::abs(color) % 10);
        }
        logLine(LogLevel::Info, line);
    }
}
