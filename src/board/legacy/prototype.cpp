/*
 * Builds a tower of cubes, lets the player tap together a selection of one colour, and sends the
 * characters walking over what is open. `onStart` fills the grid first, since the recolouring, the
 * walls and the per-frame ledges read it. Touch-down grows `selectedBlocks` or drops it; touch-up
 * opens a large enough selection, routes the characters and clears the selection. At the end, a
 * separate component starts a character on a ready-made path.
 */
#include "board/legacy/prototype.h"

#include "board/block.h"
#include "board/legacy/path_mode.h"
#include "board/legacy/path_search.h"
#include "board/legacy/smoothing.h"
#include "engine/input.h"

void Prototype::onStart() {
    CreateCilinder();
    after(0.1f, [this] {
        // With 20 rows this passes 19, so rows 0 to 18 may be recoloured and row 19 is only
        // compared with. It runs before the walls exist because static cubes are skipped.
        reduceFragmentation(blockGrid, {ren, col}, ren - 1);
        CreateStaticWalls();
    });
    gestures().touchDown.connect(
        *this, [this](const Gesture& touch) { On_TouchDown(touch.picked ? touch.picked->find<Block>() : nullptr); });
    gestures().touchUp.connect(*this, [this](const Gesture&) { On_TouchUp(); });
}

void Prototype::onUpdate() {
    for (Block* cube : blockGrid) showLedge(*cube, ledgePrefab);
}

void Prototype::CreateCilinder() {
    const TowerSize size{ren, col};
    blockGrid = TowerGrid<Block*>(size);
    for (int c = 0; c < col; ++c)
        for (int r = 0; r < ren; ++r) {
            Block& cube = *(blockGrid(r, c) = gajos());
            cube.ren = r;
            cube.col = c;
            cube.isBussyFalling = false;
            // The cubes of a row share one position on the axis; the turn about the vertical is
            // what sets the columns apart.
            cube.object().setPosition(Vec3(0, colHeight * static_cast<float>(r), 0));
            cube.object().setEuler({0, static_cast<float>(c * size.degreesPerColumn()), 0});
        }
}

void Prototype::CreateStaticWalls() {
    constexpr int pillars = 4;
    constexpr int height = 3;
    // With 30 columns, integer division gives a first pillar at 3 and a spacing of 7, so the
    // pillars stand in columns 3, 10, 17 and 24.
    for (int pillar = 0; pillar < pillars; ++pillar)
        for (int r = 0; r < height; ++r) blockGrid(r, col / 8 + pillar * (col / pillars))->setStatic(true, false, true);
}

void Prototype::On_TouchDown(Block* touched) {
    if (!touched) return resetSelection();
    if (!selectedBlocks.empty()) {
        const Block* last = selectedBlocks.back();
        // A repeated touch on the newest cube changes nothing, while one on an earlier cube drops
        // the whole selection.
        if (touched == last) return;
        if (touched->color != last->color || touched->staticBlock || touched->alreadySelected) return resetSelection();
    }
    touched->selectBlock();
    touched->addMarker();
    selectedBlocks.push_back(touched);
}

void Prototype::On_TouchUp() {
    const int count = static_cast<int>(selectedBlocks.size());
    if (count >= minimunNumBlockSelection)
        for (int i = 0; i < count; ++i) selectedBlocks[i]->OpenCloseDelayed(i + 1, count);
    route();
    resetSelection();
}

void Prototype::resetSelection() {
    // The list is emptied before the loop starts, so it is already clear while the cubes are being
    // deselected.
    for (Block* cube : std::exchange(selectedBlocks, {})) cube->deselectBlock();
}

void Prototype::route() {
    std::vector<Cell> taken;
    for (const Ref<NPC>& npc : NpcChars) {
        PathSearch search({ren, col}, [this](Cell cell) { return blockGrid(cell)->open; });
        search.markNpcsPosition(taken);
        search.floodFromGoal(npc->cell());
        std::vector<PathPoint> path;
        for (const Cell cell : search.walkFrom(npc->cell()))
            path.push_back({blockGrid(cell)->walkPoint(), cell, PathPoint::Tag::Walk});
        // Later characters are given the cells where earlier ones will end. The character's own
        // cell is set to its goal at once, so the next route starts there even if the walk is
        // still going on.
        taken.push_back(path.back().cell);
        npc->ren = taken.back().row;
        npc->col = taken.back().col;
        npc->newWalkPath(std::move(path));
        npc->moveOnPath();
    }
}

void DynamicWayPointSystem::onStart() {
    npc->newWalkPath(wayPoints);
    after(1, [this] { npc->moveOnPath(); });
}
