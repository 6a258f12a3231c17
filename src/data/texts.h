#pragma once

#include "data/language.h"

#include <functional>
#include <string>
#include <string_view>
#include <unordered_map>

/// Every text that the player reads, by key, in the current language. This works in any scene, with or without a game
/// controller. The tables are assets/text/<language>/<table>.json; each is loaded once, on first use, and shared.
///
/// A key that the table lacks gives the empty text, never another language's. One that English lacks too is a mistake
/// of ours, and is logged once as a warning.
namespace texts {

/// The in-game table: nearly every label of every screen.
const std::string& game(std::string_view key);
/// Names, facts and jokes of the cats.
const std::string& cat(std::string_view key);
/// The collection's items.
const std::string& item(std::string_view key);
/// The tutorial's dialogs, keyed "<level>_<step>".
const std::string& tutorial(std::string_view key);

/// One table of one language.
class Table {
public:
    struct Hash : std::hash<std::string_view> {
        using is_transparent = void;
    };
    std::unordered_map<std::string, std::string, Hash, std::equal_to<>> entries;

    /// Null when the key is missing. Logs nothing, so it also serves to ask whether a key exists.
    const std::string* find(std::string_view key) const;
};

/// `name` is the file's: "game", "cats", "items" or "tutorial". A language without the file gets the English one.
const Table& table(std::string_view name, Language language = languages::current());
/// Reads an asset anew, for a table that belongs to no language's folder.
Table read(const std::string& path);

} // namespace texts
