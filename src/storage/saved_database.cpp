#include "storage/saved_database.h"

#include "platform/assets.h"
#include "platform/files.h"
#include "platform/log.h"
#include "platform/save_trouble.h"

using platform::SqlResult;
using platform::SqlValue;

namespace {

/// SQLite takes a file that was cut to nothing for a sound, empty database, so a lost table counts as damage too.
bool showsDamage(const SqlResult& result) {
    return result.damaged || result.error.find("no such table") != std::string::npos;
}

} // namespace

std::string SavedDatabase::path() const {
    return platform::files().dataPath(name);
}

bool SavedDatabase::exists() const {
    return platform::files().exists(path());
}

bool SavedDatabase::copyPackaged(std::string_view source) const {
    const auto bytes = platform::assets().read(fmt::format("databases/{}", source));
    if (!bytes) logError("The packaged database {} is missing", source);
    return bytes && platform::files().write(path(), *bytes);
}

SqlResult SavedDatabase::runOnFreshCopy(std::string_view sql, const std::vector<SqlValue>& parameters) const {
    if (!copyPackaged()) return {.error = "the file could not be made"};
    SqlResult result = platform::Database(path()).run(sql, parameters);
    // Left in place, a broken copy would pass for the player's progress from now on.
    if (showsDamage(result)) platform::files().remove(path());
    return result;
}

SqlResult SavedDatabase::run(std::string_view sql, const std::vector<SqlValue>& parameters) const {
    SqlResult result;
    if (exists()) {
        result = platform::Database(path()).run(sql, parameters);
        if (showsDamage(result) && platform::files().moveAside(path())) result = runOnFreshCopy(sql, parameters);
    } else {
        result = runOnFreshCopy(sql, parameters);
    }
    if (!result) {
        logWarning("{}: \"{}\" failed: {}", name, sql, result.error);
        platform::tellPlayer(platform::SaveTrouble::NotSaved);
        result.rows.clear();
    }
    return result;
}

int SavedDatabase::number(std::string_view sql, const std::vector<SqlValue>& parameters) const {
    return run(sql, parameters).first().asInt();
}
