#pragma once

#include "board/rules/grid.h"
#include "core/game_controll.h"
#include "storage/map_kind.h"

#include <nlohmann/json_fwd.hpp>

#include <optional>
#include <string>

class Driver;
class TowerControll;
namespace bot {
struct Player;
}

/// Playing a level through the driver.
namespace boardPlay {

enum class Result { Playing, Won, Lost };

/// Launches the game if need be, goes straight to the level, and returns when its tower stands.
void loadLevel(Driver& game, int level, MapKind map = MapKind::Story,
               GameControll::gamplayType mode = GameControll::gamplayType::Defend);
/// The same, but it returns when the board takes touches.
void enterLevel(Driver& game, int level, MapKind map = MapKind::Story);

/// A tower stands.
bool inLevel();
/// These fail the script outside a level.
TowerControll& board();
Result result();

/// Until the tower has settled and takes touches, or the level has ended.
void waitForBoard(Driver& game);
/// Turns the tower to the cell, and answers where a finger would find it.
Vec2 reachCell(Driver& game, Cell cell);
/// Taps it there, through the same input as a player.
void tapCell(Driver& game, Cell cell);

bool lessonShows();
/// Where the lesson's hand asks for a tap, if it does.
std::optional<Vec2> pointedAt();
/// Does what the lesson's hand or dialog asks for, and waits for the board. False when it asks for nothing, or that did
/// not lead on.
bool followLesson(Driver& game);
/// The bot makes one move, or takes one step of a lesson, and waits for the board. False when no tap would do anything.
bool playMove(Driver& game);
bool playMove(Driver& game, bot::Player& player);
/// The bot plays until the level has ended, or is stuck, which leaves it `Playing`. It does not wait for the ending.
Result playToTheEnd(Driver& game);

/// What is wrong with a settled board: a cube twice, a cube lost, a gap that should have filled. Empty when sound.
std::string findFlaw(const TowerControll& board);

/// The `level` part of the state; null outside a level.
nlohmann::json describeLevel();

} // namespace boardPlay
