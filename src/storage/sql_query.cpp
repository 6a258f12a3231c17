/*
 * Turns each level operation into one SQL statement on the `Level` table of the map's own file and
 * runs it through SavedDatabase, which supplies a fresh file when that one is missing or damaged.
 * Nothing is cached here, so a read sees what the last write left.
 */
#include "storage/sql_query.h"

#include "storage/saved_database.h"

namespace {

constexpr SavedDatabase story("pellorpop.sqlite");
constexpr SavedDatabase event("pellorpopse.sqlite");
constexpr SavedDatabase extra("pellorpopdlc.sqlite");

// Any kind other than Event and Extra falls through to the story file.
const SavedDatabase& progressOf(MapKind map) {
    return map == MapKind::Event ? event : map == MapKind::Extra ? extra : story;
}

} // namespace

bool SqlQuery::insertLevel(int level, int stars, int status, int world, int score, MapKind map) {
    return bool(progressOf(map).run("INSERT INTO Level(Number, Stars, Status, World, Score) VALUES(?, ?, ?, ?, ?)",
                                    {level, stars, status, world, score}));
}

// SQLite counts a matched row as changed even when the new values equal the old, so storing the
// same result twice still answers true.
bool SqlQuery::updateLevel(int stars, int score, int level, MapKind map) {
    return progressOf(map)
               .run("UPDATE Level SET Stars = ?, Score = ? WHERE Number = ?", {stars, score, level})
               .changes > 0;
}

bool SqlQuery::storeWins(const std::vector<Win>& wins, MapKind map) {
    // Without this, the statement would end up with no rows after VALUES, which is a syntax error.
    if (wins.empty()) return true;
    std::string rows;
    std::vector<platform::SqlValue> values;
    for (const Win& win : wins) {
        // Two wins give "(?, ?, ?, 1, ?), (?, ?, ?, 1, ?)" and eight values; the fixed 1 goes to
        // World.
        rows += rows.empty() ? "(?, ?, ?, 1, ?)" : ", (?, ?, ?, 1, ?)";
        values.insert(values.end(), {win.level, win.stars, statusWon, win.score});
    }
    // One statement for the whole list is what makes it all or nothing. A row that exists keeps
    // its Status and World, and takes the new stars and score even if they are lower.
    return bool(progressOf(map).run("INSERT INTO Level(Number, Stars, Status, World, Score) VALUES " + rows +
                                        " ON CONFLICT DO UPDATE SET Stars = excluded.Stars, Score = excluded.Score",
                                    values));
}

int SqlQuery::getMaxLevel(MapKind map) {
    return progressOf(map).number("SELECT MAX(Number) FROM Level");
}

int SqlQuery::getAllStars(MapKind map) {
    return progressOf(map).number("SELECT SUM(Stars) FROM Level");
}

int SqlQuery::getStars(int level, MapKind map) {
    return progressOf(map).number("SELECT Stars FROM Level WHERE Number = ?", {level});
}

int SqlQuery::getScore(int level, MapKind map) {
    return progressOf(map).number("SELECT Score FROM Level WHERE Number = ?", {level});
}

bool SqlQuery::clearDB(MapKind map) {
    return bool(progressOf(map).run("DELETE FROM Level"));
}

int SqlQuery::getLastLevelPlayed() {
    return story.number("SELECT MAX(Number) FROM Level WHERE Status = ?", {statusWon});
}

int SqlQuery::getStarsWorld(int first, int last) {
    return story.number("SELECT SUM(Stars) FROM Level WHERE Number BETWEEN ? AND ?", {first, last});
}

std::map<int, int> SqlQuery::getAvailableLevels() {
    std::map<int, int> worlds;
    for (const auto& row : story.run("SELECT Number, World FROM Level").rows) worlds[row[0].asInt()] = row[1].asInt();
    return worlds;
}

std::vector<int> SqlQuery::getAllLevels() {
    std::vector<int> numbers;
    for (const auto& row : story.run("SELECT Number FROM Level").rows) numbers.push_back(row[0].asInt());
    return numbers;
}

bool SqlQuery::clearCheats() {
    return bool(story.run("DELETE FROM Level WHERE Status = ?", {statusCheated}));
}
