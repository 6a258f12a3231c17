// How the board sends the invaders on after a move, and what it knows of their places.

#include "board/characters/fliying_npc.h"
#include "board/characters/npc.h"
#include "board/legacy/path_mode.h"
#include "board/rules/climb_route.h"
#include "board/surroundings.h"
#include "platform/random.h"

#include <algorithm>

using namespace surroundings;

namespace {

/// An invader in one of this many rows from the top, the entry row included, worries the mascot.
constexpr int dangerousRows = 4;
// With fewer moves left than this the mascot stays worried, even when no invader is near the top.
constexpr int enoughMoves = 6;

} // namespace

void TowerControll::recalculateNPCPaths() {
    if (inPathMode())
        object().get<PathMode>().route();
    else if (!characters().empty())
        run(routing, invaderPathCoroutine());
}

Routine TowerControll::invaderPathCoroutine() {
    // Waits at least a tenth of a second and then polls at the same pace until the board is
    // unlocked.
    do co_await seconds(0.1f);
    while (isLocked());
    // The ending may have begun during the wait, and then nobody sets out any more.
    if (endSecuence) co_return;
    for (NPC* npc : characters()) {
        if (npc->winner) continue;
        // This has to come first, because the route is sought from the invader's cell.
        npc->updateToNearestBlock();
        npc->newWalkPath(findInvaderPath(*npc));
        npc->moveOnPath();
    }
}

// The path begins where the model is now, not at the walk point of its cell, so an invader caught
// between two cells goes on from there.
std::vector<PathPoint> TowerControll::findInvaderPath(const NPC& npc) const {
    const auto holdAt = [this](Cell cell) {
        const Block& cube = *blockGrid(cell);
        return climbing::Hold{.isStatic = cube.staticBlock,
                              .hasOrnament = static_cast<bool>(cube.ornamentInstance),
                              .isLeaving = cube.isDetachable && cube.open && !cube.staticBlock,
                              .isUnsettled = cube.isBussyFalling};
    };
    std::vector<PathPoint> path{{npc.npcModel->worldPosition(), npc.cell(), PathPoint::Tag::Scale}};
    for (const Cell cell : climbing::routeFrom({size(), holdAt}, npc.cell(), platform::random())) {
        // A tag describes the step that leaves its point, so a sideways step changes the point
        // before it. For the cells (2,5), (2,6), (3,6) the first point becomes ScaleLR and the
        // second stays Scale.
        if (cell.row == path.back().cell.row) path.back().tag = PathPoint::Tag::ScaleLR;
        path.push_back({pointAt(cell, &Block::walkPoint), cell, PathPoint::Tag::Scale});
    }
    return path;
}

void TowerControll::checkDangerousNPC() {
    if (NpcChars.empty() || endSecuence) return;
    // With ren at 12, an invader in row 8 or higher is a danger.
    danger = std::ranges::any_of(characters(), [this](const NPC* npc) { return npc->ren >= ren - dangerousRows; });
    if (danger && !mascot().lastMovesAchived) {
        mascot().playLastMoves();
    } else if (!danger && movesLeft() >= enoughMoves && mascot().lastMovesAchived) {
        mascot().lastMovesFlag = mascot().lastMovesAchived = false;
        mascot().playIdle();
    }
}

// Winners are passed over, so they can no longer be hit through their cell. The result is null if
// nobody else stands there.
NPC* TowerControll::getAnyNPC(int r, int c) const {
    for (const Ref<NPC>& npc : NpcChars)
        if (npc && !npc->winner && npc->cell() == Cell{r, c}) return npc.get();
    return nullptr;
}

void TowerControll::killNPC(int r, int c) {
    if (NPC* npc = getAnyNPC(r, c)) npc->getHit(1);
}

bool TowerControll::areCharactersStill() const {
    // A running routine counts as movement too: while routing waits for the board, no invader need
    // be walking yet.
    return !isRunning(entering) && !isRunning(routing) && std::ranges::none_of(characters(), &NPC::isWalking) &&
           std::ranges::none_of(flyingVoodieList, [](const Ref<FliyingNPC>& voodie) { return voodie->flying; });
}
