#include "board/legacy/path_mode.h"

#include "board/characters/navigator.h"
#include "board/legacy/walk_plan.h"
#include "board/surroundings.h"
#include "engine/draw/mesh_renderer.h"

#include <algorithm>

using namespace surroundings;

namespace {

/// A point of a cube, and how far under it a character's feet are when it passes there.
struct Foothold {
    Vec3 (Block::*point)() const;
    float drop = 0;
};
/// By `WalkPlan::Anchor`.
constexpr Foothold footholds[] = {{&Block::walkPoint},
                                  {&Block::jumpPoint, 0.3f * cube::side},
                                  {&Block::climbPointL, cube::side / 2},
                                  {&Block::climbPointR, cube::side / 2},
                                  {&Block::climbPointC},
                                  {&Block::jumpPointC},
                                  {&Block::winPoint}};

/// Long enough for any cube of a path to have opened.
constexpr float openingTime = 0.2f;

} // namespace

void showLedge(Block& cube, const Template& ledge) {
    Object* shown = cube.blockMesh->findChild(ledge.name + "(Clone)");
    const bool standsOut = cube.open && cube.object().scale().x > 1;
    // A spider's web is a ledge as it is, and a stone one would hide it.
    const auto isWeb = [&] { return cube.blockMesh->get<MeshRenderer>().material.picture.name() == "board/web"; };
    if (standsOut && !shown && !isWeb()) instantiate(ledge, cube.blockMesh.get());
    if (shown) shown->setActive(cube.open && !cube.ocluded);
}

void PathMode::onCreate() {
    board = &object().get<TowerControll>();
}

void PathMode::onUpdate() {
    for (Block* cube : board->blockGrid) showLedge(*cube, ledgePrefab);
}

void PathMode::spawnCharsWall() {
    --game().leftWaves;
    const int count = game().waves > 0 ? std::min(game().numChars / game().waves, board->size().topRow()) : 0;
    for (int i = 0; i < count; ++i) {
        const Cell cell{i == 0 ? 0 : i + 1, i * (board->col / count)};
        board->spawnNewChar(i, cell, i % static_cast<int>(board->NpcCharsPrefabs.size()), 1);
        if (i > 0) board->blockGrid(i, cell.col)->OpenClose();
    }

    // The best climbers choose their ledges first.
    std::ranges::stable_sort(board->NpcChars, std::greater{}, [](const Ref<NPC>& npc) { return npc->typeNpc; });
    for (int slot = 0; slot < count; ++slot) board->NpcChars[slot]->npcID = slot;
    rig().navControll->createNeddles(board->NpcChars);
}

void PathMode::route() {
    board->run(TowerControll::routing, npcPathCoroutine());
}

Routine PathMode::npcPathCoroutine() {
    do co_await seconds(0.1f);
    while (board->isLocked());

    std::vector<Cell> taken;
    for (NPC* npc : board->characters()) {
        if (!npc->reachTopFlag && !npc->winner) routeOne(*npc, taken);
        taken.push_back(npc->getFinalPathElementPos().value_or(npc->cell()));
    }
}

void PathMode::routeOne(NPC& npc, const std::vector<Cell>& taken) {
    // Its own cube is still opening: it holds on, and is routed again when the cube lets go.
    if (Block* own = board->blockGrid(npc.cell()); own->open && !own->staticBlock) {
        own->captureNPC();
        after(openingTime, [own] { own->releaseNPC(); });
        return;
    }

    const auto isOpen = [this](Cell cell) { return board->blockGrid(cell)->open; };
    PathSearch search(board->size(), isOpen, rig().killBoxRow);
    search.markNpcsPosition(taken);
    if (const auto goal = search.findGoal(npc.cell(), npc.typeNpc)) {
        const bool onLastChain = npc.ren == board->lastSelectionHiger.row + 1;
        search.patchPath(*goal, onLastChain ? sideTowardsLastChain(npc.col) : search.onwardSide(),
                         [this](Cell cell) { return board->isThereAnyNPC(cell.row, cell.col); });
    }

    const WalkPlan plan = planWalk(search.walkFrom(npc.cell()), npc.typeNpc, board->size(), isOpen);
    if (npc.typeNpc == NPC::npcType::spider)
        for (const Cell gap : plan.gaps) board->blockGrid(gap)->prepareWeb();
    std::vector<PathPoint> path;
    for (const WalkPlan::Step& step : plan.steps) {
        const Foothold hold = footholds[static_cast<int>(step.anchor)];
        path.push_back({board->pointAt(step.cell, hold.point) - axis::up * hold.drop, step.cell, step.tag});
    }
    npc.newWalkPath(std::move(path));
    npc.moveOnPath();
}

/// The shorter way round to the highest cube of the last path played.
int PathMode::sideTowardsLastChain(int npcCol) const {
    const int ahead = board->lastSelectionHiger.col - npcCol;
    const bool direct = 2 * std::abs(ahead) < board->col;
    return (ahead > 0) == direct ? 1 : -1;
}
