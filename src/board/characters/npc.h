#pragma once

#include "board/characters/path_point.h"
#include "engine/audio.h"
#include "engine/draw/material.h"
#include "engine/object.h"
#include "engine/template.h"

#include <optional>
#include <string_view>
#include <vector>

class Animator;
class Neddle;
class WaypointMover;

/// A character on the tower's wall: an invader, or in the path mode one of the player's climbers. The board makes it
/// and hands it paths, of which an invader walks one cell a move. Falling cubes hit it, and the crown box tells it when
/// it has reached the top.
///
/// Its own object stays where it was put. What walks is `npcModel`, which has the mover and the collider tagged "NPC".
class NPC : public Component {
public:
    enum class npcType { soldier, archer, fauno, goblin, spider };

    // What the template sets.

    npcType typeNpc = npcType::soldier;
    Ref<Object> npcModel;
    Ref<Animator> npcModelAnimator;
    /// The middle of the figure, where effects appear.
    Ref<Object> spawnPoint;
    /// The helmet, and its way in its parent's space when it is knocked off.
    Ref<Object> ironCladPiece;
    std::vector<Vec3> expelPoints;
    Picture portrait;
    Sound deathSound, winSound, surviveSound, walkSound, scaleSound, jumpSound;
    Template deathParticles, winParticles, surviveHitParticle, webParticle;
    Material webMaterial;

    // What the board sets and reads.

    int ren = 0;
    int col = 0;
    /// Its slot in the board's `NpcChars`.
    int npcID = 0;
    int hitPoints = 1;
    /// The worth of the gems picked up on this walk.
    int tmpCollection = 0;
    bool winner = false;
    bool reachTopFlag = false;
    /// Makes it stand at the next point of its path, without taking that cell.
    bool secondBlockPatch = false;
    Ref<Neddle> npcMarker;

    Cell cell() const { return {ren, col}; }
    /// On the tower's far side, where it makes no sound.
    bool isOcluded() const;
    bool isWalking() const;
    /// A moving cube carries it along.
    bool isCaptured() const { return object().parent() != nullptr; }

    // Walking (npc_walk.cpp).

    /// It stands until `moveOnPath`.
    void newWalkPath(std::vector<PathPoint> path);
    void moveOnPath();
    /// Takes the next cell of its path as its own, if it has got more than halfway there.
    void updateToNearestBlock();
    void reachPathPosition(int index);
    /// Puts it on the wall at its cell, and sends it up from there.
    void resetNPCPosition();
    void pauseMovement();
    void forceStand();
    /// Where its path ends.
    std::optional<Cell> getFinalPathElementPos() const;
    void rideOn(Object& cube);
    void stepOff(Cell at);

    // Its fate (npc.cpp).

    /// Shows that it takes two hits.
    void armour();
    void getHit(int hitPower);
    void killNPC();
    void reachTop();
    void winSecuenceByTime(float timeToWait);
    void looseSecuence();

private:
    void onCreate() override;
    void onStart() override;

    void setTouchable(bool on);
    bool isTouchable() const;
    void addCollider();
    void expelHelmet();
    void tumbleDown();
    /// Does nothing once it has fallen, or cheers or sulks over the level's end.
    void show(std::string_view clip);
    Routine winNPCCorutine();

    std::string_view selectAnimation() const;
    void setAnimation();
    Routine triggerCombo();

    std::vector<PathPoint> walkPath;
    int walkPathIndex = 0;
    WaypointMover* mover = nullptr;
    AudioSource* voice = nullptr;
    bool dead = false;
    bool lastPose = false;
};
