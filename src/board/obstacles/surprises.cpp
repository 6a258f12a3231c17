// Items that set something off: matchers that agree, random objects that open, and cupcakes that are ready.

#include "board/obstacles/item_models.h"
#include "board/obstacles/win_condition.h"
#include "board/surroundings.h"
#include "platform/random.h"

#include <algorithm>

using namespace surroundings;
using enum conditionType;

namespace {

constexpr int blockGeneratorSpawnMin = 4;
constexpr int blockGeneratorSpawnMax = 6;
/// A cupcake never reaches straight along its row or column.
constexpr int columnsReached[] = {3, 2, 1, -1, -1, -2};
constexpr int rowsReached[] = {-3, -2, -1, 1, 1, 2};
// Draws that hit an unsuitable cube are wasted, so this ends the loop when too few suitable cubes
// are in reach.
constexpr int mostDraws = 100;

} // namespace

bool TowerControll::checkMatch() const {
    const std::vector<Block*> matchers = obstacles.listOf(matcher).cubes();
    // A single matcher that differs or is still moving spoils the match for all of them.
    return matchers.size() >= 2 && std::ranges::all_of(matchers, [&](const Block* cube) {
               return isAtRest(*cube) &&
                      cube->winConditionInstance->getMatch() == matchers.front()->winConditionInstance->getMatch();
           });
}

void TowerControll::addMatchBlocks() {
    if (!checkMatch()) return;
    for (Block* cube : obstacles.listOf(matcher).cubes())
        if (!isSelected(cube)) selectedBlocks.push_back(cube);
    // Emptying the list keeps the same matchers from matching again while they are being removed.
    obstacles.listOf(matcher).clear();
    obstacles.forceMatcher = true;
}

void TowerControll::spawnRandObject(Block& cube, int pick) {
    if (cube.isBussyFalling) return;
    const ItemOrder order =
        itemOfPick(pick, cube.originalColor, cube.ren == 0, cube.ren >= size().topRow(), platform::random());
    const bool trap = order.kind == ballon || order.kind == voodieBallon;
    // addItem refuses a cube that still carries an item, so the opened object must have left the
    // cube by now.
    WinCondition* item = addItem(order, cellOf(cube), trap);
    if (!item || !trap) return;
    item->gravityOff = true;
    obstacles.trapBalloons.add(cube);
}

void TowerControll::releaseTrapBallons() {
    // cubes() yields only cubes that still carry their listed balloon, so the item can be read
    // without a null test.
    for (Block* cube : obstacles.trapBalloons.cubes()) cube->winConditionInstance->gravityOff = false;
    obstacles.trapBalloons.clear();
}

void TowerControll::blockGeneratorStartSpawning(Block& cupcake, int color) {
    Random& chance = platform::random();
    // A colour past the last one wraps round: with 6 colours, 7 becomes 1.
    color %= ::cube::colorCount;
    int left = chance.integer(blockGeneratorSpawnMin, blockGeneratorSpawnMax + 1);
    for (int draw = 0; left > 0 && draw < mostDraws; ++draw) {
        // Rows are clamped while columns wrap round the tower. From row 1, a draw of -3 gives row
        // 0.
        const int row = std::clamp(cupcake.ren + chance.pick(rowsReached), 0, size().topRow());
        Block& cube = *blockGrid(row, size().wrap(cupcake.col + chance.pick(columnsReached)));
        if (!cube.isValidForBlockGenerator() || cube.open || isSelected(&cube)) continue;
        // Only a cube that is really recoloured counts towards the 4 to 6.
        --left;
        cube.setMaterial(color);
        instantiate(vfx().particleOpenBchameleon, cube.jumpPoint());
        cube.swap();
        cupcake.winConditionInstance->object().get<CupcakeController>().CreateFrostingBlob(*cube.blockMesh,
                                                                                           ::cube::colors[color]);
    }
}
