// The game controller's roads between the intro, the maps, the loading screen and the levels.

#include "core/game_controll.h"

#include "core/data_base.h"
#include "core/loading_game_controll.h"
#include "engine/scene.h"
#include "storage/sql_query.h"

namespace {

/// Where a held load stops.
constexpr float waitingProgress = 0.9f;

const char* mapScene(MapKind map) {
    switch (map) {
    case MapKind::Event: return "MapSpecialEvent";
    case MapKind::Extra: return "Map_SpecialLevels";
    // Leaves the switch for the shared return below, which also gives the function a result for a
    // value outside the enum.
    case MapKind::Story: break;
    }
    return "Map";
}

} // namespace

const char* GameControll::levelScene() const {
    return specialEvent ? "ConquerSpecialEvent" : "Conquer1";
}

std::string GameControll::modeName() const {
    return typeGameplay == gamplayType::Conquer ? "Conquer" : "Defend";
}

void GameControll::resetLevelState() {
    stop = false;
    winChars = 0;
    runTime = 0;
    coinsCount = 0;
    maxCombo = 0;
    stars = 0;
    recoverNotSpendedPowerUps();
}

void GameControll::chooseLevel(int levelNum, const std::string& type) {
    resetLevelState();
    // Both conditions must hold: "Conquer" on the event map still becomes Defend, as does any
    // other string.
    const bool pathMode = type == "Conquer" && currentMap() == MapKind::Story;
    typeGameplay = pathMode ? gamplayType::Conquer : gamplayType::Defend;
    level = levelNum;
}

void GameControll::loadLevel(int levelNum, const std::string& type) {
    chooseLevel(levelNum, type);
    scenes::load(levelScene());
}

void GameControll::loadLevelAsync(int levelNum, const std::string& type) {
    chooseLevel(levelNum, type);
    // The level and mode must be chosen before this, since the loading screen reads them back from
    // the controller and passes them to the other overload.
    scenes::load("LoadingGame");
}

void GameControll::loadEndlessMode() {
    loadLevelAsync(endlessLevel, "Defend");
}

// The second parameter only selects the overload. The mode stays as `chooseLevel` or the caller
// left it.
void GameControll::loadLevelAsync(int levelNum, gamplayType) {
    resetLevelState();
    // Cleared before the load starts, or a release could take the previous load's true for this
    // one's and hide the banner too early.
    sceneReady = false;
    level = levelNum;
    run(loadAsync(levelScene()));
}

void GameControll::loadMap() {
    run(loadAsync(mapScene(currentMap())));
}

Routine GameControll::loadAsync(std::string levelName) {
    // The local pointer keeps this routine on its own load even if a later call replaces
    // `operation`.
    const std::shared_ptr<SceneLoad> load = operation = scenes::loadInBackground(levelName);
    load->held = true;
    while (!load->done && load->progress < waitingProgress) {
        // Leaves `sceneReady` untouched, so a cancelled load is not reported as ready.
        if (load->cancelled) co_return;
        co_await nextFrame();
    }
    // Covers a release that came while the scene was still loading. If the load is still held
    // here, the banner stays until `activeAsyncLoadedScene` finds `sceneReady` set and hides it.
    if (currentLoaderSummoner && !load->held) currentLoaderSummoner->HideBanner();
    sceneReady = true;
}

void GameControll::setLoaderSummoner(LoadingGameControll* loaderSummoner) {
    currentLoaderSummoner = loaderSummoner;
}

void GameControll::activeAsyncLoadedScene(LoadingGameControll* loaderSummoner) {
    currentLoaderSummoner = loaderSummoner;
    if (loaderSummoner && sceneReady) loaderSummoner->HideBanner();
    // Comes last, because the scene may take over once the hold is gone. With no load begun there
    // is nothing to let go.
    if (operation) operation->held = false;
}

void GameControll::disableAsyncLoadedScene() {
    if (operation) operation->held = true;
}

void GameControll::loadDataBase() {
    // Conquer needs just two numbers; scores, stars and the newest level are refreshed for Defend
    // alone.
    if (typeGameplay == gamplayType::Conquer) {
        numChars = dataBase->getDataForLevelConquer("numChars");
        waves = dataBase->getDataForLevelConquer("waves");
    } else {
        const MapKind map = currentMap();
        dataBase->initAchivements();
        lastActualPoints = SqlQuery::getScore(level, map);
        lastPlayStars = SqlQuery::getStars(level, map);
        totalStars = SqlQuery::getAllStars(map);
        dataBase->syncAchivements();
        maxLevel = SqlQuery::getMaxLevel(map) + 1;

        numChars = dataBase->getDataForLevelDefend("numChars");
        waves = dataBase->getDataForLevelDefend("waves");
        ironclad = dataBase->getDataForLevelDefend("ironclad");
        towerHealt = dataBase->getDataForLevelDefend("towerHealt");
    }
    leftWaves = waves;
    stop = false;
}

void GameControll::updateWaves(int spawnPoints) {
    // For example, 40 characters over 4 spawn points make 10 waves. The test guards the division
    // against zero points.
    leftWaves = waves = spawnPoints > 0 ? numChars / spawnPoints : 0;
}
