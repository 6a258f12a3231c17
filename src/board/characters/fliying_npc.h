#pragma once

#include "board/rules/grid.h"
#include "engine/audio.h"
#include "engine/object.h"
#include "engine/template.h"

#include <vector>

class Animator;
class Block;

/// A flying voodie. It hovers before a cell without belonging to its cube; after each move it hops to a free cube
/// nearby or, every few moves, lays an obstacle. A falling cube that touches it brings it down.
///
/// Like a cube's, its object stands on the tower's axis, so that turning it flies the model around the wall.
class FliyingNPC : public Component {
public:
    Ref<Object> npcModel;
    Ref<Animator> npcModelAnimator;
    /// Swings the model away from the wall during a flight.
    Ref<Object> flyPivot;
    Sound deathSound;
    Template deathParticles;

    int ren = 0;
    int col = 0;
    int hitPoints = 1;
    /// It lays after fewer hops than this.
    int flyingVoodieSpawnRate = 0;
    bool flying = false;

    /// Its turn.
    void flyToRandBlock();
    void getHit(int hitPower);
    void killNPC();
    /// The cell codes from which the level's voodies draw what they lay.
    static std::vector<int> codesToLay();

private:
    bool lay();
    bool hop();
    Cell drawCandidate() const;
    void flyTo(const Block& cube);
    void stopFly();
    Routine invinceble(float time);
    Routine randMovementCoroutine();

    /// Hops left before it lays; below 0 the count is still to be drawn.
    int spawnMoves = -1;
    /// Candidates refused since the last hop.
    int tryBlocks = 0;
    /// Near hops, into quiet columns only. Once those have failed it looks farther, and is less choosy.
    bool checkPlayOnCol = true;
    bool dead = false;
};
