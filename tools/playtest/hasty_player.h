#pragma once

#include "board/rules/grid.h"
#include "level/pre_level_boosters.h"
#include "playtest/level_id.h"
#include "playtest/random_player.h"

#include <map>

/// Plays one level as an impatient person would: taps, drags and presses boosters while cubes fall and blasts run,
/// pauses, resizes and quits at any moment, buys continues, and makes good moves and bad ones. The judging is left to
/// the script's `watch`.
class HastyPlayer : public RandomPlayer {
public:
    HastyPlayer(LevelId level, int seed);

    /// Throws a `PlayFailure` when the game breaks a promise.
    void play();

    /// How often it has done what, to show that its plays reach all that they should.
    std::map<std::string, int> deeds;

private:
    void arrive();
    void act();
    void move();
    void followLesson();
    void tapCell(Cell cell);
    void useBooster();
    void meddle();
    void linger();

    void answer(const Object& window);
    void answerOffer();
    void answerPause();
    void answerReplay();
    /// False when a tap would not reach it.
    bool press(std::string_view name);
    bool pressBooster();

    LevelId level;
    int seed;
    /// Three seeds in a row bring each of them to every level.
    PreLevelBooster startBooster;

    // Its temper, which is drawn for each play.

    /// The chance of the bot's best move. At 0 it makes the worst, and lets every danger come true.
    float skill = 0;
    /// The chance of meddling while the board is busy.
    float fidget = 0;
    /// It has one move at a time, so that each is a last move.
    bool onTheBrink = false;
    int continuesLeft = 0;
    int replaysLeft = 0;

    int movesMade = 0;
    int actsSinceMove = 0;
    bool finished = false;
};
