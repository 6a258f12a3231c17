// The commands that play a level.

#include "board/surroundings.h"
#include "playtest/board_play.h"
#include "playtest/commands.h"
#include "playtest/driver.h"
#include "playtest/level_id.h"

namespace {

// Arguments are counted after the command's own name, so `level 12` has size 1 and falls back to
// the story map.
void level(Driver& game, const Arguments& arguments) {
    boardPlay::enterLevel(game, arguments.integer(0), arguments.size() > 1 ? mapNamed(arguments[1]) : MapKind::Story);
}

void tapCell(Driver& game, const Arguments& arguments) {
    boardPlay::tapCell(game, {arguments.integer(0), arguments.integer(1)});
}

void setMoves(Driver&, const Arguments& arguments) {
    // levelData() is used below without going through board(), which would throw by itself, so the
    // test must come first.
    if (!boardPlay::inLevel()) throw PlayFailure("no level is being played");
    surroundings::levelData().setLooseCondition("moves", arguments.integer(0));
}

void followHand(Driver& game, const Arguments&) {
    // False covers two cases: no lesson shows, or its step was carried out and the lesson did not
    // move on.
    if (!boardPlay::followLesson(game)) throw PlayFailure("no lesson leads on from here");
}

void autoplay(Driver& game, const Arguments&) {
    // Still `Playing` means that no tap had an effect, or that the bot used up its limit of moves.
    if (boardPlay::playToTheEnd(game) == boardPlay::Result::Playing) throw PlayFailure("the bot cannot end the level");
    // The bot stops as soon as the board has decided, which may be before the verdict shows.
    game.waitFor("the result", [] { return boardPlay::board().verdictShown; });
    // Its window takes a moment to open.
    game.wait(0.5f);
}

} // namespace

Commands commands::ofBoard() {
    return {
        {"level N [MAP]", "go straight to a level of the story, event or extra map, and wait for the board", level},
        {"wait board", "until the tower has settled and takes touches, or the level has ended",
         [](Driver& game, const Arguments&) { boardPlay::waitForBoard(game); }},
        {"tap cell ROW COL", "turn the tower to a cell and tap it; row 0 is the bottom", tapCell},
        {"moves N", "leave the level that many moves", setMoves},
        {"follow", "take one step of a lesson: tap or drag where its hand points, or press its button", followHand},
        {"autoplay", "let the bot play until the result or the offer of extra moves shows", autoplay},
    };
}
