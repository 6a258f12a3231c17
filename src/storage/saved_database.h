#pragma once

#include "platform/database.h"

#include <string>
#include <string_view>
#include <vector>

/// A database in the player's folder that starts as a copy of the packaged file of the same name.
///
/// Each statement opens its own connection. A missing file is copied first; a damaged one is moved aside and replaced,
/// so that the game goes on and nothing is destroyed. Failures are logged, and the result is then false with no rows.
class SavedDatabase {
public:
    /// `fileName` is a literal, as in "stackwin.sqlite".
    constexpr explicit SavedDatabase(std::string_view fileName) : name(fileName) {}

    platform::SqlResult run(std::string_view sql, const std::vector<platform::SqlValue>& parameters = {}) const;
    /// The first cell of the result; 0 when there is none.
    int number(std::string_view sql, const std::vector<platform::SqlValue>& parameters = {}) const;

    std::string path() const;
    bool exists() const;
    /// Replaces the player's file by a fresh copy, whole or not at all.
    bool copyPackaged() const { return copyPackaged(name); }
    /// The same from another packaged file.
    bool copyPackaged(std::string_view source) const;

private:
    platform::SqlResult runOnFreshCopy(std::string_view sql, const std::vector<platform::SqlValue>& parameters) const;

    std::string_view name;
};
