#pragma once

#include "storage/map_kind.h"

#include <map>
#include <vector>

/// The player's result per level: one SQLite file per map, with a row for every level that was won.
///
/// A query that finds nothing answers 0. A failure of the database is logged; a read then answers 0 and a write false.
/// Every operation takes the map as its last argument; the SE (special event) and DLC (extra map) forms are shorthands.
class SqlQuery {
public:
    static constexpr int statusWon = 1;
    static constexpr int statusCheated = 5;

    static bool insertLevel(int level, int stars, int status, int world, int score, MapKind map = MapKind::Story);
    /// False, and without effect, for a level that has no row.
    static bool updateLevel(int stars, int score, int level, MapKind map = MapKind::Story);
    struct Win {
        int level, stars, score;
    };
    /// All or none of them, whether or not their levels have rows.
    static bool storeWins(const std::vector<Win>& wins, MapKind map = MapKind::Story);
    static int getMaxLevel(MapKind map = MapKind::Story);
    static int getAllStars(MapKind map = MapKind::Story);
    static int getStars(int level, MapKind map = MapKind::Story);
    static int getScore(int level, MapKind map = MapKind::Story);
    static bool clearDB(MapKind map);

    static bool insertLevelSE(int level, int stars, int status, int world, int score) {
        return insertLevel(level, stars, status, world, score, MapKind::Event);
    }
    static bool updateLevelSE(int stars, int score, int level) {
        return updateLevel(stars, score, level, MapKind::Event);
    }
    static int getMaxLevelSE() { return getMaxLevel(MapKind::Event); }
    static int getAllStarsSE() { return getAllStars(MapKind::Event); }
    static int getStarsSE(int level) { return getStars(level, MapKind::Event); }
    static int getScoreSE(int level) { return getScore(level, MapKind::Event); }
    static bool clearDBSE() { return clearDB(MapKind::Event); }

    static bool insertLevelDLC(int level, int stars, int status, int world, int score) {
        return insertLevel(level, stars, status, world, score, MapKind::Extra);
    }
    static bool updateLevelDLC(int stars, int score, int level) {
        return updateLevel(stars, score, level, MapKind::Extra);
    }
    static int getMaxLevelDLC() { return getMaxLevel(MapKind::Extra); }
    static int getAllStarsDLC() { return getAllStars(MapKind::Extra); }
    static int getStarsDLC(int level) { return getStars(level, MapKind::Extra); }
    static int getScoreDLC(int level) { return getScore(level, MapKind::Extra); }
    static bool clearDBDLC() { return clearDB(MapKind::Extra); }

    // The story map only.

    /// The highest level that was really won, not unlocked by a developer.
    static int getLastLevelPlayed();
    /// The stars of the levels from `first` to `last`, both included.
    static int getStarsWorld(int first, int last);
    /// Level number to world.
    static std::map<int, int> getAvailableLevels();
    static std::vector<int> getAllLevels();
    /// Removes the levels that a developer unlocked.
    static bool clearCheats();
};
