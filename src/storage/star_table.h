#pragma once

#include "storage/map_kind.h"

#include <array>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

/// The scores that earn one, two and three stars: a comma-separated file per map, a line per level. Any text in a
/// line's fifth cell marks the level as hard.
class StarTable {
public:
    struct Level {
        std::array<int, 3> thresholds{};
        bool hard = false;

        bool operator==(const Level&) const = default;
    };

    /// Level L is at L - 1.
    std::vector<Level> levels;

    /// Throws `csv::Error`, which names `name`, for a threshold that is no integer.
    static StarTable parse(std::string_view text, std::string_view name);
    std::string write() const;

    /// As in "stars"; the file lies beside the level templates.
    static std::string nameOf(MapKind map);
    /// Empty when the file is missing or malformed, which is logged.
    static StarTable load(MapKind map);

    /// Endless levels have fixed thresholds. Nothing for a level that the table does not reach.
    std::optional<std::array<int, 3>> thresholds(int level) const;
    std::vector<int> hardLevels() const;
};
