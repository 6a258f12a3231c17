// The commands for the ways to play that no map leads to.

#include "board/block.h"
#include "board/legacy/prototype.h"
#include "board/tower_controll.h"
#include "core/game_controll.h"
#include "engine/camera.h"
#include "level/camera_controll.h"
#include "platform/assets.h"
#include "platform/files.h"
#include "playtest/board_play.h"
#include "playtest/commands.h"
#include "playtest/driver.h"
#include "playtest/sight.h"
#include "storage/level_template.h"

namespace {

void olderLevel(Driver& game, const Arguments& arguments) {
    using enum GameControll::gamplayType;
    if (arguments[1] != "path" && arguments[1] != "swap") throw PlayFailure("the older modes are path and swap");
    if (arguments.size() > 2) {
        const std::optional<std::string> tower = platform::readWholeFile(arguments[2]);
        if (!tower) throw PlayFailure("cannot read " + arguments[2]);
        // The third argument picks the path mode's own name for the level. The tower has to be in
        // place before loadLevel below.
        const std::string name = levelFiles::nameOf(MapKind::Story, arguments.integer(0), arguments[1] == "path");
        platform::assets().substitute(levelFiles::assetPath(name), *tower);
    }
    boardPlay::loadLevel(game, arguments.integer(0), MapKind::Story, arguments[1] == "path" ? Conquer : Match);
    // Lets the next line of a script work on the board straight away.
    boardPlay::waitForBoard(game);
}

/// The prototype has a tower of its own.
const Block& cubeAt(Driver& game, Cell cell) {
    const TowerControll& board = *GameControll::instance->towerControll;
    if (!board.size().contains(cell.row, cell.col) || cell.row > board.size().topRow())
        throw PlayFailure("the tower has no such cell");
    // When the board's own grid is empty, the cell comes from the Prototype object instead. The
    // limits tested above are those of the board in both cases.
    return *(board.blockGrid.empty() ? game.object("Prototype").get<Prototype>().blockGrid : board.blockGrid)(cell);
}

void trace(Driver& game, const Arguments& arguments) {
    Cell cell{arguments.integer(0), arguments.integer(1)};
    // Takes the cell by reference, so each call aims at wherever the trace has got to.
    const auto point = [&](InputEvent::Kind kind) {
        const Vec2 at = sight::flipped(Camera::main()->toScreen(cubeAt(game, cell).decalPoint()));
        game.post({kind, at.x, at.y});
    };
    // The tower is turned to the starting column and one step is run before any point is worked
    // out, because the points depend on the camera.
    GameControll::instance->cameraControll->faceColumn(cell.col);
    game.step();
    point(InputEvent::Kind::PointerDown);
    for (const char step : arguments[2]) {
        // Each comparison counts as 1 or 0, so u adds a row and d takes one. Columns wrap round
        // the tower: with 12 of them, l from column 11 leads to 0. Rows do not wrap, and cubeAt
        // refuses one outside the tower. Any other letter stays on the same cell.
        cell.row += (step == 'u') - (step == 'd');
        cell.col = GameControll::instance->towerControll->size().wrap(cell.col + (step == 'l') - (step == 'r'));
        point(InputEvent::Kind::PointerMove);
    }
    point(InputEvent::Kind::PointerUp);
}

} // namespace

Commands commands::ofOlderModes() {
    return {
        {"older level N MODE [FILE]", "go straight to a level, or to FILE's tower, in the path or the swap mode",
         olderLevel},
        {"trace ROW COL STEPS", "drag from a cell over its neighbours: u, d, l and r, as seen on the screen", trace},
    };
}
