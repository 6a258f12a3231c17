/*
 * Keeps the preferences in a map in memory and mirrors their changes into one SQLite table.
 * Construction loads the file into the map, and from then on the getters look only there. Setters
 * and erasers alter the map and note the key in `changed`; a commit then compares each noted key
 * with the map to write or delete its row. The noted keys are forgotten only after a success, so a
 * failed commit is repeated in full.
 */
#include "platform/preferences.h"

#include "platform/database.h"
#include "platform/files.h"
#include "platform/log.h"
#include "platform/save_trouble.h"

#include <limits>
#include <set>

namespace platform {

namespace {

/// A disk that has refused a write is left alone for this many commits, unless something else changes.
constexpr int commitsBetweenRetries = 120;

// The value column has no declared type, so SQLite keeps each value's own. A write-ahead log makes a commit cheap
// enough for every step, and still whole or absent after a crash.
constexpr const char* schema = "PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL;"
                               "CREATE TABLE IF NOT EXISTS Preference (key TEXT PRIMARY KEY, value) WITHOUT ROWID";

SqlValue toSql(const Preferences::Value& value) {
    return std::visit([](const auto& content) { return SqlValue(content); }, value);
}

// The stored type picks the alternative, so a key comes back as the type it was set with. A float
// survives the trip through SQLite's double unchanged.
Preferences::Value fromSql(const SqlValue& value) {
    if (std::holds_alternative<std::int64_t>(value.content)) return value.asInt();
    if (std::holds_alternative<double>(value.content)) return float(value.asReal());
    // SQLite stores "not a number" as null.
    if (value.isNull()) return std::numeric_limits<float>::quiet_NaN();
    return value.asText();
}

} // namespace

struct Preferences::State {
    std::string path;
    Values values;
    // Keys whose rows may be out of date. One that the map no longer holds stands for a row to
    // delete.
    std::set<std::string, std::less<>> changed;
    // Null until the first store, and again after a failed one. Loading uses connections of its
    // own.
    std::unique_ptr<Database> database;
    /// The file could neither be read nor moved aside, so writing would lay new values over unknown ones.
    bool untouchable = false;
    // Whether the last attempt failed, so that a run of failures is logged once.
    bool failing = false;
    // Commits still to be skipped before the disk is tried again.
    int retryIn = 0;

    // Null for a missing key and for a value of another type alike, which sends the getters to
    // their fallback.
    template <class T>
    const T* find(std::string_view key) const {
        auto found = values.find(key);
        return found == values.end() ? nullptr : std::get_if<T>(&found->second);
    }

    void touch(std::string_view key) {
        changed.emplace(key);
        retryIn = 0;
    }

    void set(std::string_view key, Value value) {
        auto found = values.find(key);
        // An equal value causes no write and does not cut short the pause after a failure. The
        // type counts too: 1 and 1.0f differ. "Not a number" never equals itself, so setting it
        // again is always a change.
        if (found != values.end() && found->second == value) return;
        values.insert_or_assign(std::string(key), std::move(value));
        touch(key);
    }

    SqlResult connect() {
        database = std::make_unique<Database>(path, Database::Open::Create);
        // With an exclusive lock the log needs no shared-memory file, which a full disk would refuse.
        return database->runScript(std::string("PRAGMA locking_mode = EXCLUSIVE;") + schema);
    }

    SqlResult readAll(Database& from) {
        if (SqlResult sound = from.verify(); !sound) return sound;
        SqlResult table = from.run("SELECT 1 FROM sqlite_master WHERE name = 'Preference'");
        if (table && table.rows.empty()) {
            logWarning("The preferences {} are empty, and begin anew", path);
            tellPlayer(SaveTrouble::Damaged);
        }
        // A sound file without the table counts as read: it stays in place, and `connect` adds the
        // table later.
        if (!table || table.rows.empty()) return table;
        SqlResult stored = from.run("SELECT key, value FROM Preference");
        // `emplace` keeps a key that is already there, so a second reading only adds to the first.
        for (const SqlRow& row : stored.rows) values.emplace(row[0].asText(), fromSql(row[1]));
        return stored;
    }

    void load() {
        if (!files().exists(path)) return;
        SqlResult result;
        {
            // The block closes this connection before the file is opened again or moved aside.
            Database stored(path);
            stored.runScript("PRAGMA locking_mode = EXCLUSIVE");
            result = readAll(stored);
        }
        if (!result && !result.damaged && !result.busy) {
            Database frozen(path, Database::Open::Frozen);
            result = readAll(frozen);
        }
        if (result) return;
        logWarning("Cannot read the preferences {}: {}", path, result.error);
        // A busy file is in use elsewhere, so it is not even tried to be moved. Once moved aside,
        // the path is free for a new file.
        untouchable = result.busy || !files().moveAside(path);
    }

    SqlResult store() {
        if (untouchable) return {.error = "the file could not be read, and is left as it is"};
        if (!database) {
            if (SqlResult opened = connect(); !opened) return opened;
        }
        return database->transaction([this] {
            SqlResult result;
            for (const std::string& key : changed) {
                // The map decides, not the history: a key set to 5 and erased before the commit is
                // noted once, is absent here, and leads to one harmless DELETE.
                auto found = values.find(key);
                result = found == values.end()
                             ? database->run("DELETE FROM Preference WHERE key = ?", {key})
                             : database->run("REPLACE INTO Preference VALUES (?, ?)", {key, toSql(found->second)});
                if (!result) break;
            }
            return result;
        });
    }
};

Preferences::Preferences(std::string path) : state(std::make_unique<State>()) {
    state->path = std::move(path);
    state->load();
}

Preferences::~Preferences() = default;

int Preferences::getInt(std::string_view key, int fallback) const {
    const int* value = state->find<int>(key);
    return value ? *value : fallback;
}

float Preferences::getFloat(std::string_view key, float fallback) const {
    const float* value = state->find<float>(key);
    return value ? *value : fallback;
}

std::string Preferences::getString(std::string_view key, std::string_view fallback) const {
    const std::string* value = state->find<std::string>(key);
    return value ? *value : std::string(fallback);
}

bool Preferences::has(std::string_view key) const {
    return state->values.contains(key);
}

const Preferences::Values& Preferences::all() const {
    return state->values;
}

void Preferences::setInt(std::string_view key, int value) {
    state->set(key, value);
}

void Preferences::setFloat(std::string_view key, float value) {
    state->set(key, value);
}

void Preferences::setString(std::string_view key, std::string_view value) {
    state->set(key, std::string(value));
}

void Preferences::erase(std::string_view key) {
    auto found = state->values.find(key);
    if (found == state->values.end()) return;
    // Noted before the entry goes, since `key` may be a view of the entry's own text.
    state->touch(key);
    state->values.erase(found);
}

void Preferences::eraseAll() {
    for (const auto& [key, value] : state->values) state->touch(key);
    state->values.clear();
}

bool Preferences::commit() {
    if (state->changed.empty()) return true;
    // After a failure the next 120 calls return false without touching the disk, and the 121st
    // tries again. A changed value sets the count to 0, so the next commit tries at once.
    if (state->retryIn > 0) {
        --state->retryIn;
        return false;
    }
    const SqlResult result = state->store();
    if (result) {
        state->changed.clear();
    } else {
        if (!state->failing) logWarning("Cannot save the preferences {}: {}", state->path, result.error);
        tellPlayer(SaveTrouble::NotSaved);
        // Dropping the connection makes the next attempt open the file and run the schema afresh.
        state->database.reset();
        state->retryIn = commitsBetweenRetries;
    }
    // Updated only now, because the warning above needs the outcome of the attempt before.
    state->failing = !result;
    return !state->failing;
}

bool Preferences::commitNow() {
    state->retryIn = 0;
    return commit();
}

} // namespace platform
