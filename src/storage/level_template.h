#pragma once

#include "storage/map_kind.h"

#include <array>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

/// One level as its file describes it: a grid of integers, 30 wide. Five rows of settings come first, then up to
/// eleven rows of the tower from the top down, the first of which is the hidden entry row.
///
/// Settings go by key ("moves", "c1", "ices"). Below an obstacle's goal stands its meta cell: the amount placed at
/// the start + 100 x the spawn frequency.
class LevelTemplate {
public:
    static constexpr int columns = 30;
    static constexpr int reservedRows = 5;
    static constexpr int maxGridHeight = 11;
    static constexpr int booleanIsCondition = 100;
    /// What an empty goal cell, an empty meta cell and an unknown key answer.
    static constexpr int absent = -1;

    using Row = std::array<int, columns>;

    /// Cell codes, from the top down. As in the file, a final line feed counts as one more row, of zeros.
    std::vector<Row> tower;

    /// Throws `csv::Error`, which names `name`, for a cell that is no integer, a row that is too wide, or too few rows.
    static LevelTemplate parse(std::string_view text, std::string_view name);
    /// The text that `parse` reads back as this template. It has no final line feed.
    std::string write() const;

    int data(std::string_view key) const;
    int metaData(std::string_view key) const;
    int initialAmount(std::string_view key) const { return metaData(key) % booleanIsCondition; }
    int frequency(std::string_view key) const { return metaData(key) / booleanIsCondition; }
    /// The columns in which characters enter, ascending.
    std::vector<int> spawners() const;
    /// For an alternative template: how many loads of its level it serves.
    int serveCount() const;

    /// These throw `std::invalid_argument` for a key without such a cell, or a value that the cell cannot hold.
    void setData(std::string_view key, int value);
    void setMetaData(std::string_view key, int initialAmount, int frequency = 0);
    void setSpawner(int column, bool spawns = true);
    void setServeCount(int loads);

    bool operator==(const LevelTemplate&) const = default;

private:
    std::array<Row, reservedRows> settings{};
};

/// Where templates are kept: "TowerTemplates/td1 - 7" is the asset "TowerTemplates/td1 - 7.csv".
namespace levelFiles {

inline constexpr int firstEndlessLevel = 10000;

/// The plain template of a level, as in "td1 - 7"; `pathMode` gives the older mode's family.
std::string nameOf(MapKind map, int level, bool pathMode = false);
std::string assetPath(std::string_view name);
bool exists(std::string_view name);
/// Nothing when there is no such template, or when it is malformed, which is logged as an error.
std::optional<LevelTemplate> load(std::string_view name);

/// The template to play now. For the story map this draws the endless variant that `maxLevel` allows, or serves a
/// level's alternative while it is due and counts that.
std::optional<LevelTemplate> loadForPlay(MapKind map, int level, bool pathMode, int maxLevel);

} // namespace levelFiles
