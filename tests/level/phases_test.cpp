// What a hasty player does between one phase of a level and the next.

#include "board/board_fixture.h"
#include "board/booster.h"
#include "board/obstacles/win_condition.h"
#include "economy/take_time.h"
#include "engine/canvas/button.h"
#include "engine/canvas/group.h"
#include "platform/assets.h"
#include "platform/preferences.h"
#include "storage/sql_query.h"

using namespace surroundings;
using platform::prefs;

namespace {

class Phases : public BoardTest {
protected:
    static constexpr Cell origin{5, 1}, redPair{9, 10}, fuse{0, 20};

    /// A countdown bomb, out of every blast's way, counts the obstacles' turns.
    Phases() {
        constexpr int bombCode = 110;
        paint(redPair, 2, red);
        // The template counts rows from the opposite end to Cell, so row 0 lands in tower[rows].
        level.tower[rows - fuse.row][fuse.col] = bombCode;
        // A stock of 50 keeps the boosters from running out in tests that do not set their own
        // counts.
        for (const BoosterFacts& facts : boosters::all()) prefs().setInt(facts.counterKey.key(), 50);
    }

    // Returns a reference, so a test can both set the timer and read it. Fetch it anew after
    // play(), which starts another level.
    int& countdown() { return board().cubesHolding(conditionType::bbomb).at(0)->winConditionInstance->timerCounter; }
    void playWithAFuse() {
        play();
        cubeAt(fuse).setMaterial(purple);
        // Starting at 50 keeps the bomb far from going off, and one turn of the obstacles reads as
        // 49.
        countdown() = 50;
    }
    // Presses a booster while the board is still blasting and expects it to be armed once the
    // board has settled. The ASSERT leaves this helper alone, so the calling test carries on after
    // a failure.
    void armDuringTheBlast(Booster next) {
        ASSERT_EQ(board().phase(), LevelPhase::Blasting);
        hud().onBooster(next);
        boardPlay::waitForBoard(driver);
        EXPECT_EQ(boosters::armed(game()), next);
    }
    void spendTheLastMove() {
        // The move count has to be set before play(), which starts the level from this data.
        level.setData("moves", 1);
        play();
        boardPlay::tapCell(driver, redPair);
    }
};

TEST_F(Phases, EveryPowerUpGivesTheObstaclesOneTurnWhateverIsPressedMeanwhile) {
    level.setData("pup1", 9);
    // A beside of 0 means that the power-up stands alone. Kinds 1 and 2 count as arrows for the
    // pup1 goal, so tapping 1 beside 2 takes it from 9 to 7, while 4 beside 3 leaves it at 9.
    const struct {
        int tapped, beside, arrows;
    } cases[] = {{1, 0, 1}, {4, 0, 0}, {1, 2, 2}, {4, 1, 1}, {2, 4, 1}, {4, 3, 0}, {4, 4, 0}};
    // The second halves find one pair of red cubes, and no cube of the other colour.
    for (const int target : {red, 6})
        for (const auto& [tapped, beside, arrows] : cases) {
            SCOPED_TRACE(fmt::format("{} tapped beside {}, for colour {}", tapped, beside, target));
            playWithAFuse();
            putPowerUp(origin, tapped, beside ? target : red);
            if (beside) putPowerUp({origin.row, origin.col + 1}, beside, target);
            boardPlay::tapCell(driver, origin);
            armDuringTheBlast(Booster::Wand);
            EXPECT_EQ(countdown(), 49);
            // The tap costs one of the 20 moves, and arming the wand costs none.
            EXPECT_EQ(movesLeft(), 19);
            EXPECT_EQ(goal("pup1"), 9 - arrows);
        }
}

TEST_F(Phases, ABoosterStaysWhatItWasAtItsCommitAndTheNextOneWaits) {
    for (const BoosterFacts& facts : boosters::all()) {
        SCOPED_TRACE(facts.counterKey.key());
        // The next booster is the wand, or the hammer when the wand itself is on trial, so the two
        // differ.
        const BoosterFacts& next = boosters::factsOf(facts.booster == Booster::Wand ? Booster::Hammer : Booster::Wand);
        // With one of each in stock, a single use brings the count to 0, and a booster that is
        // merely armed still shows 1.
        for (const BoosterFacts& each : boosters::all()) prefs().setInt(each.counterKey.key(), 1);
        playWithAFuse();
        hud().onBooster(facts.booster);
        boardPlay::tapCell(driver, origin);
        // A count still at 1 after the tap means that the booster is working but has not been
        // charged yet. During that time neither its own button nor the next one's may change what
        // is armed.
        if (facts.counterKey.get() == 1) {
            hud().onBooster(facts.booster);
            EXPECT_TRUE(game().*facts.armed) << "it is at work, and cannot be put away";
            for (int press = 0; press < 2; ++press) {
                hud().onBooster(next.booster);
                driver.step();
                EXPECT_FALSE(hud().buttonOf(facts.booster).button->object().get<Group>().interactable);
            }
        }
        armDuringTheBlast(next.booster);
        // The TNT and the unicorn give the obstacles a turn, so the timer drops from 50 to 49. The
        // others leave it at 50.
        EXPECT_EQ(50 - countdown(), facts.booster == Booster::Tnt || facts.booster == Booster::Unicorn ? 1 : 0);
        EXPECT_EQ(movesLeft(), 20);
        EXPECT_EQ(facts.counterKey.get(), 0);

        // Being armed has cost the waiting booster nothing. The tap below is what spends it.
        EXPECT_EQ(next.counterKey.get(), 1);
        boardPlay::tapCell(driver, {origin.row, 10});
        boardPlay::waitForBoard(driver);
        EXPECT_EQ(next.counterKey.get(), 0);
        EXPECT_EQ(movesLeft(), 20);
        EXPECT_FALSE(game().powerUps());
    }
}

TEST_F(Phases, TheBarIsDeafFromTheLastMoveToTheOffer) {
    prefs().setInt("ColPowerUp", 0);
    spendTheLastMove();
    // Both buttons are pressed each time the condition is checked, before the verdict is looked
    // at, so the presses cover the whole stretch between the phases.
    driver.waitFor("the offer", [] {
        hud().onBooster(Booster::Hammer);
        hud().onBooster(Booster::Wand);
        return board().verdictShown;
    });
    driver.run("expect hidden BlockPU/Selection\n expect hidden BoosterWindow");
}

TEST_F(Phases, AGoalCountedAfterTheLastMovesVerdictStillWins) {
    // The delays place the late count at different points after the game has stopped: almost at
    // once, within the first second, and well after it.
    for (const float late : {0.1f, 0.8f, 3.f}) {
        SCOPED_TRACE(late);
        spendTheLastMove();
        driver.waitFor("the verdict", [] { return game().stop; });
        driver.wait(late);
        // Passing the goal's own remaining count meets it in one step. The level must then be won
        // without the extra moves offer, and with all 5 lives kept.
        levelData().updateWinCondition("color1", goal("color1"));
        driver.run("wait 2\n expect hidden ExtraMovesWindow\n autoplay\n expect level.result won\n wait 1");
        driver.run("expect text PauseWindow/Title \"You won!\"\n expect pref Lifes 5");
    }
}

TEST_F(Phases, NobodyWorriesWhenTheWinningTapLeavesFewMoves) {
    level.setData("c1", 0);
    level.setData("c2", 2);
    // Six moves less the winning tap leave 5, few enough to make the mascot worry if the level
    // were not already won.
    level.setData("moves", 6);
    for (const bool byArrow : {false, true}) {
        SCOPED_TRACE(byArrow);
        play();
        driver.wait(5); // The mascot is done with its greeting.
        // The arrow stands in the pair's row, ten columns along, so its shot can clear the pair
        // and win without the pair being tapped.
        const Cell arrow{redPair.row, 20};
        if (byArrow) putPowerUp(arrow, 1, red);
        boardPlay::tapCell(driver, byArrow ? arrow : redPair);
        // The flag is checked at every step, because a warning given between the tap and the win
        // could be missed by a check at the end.
        while (board().phase() != LevelPhase::Won) {
            EXPECT_FALSE(mascot().lastMovesAchived);
            driver.step();
        }
        driver.wait(2);
        EXPECT_EQ(movesLeft(), 5);
        EXPECT_FALSE(mascot().lastMovesAchived);
    }
}

TEST_F(Phases, ALevelLostWithoutTheFocusCostsTheLastLife) {
    level.setData("prisoners", 1);
    spendTheLastMove();
    // The level runs on to its loss while the focus is away. The life is checked after the focus
    // returns, and must have gone from 1 to 0.
    driver.run("pref Lifes 1\n focus lost\n wait 8\n expect level.result lost\n focus gained\n expect pref Lifes 0");
}

TEST_F(Phases, AGoalCountedAsThePlayerLeavesStillWins) {
    // All 20 moves are still unused, at 700 each, so the stored score should be 40,000 + 14,000 =
    // 54,000.
    constexpr int score = 40'000, bonus = 20 * 700;
    play();
    // Both are noted before leaving, to be compared once the map has replaced the level.
    const int number = game().level, lives = TakeTime::lives();
    game().actualPoints = score;
    levelData().winConditions = {{"c2", 1}};
    rig().quitLevel();
    // The goal is counted from a callback queued after quitLevel(), so the departure is already
    // under way when the win arrives.
    board().after(0, [] { levelData().updateWinCondition("c2", 1); });
    driver.run("wait scene Map");
    EXPECT_EQ(SqlQuery::getScore(number), score + bonus);
    EXPECT_EQ(TakeTime::lives(), lives);
}

TEST_F(Phases, AWinGivesEverythingOnceWheneverTheGameIsClosed) {
    level.setData("c1", 0);
    level.setData("c2", 2);
    level.setData("moves", 3);
    // Two moves are left over, but a beginner is given ten. Each is worth 700, however little of the ending is seen.
    constexpr int bonus = 2 * 700, beginnersBonus = 10 * 700;
    constexpr struct {
        int number;
        float closedAfter;
        int bonus;
    } cases[] = {{31, 0, bonus},         {32, 3, bonus},         {33, 9, bonus},           {34, 30, bonus},
                 {1, 0, beginnersBonus}, {2, 3, beginnersBonus}, {3, 4.5f, beginnersBonus}};
    int wins = 0;
    for (const auto& [number, closedAfter, ending] : cases) {
        SCOPED_TRACE(fmt::format("level {}, closed after {}", number, closedAfter));
        ++wins;
        platform::assets().substitute(fmt::format("TowerTemplates/td1 - {}.csv", number), level.write());
        driver.run(fmt::format("progress {}\n level {}", number - 1, number));
        game().typeOfChallenge = conditionType::star;
        // Starting from the three-star score makes each win worth 3 stars, whatever the tap itself
        // adds.
        game().actualPoints = levelData().star3;
        boardPlay::tapCell(driver, redPair);
        const int scoreAtTheWin = game().actualPoints;
        driver.wait(closedAfter);
        // A program that is killed has no last words.
        if (closedAfter > 0) EXPECT_EQ(SqlQuery::getMaxLevel(), number);
        // The ending may already have added its bonus to actualPoints, or not yet. The larger
        // value covers both, and is taken before the quit while the level still exists.
        const int score = std::max(game().actualPoints, scoreAtTheWin + ending);

        driver.quit();
        EXPECT_EQ(SqlQuery::getScore(number), score);
        EXPECT_EQ(SqlQuery::getStars(number), 3);
        // The totals run across the cases, so a win paid twice would show: after the third case
        // they must be 9 stars and 3 levels.
        EXPECT_EQ(prefs().getInt("contestInternalScore"), 3 * wins);
        EXPECT_EQ(prefs().getInt("LevelsPlayedToday"), wins);
        EXPECT_EQ(prefs().getInt("backflvl"), 1);
    }
}

} // namespace
