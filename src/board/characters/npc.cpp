/*
 * Leads an invader from its creation to one of two ends, death in killNPC or arrival in reachTop.
 * The flags dead and winner exclude each other, so only one of the ends is booked, and only once.
 * The collider is off at first and after a hit that it survives, and addCollider brings it back
 * after a delay. Clips mostly go through show, which changes nothing more once lastPose is set; a
 * final clip must therefore be shown before that flag.
 */
#include "board/characters/npc.h"

#include "board/characters/defeat.h"
#include "board/characters/navigator.h"
#include "board/surroundings.h"
#include "engine/animation/animator.h"
#include "engine/physics.h"
#include "engine/waypoint_mover.h"

using namespace surroundings;

namespace {

/// Factors on the walking speed and on the animation's.
struct Pace {
    float walk;
    float animation;
};
// By kind.
constexpr Pace tapModePaces[] = {{1, 1}, {1, 1}, {1.2f, 1}, {1, 1}, {1.2f, 1.5f}};
constexpr Pace pathModePaces[] = {{1, 1.5f}, {1, 1.5f}, {1.5f, 2}, {1, 1.5f}, {1.2f, 1.5f}};

constexpr float untouchableTime = 0.5f;
constexpr float armouredScale = 1.3f;
/// A little under the feet of one that stands in the bottom row.
constexpr float belowTheTower = -0.75f * cube::side;

} // namespace

void NPC::onCreate() {
    voice = &object().get<AudioSource>();
    mover = &npcModel->get<WaypointMover>();
    mover->reached.connect(*this, [this](int index) { reachPathPosition(index); });
    setTouchable(false);
}

void NPC::onStart() {
    // The kind is the index into both tables, so their entries must keep the order of its values,
    // and a new kind needs an entry in each.
    const Pace pace = (inPathMode() ? pathModePaces : tapModePaces)[static_cast<int>(typeNpc)];
    mover->speed = DataBase::npcBaseSpeed * pace.walk;
    npcModelAnimator->speed = pace.animation;
    voice->clip = inPathMode() ? walkSound : scaleSound;
    addCollider();
    // Ten times a second, an invader that has dropped below the tower is put back, unless it is
    // captured.
    every(0.1f, [this] {
        if (!isCaptured() && npcModel->worldPosition().y < belowTheTower) resetNPCPosition();
    });

    if (!inPathMode()) return;
    show("idle");
    // The id spreads the fidgeting: number 3 repeats it every 13.5 seconds and number 4 every
    // 14.5, so they do not move in step.
    const float patience = static_cast<float>(npcID) + 10;
    const auto fidget = [this] {
        if (!isWalking()) show("idle2");
    };
    every(patience + 0.5f, fidget, patience);
}

void NPC::setTouchable(bool on) {
    npcModel->get<Collider>().setEnabled(on);
}

bool NPC::isTouchable() const {
    return npcModel->get<Collider>().isEnabled();
}

void NPC::addCollider() {
    // The flags are read when the time is up, not now: an invader that dies or wins in the
    // meantime stays untouchable.
    after(untouchableTime, [this] { setTouchable(!dead && !winner); });
}

void NPC::show(std::string_view clip) {
    // A clip that is already playing is left alone, so repeated calls do not start it over.
    if (!lastPose && npcModelAnimator->current() != clip) npcModelAnimator->play(clip);
}

// This changes only the look; the extra hit points are not given here. A hit that the invader
// survives takes the look away again.
void NPC::armour() {
    if (ironCladPiece)
        ironCladPiece->setActive(true);
    else
        npcModel->setScale(armouredScale);
}

void NPC::getHit(int hitPower) {
    hitPoints -= hitPower;
    if (hitPoints < 1) return killNPC();

    // The collider rests for half a second after a hit. That does not hold off hits that come
    // through the board by cell, since getHit does not ask for it.
    setTouchable(false);
    addCollider();
    instantiate(surviveHitParticle, spawnPoint->worldPosition());
    audio::play(surviveSound);
    if (ironCladPiece)
        expelHelmet();
    else
        npcModel->setScale(1);
    forceStand();
    show("hit");
}

void NPC::expelHelmet() {
    constexpr float flightTime = 2;
    tween::path(*ironCladPiece, expelPoints, flightTime, tween::Space::Local).ease(Ease::Linear);
    // The hat flies on with the tumbling figure when the character is gone.
    tween::turnBy(*ironCladPiece, {0, 0, 580}, flightTime).onComplete([hat = ironCladPiece] { hat->setActive(false); });
}

void NPC::killNPC() {
    // The order matters: a winner returns before dead is touched, and a second call finds dead
    // already set, so nothing below is booked twice.
    if (winner || std::exchange(dead, true)) return;
    // A direct call can arrive with points left, and the navigator takes an invader with points
    // for a living one.
    hitPoints = 0;
    levelData().achivementAddVoodie();
    --game().leftChars;
    countDefeat(conditionType::voodie, "chars", spawnPoint->worldPosition());
    setTouchable(false);
    theBoard().aNpcDie(*this);

    audio::play(deathSound);
    if (npcMarker) {
        // If the marker is on, the invader itself is out of sight, so the particles appear at the
        // marker, where the player can see them.
        instantiate(deathParticles, (npcMarker->neddleIsOn ? npcMarker->object() : *spawnPoint).worldPosition());
        npcMarker->needleOff();
    }
    pauseMovement();
    theBoard().checkDangerousNPC();
    tumbleDown();
    object().destroy(0.1f);
}

/// The figure outlives the character, for as long as it takes to fall.
void NPC::tumbleDown() {
    lastPose = true;
    Object& figure = npcModelAnimator->object();
    // Without a parent the figure is not destroyed along with the character.
    figure.setParent(nullptr);
    figure.setScale(1);
    npcModelAnimator->speed = 1;
    // Played directly, because show refuses every clip now that lastPose is set.
    npcModelAnimator->play("tumble");
    figure.destroy(npcModelAnimator->clips().find("tumble")->length);
}

void NPC::reachTop() {
    if (dead || std::exchange(winner, true)) return;
    ++game().winChars;
    // In path mode an arrival leaves leftChars as it is.
    if (!inPathMode()) --game().leftChars;
    setTouchable(false);
    run(winNPCCorutine());
}

Routine NPC::winNPCCorutine() {
    show("vault");
    lastPose = true;
    co_await seconds(0.1f);
    theBoard().aNpcReachTop(*this);
    if (npcMarker) npcMarker->needleOff();
    audio::play(winSound);
    instantiate(vfx().voodieSpawn, spawnPoint->worldPosition(), upright());
    co_await seconds(0.2f);
    npcModel->setActive(false);
    co_await seconds(1);
    voice->stopPlaying();
}

void NPC::winSecuenceByTime(float timeToWait) {
    // An invader that has taken its last pose by then keeps it.
    after(timeToWait, [this] {
        show("win");
        lastPose = true;
    });
}

void NPC::looseSecuence() {
    show("loose");
    lastPose = true;
}
