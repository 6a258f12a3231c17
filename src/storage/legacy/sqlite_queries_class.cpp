/*
 * Turns each question about the older title's progress into one or a few SQL statements on a
 * single database file. Nothing is cached, so every getter reads the file's present state. Most
 * setters are plain updates, which change nothing when the row does not exist; rows come from the
 * packaged copy or from the few inserting methods. Values are bound as parameters, in the order of
 * the question marks and not always in that of the method's arguments.
 */
#include "storage/legacy/sqlite_queries_class.h"

#include "storage/saved_database.h"

#include <algorithm>

using platform::SqlRow;
using platform::SqlValue;
using Queries = SQLiteQueriesClass;

namespace {

constexpr SavedDatabase database("brackenhold_db.sqlite");
// Written into new rows of level and Wallet, but no query here filters by it.
constexpr const char* onlyUser = "user1";

/// Of several rows, the last one counts.
int lastNumber(std::string_view sql) {
    const std::vector<int> numbers = Queries::SelectLevelsOpen(sql);
    return numbers.empty() ? 0 : numbers.back();
}

} // namespace

void Queries::cleanDB() {
    // An existing file is left as it is, so progress survives; DeleteBD below copies without
    // asking and loses it.
    if (!database.exists()) database.copyPackaged();
}

void Queries::DeleteBD() {
    database.copyPackaged();
}

void Queries::DeleteBD2() {
    database.copyPackaged("brackenhold_db_hack.sqlite");
}

void Queries::deleteData() {
    // Characters, Requeriments and InfoGame keep their rows. Afterwards setStatusLevel,
    // updateLevel and insertPower find nothing to update until rows are inserted again.
    for (const char* sql : {"DELETE FROM level", "DELETE FROM PowerUps", "DELETE FROM Wallet"}) database.run(sql);
}

void Queries::InsertQuery(std::string_view query, const std::vector<SqlValue>& parameters) {
    database.run(query, parameters);
}

std::vector<int> Queries::SelectLevelsOpen(std::string_view query) {
    std::vector<int> numbers;
    for (const SqlRow& row : database.run(query).rows) numbers.push_back(row[0].asInt());
    return numbers;
}

std::string Queries::getVersion() {
    // Versions accumulate as rows, and the one that sorts highest is taken. With no row the answer
    // is empty, which VersionDB uses as its sign to insert one.
    return database.run("SELECT version FROM InfoGame ORDER BY version DESC LIMIT 1").first().asText();
}

void Queries::insertaVersion(std::string_view version) {
    database.run("INSERT INTO InfoGame (version, mapPosition) VALUES (?, 0)", {version});
}

void Queries::mapPosition(int mapPos) {
    // Without a WHERE clause this writes to every version's row. While InfoGame is empty the
    // position is not stored at all, so a version has to be inserted first.
    database.run("UPDATE InfoGame SET mapPosition = ?", {mapPos});
}

int Queries::GetmapPosition() {
    return lastNumber("SELECT mapPosition FROM InfoGame");
}

Queries::Troops Queries::getChars() {
    Troops troops;
    // The third column, maxStorage, lands in CantStorage. Locked troops are filtered out here,
    // which hasTroops relies on.
    for (const SqlRow& row : database.run("SELECT name, cant, maxStorage FROM Characters WHERE unlocked = 1").rows)
        troops[row[0].asText()] = {row[0].asText(), row[1].asInt(), row[2].asInt()};
    return troops;
}

void Queries::setChar(std::string_view charName, int cant) {
    // This sets the count and does not add to it, and it does not check the value against
    // maxStorage.
    database.run("UPDATE Characters SET cant = ? WHERE name = ?", {cant, charName});
}

void Queries::unlockCharacter(std::string_view nameChar) {
    database.run("UPDATE Characters SET unlocked = 1 WHERE name = ?", {nameChar});
}

int Queries::isUnlocked(std::string_view character) {
    return database.number("SELECT unlocked FROM Characters WHERE name = ?", {character});
}

int Queries::getCantChars(std::string_view charName) {
    return database.number("SELECT cant FROM Characters WHERE name = ?", {charName});
}

int Queries::getMaxStorage(std::string_view charName) {
    return database.number("SELECT maxStorage FROM Characters WHERE name = ?", {charName});
}

int Queries::getCostoChar(std::string_view charName) {
    return database.number("SELECT costo FROM Characters WHERE name = ?", {charName});
}

Queries::Requirements Queries::getRequeriments(int level) {
    Requirements required;
    for (const SqlRow& row : database.run("SELECT character, cant FROM Requeriments WHERE level = ?", {level}).rows)
        required[row[0].asText()] = row[1].asInt();
    return required;
}

int Queries::getRequerimentLevelChar(int level, std::string_view charName) {
    return database.number("SELECT cant FROM Requeriments WHERE level = ? AND character = ?", {level, charName});
}

bool Queries::hasTroops(const Requirements& required) {
    Troops owned = getChars();
    // Looking up a missing name adds an entry with a count of 0 to the local map, so a locked or
    // unknown troop fails any need above 0. An empty list of requirements passes.
    return std::ranges::all_of(required, [&](const auto& need) { return owned[need.first].Cant >= need.second; });
}

void Queries::spendTroops(const Requirements& required) {
    // The count stops at 0: spending 6 of 4 leaves 0 and reports nothing. Callers that must not
    // overspend have to ask hasTroops first.
    for (const auto& [name, count] : required) setChar(name, std::max(0, getCantChars(name) - count));
}

int Queries::getFinishedLevel(int level) {
    return database.number("SELECT end FROM level WHERE level = ?", {level});
}

int Queries::getStatusLevel(int level) {
    return database.number("SELECT estado FROM level WHERE level = ?", {level});
}

int Queries::getStars(int level) {
    // If a level has several rows, the best result counts. MAX over no rows is NULL, which comes
    // out as 0.
    return database.number("SELECT MAX(stars) FROM level WHERE level = ?", {level});
}

std::vector<int> Queries::getAllLevels() {
    return SelectLevelsOpen("SELECT level FROM level");
}

void Queries::setStatusLevel(int estado, int level) {
    database.run("UPDATE level SET estado = ? WHERE level = ?", {estado, level});
}

void Queries::insertStatusLevel(int estado, int level) {
    // A new level starts with no stars and not ended. Nothing here looks for an existing row, so
    // use setStatusLevel for a level that already has one.
    database.run("INSERT INTO level (level, stars, end, estado, user) VALUES (?, 0, 0, ?, ?)",
                 {level, estado, onlyUser});
}

void Queries::updateLevel(int stars, int estado, int ended, int level) {
    // The values are bound as ended, stars, estado, level, unlike the parameter list. The stars
    // are overwritten even by a lower number: 1 after 3 leaves 1, so a caller that wants to keep
    // the best must compare first.
    database.run("UPDATE level SET end = ?, stars = ?, estado = ? WHERE level = ?", {ended, stars, estado, level});
}

int Queries::getPower(std::string_view power) {
    return database.number("SELECT cant FROM PowerUps WHERE name = ?", {power});
}

void Queries::insertPower(int cant, std::string_view power) {
    database.run("UPDATE PowerUps SET cant = ? WHERE name = ?", {cant, power});
}

void Queries::resetPower(int cant, std::string_view power) {
    // SQLite replaces a row only where a uniqueness rule of the table is violated; otherwise this
    // adds a row.
    database.run("INSERT OR REPLACE INTO PowerUps (cant, name) VALUES (?, ?)", {cant, power});
}

void Queries::insertCoins(int coins) {
    // Each call adds a row, and getCoins takes the last one returned, so pass the whole balance
    // and not a difference: 50 and then 20 is meant to read as 20.
    database.run("INSERT INTO Wallet (user, cant_coins) VALUES (?, ?)", {onlyUser, coins});
}

int Queries::getCoins() {
    return lastNumber("SELECT cant_coins FROM Wallet");
}
