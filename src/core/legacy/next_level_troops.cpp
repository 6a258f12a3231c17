// The path mode's check that the player has the troops for the next level.

#include "core/data_base.h"
#include "core/game_controll.h"
#include "storage/legacy/sqlite_queries_class.h"

namespace {

/// A level that has been conquered before costs nothing.
SQLiteQueriesClass::Requirements costOfNextLevel() {
    const int next = GameControll::instance->level + 1;
    if (SQLiteQueriesClass::getFinishedLevel(next) != 0) return {};
    return SQLiteQueriesClass::getRequeriments(next);
}

} // namespace

void DataBase::reviewRequerimentsForNextLevel() {
    nextLevelAvalible = SQLiteQueriesClass::hasTroops(costOfNextLevel());
}

void DataBase::consumeRequerimentsForNextLevel() {
    SQLiteQueriesClass::spendTroops(costOfNextLevel());
}
