#include "level/legacy/troops.h"

#include "core/game_controll.h"
#include "engine/canvas/text.h"
#include "engine/object.h"
#include "platform/clock.h"
#include "platform/preferences.h"
#include "storage/legacy/sqlite_queries_class.h"

#include <fmt/format.h>

using platform::prefs;

void RunLevel::runLevel() {
    const auto dicChars = SQLiteQueriesClass::getRequeriments(level);
    if (!runGame || !SQLiteQueriesClass::hasTroops(dicChars)) return;
    runGame = false;
    SQLiteQueriesClass::spendTroops(dicChars);

    prefs().setFloat("posMap", mapa->position().y);
    prefs().setString("tiempoJuego", std::to_string(TimeSpan{platform::clock().now().ticks}.totalSeconds()));
    prefs().setInt("inGame", 1);
    GameControll::instance->loadLevelAsync(level, typeLevel);
}

void CharCounter::onUpdate() {
    if (!std::exchange(setChars, false)) return;
    const auto chars = SQLiteQueriesClass::getChars();
    for (const Object* entry : characters->children())
        if (const auto owned = chars.find(entry->child(0).name); owned != chars.end())
            entry->child(3).get<Text>().text = fmt::format("{}/{}", owned->second.Cant, owned->second.CantStorage);
}
