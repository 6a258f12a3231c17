/*
 * Developer shortcuts that jump to levels and scenes or rewrite the saved lives, coins and
 * databases. Most act once per call, while `LevelControl` looks at its flags and toggles in every
 * update. The hidden scene is reached by counting calls in `EasterEgg`.
 */
#include "core/dev/shortcuts.h"

#include "core/game_controll.h"
#include "economy/legacy/power_shop.h"
#include "economy/take_time.h"
#include "engine/canvas/text.h"
#include "engine/canvas/toggle.h"
#include "engine/loop.h"
#include "engine/scene.h"
#include "storage/legacy/sqlite_queries_class.h"
#include "storage/save_format.h"

namespace {

constexpr int olderStartingCoins = 3000;
constexpr int eggCalls = 10;

} // namespace

void LevelControl::onStart() {
    GameControll::instance->coinsCount = 0;
}

void LevelControl::onUpdate() {
    GameControll& game = *GameControll::instance;
    if (conquerStage) game.loadLevelAsync(1, "Conquer");
    if (defendStage) game.loadLevelAsync(1, "Defend");
    if (quitGame) loop::requestQuit();
    for (int i = 0; i < std::ssize(levels); ++i)
        if (levels[i]->isOn()) game.loadLevelAsync(i + 1, "Defend");
}

void Cheats::cheatme() {
    saved::eraseAll();
    // The coins are set after the wipe, which would otherwise take them along.
    saved::older::coins.set(olderStartingCoins);
    SQLiteQueriesClass::DeleteBD2();
    // Or the flat map would take this for a first run, and put the ordinary database back.
    saved::older::database.set(saved::older::Database::Fresh);
}

void DeletePreferences::DeleteData() {
    saved::eraseAll();
}

void DeletePreferences::cleanDB() {
    saved::eraseAll();
    saved::older::coins.set(olderStartingCoins);
    SQLiteQueriesClass::DeleteBD();
    store->restartCounters();
}

void Kill::killLife() {
    const int lives = saved::lives.get();
    // The stored count cannot drop below 0 here: 1 becomes 0 and the label shows "0", while at 0
    // both stay as they are.
    if (lives <= 0) return;
    saved::lives.set(lives - 1);
    lifes->text = std::to_string(lives - 1);
}

void Kill::startKill() {
    auto* director = scenes::findOn<TakeTime>("LifesDirector");
    // In a scene without the director no life is taken.
    if (!director) return;
    director->kill();
    director->startTime();
}

void TestBack::clickBack() {
    scenes::load("Map");
}

void GoToLevel::loadLevel() {
    scenes::load("s");
}

void EasterEgg::callEaster() {
    // The test is for equality, so the tenth call loads the scene and later ones only count on.
    if (++cont == eggCalls) GoToLevel::loadLevel();
}

void egs::east() {
    if (++calls == eggCalls) texto->text = "Corvane ♥ Velmoran";
}
