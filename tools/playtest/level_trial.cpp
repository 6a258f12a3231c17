/*
 * Runs one bot play on a headless machine of its own and sorts its ending into a LevelTrial. Both
 * entry points go through attempt, which prepares progress and seed, enters the level, and has
 * playUntilDecided make the moves. Only a full play then waits for the verdict and reads score and
 * stars. Failures do not leave attempt: they come back as an Error with the message as cause.
 */
#include "playtest/level_trial.h"

#include "board/obstacles/goal_supply.h"
#include "board/surroundings.h"
#include "platform/assets.h"
#include "playtest/board_play.h"
#include "playtest/driver.h"
#include "playtest/progress.h"
#include "storage/level_template.h"

#include <algorithm>

using boardPlay::board;
using boardPlay::Result;
using surroundings::levelData;
using surroundings::movesLeft;

namespace {

/// More than any level grants. A play that goes on beyond it is not getting anywhere.
constexpr int mostMoves = 300;

enum class Until { Decided, Result };

// The hazards are asked in this order, and the first whose count stands at 0 is named, even if
// invaders have also filled the tower's health. An empty answer means that the level was lost for
// want of moves or goals.
std::string_view hazardThatStruck() {
    constexpr std::pair<const char*, std::string_view> hazards[] = {
        {"bbombs", "time bombs"}, {"pool8s", "poison"}, {"voodieBallons", "dark balloons"}};
    for (const auto& [key, name] : hazards)
        if (levelData().looseConditions[key] == 0) return name;
    return GameControll::instance->winChars >= GameControll::instance->towerHealt ? "invaders" : "";
}

void playUntilDecided(Driver& game, bot::Player player, LevelTrial& trial) {
    const int budget = movesLeft();
    // With a budget of 20, a move begun with 5 left sets movesNeeded to 16. If an hourglass then
    // raises the moves to 8, the next value is 13, and 16 stays.
    for (int moves = 0; moves < mostMoves && boardPlay::result() == Result::Playing; ++moves) {
        // Hourglasses give moves back, so the deepest point counts and not the last.
        trial.movesNeeded = std::max(trial.movesNeeded, budget - movesLeft() + 1);
        // A move that cannot be played leaves the result at Playing, as does reaching mostMoves,
        // and both end as Stuck.
        if (!boardPlay::playMove(game, player)) break;
    }
    trial.movesLeft = movesLeft();

    using enum LevelTrial::End;
    const Result result = boardPlay::result();
    if (result == Result::Lost) trial.cause = hazardThatStruck();
    // The order matters: a hazard outranks a goal out of reach, which is asked about only when no
    // hazard struck.
    trial.end = result == Result::Won        ? Won
                : result == Result::Playing  ? Stuck
                : !trial.cause.empty()       ? Beaten
                : !goalsWithinReach(board()) ? LeftShort
                                             : OutOfMoves;
}

LevelTrial attempt(LevelId level, int seed, bot::Style style, const LevelTemplate* draft, Until until) {
    LevelTrial trial;
    platform::HeadlessMachine machine;
    Driver game;
    try {
        // The draft must be in place before the template is looked for and the level entered.
        if (draft) platform::assets().substitute(levelFiles::assetPath(level.templateName()), draft->write());
        if (!levelFiles::exists(level.templateName())) throw PlayFailure("it has no template");
        seedProgressBefore(level);
        game.runLine(fmt::format("seed {}", level.drawsFor(seed)));
        boardPlay::enterLevel(game, level.number, level.map);
        playUntilDecided(game, {style}, trial);
        // A stuck play has no verdict to wait for.
        if (until == Until::Result && trial.end != LevelTrial::End::Stuck) {
            game.waitFor("the result", [] { return board().verdictShown; });
            trial.score = GameControll::instance->actualPoints;
            trial.stars = GameControll::instance->stars;
            if (!draft && trial.won() && trial.stars == 0) throw PlayFailure("the win earned no star");
        }
    } catch (const std::exception& failure) {
        trial.end = LevelTrial::End::Error;
        trial.cause = failure.what();
    }
    return trial;
}

} // namespace

LevelTrial LevelTrial::play(LevelId level, int seed, bot::Style style, const LevelTemplate* draft) {
    return attempt(level, seed, style, draft, Until::Result);
}

LevelTrial LevelTrial::rehearse(LevelId level, int seed, bot::Style style, const LevelTemplate& draft) {
    return attempt(level, seed, style, &draft, Until::Decided);
}
