/*
 * Runs the older selection shapes and the random arrow on a fresh board, then checks that the grid
 * is whole and that the cubes were really taken.
 */
#include "board/board_fixture.h"

#include <functional>

namespace {

using EarlierEffects = BoardTest;

TEST_F(EarlierEffects, TheOlderShapesTakeTheirCellsAndLeaveTheGridSound) {
    const std::pair<std::function<void()>, std::size_t> shapes[] = {
        {[] { board().selectPlanePowerUp({4, 2}); }, 30},
        {[] { board().selectHammerPowerUp(2); }, rows},
        {[] { board().selectDoubleAreaBlockPowerUp({4, 2}); }, 25},
        {[] { board().replaceColorBlockPowerUp(red); }, 3},
    };
    // Every other column, so the three reds do not touch: the colour shape must find them by
    // colour, not as a group.
    paint({6, 1}, 3, red, {0, 2});
    for (const auto& [select, cubes] : shapes) {
        play();
        select();
        EXPECT_EQ(board().selectedBlocks.size(), cubes);
        board().shootMegaphoneParticles();
        // The selection is fired before it is reset, which would otherwise leave nothing to fire.
        board().fireActualChain();
        board().resetSelection();
        driver.wait(4);
        EXPECT_EQ(boardPlay::findFlaw(board()), "");
    }
}

TEST_F(EarlierEffects, AnArrowPlacedAtRandomIsFiredInItsTurn) {
    play();
    ASSERT_TRUE(board().addOnePup1Random());
    board().destroyPupInOrder();
    driver.wait(4);
    for (const Block* cube : board().blockGrid) EXPECT_FALSE(cube->powerUpInstance);
    // The goal for yellow started at 9000, so any drop shows that the arrow took cubes.
    EXPECT_LT(goal("color1"), 9000);
}

} // namespace
