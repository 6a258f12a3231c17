/*
 * Keeps one SQLite connection, which database() opens when run() or transaction() first needs it.
 * Opening creates the tables, and replaces a file that proves damaged with a new one. A statement
 * that fails is reported to the player and its result still goes back to the caller.
 */
#include "platform/local/account_file.h"

#include "platform/files.h"
#include "platform/log.h"
#include "platform/save_trouble.h"

namespace platform {

namespace {

// People and the session are the social network's; the rest is the backend's.
constexpr const char* schema = R"(
    CREATE TABLE IF NOT EXISTS people (id INTEGER PRIMARY KEY, name TEXT NOT NULL UNIQUE COLLATE NOCASE);
    CREATE TABLE IF NOT EXISTS session (
        only INTEGER PRIMARY KEY CHECK (only = 1), person INTEGER NOT NULL, token TEXT NOT NULL, permissions TEXT);
    CREATE TABLE IF NOT EXISTS players (
        id TEXT PRIMARY KEY, person INTEGER NOT NULL UNIQUE, displayName TEXT NOT NULL DEFAULT '');
    CREATE TABLE IF NOT EXISTS statistics (
        player TEXT NOT NULL, name TEXT NOT NULL, value INTEGER NOT NULL, PRIMARY KEY (name, player));
    CREATE TABLE IF NOT EXISTS inventory (
        instance INTEGER PRIMARY KEY AUTOINCREMENT, player TEXT NOT NULL, item TEXT NOT NULL, annotation TEXT);
)";

// The file is made privately before SQLite opens it, since SQLite would create a missing one with
// its own default permissions.
std::unique_ptr<Database> openOrCreate(const std::string& path) {
    if (!files().exists(path)) files().writePrivate(path, "");
    return std::make_unique<Database>(path);
}

SqlResult tellingFailure(SqlResult result) {
    if (!result) tellPlayer(SaveTrouble::NotSaved);
    return result;
}

} // namespace

SqlResult AccountFile::run(std::string_view sql, const std::vector<SqlValue>& parameters) {
    return tellingFailure(database().run(sql, parameters));
}

SqlResult AccountFile::transaction(const std::function<SqlResult()>& work) {
    return tellingFailure(database().transaction(work));
}

Database& AccountFile::database() {
    if (connection) return *connection;
    const std::string path = files().dataPath("accounts.sqlite");
    // SQLite takes a file of zero bytes for a new database and reports no damage, so the loss has
    // to be noticed before opening.
    if (files().read(path) == "") {
        logWarning("The accounts {} are empty, and begin anew", path);
        tellPlayer(SaveTrouble::Damaged);
    }
    connection = openOrCreate(path);
    if (connection->runScript(schema).damaged || connection->verify().damaged) {
        // The connection is closed before its file is moved. With the path free again,
        // openOrCreate() starts a new private file.
        connection.reset();
        files().moveAside(path);
        connection = openOrCreate(path);
        connection->runScript(schema);
    }
    return *connection;
}

} // namespace platform
