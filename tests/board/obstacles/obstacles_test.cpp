/*
 * Plays boards with items on their cubes and checks when those items are hit, spread, fire, refill
 * and count towards a goal. A test writes cell codes and settings into the level template, builds
 * the board from it with play(), makes moves and then reads goals, item counts or item state. The
 * template outlives a play(), so the same setup can be played again, and tests that try several
 * setups save the template and restore it in between. The later tests hand levels of random cubes
 * to a bot and look at the verdict and at the state of the board after its moves.
 */
#include "board/board_fixture.h"

#include "board/block_eater.h"
#include "board/booster.h"
#include "board/legacy/earlier_obstacles.h"
#include "board/obstacles/win_condition.h"
#include "platform/random.h"

using enum conditionType;
using surroundings::game;
using surroundings::levelData;
using surroundings::movesLeft;

namespace {

class Obstacles : public BoardTest {
protected:
    /// The item under test stands here, on a blue cube unless its code names a colour.
    static constexpr Cell spot{4, 5};

    // The template lists its rows from the top while cells count from the bottom, so row 0 goes to
    // index rows and a cell one row higher to the index before it. Codes have to be written before
    // play() builds the board.
    void code(Cell cell, int cellCode) { level.tower[rows - cell.row][cell.col] = cellCode; }

    /// A move of two cubes, from this cell towards the higher columns.
    std::set<Cell> burst(Cell cell, int color = red) {
        for (const int step : {0, 1}) cubeAt({cell.row, cell.col + step}).setMaterial(color);
        // Neighbours to the right, to the left and above that share the colour would join the
        // group, so they turn blue. A cube with an item keeps its colour, which matters to items
        // that only one colour hits: code 32 counts a red group beside it, code 33 does not.
        for (const Cell other : {Cell{cell.row, cell.col + 2},
                                 {cell.row + 1, cell.col},
                                 {cell.row + 1, cell.col + 1},
                                 {cell.row, cell.col - 1}})
            if (Block& cube = cubeAt(other); cube.color == color && !cube.winConditionInstance) cube.setMaterial(blue);
        return tap(cell);
    }
    // The pair takes columns 6 and 7 of row 4, which makes the spot its left neighbour: next to
    // the group, but not in it as long as its colour differs.
    void burstBeside(int color = red) { burst({spot.row, spot.col + 1}, color); }
    void moveElsewhere() { burst({8, 20}); }
    // The arrow stands at column 20, so the item is reached by the blast along the row and not by
    // a group next door.
    void blastRow() {
        putPowerUp({spot.row, 20}, effect::horizontalArrow);
        tap({spot.row, 20});
    }

    // The cube keeps the item, so the pointer is only borrowed. Callers that follow it without a
    // check must know that the cell holds an item.
    static WinCondition* itemAt(Cell cell) { return cubeAt(cell).winConditionInstance.get(); }
    static int count(conditionType kind) { return static_cast<int>(board().cubesHolding(kind).size()); }
};

TEST(ItemCodes, NameTheirItems) {
    const std::pair<int, std::optional<ItemOrder>> cases[] = {
        {9, {{ice}}},
        {29, {{lego, 9}}},
        {19, {{bubble, 9}}},
        {49, {{ice}}},
        {119, {{ice}}},
        {91, {{iceGenerator}}},
        {97, {}},
        {540, {}},
        {461, {{laserManual, 1, true}}},
        {283, {{laserAuto, 3}}},
    };
    // A code splits into its last digit and the rest: 461 becomes 46 and 1, 283 becomes 28 and 3.
    // A last digit of 9 gives ice after 0, 4 and 11, but after 1 and 2 it belongs to the bubble
    // and the lego. 97 and 540 must yield no item at all.
    for (const auto& [code, item] : cases) EXPECT_EQ(itemOfCode(code / 10, code % 10), item) << code;

    Random chance;
    EXPECT_EQ(itemOfPick(17, 2, false, false, chance), (ItemOrder{bbomb, 2}));
    // The pick is random, so one draw would prove little; over 200 draws a kind that its flag
    // should rule out would be likely to turn up.
    for (int draw = 0; draw < 200; ++draw) {
        EXPECT_NE(itemOfPick(11, 0, true, false, chance).kind, pool8);
        EXPECT_FALSE(isAmong(itemOfPick(15, 0, false, true, chance).kind, {ballon, voodieBallon}));
    }
}

TEST_F(Obstacles, EachKindIsHitByWhatShouldHitItAndCounted) {
    constexpr int never = 0;
    const struct {
        int code;
        conditionType kind;
        /// How many red groups next door count its goal once, and whether one blast then does.
        int groups;
        bool blast;
    } cases[] = {
        {83, ball, 3, false},
        {9, ice, 1, true},
        {42, jail, 1, true},
        {43, jail, never, true},
        {22, lego, 2, false},
        {32, colorLego, 1, true},
        {33, colorLego, never, true},
        {60, prisoner, never, false},
        {70, moneyBox, never, true},
        {110, bbomb, never, true},
        {123, bchameleon, never, true},
        {130, randBlock, 1, true},
        {141, randObject, never, true},
        {322, randBObject, never, true},
        {150, toaster, 1, true},
        {162, poolColor, 1, true},
        {163, poolColor, never, true},
        {180, voodieJail, 1, true},
        {200, sewingMachine, 1, true},
        {210, sandClock, 1, true},
        {220, secuencer, 1, true},
        {310, randomSecuencer, 1, true},
        {230, magnet, 1, true},
        {241, matcher, never, false},
        {250, ballon, never, false},
        {260, laserManual, 3, false},
        {370, reward, 1, true},
        {510, mole, 2, false},
        {520, clam, 2, false},
        {530, target, 2, false},
        {550, ufo, 1, true},
        {572, honeyComb, 2, false},
        {583, lightSerie, 3, false},
    };
    // Each case plays the same template twice, first with groups next door and then with a blast.
    // The codes all go to the same cell, so a case overwrites the item of the one before.
    for (const auto& each : cases) {
        SCOPED_TRACE(each.code);
        const std::string key = goalKeyOf(each.kind);
        code(spot, each.code);
        // The goal starts at 5, so one count shows as 4 and a wrong second count would show as 3
        // instead of being lost at zero.
        level.setData(key, 5);
        // These take the colour of a random cube, so only a blast is sure.
        if (!isAmong(each.kind, {bbomb, bchameleon, randObject, randBObject})) {
            play();
            ASSERT_TRUE(cubeAt(spot).holds(each.kind));
            // The goal is read before each hit, which proves that it does not drop early: a ball
            // must still show 5 before its third group and 4 after it. A kind that groups never
            // count gets one group all the same, to show that the goal stays at 5.
            for (int hit = 0; hit < std::max(each.groups, 1); ++hit) {
                EXPECT_EQ(goal(key), 5);
                burstBeside();
            }
            EXPECT_EQ(goal(key), each.groups == never ? 5 : 4);
        }
        // A fresh board brings back the item and the full goal, so the blast is judged alone and
        // not on top of the earlier groups.
        play();
        blastRow();
        EXPECT_EQ(goal(key), each.blast ? 4 : 5);
    }
}

TEST_F(Obstacles, BubblesAndCurtainsStayAtTheirCellAndGoWithItsCube) {
    level.setData("bubbles", 2);
    level.setData("curtains", 2);
    code({4, 5}, 13);
    code({4, 6}, 561);
    play();
    // This pair lies right under both cells, at columns 5 and 6 of row 3. Being next door is not
    // enough here, so the two goals still add up to 4.
    burst({3, 5});
    EXPECT_EQ(goal("bubbles") + goal("curtains"), 4);
    // Now the cubes at the two cells go themselves, and one bubble and one curtain count with
    // them. The list of hanging things must be left empty, or an entry would outlive its cube.
    burst({4, 5});
    EXPECT_EQ(goal("bubbles"), 1);
    EXPECT_EQ(goal("curtains"), 1);
    EXPECT_TRUE(board().obstacles.hanging.empty());
}

TEST_F(Obstacles, IceAndJellySpreadUnlessTheMoveHitThem) {
    code(spot, 9);
    level.setMetaData("jellys", 1);
    play();
    burstBeside();
    EXPECT_EQ(count(ice), 0);

    // The generator is a kind of its own, so it does not add to the count of ice. The first move
    // hits the ice at the spot and no new ice may come; the second misses, and then one ice and
    // one jelly appear.
    code({0, 12}, 91);
    play();
    burstBeside();
    EXPECT_EQ(count(ice), 0);
    const int jellies = count(jelly);
    moveElsewhere();
    EXPECT_EQ(count(ice), 1);
    EXPECT_EQ(count(jelly), jellies + 1);

    earlier::destroySpreading(board(), ice, {0, 12});
    moveElsewhere();
    EXPECT_EQ(count(ice), 1);
}

TEST_F(Obstacles, NoJellySpreadsAfterAMoveThatHitOne) {
    play();
    // Two jellies are needed: the first move removes one, and the other is left to show that
    // nothing spreads after a hit. The next move misses it, and the count goes from 1 to 2.
    for (const Cell cell : {spot, Cell{0, 16}}) board().addItem({jelly}, cell);
    burstBeside();
    EXPECT_EQ(count(jelly), 1);
    moveElsewhere();
    EXPECT_EQ(count(jelly), 2);
}

TEST_F(Obstacles, TheGapUnderAJailClosesWheneverItOpens) {
    code(spot, 41);
    const Cell below{spot.row - 1, spot.col};
    paint(below, 2, red);
    // Tries twenty moments to open the jail, from 0 to 57 sixtieths of a second after the tap, so
    // that it opens at different stages of the fall. The tap goes straight to the driver because
    // the jail has to open before the board is waited for.
    for (int steps = 0; steps < 60; steps += 3) {
        play();
        boardPlay::tapCell(driver, below);
        driver.wait(static_cast<float>(steps) / 60);
        cubeAt(spot).releaseBlock();
        boardPlay::waitForBoard(driver);
        ASSERT_EQ(boardPlay::findFlaw(board()), "") << "opened after " << steps << " steps";
    }
}

TEST_F(Obstacles, TakeATurnOnTheTntAndTheUnicornButOnNoOtherBooster) {
    code(spot, 9);
    const Cell target{8, 20};
    paint(target, 1, red);
    for (const BoosterFacts& facts : boosters::all()) {
        play();
        // The counter must hold a booster before it is armed, and play() runs for each booster so
        // that ice spread in one round does not carry over to the next.
        facts.counterKey.set(1);
        game().*facts.armed = true;
        ASSERT_FALSE(tap(target).empty());
        // Ice spreads when a turn passes without a hit on it, so the count tells whether the
        // booster took a turn: 2 if it did, 1 if not.
        const bool spreads = facts.booster == Booster::Tnt || facts.booster == Booster::Unicorn;
        EXPECT_EQ(count(ice), spreads ? 2 : 1) << facts.analyticsName;
    }
}

TEST_F(Obstacles, AMoleHidesAgainAfterAMoveThatMissesIt) {
    code(spot, 510);
    play();
    burstBeside();
    // A mole takes two hits. One hit leaves it at 1, and the move that misses it puts it back to
    // 2, so the hits must come in moves that follow each other.
    EXPECT_EQ(itemAt(spot)->hits, 1);
    moveElsewhere();
    EXPECT_EQ(itemAt(spot)->hits, 2);
}

TEST_F(Obstacles, SequencersLightInTurnAndMatchersGoTogether) {
    code(spot, 222);
    code({4, 12}, 221);
    code({2, 5}, 241);
    code({2, 15}, 242);
    play();
    // The spot holds number 2 of the sequence, so a hit out of turn leaves it red. Only after the
    // hit on number 1, at column 12, does it turn green.
    burstBeside();
    EXPECT_TRUE(cubeAt(spot).holdsRed(secuencer));
    burst({4, 13});
    EXPECT_TRUE(cubeAt(spot).holdsGreen(secuencer));
    EXPECT_EQ(count(matcher), 2);
    // The move touches only the matcher at column 5, yet its partner at column 15 goes as well.
    burst({2, 6});
    EXPECT_EQ(count(matcher), 0);
}

TEST_F(Obstacles, AnAutomaticLaserFiresAfterEveryThirdMoveForNothing) {
    code(spot, 280);
    code({0, 0}, 111);
    play();
    moveElsewhere();
    moveElsewhere();
    // The third move sets off the laser: the result holds the 2 cubes of the move and 29 more, one
    // fewer than a ring of 30. The shot itself costs no move and no turn, so the item at the
    // corner has counted down by 3 and not by 4, and the laser's own counter is back at 0.
    EXPECT_EQ(burst({8, 20}).size(), 2u + 29);
    EXPECT_EQ(movesLeft(), 17);
    EXPECT_EQ(itemAt(spot)->timerCounter, 0);
    EXPECT_EQ(itemAt({0, 0})->timerCounter, 14 - 3);
}

TEST_F(Obstacles, AnHourglassThatALaserHitsAfterTheLastMoveLetsPlayGoOn) {
    // Code 282 is two moves ahead of 280, so this laser fires after the only move of the level.
    // Its beam runs along the row and meets the hourglass 20 columns away.
    code(spot, 282);
    code({spot.row, spot.col + 20}, 210);
    level.setData("c3", 5);
    level.setData("moves", 1);
    play();
    // The beam also completes one goal, which has the level looked at while it has no moves.
    moveElsewhere();
    // The wait gives a window that opens late the time to show up. The 3 moves left come from the
    // hourglass, as the level's single move is spent.
    driver.run("wait 3\n expect level.goals.color3 0\n expect hidden ExtraMovesWindow\n expect level.moves 3");
    EXPECT_EQ(board().phase(), LevelPhase::Playing);
}

TEST_F(Obstacles, RingsTurnGeneratorsWorkAndTheEaterEats) {
    // Each bit stands for a row: 1 turns row 0 and 2 turns row 1.
    level.setData("ringLeft", 1);
    level.setData("ringRight", 2);
    code({0, 29}, 150);
    code({1, 0}, 230);
    code({2, 12}, 270);
    code({5, 26}, 98);
    code(spot, 387);
    play();
    for (int hit = 0; hit < 3; ++hit) burstBeside();
    // Three moves turn each ring by three columns, round the seam: 29 + 3 wraps to 2, and in the
    // other ring 0 - 3 wraps to 27.
    EXPECT_TRUE(cubeAt({0, 2}).holds(toaster));
    EXPECT_TRUE(cubeAt({1, 27}).holds(magnet));
    EXPECT_EQ(count(ballon), 1);
    EXPECT_EQ(std::ranges::count(board().blockGrid, true, &Block::staticBlock), 4);
    EXPECT_EQ(board().obstacles.blockEaterBodyList.size(), 3u);
    EXPECT_GE(std::ranges::count(board().blockGrid, 6, &Block::color), 2) << "the cupcake's pink cubes";
}

TEST_F(Obstacles, ATrapBalloonWaitsForTheEndOfItsMove) {
    level.setData("ballons", 1);
    code(spot, 325);
    play();
    // By the time the blast has run its course the box has given way to a balloon, which must be
    // visible and have its gravity on again.
    blastRow();
    ASSERT_TRUE(cubeAt(spot).holds(ballon));
    EXPECT_TRUE(itemAt(spot)->object().isActive());
    EXPECT_FALSE(itemAt(spot)->gravityOff);
}

TEST_F(Obstacles, ABalloonOutOfABoxIsSeenHoweverLateTheBoxOpens) {
    play();
    // Goes through every place the box can have among 30 cubes, from 0 to 29, using three cells in
    // turn. A cell is emptied of its last item before it gets the next box.
    for (int cubesBefore = 0; cubesBefore < 30; ++cubesBefore) {
        const Cell cell{2, cubesBefore % 3};
        cubeAt(cell).inmediateFreeWinCondition();
        board().addCondition(32, 5, cell.row, cell.col);
        // The touch cool-down runs at the same time as the delayed opening, so late boxes open
        // with less of it left or after it.
        board().run(board().touchCoolDownCoroutine(4));
        cubeAt(cell).OpenCloseDelayed(cubesBefore, 30);
        driver.wait(2);
        ASSERT_TRUE(cubeAt(cell).holds(ballon));
        ASSERT_TRUE(itemAt(cell)->object().isActive()) << cubesBefore;
    }
}

TEST_F(Obstacles, ExtraMovesAreOfferedOnlyForGoalsThatCanStillBeMet) {
    // The cell codes of the cases. Code 1 is a plain cube, so a goal tried with it can be met only
    // by refills or by blasting cubes.
    constexpr int nothing = 1, balloon = 250, pump = 270, darkBox = 320, boxOfAClock = 322, jailed = 180, frozen = 9;
    const struct {
        const char* goal;
        int amount;
        int cellCode;
        bool offered;
        // Zero means that no refills bring the item. With one in 50 cubes, even 9 prisoners count
        // as possible on a board that has none.
        int refillEvery = 0;
    } cases[] = {
        {"ballons", 1, balloon, true},    {"ballons", 2, balloon, false},      {"ballons", 9, pump, true},
        {"ballons", 1, darkBox, true},    {"ballons", 2, darkBox, false},      {"ballons", 1, boxOfAClock, false},
        {"prisoners", 1, nothing, false}, {"prisoners", 9, nothing, true, 50}, {"chars", 1, jailed, true},
        {"chars", 2, jailed, false},      {"ices", 9, frozen, true},           {"ices", 1, nothing, false},
        {"bubbles", 1, 10, true},         {"sewingMachines", 9, 200, true},    {"flyingVoodies", 1, 330, true},
        {"flyingVoodies", 2, 330, false}, {"matchers", 1, 240, false},         {"pup3", 9, nothing, true},
    };
    const LevelTemplate plain = level;
    for (const auto& each : cases) {
        // Without this the refill rate of an earlier case would stay in the template and make
        // later goals look possible.
        level = plain;
        code(spot, each.cellCode);
        if (each.refillEvery > 0) level.setMetaData(each.goal, 0, each.refillEvery);
        play();
        // The goal and the last move are set on the running level, after the board is built. The
        // next move then ends the level with the goal unmet, and the verdict depends on what the
        // board can still supply: one balloon is enough for a goal of 1 but not of 2, while a pump
        // is enough for 9.
        levelData().setWinCondition(each.goal, each.amount);
        levelData().setLooseCondition("moves", 1);
        moveElsewhere();
        driver.waitFor("the verdict", [] { return board().verdictShown; });
        EXPECT_EQ(driver.object("ExtraMovesWindow").isActive(), each.offered)
            << each.amount << " " << each.goal << " from " << each.cellCode;
    }
}

TEST_F(Obstacles, TopUpsEndOnAFullTowerAndKeepOffVacantCellsAndEdges) {
    code(spot, 92);
    // The four kinds ask for 99 each, 396 cells together, more than the tower can give. The
    // filling has to end by itself once no cell is free, with the cell of code 92 left out.
    for (const char* key : {"prisoners", "ballons", "rewards", "lightSeries"}) level.setMetaData(key, 99);
    play();
    EXPECT_EQ(count(prisoner) + count(ballon) + count(reward) + count(lightSerie), rows * 30 - 1);
    EXPECT_FALSE(board().initialBlockList.front()->winConditionInstance);
    // Prisoners keep off the bottom row and balloons off the top one, even when the tower is
    // otherwise full.
    for (const Block* cube : board().cubesHolding(prisoner)) EXPECT_GT(cube->ren, 0);
    for (const Block* cube : board().cubesHolding(ballon)) EXPECT_LT(cube->ren, rows - 1);
}

TEST_F(Obstacles, RefillsBringItemsAtTheirFrequency) {
    level.setMetaData("moneyBoxs", 0, 3);
    play();
    // Nine new cubes follow the one that was waiting in the entry row.
    putPowerUp(spot, effect::verticalArrow);
    tap(spot);
    // One new cube in 3 brings a box, so nine cubes bring three.
    EXPECT_EQ(count(moneyBox), 3);
}

TEST_F(Obstacles, AfterAMatchTheNextMatcherBringsASecond) {
    level.setMetaData("matchers", 0, 6);
    for (const bool matched : {false, true}) {
        play();
        // The flag is set by hand instead of by a real match. At one in 6 the nine new cubes bring
        // one matcher, and the flag must add exactly one more.
        board().obstacles.forceMatcher = matched;
        putPowerUp(spot, effect::verticalArrow);
        tap(spot);
        EXPECT_EQ(count(matcher), matched ? 2 : 1);
    }
}

TEST_F(Obstacles, FrequenciesDriftOnlyInEndlessLevels) {
    level.setMetaData("balls", 0, 50);
    play();
    levelData().frecuencyInterval["balls"] = 10;
    // Both rounds share one level, so the round without drift comes first. The 20 cubes destroyed
    // are past the interval of 10; the frequency must stay at 50 in a normal level and go to 49 in
    // an endless one, one step for the move.
    for (const int endless : {0, 1}) {
        surroundings::game().arcadeMode = endless;
        board().totalBlocksDestroyed = 20;
        moveElsewhere();
        EXPECT_EQ(levelData().frecuencyConditions["balls"], 50 - endless);
    }
}

TEST_F(Obstacles, AnInactiveItemIsRemovedToo) {
    code(spot, 80);
    play();
    // The reference does not keep the item alive: it turns false once the item is destroyed, which
    // is what the last line checks.
    const Ref<WinCondition> item = itemAt(spot);
    item->object().setActive(false);
    cubeAt(spot).freeWinCondition();
    driver.wait(1.1f);
    EXPECT_FALSE(item);
}

/// Levels of random cubes, played by the bot.
class ObstacleLevels : public Obstacles {
protected:
    ObstacleLevels() {
        level.setData("c1", 0);
        level.setData("moves", 80);
        // Code 0 names neither a colour nor an item, so each cube gets a random colour.
        for (LevelTemplate::Row& row : level.tower) row.fill(0);
    }

    void invade(int count) {
        level.setData("numChars", count);
        level.setData("waves", 1);
    }

    boardPlay::Result playOut() {
        play();
        // Ends at a verdict or when the bot finds no move. In the second case the result is still
        // Playing, which fails the caller's check. The board is not examined during the end
        // sequence.
        while (boardPlay::result() == boardPlay::Result::Playing && boardPlay::playMove(driver))
            if (!board().endSecuence) {
                EXPECT_EQ(boardPlay::findFlaw(board()), "");
            }
        return boardPlay::result();
    }
};

TEST_F(ObstacleLevels, TheBotWinsALevelOfEveryGoalKind) {
    const LevelTemplate bare = level;
    for (const goals::Kind& kind : goals::all()) {
        // Plain colours are left out, and so are voodieBallons, which the next test uses as a way
        // to lose.
        if (kind.key.starts_with("color") && kind.key != "colorLegos") continue;
        if (kind.key == "voodieBallons") continue;
        SCOPED_TRACE(kind.key);
        level = bare;
        level.setData(kind.key, 3);
        // Most kinds are put on the board by the template's own amount of 3, but the manual laser
        // needs a cell and the characters need a wave.
        if (kind.key == "laserManuals")
            code(spot, 260);
        else if (kind.key == "chars")
            invade(3);
        else
            level.setMetaData(kind.key, 3);
        EXPECT_EQ(playOut(), boardPlay::Result::Won);
    }
}

TEST_F(ObstacleLevels, EachHazardLosesTheLevel) {
    // A goal of 9000 cubes is out of reach in 80 moves, so no win can come before the hazard.
    level.setData("c1", 9000);
    const LevelTemplate bare = level;
    // A counter at zero shows that this hazard ended the level and not the lack of moves. The
    // template is restored afterwards, so each hazard is set up from the bare level.
    const auto expectLostBy = [&](const char* counter) {
        EXPECT_EQ(playOut(), boardPlay::Result::Lost) << counter;
        EXPECT_EQ(levelData().looseConditions[counter], 0) << counter;
        level = bare;
    };
    level.setMetaData("bbombs", 60, 3);
    expectLostBy("bbombs");
    level.setMetaData("pool8s", 20);
    code(spot, 280);
    code({5, 5}, 280);
    code({7, 5}, 280);
    expectLostBy("pool8s");
    for (int col = 0; col < LevelTemplate::columns; ++col) code({rows - 2, col}, 290);
    code({rows - 1, 0}, 280);
    expectLostBy("voodieBallons");

    invade(30);
    level.setData("ironclad", 1);
    level.setData("avalibleMaterials", 6);
    EXPECT_EQ(playOut(), boardPlay::Result::Lost);
    // Characters got through and moves were left, so the loss must come from them.
    EXPECT_GT(surroundings::game().winChars, 0);
    EXPECT_GT(movesLeft(), 0);
}

TEST_F(ObstacleLevels, ExtraMovesWindTheTimedBombsUpAgain) {
    level.setData("c1", 9000);
    level.setMetaData("bbombs", 60, 3);
    ASSERT_EQ(playOut(), boardPlay::Result::Lost);
    // The coins have to be there before the window's button is tapped, since they pay for the
    // moves.
    driver.run("pref coins 100\n wait 2\n tap AddMoves\n wait board\n expect level.result playing");
    const std::vector<Block*> bombs = board().cubesHolding(bbomb);
    // Without this check an empty list would let the loop below pass without looking at a single
    // bomb.
    ASSERT_FALSE(bombs.empty());
    for (const Block* cube : bombs) EXPECT_GE(cube->winConditionInstance->timerCounter, 5);
    boardPlay::playMove(driver);
    EXPECT_EQ(boardPlay::result(), boardPlay::Result::Playing);
}

TEST_F(ObstacleLevels, ATowerOfEverythingStaysSound) {
    level.setData("c1", 9000);
    level.setData("moves", 40);
    level.setData("ringLeft", 0b100);
    level.setData("ringRight", 0b100000);
    // Adds two of each remaining kind at the start and one in 37 new cubes later. A negative value
    // means that the template does not set that goal yet.
    for (const goals::Kind& kind : goals::all())
        if (level.data(kind.key) < 0 && !kind.key.starts_with("color") && kind.key != "chars" && kind.key != "bbombs" &&
            kind.key != "voodieBallons")
            level.setMetaData(kind.key, 2, 37);
    int col = 0;
    // The column grows by 3 within the call, so the eight fixtures stand at columns 3 to 24 of row
    // 3.
    for (const int fixture : {98, 91, 270, 280, 480, 260, 460, 380}) code({3, col += 3}, fixture);
    EXPECT_EQ(playOut(), boardPlay::Result::Lost);

    // A hasty player, who taps anywhere while cubes still fall, and now and then with a booster.
    level.setData("moves", 999);
    Random whim;
    for (int round = 0; round < 3; ++round) {
        play();
        for (int taps = 0; taps < 150 && !surroundings::game().stop; ++taps) {
            // A booster is armed only while the board takes input and no other one is armed, as
            // two at once would not be a state the player can reach.
            if (!board().isLocked() && !surroundings::game().powerUps() && whim.chance(0.15f))
                surroundings::game().*whim.pick(boosters::all()).armed = true;
            boardPlay::tapCell(driver, {whim.integer(0, rows), whim.integer(0, LevelTemplate::columns)});
            driver.wait(whim.real(0, 0.5f));
        }
        // The taps do not wait for the board, so it needs time to settle before it can be judged.
        // Stillness is asserted first because the check for flaws is about a board at rest.
        driver.wait(8);
        ASSERT_TRUE(board().isStill()) << round;
        EXPECT_EQ(boardPlay::findFlaw(board()), "") << round;
    }
}

} // namespace
