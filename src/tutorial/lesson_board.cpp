// What a lesson does to the tower, and what it lets the player do to it.

#include "board/block_power_up.h"
#include "board/obstacles/item_codes.h"
#include "board/obstacles/ring_swapper.h"
#include "board/surroundings.h"
#include "tutorial/board_set_ups.h"

#include <algorithm>

using namespace surroundings;

namespace {

bool hasCell(Cell cell) {
    return theBoard().size().contains(cell.row, cell.col);
}

void place(conditionType item, Cell cell) {
    TowerControll& board = theBoard();
    if (item != conditionType::pup1) return void(board.addItem({item}, cell));
    Block& cube = *board.blockGrid(cell);
    // A power-up that already sits on the cube is taken off before the new one is set, which keeps
    // the cube's original colour.
    if (cube.powerUpInstance) cube.resetPowerUp();
    board.widerThanTall = true;
    cube.setPowerUp(board.translatePowerUpType(board.minCombination.arrow), cube.originalColor);
}

} // namespace

// The order matters: items are placed first, so that the scaling and the search for a power-up
// meet the finished set-up. The set-up is chosen by maxLevel, not by level, and achievements are
// barred even when nothing is set up.
void GameTutorial::tutorialDefend(int tIndex) {
    allowAchievements = false;
    const lessons::SetUp* setUp = lessons::setUpOf(game().maxLevel, tIndex);
    if (disableTutorial || !isFirstPlay() || !setUp) return;

    TowerControll& board = theBoard();
    for (const Cell cell : setUp->placed)
        if (hasCell(cell)) place(setUp->item, cell);
    for (const Cell cell : setUp->enlarged) {
        enlarge(cell, false);
        if (setUp->bubbles) board.scaleHangingTutorial(conditionType::bubble, cell);
    }
    for (const Cell cell : setUp->featured) enlarge(cell, true);
    for (const Cell cell : setUp->reset)
        if (hasCell(cell)) shrink(*board.blockGrid(cell));

    if (!setUp->hand) return;
    Cell target = *setUp->hand;
    // The power-up may stand in one of several cells. With cells A, B and C and power-ups on B and
    // C, the hand goes to C, the last one; with none, it keeps to the set-up's own cell.
    for (const Cell cell : setUp->powerUpAmong)
        if (hasCell(cell) && board.blockGrid(cell)->powerUpInstance) target = cell;
    if (!setUp->powerUpAmong.empty()) enlarge(target, true);
    pointAtCell(target);
}

// The list is what unMasckTower later scales back, so a cube that is scaled must be in it; a
// falling cube is neither scaled nor listed.
void GameTutorial::enlarge(Cell cell, bool asPowerUp) {
    if (!hasCell(cell)) return;
    Block& cube = *theBoard().blockGrid(cell);
    if (cube.isBussyFalling) return;
    asPowerUp ? cube.tutorialPUScale() : cube.tutorialScale();
    if (std::ranges::count(enlarged, &cube) == 0) enlarged.push_back(&cube);
}

void GameTutorial::shrink(Block& cube) {
    cube.resetScale();
    std::erase(enlarged, &cube);
}

// pointedCell makes placeMarks position the tap words and is where pointedGroup starts; stopHand3d
// clears it.
void GameTutorial::pointAtCell(Cell cell) {
    if (!hasCell(cell)) return;
    tutorialMarkBlock(theBoard().pointAt(cell, &Block::decalPoint));
    pointedCell = cell;
}

bool GameTutorial::isGuiding() const {
    return !disableTutorial && masked;
}

/// The player watches what the lesson's move does, and nothing may cover it.
bool GameTutorial::isMovePlaying() const {
    return !disableTutorial && !(theBoard().phase() == LevelPhase::Playing && theBoard().isStill());
}

/// What a tap under the hand would play; nothing where it would play nothing.
std::vector<Block*> GameTutorial::pointedGroup() const {
    if (!pointedCell) return {};
    const TowerControll& board = theBoard();
    Block* cube = board.blockGrid(*pointedCell);
    if (!isAtRest(*cube)) return {};
    if (game().powerUps()) return {cube};
    std::vector<Block*> group = board.groupAt(*pointedCell);
    // Too small a group plays nothing: with a minimum of 3, two cubes give an empty list. A cube
    // with a power-up is exempt, so its group is kept at whatever size.
    if (!cube->powerUpInstance && std::ssize(group) < board.minimunNumBlockSelection) group.clear();
    return group;
}

bool GameTutorial::allows(const Block& touched) const {
    if (!isGuiding()) return true;
    // Under the mask and without a hand on the tower, no cube may be touched.
    if (!pointedCell || !theBoard().isStill()) return false;
    // With nothing to play under the hand, any move leads on.
    const std::vector<Block*> group = pointedGroup();
    return group.empty() || std::ranges::count(group, &touched) > 0;
}

// While the mask is up, a booster passes only on the level that teaches it.
bool GameTutorial::allows(Booster booster) const {
    return !isGuiding() || boosters::factsOf(booster).tutorialLevel == game().level;
}

// The result may name a cube twice, for instance when an enlarged cube is also the pointed one.
std::vector<Block*> GameTutorial::cubesInTheLight() const {
    if (!isGuiding()) return {};
    const TowerControll& board = theBoard();
    std::vector<Block*> cubes = enlarged;
    for (const Ref<RingSwapper>& lane : board.obstacles.ringSwapperList)
        for (int c = 0; c < board.col; ++c) cubes.push_back(board.blockGrid(lane->row, c));
    // A dialog that singles nothing out speaks of the level's items.
    if (cubes.empty() && !pointedCell && dialogOkButton->isActive())
        for (Block* cube : board.blockGrid)
            if (cube->winConditionInstance) cubes.push_back(cube);
    if (!pointedCell || board.isLocked()) return cubes;

    cubes.push_back(board.blockGrid(*pointedCell));
    const std::vector<Block*> group = pointedGroup();
    // An empty group must leave here, since front() is read below.
    if (group.empty() || game().powerUps() || dialogOkButton->isActive()) return cubes;
    cubes.insert(cubes.end(), group.begin(), group.end());
    // The items that the move will hit show what it is good for.
    const blockPowerUp* powerUp = group.front()->powerUpInstance.get();
    for (Block* hit : powerUp ? board.powArea(*pointedCell, powerUp->powerUpType, -1) : board.itemsBeside(group))
        if (hit->winConditionInstance) cubes.push_back(hit);
    return cubes;
}
