/*
 * Trades troops for the start of a level, and refreshes the troop labels when asked.
 */
#include "level/legacy/troops.h"

#include "core/game_controll.h"
#include "engine/canvas/text.h"
#include "engine/object.h"
#include "platform/clock.h"
#include "storage/legacy/sqlite_queries_class.h"
#include "storage/save_format.h"

#include <fmt/format.h>

void RunLevel::runLevel() {
    const auto dicChars = SQLiteQueriesClass::getRequeriments(level);
    if (!runGame || !SQLiteQueriesClass::hasTroops(dicChars)) return;
    // Cleared only after the troops suffice, so a refused press can be tried again.
    runGame = false;
    SQLiteQueriesClass::spendTroops(dicChars);

    saved::older::mapPosition.set(mapa->position().y);
    saved::older::mapLeftAt.set(std::to_string(TimeSpan{platform::clock().now().ticks}.totalSeconds()));
    saved::older::levelEntered.set(1);
    GameControll::instance->loadLevelAsync(level, typeLevel);
}

void CharCounter::onUpdate() {
    // Reading the request also clears it, so the query does not run on every update.
    if (!std::exchange(setChars, false)) return;
    const auto chars = SQLiteQueriesClass::getChars();
    // A troop that the query did not return keeps its old label.
    for (const Object* entry : characters->children())
        if (const auto owned = chars.find(entry->child(0).name); owned != chars.end())
            entry->child(3).get<Text>().text = fmt::format("{}/{}", owned->second.Cant, owned->second.CantStorage);
}
