/*
 * Leads a character along the path it was handed. A new path is loaded into the mover and waits
 * until moveOnPath starts the walk; reachPathPosition then takes each reached point as the
 * character's cell and chooses the clip that leads to the next one. walkPathIndex, the last point
 * reached, ties the path to the clips. Outside the path mode the walker stops at a newly reached
 * cell below the entry row, and needs moveOnPath again to go on.
 */
#include "board/characters/npc.h"

#include "board/rules/far_side.h"
#include "board/surroundings.h"
#include "engine/animation/animator.h"
#include "engine/waypoint_mover.h"

using namespace surroundings;

namespace {

/// The worth of gems on one walk that is celebrated.
constexpr int comboMin = 6;

} // namespace

bool NPC::isOcluded() const {
    return farSideAt(rig().yaw(), theBoard().size()).hides(col);
}

bool NPC::isWalking() const {
    return mover->isWalking();
}

void NPC::newWalkPath(std::vector<PathPoint> path) {
    walkPath = std::move(path);
    walkPathIndex = 0;
    std::vector<Vec3> points;
    points.reserve(walkPath.size());
    for (const PathPoint& point : walkPath) points.push_back(point.position);
    mover->setPath(std::move(points));
}

void NPC::moveOnPath() {
    if (walkPath.empty() || !isTouchable() || isCaptured()) return;
    // It is walled in: its own cube has opened, and there is nowhere to climb.
    const bool goesNowhere = walkPath.front().cell == walkPath.back().cell;
    if (inPathMode() && goesNowhere && !theBoard().blockGrid.empty() && theBoard().blockGrid(cell())->open)
        return killNPC();
    mover->startWalk();
    setAnimation();
}

void NPC::updateToNearestBlock() {
    if (walkPathIndex + 1 >= std::ssize(walkPath) || !theBoard().size().contains(ren, col)) return;
    const auto distanceTo = [this](Cell to) {
        return glm::distance(spawnPoint->worldPosition(), theBoard().pointAt(to, &Block::decalPoint));
    };
    const Cell next = walkPath[walkPathIndex + 1].cell;
    // Only ren and col change here, on a tie nothing does. walkPathIndex stays, so the point still
    // counts as ahead when the walker gets there.
    if (distanceTo(next) >= distanceTo(cell())) return;
    ren = next.row;
    col = next.col;
}

void NPC::reachPathPosition(int index) {
    // The index only grows, so a point reported twice is handled once.
    if (index <= walkPathIndex || index >= std::ssize(walkPath)) return;
    // Reading the flag clears it, so it stops one step only, and the return comes before the index
    // and the cell change.
    if (std::exchange(secondBlockPatch, false)) return forceStand();
    walkPathIndex = index;
    const Cell reached = walkPath[index].cell;
    const bool inEntryRow = reached.row >= theBoard().size().entryRow();
    // A climber of the path mode walks on: the next cell may be in the middle of a jump.
    if (!inPathMode() && reached != cell() && !inEntryRow)
        forceStand();
    else
        setAnimation();
    ren = reached.row;
    col = reached.col;
    reachTopFlag |= inEntryRow;

    // The web goes on the cube below the new cell; row 0 has none.
    if (typeNpc == npcType::spider && ren > 0 && !theBoard().blockGrid.empty())
        theBoard().blockGrid(ren - 1, col)->fireWeb(webMaterial, webParticle);
    // With five points this runs at index 3 and again at 4. The first run empties tmpCollection,
    // so the second celebrates only what was gathered since.
    if (index >= std::ssize(walkPath) - 2) run(triggerCombo());
}

// Works from ren and col, so a caller that moves the character sets them first, as getDownNpcsBy
// does.
void NPC::resetNPCPosition() {
    npcModel->setWorldPosition(theBoard().pointAt(cell(), &Block::walkPoint));
    newWalkPath(theBoard().findInvaderPath(*this));
    moveOnPath();
}

void NPC::pauseMovement() {
    mover->stopWalk();
}

void NPC::forceStand() {
    show(inPathMode() ? "idle" : "scaleIdle");
    pauseMovement();
    voice->stopPlaying();
}

std::optional<Cell> NPC::getFinalPathElementPos() const {
    return walkPath.empty() ? std::nullopt : std::optional(walkPath.back().cell);
}

void NPC::rideOn(Object& cube) {
    forceStand();
    // A cube squashes about its own middle, which would throw a model far from this object off its place.
    object().setWorldPosition(npcModel->worldPosition());
    // Must follow the line above, which still reads where the model stands.
    npcModel->setPosition(Vec3(0));
    object().setParent(&cube);
}

void NPC::stepOff(Cell at) {
    object().setParent(nullptr);
    object().setScale(1);
    ren = at.row;
    col = at.col;
}

std::string_view NPC::selectAnimation() const {
    // Covers an empty path too, so the lookups below stay in range.
    if (walkPathIndex + 1 >= std::ssize(walkPath)) return inPathMode() ? "idle" : "scaleIdle";
    const bool moves = walkPath[walkPathIndex].position != walkPath[walkPathIndex + 1].position;
    switch (walkPath[walkPathIndex].tag) {
        using enum PathPoint::Tag;
    case Stand:
    case Walk: return moves ? "walk" : "idle";
    case Grab: return moves ? "climb" : "walk";
    case Climb: return "climb";
    case Jump: return "jump";
    case Fall: return "fall";
    case Scale: return "scale";
    case ScaleLR: return "scaleLR";
    }
    return "idle";
}

void NPC::setAnimation() {
    const std::string_view clip = selectAnimation();
    show(clip);
    // The step sound is started only when silent, so it runs on unbroken from one cell to the
    // next.
    if (clip != "walk" && clip != "scale" && clip != "scaleLR")
        voice->stopPlaying();
    else if (!voice->isPlaying() && !isOcluded())
        voice->play();
    if ((clip == "jump" || clip == "fall") && !isOcluded()) audio::play(jumpSound);
}

Routine NPC::triggerCombo() {
    if (std::exchange(tmpCollection, 0) < comboMin) co_return;
    co_await seconds(0.5f);
    show("combo");
    if (!isOcluded()) instantiate(winParticles, npcModel->worldPosition(), upright());
    co_await seconds(0.5f);
    if (!isOcluded()) audio::play(winSound);
}
