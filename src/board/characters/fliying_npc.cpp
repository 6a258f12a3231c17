/*
 * Gives each flying voodie its turn, in which it hops to another cell or lays an obstacle in its
 * own. The count in spawnMoves decides which: it is drawn when negative, falls with the turns and
 * is reset by laying. A hop changes ren and col at once, while the tweens bring the model after
 * them and flying stays true until they end. The collider is on for the first quarter of a flight,
 * off for the rest and on again at landing.
 */
#include "board/characters/fliying_npc.h"

#include "board/characters/defeat.h"
#include "board/surroundings.h"
#include "engine/animation/animator.h"
#include "engine/physics.h"
#include "platform/random.h"

#include <algorithm>

using namespace surroundings;

namespace {

constexpr int blockRadius = 4;
constexpr float secondsPerUnit = 1.3f;
constexpr float swingOut = -0.33f;
constexpr std::string_view flight = "flight";
constexpr std::string_view flutter = "flutter";

} // namespace

void TowerControll::addFlyingVoodie(int r, int c) {
    const Object& cube = blockGrid(r, c)->object();
    auto& voodie = instantiate(flyingVoodiePrefab, cube.worldPosition(), cube.worldRotation()).get<FliyingNPC>();
    voodie.ren = r;
    voodie.col = c;
    voodie.flyingVoodieSpawnRate = levelData().getTemplateMetaData("flyingVoodieSpawnRate");
    flyingVoodieList.emplace_back(voodie);
}

// The caller passes itself as the exception, or its own cell would count as taken.
bool TowerControll::flyingVoodieIn(int r, int c, const FliyingNPC* except) const {
    return std::ranges::any_of(flyingVoodieList, [&](const Ref<FliyingNPC>& voodie) {
        return voodie != except && voodie->ren == r && voodie->col == c;
    });
}

void TowerControll::flyingVoodiesFly() {
    // A copy, since what one lays may be another voodie.
    for (const Ref<FliyingNPC>& voodie : std::vector(flyingVoodieList)) voodie->flyToRandBlock();
}

void FliyingNPC::flyToRandBlock() {
    // The floor of 2 keeps the upper bound above the lower one when the level gives a rate of 0 or
    // 1.
    if (spawnMoves < 0) spawnMoves = platform::random().integer(1, std::max(flyingVoodieSpawnRate, 2));
    // A drawn count of 2 means a hop in this turn, a hop in the next and laying in the third. If
    // the cube refuses the obstacle, the count stays at 0 and the voodie hops on, to try again
    // next turn.
    if (spawnMoves == 0 && lay()) return;
    spawnMoves = std::max(spawnMoves, 1) - 1;
    // A voodie that finds no place to go lays where it is, provided its count has run out.
    if (!hop() && spawnMoves == 0) lay();
}

std::vector<int> FliyingNPC::codesToLay() {
    std::vector<int> codes;
    // A key without a positive code adds nothing, so the list may be empty. A code given under two
    // keys is listed twice.
    for (const char* key :
         {"flyingVoodieSpawnCondition1", "flyingVoodieSpawnCondition2", "flyingVoodieSpawnCondition3"})
        if (const int code = levelData().getTemplateData(key); code > 0) codes.push_back(code);
    return codes;
}

bool FliyingNPC::lay() {
    if (!theBoard().blockGrid(ren, col)->isValidForFlyingVoodie(checkPlayOnCol)) return false;
    // From here on the turn is spent, even if the level names nothing to lay: the count will be
    // drawn anew and the caller does not go on to hop.
    spawnMoves = -1;
    const std::vector<int> codes = codesToLay();
    if (codes.empty()) return true;

    audio::play(sounds().flySpawn);
    audio::play(sounds().openRandObject);
    instantiate(vfx().voodieSpawn, npcModel->worldPosition());
    npcModelAnimator->play("lay");
    const int code = platform::random().pick(codes);
    // The code holds two values in its decimal digits: 23 is passed on as 2 and 3.
    theBoard().addCondition(code / 10, code % 10, ren, col);
    return true;
}

bool FliyingNPC::hop() {
    do {
        const Cell to = drawCandidate();
        const Block& cube = *theBoard().blockGrid(to);
        if (cube.isValidForFlyingVoodie(checkPlayOnCol) && !theBoard().flyingVoodieIn(to.row, to.col, this)) {
            // The new cell is taken before the flight starts, so voodies that move later in the
            // same round already find it occupied.
            ren = to.row;
            col = to.col;
            tryBlocks = 0;
            checkPlayOnCol = true;
            flyTo(cube);
            return true;
        }
        // In a fresh search the first four candidates are near ones. The fourth refusal clears
        // checkPlayOnCol, and four far candidates follow before the search gives up.
        checkPlayOnCol = ++tryBlocks < blockRadius;
    } while (tryBlocks < 2 * blockRadius);
    return false;
}

Cell FliyingNPC::drawCandidate() const {
    // An offset is never 0. Near, a draw of 3 stays 3 and a draw of 0 becomes 1; far, the push of
    // 4 turns 3 into 7, 0 into 4 and -2 into -6.
    const auto drawOffset = [this] {
        const int offset = platform::random().integer(-blockRadius, blockRadius);
        const int push = checkPlayOnCol ? 0 : blockRadius;
        return offset < 0 ? offset - push : std::max(offset + push, 1);
    };
    const int up = drawOffset();
    const int leftwards = drawOffset();
    const TowerSize size = theBoard().size();
    // Rows end at the bottom and the top, so they are clamped, while columns run around the tower
    // and wrap.
    return {std::clamp(ren + up, 0, size.topRow()), size.wrap(col - leftwards)};
}

void FliyingNPC::flyTo(const Block& cube) {
    flying = true;
    // The time grows with the distance: 2 units take 2.6 seconds.
    const float time = secondsPerUnit * glm::distance(cube.jumpPoint(), npcModel->worldPosition());
    npcModelAnimator->flipX = npcModel->toLocal(cube.jumpPoint()).x < 0;
    npcModelAnimator->play("Mosca_fly");
    audio::play(sounds().flyFlies);

    // A quick player can send it on before it has landed.
    stop(flutter);
    stop(flight);
    tween::kill(object());
    tween::kill(*flyPivot);
    object().get<Collider>().setEnabled(true);
    run(flight, invinceble(time / 4));
    // Only the height is moved here. The way to the new column comes from the turn below, which
    // lasts equally long.
    tween::moveWorld(object(), {0, theBoard().colHeight * static_cast<float>(ren), 0}, time).onComplete([this] {
        stopFly();
    });
    tween::turnWorld(object(), cube.object().worldRotation(), time);
    tween::moveX(*flyPivot, swingOut, time / 2).ease(Ease::InSine);
    // The delay lets the way back to the wall begin just as the way out ends.
    tween::moveX(*flyPivot, 0, time / 2).ease(Ease::OutSine).delay(time / 2);
}

Routine FliyingNPC::invinceble(float time) {
    co_await seconds(time);
    object().get<Collider>().setEnabled(false);
}

// The collider timer is stopped first, so that it cannot switch off the collider that is enabled
// here.
void FliyingNPC::stopFly() {
    flying = false;
    stop(flight);
    object().get<Collider>().setEnabled(true);
    run(flutter, randMovementCoroutine());
}

// Never ends by itself; the next flight stops it.
Routine FliyingNPC::randMovementCoroutine() {
    for (;;) {
        npcModelAnimator->play("None");
        // The pauses are mere decoration and draw from decorRandom, apart from the generator that
        // decides the moves.
        co_await seconds(platform::decorRandom().real(1, 3));
        npcModelAnimator->play("Mosca_fly");
        co_await seconds(1);
    }
}

void FliyingNPC::getHit(int hitPower) {
    hitPoints -= hitPower;
    if (hitPoints < 1) killNPC();
}

void FliyingNPC::killNPC() {
    // The object lives on for a moment after its death, and a further hit in that time must not
    // count a second defeat.
    if (std::exchange(dead, true)) return;
    countDefeat(conditionType::flyingVoodie, "flyingVoodies", npcModel->worldPosition());
    tween::kill(object());
    object().get<Collider>().setEnabled(false);
    audio::play(deathSound);
    instantiate(deathParticles, npcModel->worldPosition());
    // Leaves the list at once, so its cell is free and it gets no further turn while the object
    // waits to be destroyed.
    std::erase(theBoard().flyingVoodieList, Ref<FliyingNPC>(this));
    object().destroy(0.1f);
}
