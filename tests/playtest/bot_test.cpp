/*
 * Checks which column the bot's playing styles choose when a tower offers only a few groups, each
 * beside a given item. The level is built here, served in place of a level file and opened in a
 * game, and then the bot is asked for its moves.
 */
#include "playtest/bot.h"

#include "board/surroundings.h"
#include "levelgen/designer.h"
#include "platform/assets.h"
#include "playtest/board_play.h"
#include "playtest/driver.h"

#include <gtest/gtest.h>

namespace {

/// A tower without a group, but for a pair beside each of the items given, and the column that a player chooses there.
int chosenColumn(bot::Style style, std::initializer_list<std::pair<int, int>> columnsAndCodes) {
    constexpr int rows = 8, ground = rows;
    LevelTemplate level = blankLevel(rows, 5);
    level.setData("moves", 30);
    level.setData("balls", 1);
    // Even rows alternate 1 and 2, odd rows 3 and 4, so blocks next to each other differ.
    for (int row = 0; row <= rows; ++row)
        for (int col = 0; col < LevelTemplate::columns; ++col) level.tower[row][col] = 1 + row % 2 * 2 + col % 2;
    for (const auto& [col, code] : columnsAndCodes) {
        // The code 5 occurs nowhere else in the pattern, so these two blocks form a group, with
        // the item in the row next to them.
        level.tower[ground][col] = 5;
        level.tower[ground - 1][col] = 5;
        level.tower[ground - 2][col] = code;
    }
    // The template has to be in place before the script opens level 30.
    platform::assets().substitute(levelFiles::assetPath("td1 - 30"), level.write());
    Driver game;
    game.run("progress 29\n level 30");
    bot::Player player{style};
    return player.chooseMoves(boardPlay::board(), surroundings::levelData().winConditions, 30).front().col;
}

} // namespace

TEST(Bot, TheCasualPlayerTurnsOnlyWhenNothingUsefulShows) {
    constexpr int ball = 80, hourglass = 210, cube = 1;
    EXPECT_EQ(chosenColumn(bot::Style::Thorough, {{3, ball}, {15, hourglass}}), 15);
    // The casual player settles for the ball in column 3, though the thorough one prefers column
    // 15. With a plain cube at column 3 it does look further.
    EXPECT_EQ(chosenColumn(bot::Style::Casual, {{3, ball}, {15, hourglass}}), 3);
    EXPECT_EQ(chosenColumn(bot::Style::Casual, {{3, cube}, {15, ball}}), 15);
}
