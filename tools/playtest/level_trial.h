#pragma once

#include "playtest/level_id.h"

#include <string>

class LevelTemplate;

/// One play of a level by the bot, as a player meets it who has just got there: on a fresh machine, with its lesson,
/// by taps, and without boosters or extra moves.
struct LevelTrial {
    enum class End {
        Won,
        OutOfMoves,
        Beaten, ///< by invaders, a time bomb, poison or a dark balloon
        Stuck,
        Error,
    };

    /// Plays the shipped level through to its result window.
    static LevelTrial play(LevelId level, int seed);
    /// Plays a draft in the level's place, and stops as soon as it is decided.
    static LevelTrial rehearse(LevelId level, int seed, const LevelTemplate& draft);

    bool won() const { return end == End::Won; }

    End end = End::Error;
    /// The smallest budget that would have lasted through this play.
    int movesNeeded = 0;
    /// The score and the power-ups on the tower when the level was decided, before the ending's bonus.
    int points = 0;
    int powerUps = 0;
    /// In the result window.
    int stars = 0;
    std::string error;
};
