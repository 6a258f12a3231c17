/*
 * Replaces a missing or stale older database with the packaged copy, marks it fresh, and then
 * stores the label's version text if none is recorded.
 */
#include "storage/legacy/version_db.h"

#include "engine/canvas/text.h"
#include "storage/legacy/sqlite_queries_class.h"
#include "storage/save_format.h"

void VersionDB::onStart() {
    using enum saved::older::Database;
    if (const auto copy = saved::older::database.get(); copy == Missing || copy == Stale) {
        SQLiteQueriesClass::DeleteBD();
        saved::older::database.set(Fresh);
    }
    if (SQLiteQueriesClass::getVersion().empty()) SQLiteQueriesClass::insertaVersion(version->text);
}
