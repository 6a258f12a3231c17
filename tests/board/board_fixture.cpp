/*
 * Builds a level template in memory, swaps it in for the level's file, and plays it through the
 * driver. A test changes the template first, since play() is what writes it out; later changes
 * need another play() or must go to the live board. tap() then acts as a finger and reports what
 * the move did.
 */
#include "board/board_fixture.h"

#include "platform/assets.h"

#include <map>

BoardTest::BoardTest() {
    for (const auto& [key, value] : std::map<std::string_view, int>{{"minimunNumBlockSelection", 2},
                                                                    {"avalibleMaterials", 4},
                                                                    {"ren", rows},
                                                                    {"towerHealt", 1},
                                                                    {"moves", 20},
                                                                    {"c1", 9000}})
        level.setData(key, value);
    // One row more than the tower's height, for the cubes above its top.
    level.tower.resize(rows + 1);
    for (int row = 0; row <= rows; ++row)
        for (int col = 0; col < LevelTemplate::columns; ++col) paint({row, col}, 1, (row + col) % 2 ? blue : yellow);
}

void BoardTest::paint(Cell first, int count, int color, Cell step) {
    // Template rows run from the top down, so cell row 0 is tower[10]. Columns wrap: four from
    // column 28 fill 28, 29, 0 and 1.
    for (int i = 0; i < count; ++i)
        level.tower[rows - first.row - i * step.row][(first.col + i * step.col) % LevelTemplate::columns] = color + 1;
}

void BoardTest::play(int levelsWon) {
    platform::assets().substitute("TowerTemplates/td1 - 1.csv", level.write());
    // levelsWon counts only in a test's first play(), while the driver is not yet running.
    if (!driver.running()) driver.runLine(fmt::format("progress {}", levelsWon));
    boardPlay::enterLevel(driver, 1);
}

std::set<Cell> BoardTest::tap(Cell cell) {
    std::map<Block*, Cell> standing;
    for (Block* cube : board().blockGrid) standing[cube] = surroundings::cellOf(*cube);
    std::set<Cell> left;
    const Vec2 point = boardPlay::reachCell(driver, cell);
    driver.post({InputEvent::Kind::PointerDown, point.x, point.y});
    marked.clear();
    for (const auto& [cube, at] : standing)
        if (cube->selectionMarker) marked.insert(at);
    driver.post({InputEvent::Kind::PointerUp, point.x, point.y});
    driver.waitFor("the move", [&] {
        // Gathered at each poll, because a cube that has left is used again and loses its
        // isDetached flag.
        std::erase_if(standing,
                      [&](const auto& entry) { return entry.first->isDetached && (left.insert(entry.second), true); });
        return !board().isLocked() && board().isStill();
    });
    boardPlay::waitForBoard(driver);
    EXPECT_EQ(boardPlay::findFlaw(board()), "");
    return left;
}

void BoardTest::putPowerUp(Cell cell, int kind, int colorTarget) {
    // Kinds count from 1, the list from 0.
    cubeAt(cell).setPowerUp(board().blockPowerUps[kind - 1], colorTarget);
}
