#pragma once

#include "playtest/bot.h"
#include "playtest/level_id.h"

#include <string>

class LevelTemplate;

/// One play of a level by a bot, as a player meets it who has just got there: on a fresh machine, with its lesson,
/// by taps, and without boosters or extra moves. The same arguments give the same play.
struct LevelTrial {
    enum class End {
        Won,
        OutOfMoves,
        Beaten,    ///< by invaders, a time bomb, poison or a dark balloon
        LeftShort, ///< Too little was left on the tower to meet a goal.
        Stuck,
        Error,
    };
    /// With more moves left than this the ending places arrows, which set each other off and pay less than its bombs.
    static constexpr int mostMovesForBombs = 10;

    /// Plays through the ending, unskipped, to the result window: the shipped level, or a draft in its place.
    static LevelTrial play(LevelId level, int seed, bot::Style style, const LevelTemplate* draft = nullptr);
    /// Plays a draft, and stops as soon as it is decided.
    static LevelTrial rehearse(LevelId level, int seed, bot::Style style, const LevelTemplate& draft);

    bool won() const { return end == End::Won; }
    bool wonEarly() const { return won() && movesLeft > mostMovesForBombs; }

    End end = End::Error;
    /// The smallest budget that would have lasted through this play.
    int movesNeeded = 0;
    /// When the level was decided.
    int movesLeft = 0;
    /// In the result window.
    int score = 0;
    int stars = 0;
    /// What has beaten the player, or the error.
    std::string cause;
};
