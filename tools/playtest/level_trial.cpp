#include "playtest/level_trial.h"

#include "board/surroundings.h"
#include "platform/assets.h"
#include "playtest/board_play.h"
#include "playtest/driver.h"
#include "playtest/progress.h"
#include "storage/level_template.h"

#include <algorithm>

using boardPlay::board;
using boardPlay::Result;
using surroundings::movesLeft;

namespace {

/// More than any level grants. A play that goes on beyond it is not getting anywhere.
constexpr int mostMoves = 300;

void playUntilDecided(Driver& game, LevelTrial& trial) {
    const int budget = movesLeft();
    for (int moves = 0; moves < mostMoves && boardPlay::result() == Result::Playing; ++moves) {
        // Hourglasses give moves back, so the deepest point counts and not the last.
        trial.movesNeeded = std::max(trial.movesNeeded, budget - movesLeft() + 1);
        if (!boardPlay::playMove(game)) break;
    }
    trial.points = GameControll::instance->actualPoints;
    for (int row = 0; row < board().ren; ++row)
        for (int col = 0; col < board().col; ++col)
            if (board().blockGrid(row, col)->powerUpInstance) ++trial.powerUps;

    using enum LevelTrial::End;
    const Result result = boardPlay::result();
    trial.end = result == Result::Won       ? Won
                : result == Result::Playing ? Stuck
                : movesLeft() == 0          ? OutOfMoves
                                            : Beaten;
}

LevelTrial attempt(LevelId level, int seed, const LevelTemplate* draft) {
    LevelTrial trial;
    platform::HeadlessMachine machine;
    Driver game;
    try {
        if (draft) platform::assets().substitute(levelFiles::assetPath(level.templateName()), draft->write());
        if (!levelFiles::exists(level.templateName())) throw PlayFailure("it has no template");
        seedProgressBefore(level);
        game.runLine(fmt::format("seed {}", level.drawsFor(seed)));
        boardPlay::enterLevel(game, level.number, level.map);
        playUntilDecided(game, trial);
        if (!draft && trial.end != LevelTrial::End::Stuck) {
            game.waitFor("the result", [] { return board().verdictShown; });
            trial.stars = GameControll::instance->stars;
            if (trial.won() && trial.stars == 0) throw PlayFailure("the win earned no star");
        }
    } catch (const std::exception& failure) {
        trial.end = LevelTrial::End::Error;
        trial.error = failure.what();
    }
    return trial;
}

} // namespace

LevelTrial LevelTrial::play(LevelId level, int seed) {
    return attempt(level, seed, nullptr);
}

LevelTrial LevelTrial::rehearse(LevelId level, int seed, const LevelTemplate& draft) {
    return attempt(level, seed, &draft);
}
