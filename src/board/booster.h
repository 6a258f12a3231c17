#pragma once

#include "storage/saved_value.h"

#include <optional>
#include <span>

class DataBase;
class GameControll;

/// The five boosters that a player can use during a level, in the order in which armed ones take precedence.
enum class Booster {
    Wand,    ///< Tobrin's Paw: one block
    Plane,   ///< Ferrun's Surfboard: a row
    Hammer,  ///< Murrow's Flame: a column
    Tnt,     ///< Wenni's Watermelon: the blocks around one
    Unicorn, ///< Lumo's Wand: a colour
};

/// Where the game keeps one booster's state, and what it calls it.
struct BoosterFacts {
    Booster booster;
    saved::Int counterKey; ///< its stock, kept nowhere else; it also names its timed unlimited use
    const char* analyticsName;
    bool GameControll::* armed;
    int tutorialLevel;              ///< free in every level for as long as this is the next to win
    bool GameControll::* unlimited; ///< its unlimited time was running as the level began, and pays for one use
    void (DataBase::*achievement)();
};

namespace boosters {

std::span<const BoosterFacts> all();
const BoosterFacts& factsOf(Booster booster);
bool isBeingTaught(const GameControll& game, Booster booster);
/// Its next use in this level costs nothing.
bool isFree(const GameControll& game, Booster booster);
/// Free, or in stock.
bool canUse(const GameControll& game, Booster booster);
/// The one that the next tap spends.
std::optional<Booster> armed(const GameControll& game);

} // namespace boosters
