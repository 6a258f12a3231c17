/*
 * Loads a level's numbers, builds the tower from them and plays the intro. onStart sets the order:
 * loadDataBase fills in sizes, goals, item counts and moves; CreateCilinder then builds the cells
 * from the template and adds random items, booster power-ups and rings; the characters follow. Two
 * routines carry on over later frames, one placing the ornaments and one running the intro until
 * introDone is set. In path mode loadDataBase returns early with colour goals, without item counts
 * or start boosters.
 */
#include "board/legacy/path_mode.h"
#include "board/legacy/smoothing.h"
#include "board/ornament_size.h"
#include "board/rules/cell_code.h"
#include "board/surroundings.h"
#include "engine/input.h"
#include "engine/time.h"
#include "platform/random.h"
#include "storage/legacy/sqlite_queries_class.h"
#include "storage/save_format.h"
#include "ui/fader.h"

#include <fmt/format.h>

#include <algorithm>
#include <utility>

using namespace surroundings;

namespace {

constexpr int boosterExtraMoves = 5;
constexpr int lastEndlessVariant = 2;

/// The developer panel can slow the game down.
float chosenTimeScale() {
    if (saved::slowMotion.get() == 0) return 1;
    const float scale = saved::slowMotionScale.get();
    // A stored scale of zero or less falls back to half speed.
    return scale > 0 ? scale : 0.5f;
}

} // namespace

void TowerControll::onCreate() {
    gestures().touchDown.connect(*this, [this](const Gesture& touch) {
        // A finger that turns the tower chooses none of the cubes that it passes.
        On_TouchDown(touch.picked && !rig().isDragged() ? touch.picked->find<Block>() : nullptr);
    });
    gestures().touchUp.connect(*this, [this](const Gesture&) { On_TouchUp(); });
}

void TowerControll::onStart() {
    game().actualPoints = game().maxCombo = game().midCombo = game().totalCombo = 0;
    rig().resetPU();
    loadInfinitePowerUps();
    loadDataBase();
    CreateCilinder();
    selectDecals();

    levelData().loadSpawners();
    if (const int spawners = static_cast<int>(levelData().charSpawners.size())) game().updateWaves(spawners);
    inPathMode() ? object().get<PathMode>().spawnCharsWall() : spawnCharsFloor();
    game().initTime = static_cast<float>(gameTime::now());
    game().startTimer();
    game().leftChars = game().numChars;
    run(initCoroutine());

    baseTimeValue = chosenTimeScale();
    gameTime::setScale(baseTimeValue);
    game().actualRunChallengeCounter = 0;
}

void TowerControll::onUpdate() {
    // Waiting columns get their chance to drop first, so the end check sees them already on their
    // way.
    dropWaitingColumns();
    checkLevelEnd();
}

void TowerControll::loadDataBase() {
    DataBase& data = levelData();
    // Level data is pulled into range: at least one colour, one row and a minimum group of one, so
    // an empty group never counts as large enough.
    avalibleMaterials = std::clamp(data.getDataForLevelDefend("avalibleMaterials"), 1, ::cube::colorCount);
    minimunNumBlockSelection = std::max(data.getDataForLevelDefend("minimunNumBlockSelection"), 1);
    ornamentFrecuency = data.getDataForLevelDefend("ornamentFrecuency");
    ren = std::max(data.getDataForLevelDefend("ren"), 1);
    col = LevelTemplate::columns;
    if (inPathMode()) {
        data.resetConditions();
        data.looseConditions.clear();
        for (int color = 1; color <= avalibleMaterials; ++color)
            data.setWinCondition(fmt::format("color{}", color), data.getDataForLevelConquer(fmt::format("c{}", color)));
        data.setWinCondition("bubbles", data.getDataForLevelConquer("bubbles"));
        return loadMoves();
    }

    actualTowerHealt = data.getDataForLevelDefend("towerHealt");
    const int arcade = data.getTemplateData("arcade");
    // A template value above 2 makes an ordinary level: 2 stays 2, but 3 becomes 0 and the win
    // conditions are loaded.
    game().arcadeMode = arcade <= lastEndlessVariant ? arcade : 0;
    if (game().arcadeMode != 0) {
        data.resetConditions();
        data.loadArcadeFrecuency();
    } else {
        data.loadWinConditions();
    }
    loadItemAmounts();
    loadMoves();
    loadInitialPowerUps();
    applyStartBoosters();
}

void TowerControll::loadItemAmounts() {
    DataBase& data = levelData();
    for (const std::string_view key : goals::refillKinds()) {
        data.setFrecuencyCondition(key, data.getFrecuencyConditionForLevelDefend(key));
        itemsToPlace[std::string(key)] = data.getInitialConditionForLevelDefend(key);
    }
    // try_emplace leaves the refill kinds from the loop above as they are and adds the remaining
    // goals.
    for (const goals::Kind& goal : goals::all())
        itemsToPlace.try_emplace(std::string(goal.key), data.getInitialConditionForLevelDefend(goal.key));
    for (const char* hazard : {"bbombs", "pool8s", "voodieBallons"}) data.setLooseCondition(hazard, 1);
}

void TowerControll::loadMoves() {
    const bool veryFirstLevel = game().maxLevel < 1 && !game().specialEvent && !game().dlcMap;
    const bool unlimited = game().arcadeMode == 1 || veryFirstLevel || inPathMode();
    // endlessMoves is a very large count rather than a flag, so it can be added to like any other.
    // It lies 100 below the largest int, which leaves room for the five extra moves of
    // applyStartBoosters.
    levelData().setLooseCondition("moves", unlimited ? endlessMoves : levelData().getDataForLevelDefend("moves"));
    if (unlimited) hud().disableMovesLabel();
    hud().baseMoves = movesLeft();
    hud().setConditions();
}

void TowerControll::applyStartBoosters() {
    // Reading a start booster also sets its count to 0, so one choice is not applied a second
    // time.
    game().initialBooster1 = std::exchange(game().initialPU1, 0) > 0;
    game().initialBooster2 = std::exchange(game().initialPU2, 0) > 0;
    game().initialBooster3 = std::exchange(game().initialPU3, 0) > 0;
    // loadMoves must have stored the level's moves before this, or its write would wipe out the
    // extra ones.
    if (game().initialBooster2) levelData().setLooseCondition("moves", movesLeft() + boosterExtraMoves);
    if (game().initialBooster3) {
        shieldUp = true;
        hud().shield->setActive(true);
    }
}

/// They come on top of the level's own, and are what the booster says even where the player cannot make them yet.
void TowerControll::addBoosterPowerUps() {
    std::vector<int> kinds;
    if (game().initialBooster1)
        kinds = {platform::random().integer(effect::horizontalArrow, effect::bomb), effect::bomb};
    if (game().initialBooster3) kinds.push_back(effect::color);
    std::vector<Cell> cells = kinds.empty() ? std::vector<Cell>{} : cellsForTopUp(conditionType::pup1);
    for (const int kind : kinds) {
        // When the free cells run out, the remaining kinds are dropped.
        if (cells.empty()) return;
        Block& cube = *blockGrid(cells.back());
        // Kinds start at 1 and the array at 0: a bomb, kind 3, is blockPowerUps[2].
        cube.setPowerUp(blockPowerUps[kind - 1], cube.originalColor);
        cells.pop_back();
    }
}

void TowerControll::CreateCilinder() {
    // The loaded row count leaves out the entry row. 20 rows become 21, with topRow 19 and
    // entryRow 20. size() reads ren, so this has to happen before the grid is made.
    ++ren;
    if (crownInstance) crownInstance->setWorldPosition({0, colHeight * static_cast<float>(ren), 0});
    blockGrid = TowerGrid<Block*>(size());
    stockPools();
    for (int c = 0; c < col; ++c)
        for (int r = 0; r < ren; ++r) buildCell(r, c);

    // Items and power-ups go onto cubes, so the loops above must have filled the grid first.
    addItemsAtRandom();
    addBoosterPowerUps();
    addRings();
    run(initTowerCoroutine());
}

void TowerControll::buildCell(int r, int c) {
    // A row that the template does not cover reads as code 0.
    const CellCode code =
        readCellCode(levelData().validRowTemplate(r) ? levelData().getGridData(r, c) : 0, ::cube::colorCount);
    Block& cube = code.color ? spawnBlock(r, c, *code.color) : spawnBlock(r, c);
    // The entry row stays loose: refills put their cubes there, and would push a static one out of the game.
    const bool inEntryRow = r == size().entryRow();
    if (code.isStatic && !inEntryRow) {
        cube.setStatic(false, false, true);
        if (code.hasEater) addBlockEater({r, c});
    }
    if (code.hasItem) addCondition(code.condition, code.digit, r, c);
    // The entry cube is hidden last, after a possible item has been put on it.
    if (inEntryRow) {
        cube.fixWinPoint();
        cube.object().setActive(false);
    }
}

void TowerControll::CreateStaticOrnaments() {
    // A frequency of 0 means no ornaments, and would divide by zero below.
    if (ornamentFrecuency <= 0) return;
    const int firstRow = 2 + static_cast<int>(NpcChars.size());
    int visited = 0;
    for (int r = firstRow; r <= size().topRow(); ++r)
        for (int c = 0; c < col; ++c) {
            // Each cell counts, even one that is then passed over. With a frequency of 50, 30
            // columns and a start in row 2, the first anchor is the 50th cell: row 3, column 19.
            if (++visited % ornamentFrecuency != 0) continue;
            Block& anchor = *blockGrid(r, c);
            if (anchor.isBussyFalling) continue;
            anchor.setStatic(false, true, true);
            const OrnamentSize& footprint = anchor.ornamentInstance->get<OrnamentSize>();
            // The footprint runs down and to the left of its anchor, cut off at row 0 and wrapped
            // around the cylinder: with 30 columns, one step left of column 0 is column 29.
            for (int down = std::min(footprint.sy - 1, r); down >= 0; --down)
                for (int left = footprint.sx - 1; left >= 0; --left) {
                    Block& covered = *blockGrid(r - down, size().wrap(c - left));
                    if (covered.isBussyFalling) continue;
                    if (!covered.staticBlock) covered.setStatic(false, false, true);
                    // An open cube fails isAtRest and so cannot be selected. freeRow counts from 1
                    // at the anchor's own row, and this line leaves the cubes of that row as they
                    // are.
                    if (footprint.block && footprint.freeRow != down + 1) covered.open = true;
                }
        }
}

Routine TowerControll::initTowerCoroutine() {
    // The pause lets onStart go on to the characters, whose slots CreateStaticOrnaments counts to
    // find its first row.
    co_await seconds(0.1f);
    inPathMode() ? reduceFragmentation(blockGrid, size(), size().topRow()) : rig().disableKillBox();
    CreateStaticOrnaments();
}

Routine TowerControll::initCoroutine() {
    hud().alphaBackground->show();
    hud().windowConditionEnter();
    rig().autoRotateTower(360, game().delayIntroGame, 1);
    co_await seconds(game().delayIntroGame);
    hud().windowConditionOut();
    co_await seconds(GameHuds::introConditionTime);
    // The two extra seconds are spent only when there is something to show; the tutorial waits for
    // them.
    if (game().infinitePUAvailable() || game().tutorialPUAvailable() || game().boosterAvailable()) {
        hud().showInfinitePUs();
        co_await seconds(2);
    }
    tutorial().showTutorialDefend();
    hud().alphaBackground->dismiss();
    if (tutorial().disableTutorial) mascot().playCheers();
    game().numCombo = 0;
    if (inPathMode()) object().get<PathMode>().startSuggestions();
    if (inPathMode() && game().level == game().maxLevel)
        SQLiteQueriesClass::setStatusLevel(SQLiteQueriesClass::statusConquered, game().level);
    game().GA_levelPlayed();
    introDone = true;
    co_await seconds(0.5f);
    // Hints begin half a second after introDone, and not in path mode.
    if (!inPathMode()) run(helpSystem());
}
