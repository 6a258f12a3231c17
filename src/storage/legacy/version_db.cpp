#include "storage/legacy/version_db.h"

#include "engine/canvas/text.h"
#include "platform/preferences.h"
#include "storage/legacy/sqlite_queries_class.h"

void VersionDB::onStart() {
    if (const int visits = platform::prefs().getInt("firsttimeingame"); visits == 0 || visits == 1) {
        SQLiteQueriesClass::DeleteBD();
        platform::prefs().setInt("firsttimeingame", 2);
    }
    if (SQLiteQueriesClass::getVersion().empty()) SQLiteQueriesClass::insertaVersion(version->text);
}
