/*
 * Checks how scores move between the save and the account: the names they are stored under, the
 * merge at login, the leaderboards and the sending of new results. The naming and folding tests
 * call plain functions, while the others run the map or a level and compare both sides. The
 * progress command gives the levels it wins 30000 points, so that number below stands for a
 * level's untouched score.
 */
#include "core/data_base.h"
#include "core/game_controll.h"
#include "engine/canvas/text.h"
#include "engine/object.h"
#include "level/camera_controll.h"
#include "online/profile_pictures.h"
#include "online/scores/leaderboard_panels.h"
#include "online/scores/play_fab_game_score.h"
#include "online/scores/play_fab_leaderboards.h"
#include "online/scores/score_merge.h"
#include "online/statistic_names.h"
#include "playtest/driver.h"
#include "storage/sql_query.h"
#include "support/captured_log.h"

#include <gtest/gtest.h>

namespace {

using Scores = std::map<int, int>;

TEST(StatisticNames, FoldLevelsAndReadThemBack) {
    const CapturedLog log;
    // Levels above 493 start again from 1: 494 becomes 1, and 1000 - 2 * 493 becomes 14. Level 493
    // keeps its own name, and 0 lands on it too.
    const std::pair<int, const char*> folded[] = {{7, "lvl_0007"},    {493, "lvl_0493"}, {494, "lvl_0001"},
                                                  {1000, "lvl_0014"}, {0, "lvl_0493"},   {-5, ""}};
    for (const auto& [level, name] : folded) EXPECT_EQ(statisticNames::ofStoryLevel(level, 493), name);
    EXPECT_EQ(statisticNames::ofStoryLevel(12345, 0), "");
    EXPECT_EQ(statisticNames::ofExtraLevel(5, 493), "lvl_dlc_0005");
    EXPECT_EQ(statisticNames::ofEventLevel(6), "");

    // A statistic of the other map reads as minus its number less one, so lvl_se_3 gives -4 here
    // and lvl_0120 gives -121 below. Callers can tell a level by its being above 0.
    const std::pair<const char*, int> read[] = {
        {"lvl_0120", 120}, {"lvl_se_3", -4}, {"lvl_dlc_0005", 0}, {"levels", 0}, {"lvl_testtournament", -1}};
    for (const auto& [name, level] : read) EXPECT_EQ(statisticNames::levelOf(name), level) << name;
    const std::pair<const char*, int> readForEvent[] = {
        {"lvl_se_3", 3}, {"lvl_0120", -121}, {"levels", 0}, {"lvl_testtournament", -1}};
    for (const auto& [name, level] : readForEvent) EXPECT_EQ(statisticNames::eventLevelOf(name), level) << name;
}

TEST(ScoreMerge, AStatisticStandsForEveryLevelUpToTheHighestThatFoldsOntoIt) {
    // The highest level is 500, so lvl_0001 stands for 1 and 1 + 493 = 494, while the next one,
    // 987, is out of reach. The event score adds nothing.
    EXPECT_EQ(scoreMerge::scoresByLevel({{"lvl_0001", 900}, {"lvl_se_1", 5}, {"levels", 500}}, 493),
              (Scores{{1, 900}, {494, 900}}));
    EXPECT_EQ(scoreMerge::scoresByLevel({{"lvl_0001", 900}, {"levels", 494}}, 493), (Scores{{1, 900}, {494, 900}}));
    // The border case: at 493 the second level on this name has not been reached.
    EXPECT_EQ(scoreMerge::scoresByLevel({{"lvl_0001", 900}, {"levels", 493}}, 493), (Scores{{1, 900}}));
    EXPECT_EQ(scoreMerge::scoresByLevel({{"lvl_0600", 900}}, 0), (Scores{{600, 900}}));
}

TEST(ScoreMerge, KeepsTheBetterOfEachPair) {
    Driver game;
    game.run("progress 4\n scene Map");
    // Level 1 is equal on both sides and goes nowhere. Levels 2 and 4 are better in the save and
    // are sent, level 3 is taken over, and level 5 extends the progress without earning a star.
    const Scores toSend = scoreMerge::intoProgress({{1, 30000}, {2, 100}, {3, 900000}, {5, 1}});
    EXPECT_EQ(toSend, (Scores{{2, 30000}, {4, 30000}}));
    EXPECT_EQ(SqlQuery::getScore(2), 30000);
    EXPECT_EQ(SqlQuery::getScore(3), 900000);
    EXPECT_EQ(SqlQuery::getMaxLevel(), 5);
    EXPECT_EQ(SqlQuery::getStars(5), 0);
}

TEST(ScoreMerge, AFreshSaveGetsBackAllThatALoginSaved) {
    constexpr int levels = 12;
    Driver game;
    game.run(fmt::format("progress {}\n scene Map", levels));
    std::vector<SqlQuery::Win> wins;
    for (int level = 1; level <= levels; ++level) {
        // The stars cycle through 2, 3 and 1. Each score is the limit for that many stars plus the
        // level number, so levels with equal limits still differ and a mix-up shows.
        const int stars = 1 + level % 3;
        const int score =
            GameControll::instance->dataBase->readStarPointsForLevel(stars, level, MapKind::Story) + level;
        wins.push_back({level, stars, score});
    }
    SqlQuery::storeWins(wins);
    game.run(fmt::format("login Ada\n expect statistic levels {}\n logout\n quit", levels));

    // The save starts again from nothing, so whatever is found below came back from the account.
    game.run("progress 0\n scene Map\n login Ada");
    for (const SqlQuery::Win& win : wins) {
        EXPECT_EQ(SqlQuery::getStars(win.level), win.stars) << win.level;
        EXPECT_EQ(SqlQuery::getScore(win.level), win.score) << win.level;
    }
    EXPECT_EQ(SqlQuery::getMaxLevel(), levels);
}

/// A save from before the account had every score.
TEST(ScoreMerge, AWinInAGapOfTheProgressIsStored) {
    Driver game;
    game.run("progress 4\n template 2 tests/play/level/easy.csv\n scene Map");
    // Clearing the table and storing only 1 and 4 leaves a gap at 2 and 3, although the highest
    // level is 4.
    SqlQuery::clearDB(MapKind::Story);
    SqlQuery::storeWins({{1, 3, 30000}, {4, 3, 30000}});
    game.run("level 2\n autoplay\n wait visible PauseWindow");
    EXPECT_GT(SqlQuery::getScore(2), 0);
    EXPECT_EQ(SqlQuery::getMaxLevel(), 4);
}

TEST(ScoreMerge, NoLevelOfTheStorySharesItsStatistic) {
    Driver game;
    game.run("progress 494\n scene Map\n login Ada");
    const int first = SqlQuery::getScore(1);
    // Far above the score of level 1, so the merge at the next login would take it over if both
    // levels used one name.
    PlayFabGameScore::SubmitScore(494, first + 500'000);
    game.run("statistic levels 494\n wait 1\n logout\n login Ada");
    EXPECT_EQ(SqlQuery::getScore(1), first);
}

TEST(Leaderboards, ThePlayerStandsBelowRivalsWithTheSameScore) {
    const std::array<LocalScore, 4> rivals{{{1, 3000}, {2, 2000}, {3, 1500}, {4, 1000}}};
    // The player's row has id 0. A score of 2000 goes to place 2, after the rival with the same
    // score, and 1000 goes last.
    for (const auto& [score, place] : {std::pair{3001, 0}, {2500, 1}, {2000, 2}, {1000, 4}})
        EXPECT_EQ(PlayFabLeaderboards::rankAmong(rivals, score).at(place), (LocalScore{0, score}));
    // Without a score the player gets no row.
    EXPECT_EQ(PlayFabLeaderboards::rankAmong(rivals, 0).size(), 4u);
}

TEST(Leaderboards, OneLevelsScoreNeverCountsForAnother) {
    Driver game;
    game.run("progress 10\n scene Map\n login Ada\n statistic lvl_0010 77000\n tap PellorPop_Button_10\n wait 1");
    EXPECT_EQ(GameControll::instance->facebookActualPoints, 77000);

    // Two requests with no step between them. The later one, for level 8, must win, and its single
    // row shows that the lists were not mixed.
    PlayFabLeaderboards::_instance->GetLeaderboards(10, 0);
    PlayFabLeaderboards::_instance->GetLeaderboards(8, 0);
    game.wait(1);
    EXPECT_EQ(GameControll::instance->facebookActualPoints, 30000);
    EXPECT_EQ(game.object("LeaderboardStrip/Friends").allBelow<LeaderboardItemPF>().size(), 1u);
}

TEST(Leaderboards, AReplayShowsItsOwnScoreAndSoDoesTheNextLevel) {
    Driver game;
    game.run(R"(
        progress 11
        template 11 tests/play/level/easy.csv
        template 12 tests/play/level/easy.csv
        scene Map
        login Ada
        statistic lvl_0011 777000
        tap PellorPop_Button_11
        wait 1
        tap LevelWindow/Play
        wait scene Conquer1
        wait board
        autoplay
        wait tappable Next)");
    // The replay scores less than both the save and the account, so a larger number here would
    // have come from one of them.
    EXPECT_LT(GameControll::instance->actualPoints, 30000);
    EXPECT_EQ(game.object("ResultScore").get<Text>().text,
              fmt::format("Score {}", GameControll::instance->actualPoints));
    EXPECT_EQ(SqlQuery::getScore(11), 30000);

    game.run("tap Next\n wait 1\n wait scene Conquer1\n wait board");
    // Level 12 has no earlier score, so nothing of level 11 may linger.
    EXPECT_EQ(GameControll::instance->facebookActualPoints, 0);
    game.run("autoplay\n wait tappable Next");
    const int score = GameControll::instance->actualPoints;
    EXPECT_LT(score, 30000);
    EXPECT_EQ(SqlQuery::getScore(12), score);
    game.run(fmt::format("expect statistic lvl_0012 {}", score));
}

TEST(Leaderboards, OverlappingSlideInsEndAtHome) {
    Driver game;
    game.run("progress 10\n scene Map\n tap PellorPop_Button_10\n wait 2");
    const float home = game.object("LeaderboardStrip").position().y;
    EXPECT_GT(home, 0);
    for (int again = 0; again < 2; ++again) {
        // Starts the slide again after 0.4 seconds. A slide that took its current place for home
        // would come to rest somewhere else.
        LeaderboadsUIManager::_instance->ShowLeaderboards(0);
        game.wait(0.4f);
    }
    game.wait(2);
    EXPECT_FLOAT_EQ(game.object("LeaderboardStrip").position().y, home);
}

TEST(ScoreSubmission, AReplayOnASideMapIsNotTheStorysScore) {
    Driver game;
    game.run("progress 10\n scene Map\n login Ada");
    // Both side maps hold a better score for their level 1 than the story does, so a mix-up would
    // raise lvl_0001 above 30000.
    SqlQuery::insertLevelSE(1, 3, SqlQuery::statusWon, 1, 888000);
    SqlQuery::insertLevelDLC(1, 3, SqlQuery::statusWon, 1, 999000);
    for (const char* map : {"event", "extra"}) {
        game.run(std::string("level 1 ") + map);
        // Sets the win by hand and runs the way out of the level, which spares playing it.
        GameControll::instance->winSecuenceFire = true;
        GameControll::instance->cameraControll->exitReferences();
    }
    game.run("expect statistic lvl_0001 30000\n expect statistic lvl_se_1 888000\n expect statistic levels 10");
}

// Letters, digits, underscore and hyphen pass. An empty id is refused, and so is one with a dot, a
// slash, a question mark or a letter outside ASCII.
TEST(ProfilePictures, AnIdCannotLeaveTheCacheOrTheAddress) {
    EXPECT_TRUE(profilePictures::isSafeId("10_aZ-9"));
    for (const char* id : {"", "../save", "a/b", "1?x=", "a.b", "é"}) EXPECT_FALSE(profilePictures::isSafeId(id)) << id;
}

} // namespace
