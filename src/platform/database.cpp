/*
 * Runs SQL on one SQLite connection and turns the outcome, a failed open included, into a
 * SqlResult. Parameters go in through bind and cells come out through cell, so callers deal in
 * SqlValue alone. A failed open leaves a null connection, which run and runScript test for before
 * they use SQLite. Errors pass through failure, which reads the connection's latest error and so
 * has to come before the next SQLite call.
 */
#include "platform/database.h"

#include <cstdlib>
#include <fmt/format.h>
#include <memory>
#include <sqlite3.h>

namespace platform {

namespace {

constexpr int busyTimeoutMilliseconds = 1000;

/// The path as an address that opens the file as one that nobody can change.
std::string frozenAddress(const std::string& path) {
    std::string address = "file:";
    // Inside an address, ? would start the options, # would end the path and % would start an
    // escape, so "a?b" becomes "a%3Fb".
    for (char c : path) address += c == '%' || c == '?' || c == '#' ? fmt::format("%{:02X}", c) : std::string(1, c);
    return address + "?immutable=1";
}

int bind(sqlite3_stmt* statement, int index, const SqlValue& value) {
    if (auto* whole = std::get_if<std::int64_t>(&value.content)) return sqlite3_bind_int64(statement, index, *whole);
    if (auto* real = std::get_if<double>(&value.content)) return sqlite3_bind_double(statement, index, *real);
    // SQLite keeps this pointer without copying, so the text must outlive the statement. In run it
    // does, as the caller's parameters outlast the local owner.
    if (auto* text = std::get_if<std::string>(&value.content))
        return sqlite3_bind_text(statement, index, text->data(), int(text->size()), SQLITE_STATIC);
    return sqlite3_bind_null(statement, index);
}

SqlValue cell(sqlite3_stmt* statement, int column) {
    switch (sqlite3_column_type(statement, column)) {
    case SQLITE_NULL: return {};
    case SQLITE_INTEGER: return std::int64_t{sqlite3_column_int64(statement, column)};
    case SQLITE_FLOAT: return sqlite3_column_double(statement, column);
    // Text and blobs both arrive here. SQLite gives a null pointer for an empty blob, and
    // std::string must not be built from one.
    default:
        const auto* bytes = static_cast<const char*>(sqlite3_column_blob(statement, column));
        return bytes ? std::string(bytes, size_t(sqlite3_column_bytes(statement, column))) : std::string();
    }
}

} // namespace

std::int64_t SqlValue::asInt64() const {
    if (auto* whole = std::get_if<std::int64_t>(&content)) return *whole;
    // Reads the leading digits: "12abc" gives 12 and "abc" gives 0.
    if (auto* text = std::get_if<std::string>(&content)) return std::strtoll(text->c_str(), nullptr, 10);
    return std::int64_t(asReal());
}

double SqlValue::asReal() const {
    if (auto* real = std::get_if<double>(&content)) return *real;
    if (auto* whole = std::get_if<std::int64_t>(&content)) return double(*whole);
    if (auto* text = std::get_if<std::string>(&content)) return std::strtod(text->c_str(), nullptr);
    return 0;
}

std::string SqlValue::asText() const {
    if (auto* text = std::get_if<std::string>(&content)) return *text;
    if (auto* whole = std::get_if<std::int64_t>(&content)) return std::to_string(*whole);
    if (auto* real = std::get_if<double>(&content)) return fmt::format("{}", *real);
    return {};
}

Database::Database(const std::string& path, Open mode) {
    int flags = SQLITE_OPEN_READWRITE;
    if (mode == Open::Create) flags |= SQLITE_OPEN_CREATE;
    if (mode == Open::ReadOnly) flags = SQLITE_OPEN_READONLY;
    if (mode == Open::Frozen) flags = SQLITE_OPEN_READONLY | SQLITE_OPEN_URI;
    const std::string name = mode == Open::Frozen ? frozenAddress(path) : path;
    if (sqlite3_open_v2(name.c_str(), &connection, flags, nullptr) == SQLITE_OK) {
        sqlite3_busy_timeout(connection, busyTimeoutMilliseconds);
        return;
    }
    // The message belongs to the connection, so it is copied before the close.
    openError = sqlite3_errmsg(connection);
    sqlite3_close(connection);
    connection = nullptr;
}

Database::~Database() {
    sqlite3_close(connection);
}

SqlResult Database::failure() const {
    if (!connection) return {.error = openError};
    const int code = sqlite3_errcode(connection);
    return {.error = sqlite3_errmsg(connection),
            .damaged = code == SQLITE_CORRUPT || code == SQLITE_NOTADB,
            .busy = code == SQLITE_BUSY || code == SQLITE_LOCKED};
}

SqlResult Database::run(std::string_view sql, const std::vector<SqlValue>& parameters) {
    sqlite3_stmt* statement = nullptr;
    if (!connection || sqlite3_prepare_v2(connection, sql.data(), int(sql.size()), &statement, nullptr) != SQLITE_OK)
        return failure();
    // Finalizes on every path below. A failure() in a return statement is evaluated before that,
    // so it still reads the error of the call that failed.
    const std::unique_ptr<sqlite3_stmt, int (*)(sqlite3_stmt*)> owner(statement, sqlite3_finalize);

    // SQLite would quietly take an unbound parameter as null.
    if (sqlite3_bind_parameter_count(statement) != int(parameters.size()))
        return {.error = "wrong number of parameters"};
    for (size_t i = 0; i < parameters.size(); ++i) {
        if (bind(statement, int(i) + 1, parameters[i]) != SQLITE_OK) return failure();
    }

    SqlResult result;
    // The difference covers this statement and its triggers. After a SELECT it is 0, where
    // sqlite3_changes would still hold an earlier statement's count.
    const int changesBefore = sqlite3_total_changes(connection);
    int status = SQLITE_OK;
    while ((status = sqlite3_step(statement)) == SQLITE_ROW) {
        SqlRow& row = result.rows.emplace_back();
        for (int i = 0; i < sqlite3_column_count(statement); ++i) row.push_back(cell(statement, i));
    }
    if (status != SQLITE_DONE) return failure();
    result.changes = sqlite3_total_changes(connection) - changesBefore;
    return result;
}

SqlResult Database::runScript(const std::string& sql) {
    if (!connection || sqlite3_exec(connection, sql.c_str(), nullptr, nullptr, nullptr) != SQLITE_OK) return failure();
    return {};
}

SqlResult Database::transaction(const std::function<SqlResult()>& work) {
    // Takes the write lock at once, so a rival writer shows as busy before work has run. SQLite
    // does not nest BEGIN, so a transaction started inside work fails here.
    if (SqlResult begun = runScript("BEGIN IMMEDIATE"); !begun) return begun;
    SqlResult result = work();
    if (result) {
        SqlResult committed = runScript("COMMIT");
        if (committed) return result;
        // A commit that fails can leave the transaction open, so its error replaces the success of
        // work and the rollback below follows.
        result = std::move(committed);
    }
    runScript("ROLLBACK");
    return result;
}

SqlResult Database::verify() {
    SqlResult result = run("PRAGMA quick_check(1)");
    if (result && result.first().asText() != "ok") return {.error = result.first().asText(), .damaged = true};
    return result;
}

} // namespace platform
