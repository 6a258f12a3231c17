/*
 * Plays the prototype scene by traced paths and checks that a long enough one opens cubes and that
 * the character then climbs them.
 */
#include "board/block.h"
#include "board/characters/npc.h"
#include "board/legacy/prototype.h"
#include "playtest/driver.h"

#include <gtest/gtest.h>

TEST(TowerPrototype, ThreeCubesOfOneColorMakeALedgeToClimb) {
    Driver game;
    game.run("scene TowerPrototype\n wait 1");
    const Prototype& prototype = game.object("Prototype").get<Prototype>();
    for (const Cell cell : {Cell{0, 1}, {0, 2}, {1, 2}}) prototype.blockGrid(cell)->setMaterial(0);

    game.run("trace 0 1 l\n wait 1");
    // Two cubes are too few. The second trace adds the one above, which makes three.
    EXPECT_FALSE(prototype.blockGrid(0, 1)->open);
    game.run("trace 0 1 lu\n wait 12");
    EXPECT_TRUE(prototype.blockGrid(1, 2)->open);
    const NPC& climber = *prototype.NpcChars.front();
    EXPECT_EQ(climber.cell(), (Cell{3, 3})) << "up the new steps, onto the pillar beside them";
    EXPECT_GT(climber.npcModel->worldPosition().y, 2 * cube::side);
}
