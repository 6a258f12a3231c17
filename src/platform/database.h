#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

struct sqlite3;

namespace platform {

/// A parameter of a statement or a cell of its result.
class SqlValue {
public:
    using Content = std::variant<std::monostate, std::int64_t, double, std::string>;

    SqlValue() = default;
    SqlValue(int value) : content(std::int64_t{value}) {}
    SqlValue(std::int64_t value) : content(value) {}
    SqlValue(double value) : content(value) {}
    SqlValue(std::string value) : content(std::move(value)) {}
    SqlValue(std::string_view value) : content(std::string(value)) {}
    SqlValue(const char* value) : content(std::string(value)) {}

    bool isNull() const { return content.index() == 0; }
    /// These convert as SQLite does; null reads as 0 or the empty text.
    int asInt() const { return int(asInt64()); }
    std::int64_t asInt64() const;
    double asReal() const;
    std::string asText() const;

    Content content;
};

using SqlRow = std::vector<SqlValue>;

/// What a statement gave: true with its rows, or false with the reason.
struct SqlResult {
    std::vector<SqlRow> rows;
    int changes = 0; ///< Rows that it inserted, updated or deleted.
    std::string error;
    bool damaged = false; ///< The failure is the file's: it is no database, or a corrupt one.
    bool busy = false;    ///< Another connection holds the file.

    explicit operator bool() const { return error.empty(); }
    /// The first cell of the first row; null when there is none.
    SqlValue first() const { return rows.empty() ? SqlValue() : rows.front().front(); }
};

/// A connection to one SQLite file. It neither throws nor logs: when the file cannot be opened, each statement fails
/// with that reason.
class Database {
public:
    /// `Frozen` reads without locks or side files, which is all that a read-only disk allows.
    enum class Open { Existing, Create, ReadOnly, Frozen };

    explicit Database(const std::string& path, Open mode = Open::Existing);
    ~Database();
    Database(const Database&) = delete;
    Database& operator=(const Database&) = delete;

    /// Runs one statement, with a parameter for each `?`.
    SqlResult run(std::string_view sql, const std::vector<SqlValue>& parameters = {});
    /// Runs several statements that take no parameters.
    SqlResult runScript(const std::string& sql);
    /// Keeps all that `work` did if it succeeds, and none of it otherwise.
    SqlResult transaction(const std::function<SqlResult()>& work);
    /// Reads the whole file to see whether it is sound.
    SqlResult verify();

private:
    SqlResult failure() const;

    sqlite3* connection = nullptr;
    std::string openError;
};

} // namespace platform
