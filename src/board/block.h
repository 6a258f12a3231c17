#pragma once

#include "board/cube_shape.h"
#include "board/obstacles/condition_type.h"
#include "engine/draw/material.h"
#include "engine/object.h"
#include "engine/template.h"
#include "engine/tween.h"

#include <array>
#include <memory>
#include <string>
#include <vector>

class MeshRenderer;
class Renderer;
class TowerControll;
class WinCondition;
class blockPowerUp;

/// What all cubes have in common, kept once so that a cube is cheap to make.
struct CubeKit {
    static constexpr int markCount = 5;

    /// By colour, then by preview mark: none, horizontal arrow, vertical arrow, bomb, colour power-up.
    std::array<std::array<Picture, markCount>, cube::colorCount> faces;
    std::vector<Template> decalPrefabOptions;
    std::vector<Template> ornaments;
    Template gemPrefab;
};

/// One cube of the tower. It knows its cell and colour, carries at most one item and one power-up, and does its own
/// moving: it opens, leaves the tower, falls row by row and goes back to a pool, calling the board at fixed points.
/// Each group of operations below names the file that holds it; board/cube_shape.h has the measures.
class Block : public Component {
public:
    // The values of `color` that are no colour.
    static constexpr int emptyColor = -1;
    static constexpr int underItemColor = 98;
    static constexpr int powerUpColor = 99;

    static constexpr float blockHeight = cube::side;
    static constexpr int hitPower = 1;

    // What the scene sets.

    std::shared_ptr<const CubeKit> kit;
    Ref<Object> blockMesh;
    bool allowDecals = true;
    /// The code that groups are made by.
    int color = 0;

    // What the board sets and reads.

    /// The colour index, whatever hides it.
    int originalColor = 0;
    int ren = 0;
    int col = 0;
    /// Positive falls, negative rises.
    int rowsToGetDown = 0;
    /// Not settled in a cell: pooled, moving or being destroyed.
    bool isBussyFalling = true;
    bool staticBlock = false;
    bool open = false;
    /// Opening makes it leave the tower; in the path mode it stays, and with `avoidUndone` stays open.
    bool isDetachable = false;
    bool avoidUndone = false;
    bool isDetached = false;
    /// A power-up's cube has already taken its cell, so its leaving must not drop the column.
    bool isDetachableDummy = false;
    bool alreadySelected = false;
    bool visited = false;
    /// Hidden on the far side, where it makes no sound and no particles.
    bool ocluded = false;
    /// Its next opening shows the end of a firework, or a booster's hit.
    bool enableFireParticle = false;
    bool powHit = false;
    /// The side from which the last group nudged it: 'n' none, 'u', 'd', 'l' or 'r'.
    char colateralHit = 'n';
    /// The bounce height; only in the path mode is it also the worth of the gem that the cube leaves.
    int gemValue = 0;
    int ornamentSize = 0;
    int comboDecalIndex = 0;

    /// Its height in the group that it leaves with. From 1 up it bounces before it bursts.
    int bounceHeight() const { return gemValue; }
    void setBounceHeight(int height) { gemValue = height; }

    Ref<WinCondition> winConditionInstance;
    Ref<blockPowerUp> powerUpInstance;
    /// A power-up whose area is already selected, and whose show waits for this cube's turn.
    Ref<blockPowerUp> firePowerUpStage;
    Ref<Object> ornamentInstance;
    Ref<Object> selectionMarker;
    Ref<Object> gemInstance;
    Ref<Object> capturedNPC;

    // Points on the cube, in the world (block_looks.cpp).

    /// Just before the face, where most effects appear.
    Vec3 jumpPoint() const;
    Vec3 decalPoint() const;
    Vec3 particleSpawnPoint() const;
    Vec3 spawnPoint() const;
    Vec3 walkPoint() const;
    Vec3 climbPointL() const;
    Vec3 climbPointR() const;
    Vec3 climbPointC() const;
    Vec3 jumpPointC() const;
    Vec3 winPoint() const;
    /// The turn of the mesh and of all those points.
    Quat facing() const { return blockMesh->worldRotation(); }
    /// For a cube of the entry row: brings its upper points down to the tower's top.
    void fixWinPoint() { winPointFixed = true; }

    // Looks (block_looks.cpp).

    void setStatic(bool openBlock, bool ornament, bool staticMaterial);
    void resetStaticOnOpenBlock();
    void resetScale();
    void tutorialScale() { highlight(1.08f); }
    void tutorialPUScale() { highlight(1.14f); }
    void setMaterial(int matNum);
    void changeMaterial();
    void swapMaterial();
    void swapMaterial(int matOrigin, int matDestiny);
    void forceMaterial(const Material& nMat);
    void selectBlock() { alreadySelected = true; }
    void deselectBlock();
    void deselectBlockWithSound();
    /// Puts a copy of the board's `selectionPrefab` on the cube.
    void addMarker();
    void selectDecal(int decalNumber);
    bool isOcluded() const { return ocluded; }
    /// Whether the cube's own face is drawn.
    bool isShown() const;
    /// Also sets off the second stage of an armed power-up.
    void showBlock();
    void hideBlock();
    void enableBlock();
    void disableBlock();
    /// It has no item, or one that leaves the cube in sight.
    bool isPlayableCondition() const;

    // Opening, falling and the return to the pool (block_motion.cpp).

    void OpenClose();
    /// Opens or closes as step `delay` of `maxDelay`. All the cubes of a sequence leave the tower together.
    void OpenCloseDelayed(int delay, int maxDelay);
    void KillVoodieDelayed(int delay, int maxDelay);
    /// Holds until the cube is back in its pool.
    void setTimeToOpen(float newTimeToOpen, float newTimeToDetach, float delayToOpen);
    void detachBlock();
    void getDown();
    void getUp();
    /// For a new cube from above the tower, which has no cell to leave.
    void forceGetDown();
    bool validPosition() const;
    void forceBlockPosition();
    void forceToPoolDelayed();
    void destroyBlock();
    void destroyBlockOnAir(float delay = 0);
    /// Resets the cube, ends all that it was doing and hands it to its pool.
    void SimulateDestroy();
    float blockSpeed(float modifier) const { return blockHeight * modifier / weight; }
    /// It is opening, leaving, moving or bursting.
    bool isInMotion() const { return motions > 0; }

    // Particles, sounds and squashes (block_feedback.cpp).

    void spawnEatParticles();
    void spawnUpdateConditionParticle();
    void punchBlockScale();
    void inversePunchBlockScale();
    void punchBlockScaleLong();
    void executeColateralHit();
    void playStar();
    void playPower();
    void explode();
    void swap();
    void startSwap(const Block& swapDestiny, int dRen, int dCol);
    void cancelSwap();

    // The item (block_item.cpp).

    /// Makes the cube ready to take an item: all but jails and the two bombs hide it.
    void setWinCondition(conditionType kind);
    bool holds(conditionType kind) const;
    /// A sequencer of this kind, showing that colour.
    bool holdsRed(conditionType kind) const;
    bool holdsGreen(conditionType kind) const;
    /// For a sequencer of either kind.
    void setSecuencerGreen();
    /// Whether a group of this colour next door hits the item.
    bool isValidWinCondition(int colorB) const;
    /// Whether a blast may take the cube. Asking changes nothing.
    bool isValidForPU() const;
    /// A blast has reached the cube: a matcher turns and a manual laser charges.
    void reactToPowerUp();
    bool isValidForFlyingVoodie(bool checkPlayOnCol) const;
    bool isValidForBlockGenerator() const;
    void setSafeAction();
    /// Hits the item, and returns the hits that it still needs. Below 1 the cube goes.
    int updateConditionHits(int colorHit);
    void freeWinCondition();
    void inmediateFreeWinCondition();

    // Items that leave while the cube stays, riders and webs (block_releases.cpp).

    void releaseBlock();
    void inmediateReleaseBlock();
    void releasePrisoner(int posRen);
    void releasePool8(int posRen);
    void releaseBallon(int posRen);
    void releaseVoodieBallon(int posRen);
    /// Drops the column when the cubes of its sequence have left.
    Routine waitRelease();
    void captureNPC();
    void releaseNPC();
    void prepareWeb();
    void fireWeb(const Material& nMat, const Template& nPart);

    // The power-up (block_power_up_slot.cpp).

    void setPowerUp(const Template& powerUp, int tColor);
    void freePowerUp();
    void firePowerUp() { resetPowerUp(); }
    void resetPowerUp();
    void firePowerUpStage1();
    void firePowerUpStage2();
    void firePowerUpDelay(float timeToWait);

private:
    static constexpr float weight = 2;
    static constexpr float originalScale = 1;

    struct Timings {
        float timeToOpen = 0.1f;
        float timeToDetach = 0.1f;
        float baseDelayToOpen = 0.01f;
    };
    struct SwapOrigin {
        Vec3 position{0};
        Vec3 euler{0};
        int ren = 0;
        int col = 0;
    };

    void onCreate() override;
    void onTriggerEnter(Collider& other) override;

    Vec3 pointAt(float right, float up, float out) const;
    int drawOtherColor() const;
    void showFace();
    void setDrawn(bool on);
    void highlight(float scale);

    void setOpenDelays(int delay, int maxDelay);
    Routine openInTurn();
    Routine detachCountdown();
    void onDetach();
    void hitBack();
    Routine burst(float delay);
    Routine travel(int step);
    void arrive();
    void settle(int step);
    void spawnGem();
    void dropLoad();

    bool isSeen() const;
    void spawnParticleOnOpenClose();
    void spawnParticleOnDerstroy();
    void playSoundOnOpenClose();
    void playSoundOnDestroy();
    void squash(Vec3 amount, float duration, int swings);
    void compressScale(int rowsFromEdge);

    void hitSewingMachine();
    void hitCupcake();

    void settleColumn();
    void releaseLoosePowerUp();
    void postReleaseActions(conditionType kind, int pick);
    void freeBalloon();
    void continueRelease(conditionType kind);
    void countPrisoner();

    void fireArmedPowerUp();

    TowerControll* board = nullptr;
    MeshRenderer* rend = nullptr;
    Collider* collider = nullptr;
    Ref<Renderer> decalMesh;
    Ref<Object> emptyLook;
    Tween moving;
    Tween squashing;
    Timings timings;
    float maxDelayToOpen = 0.1f;
    float actualDelayToOpen = 0.1f;
    SwapOrigin swapOrigin;
    int generatorColor = 0;
    int motions = 0;
    bool hasMarks = true;
    bool winPointFixed = false;
    bool prisonerReleased = false;
    bool webReady = false;
};
