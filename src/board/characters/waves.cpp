// The board's bookkeeping of the invaders: who enters where and when, and who has gone.

#include "board/characters/navigator.h"
#include "board/characters/npc.h"
#include "board/surroundings.h"
#include "platform/random.h"

#include <algorithm>

using namespace surroundings;

namespace {

constexpr int ironcladTemplate = 0;
/// For those that come back after a revival, and those from jails.
constexpr int latecomerTemplate = 1;
constexpr float entryTime = 0.3f;
constexpr float pauseBetweenWaves = 1;

void showEntry(Vec3 where) {
    instantiate(vfx().voodieSpawn, where, upright());
    audio::play(sounds().voodieSpawn);
}

} // namespace

void TowerControll::spawnCharsFloor() {
    std::vector<int> columns = levelData().charSpawners;
    if (columns.empty() && game().waves < 1) return;
    --game().leftWaves;
    if (columns.empty()) {
        const int count = game().numChars / game().waves;
        for (int i = 0; i < count; ++i) columns.push_back(std::max(game().leftWaves, 0) % col + i * (col / count));
    }

    // One that has left a jail since the last wave ended stays on, behind the new slots.
    for (const Ref<NPC>& survivor : std::exchange(NpcChars, std::vector<Ref<NPC>>(columns.size())))
        if (survivor) seat(*survivor, static_cast<int>(NpcChars.size()));
    for (int i = 0; i < std::ssize(columns); ++i)
        run(entering, spawnNewCharCoroutine(i, {0, columns[i]}, i % static_cast<int>(NpcCharsPrefabs.size()), true));
    after(0.5f, [this] { rig().navControll->createNeddles(NpcChars); });
}

/// The nearest settled cell towards the lower columns, row by row upwards; `wanted` itself when there is none.
Cell TowerControll::settledCellNear(Cell wanted) const {
    for (int r = wanted.row; r <= size().topRow(); ++r)
        for (int back = 0; back < col; ++back)
            if (const Cell cell{r, size().wrap(wanted.col - back)}; !blockGrid(cell)->isBussyFalling) return cell;
    return wanted;
}

Routine TowerControll::spawnNewCharCoroutine(int idChar, Cell cell, int tChar, bool spawnFlag) {
    if (!size().contains(cell.row, cell.col)) co_return;
    cell = settledCellNear(cell);
    const Vec3 foothold = pointAt(cell, &Block::walkPoint);
    if (spawnFlag && game().leftWaves + 1 == game().waves)
        voodiesSpawnPointsList.emplace_back(instantiate(voodieSpawnPoint, foothold, blockGrid(cell)->facing()));
    showEntry(foothold);
    co_await seconds(entryTime);
    spawnNextInvader(idChar, cell, tChar);
}

void TowerControll::spawnNextInvader(int idChar, Cell cell, int tChar) {
    ++charCounter;
    const int every = game().ironclad;
    const bool ironclad = every == 1 || (every > 0 && charCounter % every == 1);
    spawnNewChar(idChar, cell, ironclad ? ironcladTemplate : tChar, ironclad ? 2 : 1);
}

NPC& TowerControll::spawnNewChar(int idChar, Cell cell, int typeChar, int hits) {
    NPC& npc = instantiate(NpcCharsPrefabs[typeChar], pointAt(cell, &Block::walkPoint)).get<NPC>();
    npc.ren = cell.row;
    npc.col = cell.col;
    npc.hitPoints = hits;
    if (hits >= 2) npc.armour();
    seat(npc, idChar);
    return npc;
}

/// A slot that is taken, or not there, means a new one at the end.
void TowerControll::seat(NPC& npc, int slot) {
    if (slot >= std::ssize(NpcChars) || NpcChars[slot]) {
        slot = static_cast<int>(NpcChars.size());
        NpcChars.emplace_back();
    }
    NpcChars[slot] = npc;
    npc.npcID = slot;
}

void TowerControll::forceSpawnCharOnBlock(Block& cube) {
    // Its end will be counted like any other, and must not cost the waves one of theirs.
    ++game().leftChars;
    run(entering, spawnNewCharOnBlockCoroutine(cellOf(cube)));
}

Routine TowerControll::spawnNewCharOnBlockCoroutine(Cell cell) {
    co_await seconds(entryTime);
    showEntry(pointAt(cell, &Block::walkPoint));
    co_await seconds(entryTime);
    spawnNextInvader(static_cast<int>(NpcChars.size()), cell, latecomerTemplate);
}

void TowerControll::aNpcDie(NPC& npc) {
    std::ranges::replace(NpcChars, Ref<NPC>(npc), Ref<NPC>());
    if (inPathMode() || waveRemanent()) return;
    if (game().leftChars > 0) return void(run(entering, newWave()));
    for (const Ref<Object>& mark : std::exchange(voodiesSpawnPointsList, {})) mark->destroy();
}

void TowerControll::aNpcReachTop(NPC& npc) {
    NpcWinners.emplace_back(npc);
    std::ranges::replace(NpcChars, Ref<NPC>(npc), Ref<NPC>());
    if (inPathMode())
        after(0.5f, [this] { recalculateNPCPaths(); });
    else if (!waveRemanent() && game().leftChars > 0)
        run(entering, newWave());
}

bool TowerControll::waveRemanent() const {
    return isRunning(entering) || std::ranges::any_of(NpcChars, [](const Ref<NPC>& npc) { return npc.get(); });
}

Routine TowerControll::newWave() {
    co_await seconds(pauseBetweenWaves);
    spawnCharsFloor();
    run(routing, firstClimb());
}

Routine TowerControll::firstClimb() {
    co_await seconds(pauseBetweenWaves);
    if (!game().stop) co_await invaderPathCoroutine();
}

void TowerControll::getDownNpcsBy(int rows) {
    if (!inPathMode() && game().winChars >= game().towerHealt) {
        // The health is only refilled: a level has no invaders to spare for more arrivals than it began with.
        const int arrived = std::exchange(game().winChars, 0);
        game().leftChars += arrived;
        run(entering, spawnRandNPCsDelayedCoroutine(arrived, 5, 1.3f));
    }
    for (NPC* npc : characters()) {
        npc->ren = std::max(npc->ren - rows, 0);
        npc->resetNPCPosition();
    }
}

Routine TowerControll::spawnRandNPCsDelayedCoroutine(int npcsNum, int heighLimit, float delay) {
    co_await seconds(delay);
    std::vector<Cell> free;
    for (int r = 0; r < std::max(ren - heighLimit - 1, 1); ++r)
        for (int c = 0; c < col; ++c) {
            const Block& cube = *blockGrid(r, c);
            if (!cube.winConditionInstance && !cube.powerUpInstance && !cube.staticBlock) free.push_back({r, c});
        }
    // The goal may need them, so they come even to a tower without a free cube.
    if (free.empty())
        for (int c = 0; c < col; ++c) free.push_back({0, c});
    for (int i = 0; i < npcsNum; ++i) {
        const int slot = static_cast<int>(NpcChars.size());
        run(entering, spawnNewCharCoroutine(slot, platform::random().pick(free), latecomerTemplate, false));
    }
}

void TowerControll::showCharactersTheEnd(bool playerWon) {
    // Invaders cheer when the player loses; the path mode's climbers are on the player's side.
    const bool cheer = playerWon == inPathMode();
    for (NPC* npc : characters())
        cheer ? npc->winSecuenceByTime(static_cast<float>(npc->npcID + 2)) : npc->looseSecuence();
    for (float delay = 0; const Ref<NPC>& npc : NpcWinners)
        cheer ? npc->winSecuenceByTime(delay++) : npc->looseSecuence();
}

std::vector<NPC*> TowerControll::characters() const {
    std::vector<NPC*> present;
    for (const Ref<NPC>& npc : NpcChars)
        if (npc) present.push_back(npc.get());
    return present;
}

float TowerControll::maxCharHeight() const {
    float highest = 0;
    for (const NPC* npc : characters()) highest = std::max(highest, npc->npcModel->worldPosition().y);
    return highest;
}
