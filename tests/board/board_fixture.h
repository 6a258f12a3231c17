#pragma once

#include "board/block_power_up.h"
#include "board/surroundings.h"
#include "playtest/board_play.h"
#include "playtest/driver.h"
#include "storage/level_template.h"

#include <gtest/gtest.h>

#include <set>
#include <string_view>

/// Plays the real level scene on a template made by the test.
class BoardTest : public testing::Test {
protected:
    static constexpr int rows = 10;
    static constexpr int yellow = 0, red = 1, blue = 2, purple = 3;

    /// Yellow and blue in a chequer, so that the only groups are those that a test paints. It cannot be won.
    BoardTest();

    void paint(Cell first, int count, int color, Cell step = {0, 1});
    /// As a replay by a player who has reached every power-up and booster.
    void play(int levelsWon = 30);
    /// Taps, waits for the board, and answers the cells whose cubes have left the tower.
    std::set<Cell> tap(Cell cell);
    /// The cells that were marked under the finger of the last tap.
    std::set<Cell> marked;

    static TowerControll& board() { return boardPlay::board(); }
    static Block& cubeAt(Cell cell) { return *board().blockGrid(cell); }
    static void putPowerUp(Cell cell, int kind, int colorTarget = red);
    static int goal(const std::string& key) { return surroundings::levelData().winConditions[key]; }

    Driver driver;
    LevelTemplate level;
};
