// The eater: a snake that turns one cube into its own body after every move.

#include "board/block_eater.h"
#include "board/surroundings.h"
#include "platform/random.h"

#include <algorithm>

using namespace surroundings;

namespace {

// Food must lie in rows 1 to 8, both included. Static cubes are exempt, because blockToEat tests
// staticBlock before it asks isValidFood.
constexpr int lowestFoodRow = 1;
constexpr int highestFoodRow = 8;

bool isValidFood(const Block& cube) {
    return cube.ren >= lowestFoodRow && cube.ren <= highestFoodRow && cube.isValidForBlockGenerator() && !cube.open;
}

} // namespace

void TowerControll::addBlockEater(Cell cell) {
    BlockEater& head = instantiate(templates::load("Conditions/BlockEater"), &object()).get<BlockEater>();
    standAt(head.object(), cell);
    head.ren = cell.row;
    head.col = cell.col;
    obstacles.blockEaterList.push_back(head);
}

// The segment goes to the head's old cell, so it must be placed, and take ren, col and dir from
// the head, before the head moves on below.
void TowerControll::moveBlockEater(BlockEater& head, Cell cell) {
    // The piece number is counted from Straight, so Straight itself gives the template suffix 'A'
    // and the number after it 'B'.
    const char piece = static_cast<char>('A' + head.chooseNextPiece() - BlockEater::Straight);
    const Template& look = templates::load(std::string("Conditions/BlockEaterBody") + piece);
    BlockEater& segment = instantiate(look, &object()).get<BlockEater>();
    standAt(segment.object(), {head.ren, head.col});
    segment.ren = head.ren;
    segment.col = head.col;
    segment.changedirection(head.dir);

    auto& body = obstacles.blockEaterBodyList;
    // The head may crawl onto a cell that its body already covers. The segment there is removed so
    // that the cell does not hold both.
    const auto crossed =
        std::ranges::find(body, cell, [](const Ref<BlockEater>& each) { return Cell{each->ren, each->col}; });
    if (crossed != body.end()) {
        (*crossed)->object().destroy();
        body.erase(crossed);
    }
    body.push_back(segment);

    standAt(head.object(), cell);
    head.ren = cell.row;
    head.col = cell.col;
    tween::punchScale(*head.model, Vec3(0.3f, 0.3f, 0), 0.4f, 3);
    audio::play(sounds().snakeEatBlock);
}

/// Turns the head to its food or, failing that, to a static cube that it can crawl over.
Block* TowerControll::blockToEat(BlockEater& head) {
    const int r = head.ren, c = head.col;
    // The index of a side doubles as the direction passed to changedirection: 0 left, 1 up, 2
    // right, 3 down.
    const Cell sides[] = {{r, leftBlock(c)}, {upBlock(r), c}, {r, rightBlock(c)}, {downBlock(r), c}};
    const int start = platform::random().integer(0, 4);
    head.backupDir();
    Block* choice = nullptr;
    for (int turn = 0; turn < 4; ++turn) {
        const int side = (start + turn) % 4;
        Block& cube = *blockGrid(sides[side]);
        // A side equal to the head's own cell is no neighbour and is skipped.
        if (sides[side] == Cell{r, c} || !(cube.staticBlock || isValidFood(cube))) continue;
        head.changedirection(side);
        choice = &cube;
        // Food ends the search, while a static cube is kept only as a fallback that a later side
        // may replace. With start 2, a static cube on the right and food below, the order 2, 3
        // settles on the food. The head turns along with each choice, so its direction matches the
        // cube returned.
        if (!cube.staticBlock) break;
    }
    return choice;
}

void TowerControll::blockEaterEat() {
    // Reversing the stored list on each call makes the heads take turns at choosing first.
    std::ranges::reverse(obstacles.blockEaterList);
    for (const Ref<BlockEater>& head : obstacles.blockEaterList) {
        Block* cube = blockToEat(*head);
        if (!cube) continue;
        cube->spawnEatParticles();
        cube->setStatic(false, false, true);
        moveBlockEater(*head, cellOf(*cube));
    }
}
