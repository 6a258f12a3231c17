#pragma once

#include "platform/database.h"

#include <map>
#include <string>
#include <string_view>
#include <vector>

/// The troops of one kind that the player has.
struct CharClass {
    std::string Name;
    int Cant = 0;
    int CantStorage = 0;
};

/// The database that came from the studio's older title: troops and the levels that require them, the path mode's
/// levels, and the stocks of its six powers.
///
/// A query that finds nothing answers 0 or something empty. A failure of the database is logged and answers the same.
class SQLiteQueriesClass {
public:
    using Troops = std::map<std::string, CharClass>;
    using Requirements = std::map<std::string, int>;

    static constexpr int statusNext = 5;
    static constexpr int statusConquered = 6;

    // The file.

    /// Only makes sure that it exists.
    static void cleanDB();
    /// These replace it by the packaged one, and by the developers' copy.
    static void DeleteBD();
    static void DeleteBD2();
    static void deleteData();
    static void InsertQuery(std::string_view query, const std::vector<platform::SqlValue>& parameters = {});
    /// The first column of every row.
    static std::vector<int> SelectLevelsOpen(std::string_view query);

    static std::string getVersion();
    static void insertaVersion(std::string_view version);
    static void mapPosition(int mapPos);
    static int GetmapPosition();

    // Troops.

    /// The unlocked ones.
    static Troops getChars();
    static void setChar(std::string_view charName, int cant);
    static void unlockCharacter(std::string_view nameChar);
    static int isUnlocked(std::string_view character);
    static int getCantChars(std::string_view charName);
    static int getMaxStorage(std::string_view charName);
    static int getCostoChar(std::string_view charName);
    static Requirements getRequeriments(int level);
    static int getRequerimentLevelChar(int level, std::string_view charName);
    /// Troops that are still locked count as none.
    static bool hasTroops(const Requirements& required);
    static void spendTroops(const Requirements& required);

    // Levels.

    static int getFinishedLevel(int level);
    static int getStatusLevel(int level);
    static int getStars(int level);
    static std::vector<int> getAllLevels();
    static void setStatusLevel(int estado, int level);
    static void insertStatusLevel(int estado, int level);
    static void updateLevel(int stars, int estado, int ended, int level);

    // Powers ("Freeze", "Destroy", "Swap", "Reverse", "Slow", "Comodin") and coins.

    static int getPower(std::string_view power);
    /// Sets the stock of a power that has a row.
    static void insertPower(int cant, std::string_view power);
    /// Gives a power its row again after `deleteData`.
    static void resetPower(int cant, std::string_view power);
    static void insertCoins(int coins);
    static int getCoins();
};
