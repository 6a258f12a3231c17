#pragma once

#include "board/level_phase.h"
#include "board/obstacles/item_codes.h"
#include "board/obstacles/obstacle_state.h"
#include "board/rules/chain_cause.h"
#include "board/rules/flood_fill.h"
#include "board/rules/power_up_rules.h"
#include "engine/component.h"
#include "engine/template.h"

#include <array>
#include <functional>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

class Block;
class ColumnMap;
class FliyingNPC;
class NPC;
class VanishingLabel;
struct PathPoint;
struct Sound;
enum class Booster;

/// The board: a cylinder of cubes that the player taps. It builds the tower from the level's
/// template, turns touches into moves, lets columns fall and refill, fires power-ups and boosters,
/// and runs the end of the level. Each group of operations below names the file that holds it.
///
/// The grid is asynchronous. A cube that starts to fall leaves the pool's placeholder in its cell
/// and claims its new cell only on arrival, so `isBussyFalling` must be asked before a cell's cube
/// is trusted. Cubes live as long as the board, which is why plain pointers name them.
///
/// The board's object stands at the world's origin, on the tower's axis.
class TowerControll : public Component {
public:
    static constexpr int endlessMoves = 2147483547;

    // What the scene sets.

    /// Makes one cube of a colour as a child of the board's object. The pools grow through it.
    std::function<Block*(Object& board, int color)> makeCube;
    std::array<Template, 4> blockPowerUps; ///< horizontal arrow, vertical arrow, bomb, colour
    Template selectParticle;               ///< shown on the cube under the finger
    Template selectionPrefab;              ///< the mark on a selected or hinted cube
    std::vector<Template> emptyBlocks;     ///< the looks of a static cube
    Template swapParticle;                 ///< shown where the colour swap is used
    Ref<Object> crownInstance;             ///< the tower's top; set-up lifts it above the entry row
    Ref<VanishingLabel> comboLabel;
    Ref<Object> estraPowPoint1, estraPowPoint2; ///< the plane leaves through these
    float colHeight = 0.21f;
    bool avoidUndone = true;
    effect::GroupSizes minCombination;
    float endPUpSpawnRate = 0.3f;
    float endPUpFireRate = 1.5f;

    // The level (set_up.cpp).

    int ren = 20; ///< rows, the hidden entry row included
    int col = 30;
    int avalibleMaterials = 4;
    int minimunNumBlockSelection = 3;
    int ornamentFrecuency = 0;
    int actualTowerHealt = 0;
    float baseTimeValue = 1;
    bool introDone = false;
    /// By goal key, how many items are still to be placed at random; -1 for a kind not in the level.
    std::map<std::string, int, std::less<>> itemsToPlace;

    // The grid and its pools (pools.cpp, gravity.cpp).

    TowerGrid<Block*> blockGrid;
    std::vector<Block*> initialBlockList;  ///< spare cubes of the level's colours; the first is the placeholder
    std::vector<Block*> remanentBlockList; ///< spare cubes of the other colours
    int totalBlocksDestroyed = 0;          ///< cubes that refills have dropped in
    int colorCoolDown = -1;                ///< a colour that refills avoid

    TowerSize size() const { return {ren, col}; }
    int getRen() const { return ren; }
    int getCol() const { return col; }
    int leftBlock(int c) const { return size().left(c); }
    int rightBlock(int c) const { return size().right(c); }
    int upBlock(int r) const { return size().up(r); }
    int downBlock(int r) const { return size().down(r); }

    /// Put a pooled cube into a cell; the cube that stood there is the caller's business.
    Block& spawnBlock(int r, int c);
    Block& spawnBlock(int r, int c, int color);
    /// Takes back a cube that has been reset.
    void returnToPool(Block* cube);
    void clearBlockPosition(int r, int c, Block* cube);
    void updateBlockPosition(int r, int c, Block* cube);
    /// Lets a column fall and refills it: at once, or as soon as its cubes have stopped moving.
    void detachColumn(int c);
    bool isPlayOnThisColumn(int r, int c) const;
    bool isDetachOnThisColumn(int c) const;
    /// No cube is opening, leaving or moving, and no column waits for its drop.
    bool isStill() const;
    /// Where an anchor of a cube is when the cube rests in that cell, whatever stands there now.
    Vec3 pointAt(Cell cell, Vec3 (Block::*anchor)() const) const;
    void printMatrix() const;

    // Touches and the selection (selection.cpp).

    std::vector<Block*> selectedBlocks; ///< what the next chain step resolves, the tapped cube first
    Block* lastSelectedBlock = nullptr;
    bool touchCoolDown = true; ///< false while a move's lock holds; read it through `isLocked`

    bool isLocked() const { return !touchCoolDown; }
    /// Called in every step while the finger is down, with the cube under it, if any.
    void On_TouchDown(Block* touched);
    void resetSelection();
    void resetVisits();
    /// The cubes that a tap on this cell would gather. Asking changes nothing.
    std::vector<Block*> groupAt(Cell cell, GroupExtent* extent = nullptr) const;
    /// The neighbours of a group whose items it would hit.
    std::vector<Block*> itemsBeside(const std::vector<Block*>& group) const;
    bool isPlayableBlock(int r, int c) const;

    // A move (move_commit.cpp, chain_step.cpp, chain_show.cpp).

    bool isLaserReady = false;

    void On_TouchUp();
    /// Resolves the selection: hits, goals, score, the obstacles' turn and one move.
    void fireActualChain(ChainCause cause = ChainCause::Move);
    Routine fireActualChainDelayed(int code, ChainCause cause = ChainCause::Move);
    Routine touchCoolDownCoroutine(int blockFallUnits);
    Routine touchCoolDownBySecondsCoroutine(float time);
    void playStar();

    // Power-ups (power_ups.cpp, preview_marks.cpp, firing.cpp, shots.cpp).

    bool widerThanTall = false; ///< of the last group; an arrow made now lies that way
    int targetColor = -1;

    /// The power-up for a group of this size; an arrow at the least.
    const Template& translatePowerUpType(int groupSize) const;
    void addPup1(int r, int c, bool fx);
    void addPup2(int r, int c, bool fx, float pitch = 1);
    void addPup3(int r, int c, bool fx);
    void startDecalReplasement();
    void selectDecals();
    /// What a power-up group fires as one.
    effect::Combination calcPowerCombo(const std::vector<Block*>& group) const;
    /// The cubes in the area of an effect code, its colour part included. Asking changes nothing.
    std::vector<Block*> powArea(Cell origin, int code, int color) const;
    void fireBlockPowerUp(int r, int c, int code, float delay);
    void forceFirePowerUp(int r, int c, int code, int color);
    void forceFirePowerUpStage2(Block& cube, int kind);

    // Boosters (boosters.cpp).

    bool shieldUp = false; ///< the shield will revive this level once

    // Hints for an idle player (hints.cpp).

    void resetHelpSystem(bool onlyDrag);

    // The end of the level (level_end.cpp, ending_bonus.cpp).

    bool endSecuence = false;
    bool verdictShown = false; ///< the result or the offer of extra moves is on the screen
    int endingPowerUps = 0;    ///< those that the ending of a win has placed
    bool skipEndingSecuenceFlag = false;
    bool skipEndingCelebrationFlag = false;

    LevelPhase phase() const;
    /// The booster has been tapped onto the tower, and is yet to be spent.
    bool isAtWork(Booster booster) const { return booster == actingBooster; }
    /// The booster may be armed, disarmed or bought.
    bool takesBooster(Booster booster) const { return phase() < LevelPhase::Judging && !isAtWork(booster); }
    /// The level is won or lost, and its window has yet to open.
    bool awaitsResult() const { return isDecided(phase()) && !verdictShown; }
    /// Gives a lost level another chance: moves, bomb timers, lose counters and invaders.
    void revive();
    void cancelExtraMoves();
    void looseSecuence();
    /// The column in front of the camera.
    int calcActualCol() const;

    // Earlier forms of the effects above, which no level starts (legacy/earlier_effects.cpp).

    /// The selection's sound scale goes up and down, a note for each call.
    Sound nextScaleClip();
    /// Turns every cube of a colour into an arrow.
    void replaceColorBlockPowerUp(int sourceColor);
    void selectPlanePowerUp(Cell origin);
    void selectHammerPowerUp(int c);
    void selectDoubleAreaBlockPowerUp(Cell origin);
    void shootPlaneParticles(Cell origin, const Template& look);
    void shootMegaphoneParticles();
    bool addOnePup1Random();
    bool findValidBlock(int r) const;
    void destroyPupInOrder();

    // Obstacles (obstacles/).

    ObstacleState obstacles;

    /// Places the item of a cell code's tens and last digit.
    void addCondition(int cond, int color, int ro, int co);
    /// Null for power-ups and flying voodies, and where the cell is vacant, static or taken. With `fx`, balloons
    /// inflate, and ice, jelly and power-ups arrive with a show.
    WinCondition* addItem(ItemOrder order, Cell cell, bool fx = false);
    /// Leaves the cell empty until its column next drops.
    void addFallingBlock(int ro, int co);
    /// These three are for bubbles and curtains. The row layout places all that are left to place, from row 5 up.
    WinCondition* hangingAt(conditionType kind, Cell cell) const;
    void addHangingRow(conditionType kind);
    void scaleHangingTutorial(conditionType kind, Cell cell);
    /// Those in play and at rest.
    std::vector<Block*> cubesHolding(conditionType kind) const;
    /// Lights one sequencer of this kind, unless one is lit.
    void checkGreen(conditionType kind);
    /// There are matchers, and all show one symbol.
    bool checkMatch() const;
    void noteLanding(Block& cube);
    void spawnRandObject(Block& cube, int pick);
    void blockGeneratorStartSpawning(Block& cupcake, int color);
    void enableConditionLimbs() { showConditionLimbs(true); }
    void disableConditionLimbs() { showConditionLimbs(false); }

    // Invaders (characters/waves.cpp, climbing.cpp) and flying voodies (characters/fliying_npc.cpp).

    std::vector<Template> NpcCharsPrefabs;
    Template voodieSpawnPoint, flyingVoodiePrefab;
    /// The slots of the current wave. One is empty before its invader enters, and once it has fallen or arrived.
    std::vector<Ref<NPC>> NpcChars;
    std::vector<Ref<NPC>> NpcWinners;
    std::vector<Ref<Object>> voodiesSpawnPointsList;
    std::vector<Ref<FliyingNPC>> flyingVoodieList;
    bool danger = false; ///< an invader is close to the top

    /// Those in the slots.
    std::vector<NPC*> characters() const;
    NPC* getAnyNPC(int r, int c) const;
    bool isThereAnyNPC(int r, int c) const { return getAnyNPC(r, c); }
    float maxCharHeight() const;
    /// Nobody is entering, climbing or flying, or about to.
    bool areCharactersStill() const;
    NPC& spawnNewChar(int idChar, Cell cell, int typeChar, int hits);
    /// Lets an invader out of the jail that was on this cube.
    void forceSpawnCharOnBlock(Block& cube);
    /// Sends everyone on, as soon as the board takes touches again.
    void recalculateNPCPaths();
    std::vector<PathPoint> findInvaderPath(const NPC& npc) const;
    void checkDangerousNPC();
    /// One hit for whoever stands in the cell.
    void killNPC(int r, int c);
    void aNpcDie(NPC& npc);
    void aNpcReachTop(NPC& npc);

    void addFlyingVoodie(int r, int c);
    bool flyingVoodieIn(int r, int c, const FliyingNPC* except = nullptr) const;
    void flyingVoodiesFly();

private:
    void onCreate() override;
    void onStart() override;
    void onUpdate() override;

    // set_up.cpp
    void loadDataBase();
    void loadItemAmounts();
    void loadMoves();
    void applyStartBoosters();
    void addBoosterPowerUps();
    void CreateCilinder();
    void buildCell(int r, int c);
    void CreateStaticOrnaments();
    Routine initTowerCoroutine();
    Routine initCoroutine();

    // pools.cpp
    std::vector<Block*> allCubes;

    Block* addCube(int color);
    std::vector<Block*>& poolOf(int color);
    void stockPools();
    Block& takeFromPool(int color);
    Block& spawnEntryCube(int c);

    // gravity.cpp
    std::vector<Block*> cubesOnTheMove;
    std::vector<int> waitingColumns;
    int emptyBlocksCoolDownCounter = 0; ///< most static cubes in a dropped column; lengthens the lock

    bool isColumnBusy(int c) const;
    void dropWaitingColumns();
    void dropColumn(int c);
    void refillColumn(int c, ColumnMap& map);

    // selection.cpp
    std::vector<Block*> conditionList;    ///< neighbours whose items join the move
    std::vector<Block*> fakePowSelection; ///< cubes marked only to preview a blast
    GroupExtent selectionExtent;
    int audioScaleIndex = 0;

    void oneTapSelection(Block& cube);
    void refreshSelection();
    void showReach(const std::vector<Block*>& cubes);
    bool isSelected(const Block* cube) const;

    // move_commit.cpp
    /// The name of every routine that still owes the move a chain step. The lock outlasts them.
    static constexpr std::string_view blast = "blast";

    void commitPowerUp();
    void commitGroup();
    void addConditionsToSelectedBlocks();

    // chain_step.cpp
    struct Hits {
        int cubes = 0;
        int steps = 0; ///< in which the cubes open, one after another
        int highestBounce = 0;
    };
    using CubeHit = std::function<void(TowerControll&, Block& cube, int step, int hitColor)>;

    Hits hitSelection(const CubeHit& hit);
    void hitCube(Block& cube, int step, int hitColor);
    void countGoal(Block& cube, std::string_view key);
    void scoreHits(const Hits& hits);
    void addPoints(int points);
    void bookMove(ChainCause cause, const Hits& hits);
    Routine fireWhenLanded(ChainCause cause);

    // chain_show.cpp
    bool silence = false; ///< the next chain step plays no combo sound
    Cell lastSelectionHiger;

    void executeColateralHit();
    void markBounce(Block& cube, int baseRow, int& highest);
    void showCombo(int comboValue);

    // power_ups.cpp, preview_marks.cpp
    bool decalReplasementOnTheGo = false;

    void spawnPowerUp(Block& tapped, int groupSize);
    void addPup1Forced(int r, int c, bool vertical, bool fx, float pitch = 1);
    void placeBurstingPowerUp(int r, int c, int groupSize, bool fx, float pitch = 1);
    Routine comboMixCoroutine(Block* tapped, int code);
    Routine resetDecalsIn();

    // firing.cpp
    void addBlockPowerUp(Block& cube);
    void selectEffectCells(Cell origin, int code, int color);
    void selectColorBlockPowerUp(Cell origin, int color);
    std::vector<Block*> cubesOfColor(int color) const;
    void coolColorDown(int color);
    void countPowerUpGoals(Block& cube, int code, bool forContest);
    Routine colorCoolDownCoroutine(int color);
    Routine waitForColorBlockPowerUp(float delay, Cell origin, int color);

    // shots.cpp
    void playEffect(Cell origin, int code, int color);
    void shootHorizontalParticles(Cell origin, const Template& shot);
    void shootVerticalParticles(Cell origin, const Template& shot);
    void shootFireWorkParticles(Vec3 from, int color);
    void lightFireworks();
    void shootUnicornParticles();
    void shootHammerParticles(int c);
    Ref<Object> launchPlane(Cell origin);
    void destroyPlane(Ref<Object> plane);
    Routine shootBombParticles(Cell origin, Template flash, Template burst);
    Routine shootTNTParticles(Cell origin);

    // boosters.cpp
    int achivementPUCounter = 0;
    /// From its commit until it is spent. One that is only armed changes nothing on the board.
    std::optional<Booster> actingBooster;

    void loadInitialPowerUps();
    void loadInfinitePowerUps();
    std::vector<Block*> boosterTargets(Block& cube) const;
    static int colorTakenFrom(const Block& cube);
    void commitBooster();
    void useOlderPowerUps(Block& cube);
    void executePowerUP(Block& cube, Booster booster);
    void spendBooster(Booster booster);
    void swapMaterial(int color);
    Routine executeBlockPUCoroutine(Block* cube);
    Routine executePlanePUCoroutine(Cell start);
    Routine executeHammerPUCoroutine(int c);

    // obstacles/placement.cpp, supply.cpp
    /// Gives a child of the board the pose that a cube's mesh has in that cell.
    void standAt(Object& thing, Cell cell) const;
    WinCondition& hangItem(const Template& look, Cell cell);
    void destroyHanging(Block& cube);
    bool takesTopUp(conditionType kind, Cell cell) const;
    std::vector<Cell> cellsForTopUp(conditionType kind) const;
    void addItemsAtRandom();
    void spawnObstacleConditions(int column);
    void increaseDecreaseFrecuency();

    // obstacles/per_move.cpp, eater.cpp, surprises.cpp
    /// Called just before a cube is hit.
    void noteHit(Block& cube);
    void obstaclesTakeTheirTurn();
    bool validForIcing(Cell cell) const;
    void expand(conditionType kind);
    void inflate(conditionType generator, conditionType balloon);
    void changeChameleonsColor();
    void reduceBBombsTimer();
    void showConditionLimbs(bool on);
    void addBlockEater(Cell cell);
    void moveBlockEater(BlockEater& head, Cell cell);
    Block* blockToEat(BlockEater& head);
    void blockEaterEat();
    void addMatchBlocks();
    void releaseTrapBallons();

    // obstacles/lasers_and_rings.cpp
    Routine middleTurnProcess();
    Routine laserTurn();
    /// Counts and resets those that are charged, and offers their lines to the chain.
    void fireManualLasers(bool withBeam = true);
    void addRings();
    void addRing(bool right, int rowToSwapp);
    Routine turnRings();
    void ringSwapp(const RingSwapper& ring);

    // characters/waves.cpp, climbing.cpp
    /// The names of the routines that will bring an invader in, and of those that will hand out paths.
    static constexpr std::string_view entering = "entering", routing = "routing";
    int charCounter = 0;

    void spawnCharsFloor();
    Cell settledCellNear(Cell wanted) const;
    void spawnNextInvader(int idChar, Cell cell, int tChar);
    void seat(NPC& npc, int slot);
    bool waveRemanent() const;
    void getDownNpcsBy(int rows);
    void showCharactersTheEnd(bool playerWon);
    Routine spawnNewCharCoroutine(int idChar, Cell cell, int tChar, bool spawnFlag);
    Routine spawnNewCharOnBlockCoroutine(Cell cell);
    Routine spawnRandNPCsDelayedCoroutine(int npcsNum, int heighLimit, float delay);
    Routine newWave();
    Routine firstClimb();
    Routine invaderPathCoroutine();

    // The older modes (legacy/) take over parts of a move.
    friend class PathMode;
    friend class SwapSelection;

    // hints.cpp
    static constexpr int idleSecondsToHand = 20;
    int helpRequestIn = idleSecondsToHand;
    std::vector<Block*> nextMoveBlocks;

    Routine helpSystem();
    void clearHint();
    void markNextMoves(Cell start);
    bool markNextMove(int color, Cell start);

    // level_end.cpp, ending_bonus.cpp
    /// The name of the routines on the road from a spent lose counter to the offer.
    static constexpr std::string_view judging = "judging";
    /// Which sequence `endSecuence` stands for: the offer, the win or the loss.
    LevelPhase verdict = LevelPhase::Offer;

    void checkLevelEnd();
    void beginEnding(LevelPhase ending);
    Routine judgeOnceSettled();
    void winSecuence();
    void requestExtraMoves();
    Routine divideTimeForWinSecuence();
    Routine looseSecuenceCoroutine();
    Routine requestExtraMovesCoroutine();
    Routine addEndingPup();
    Routine destroyPupInOrderCoroutine();
    Routine showWin();
};
