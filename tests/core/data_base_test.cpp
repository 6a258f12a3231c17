/*
 * Exercises DataBase, which holds a level's template values, its winning and losing conditions,
 * its drifting frequencies and the achievement counters. The tests share a fixture that opens a
 * scene with the controller in it and reaches DataBase through GameControll. Tests about level
 * data build a LevelTemplate and pass it to play(), which puts it in place of the asset and has it
 * read; conditions and frequencies are then loaded from what was read. Achievement tests call the
 * counters directly and look at the stored preferences or the captured log.
 */
#include "core/data_base.h"

#include "core/game_controll.h"
#include "platform/assets.h"
#include "platform/preferences.h"
#include "scenes/controller.h"
#include "storage/first_time.h"
#include "storage/preference_arrays.h"
#include "storage/stack_sql.h"
#include "support/captured_log.h"
#include "support/scene_test.h"

#include <gmock/gmock.h>

using platform::prefs;
using testing::ElementsAre;

namespace {

class DataBaseTest : public SceneTest {
protected:
    // The scene has to be opened first, because the controller inside it is what
    // GameControll::instance gives.
    DataBaseTest() {
        open([](Scene& scene) { addController(scene); });
        game = GameControll::instance;
        data = game->dataBase;
        game->towerHealt = 3;
    }

    // The asset's name is built from the current map and level, so a test that needs another map
    // or level must set it on the game before calling this.
    void play(const LevelTemplate& level) {
        platform::assets().substitute(levelFiles::assetPath(levelFiles::nameOf(game->currentMap(), game->level)),
                                      level.write());
        data->readTowerTemplate();
    }

    CapturedLog log;
    Ref<GameControll> game;
    Ref<DataBase> data;
};

} // namespace

TEST_F(DataBaseTest, BuiltInDefaultsServeUntilATemplateIsRead) {
    game->level = 4;
    EXPECT_EQ(data->getInitialConditionForLevelDefend("bubbles"), 15);
    EXPECT_EQ(data->getInitialConditionForLevelDefend("ices"), -1);
    EXPECT_EQ(data->getDataForLevelDefend("moves"), 0);
    // Even an empty template replaces the built-in values: bubbles was 15 a moment ago and now
    // gives -1, the same answer as a kind with no value.
    play({});
    EXPECT_EQ(data->getInitialConditionForLevelDefend("bubbles"), -1);
}

TEST_F(DataBaseTest, TowerRowsHangFromTheEntryRow) {
    LevelTemplate level;
    level.setData("ren", 3);
    level.setData("arcade", 3);
    // Rows count down from the entry row given by ren. With ren at 3, {10} is row 3 and {0, 30} is
    // row 1, so getGridData(1, 1) finds 30 in the second column of the last line.
    level.tower = {{10}, {20}, {0, 30}};
    play(level);
    game->level = 9999;
    data->readTowerTemplate(); // There is none, so the last one stays.

    EXPECT_EQ(data->getGridData(3, 0), 10);
    EXPECT_EQ(data->getGridData(1, 1), 30);
    for (int row = 0; row <= 4; ++row) EXPECT_EQ(data->validRowTemplate(row), row >= 1 && row <= 3) << row;
    EXPECT_EQ(game->arcadeMode, 0);
}

TEST_F(DataBaseTest, EachMapKeepsItsOwnStarTable) {
    platform::assets().substitute(levelFiles::assetPath("stars"), "1001,3000,6000");
    platform::assets().substitute(levelFiles::assetPath("starsdlc"), "0,0,0");
    play({});
    // The scores come highest first. The entry worth 2000 is not in the table; it lies between the
    // thresholds 1001 and 3000.
    EXPECT_THAT(data->getLocalScores(1),
                ElementsAre(LocalScore{2, 6000}, LocalScore{3, 3000}, LocalScore{4, 2000}, LocalScore{1, 1001}));
    EXPECT_EQ(data->starMarkPosition(data->star2), 1);

    // The flag must be set before play(), so that the read picks the table of the other map.
    game->dlcMap = true;
    play({});
    EXPECT_EQ(data->star3, 0);
    // Here the top threshold is 0, so the mark cannot be placed as a share of it. It goes to -31,
    // where half of the way, 3000 of 6000, gave 1 above.
    EXPECT_EQ(data->starMarkPosition(data->star2), -31);
}

TEST_F(DataBaseTest, GoalsCountDownToAWin) {
    LevelTemplate level;
    // The template's short key c2 becomes the condition color2.
    level.setData("c2", 3);
    level.setData("colorLegos", 1);
    play(level);
    data->loadWinConditions();

    // Taking 5 from a goal of 3 stops at 0 and still reports a change.
    EXPECT_TRUE(data->updateWinCondition("color2", 5));
    EXPECT_EQ(data->winConditions["color2"], 0);
    // These three report no change: a goal already at 0, one that the template did not set, and a
    // key that is not known.
    for (const char* key : {"color2", "ices", "unknown"}) EXPECT_FALSE(data->updateWinCondition(key, 1)) << key;
    EXPECT_FALSE(data->winConditionsAchived());
    data->updateWinCondition("colorLegos", 1);
    EXPECT_TRUE(data->winConditionsAchived());

    // With arcadeMode set there is no win, even though both goals stand at 0.
    game->arcadeMode = 1;
    EXPECT_FALSE(data->winConditionsAchived());
}

TEST_F(DataBaseTest, MovesOrInvadersLoseTheLevel) {
    data->setWinCondition("ices", 1);
    data->setLooseCondition("moves", 1);
    // An update subtracts its amount, so -1 gives a move back and 1 becomes 2.
    data->updateLooseCondition("moves", -1);
    data->updateLooseCondition("pool8s", 1);
    EXPECT_EQ(data->looseConditions["moves"], 2);
    EXPECT_FALSE(data->looseConditionsAchived());
    // Moves are still left here, so this loss comes from winChars alone, which has now reached the
    // towerHealt of 3 set by the fixture.
    game->winChars = 3;
    EXPECT_TRUE(data->looseConditionsAchived());

    game->winChars = 0;
    data->updateLooseCondition("moves", 5);
    // One move is given back after five were taken from two, and the level is still lost.
    data->updateLooseCondition("moves", -1);
    EXPECT_TRUE(data->looseConditionsAchived());
    EXPECT_EQ(game->numCombo, -2);
}

TEST_F(DataBaseTest, EndlessFrequenciesDrift) {
    LevelTemplate level;
    level.setData("balls", 10);
    level.setData("pool8s", -10);
    play(level);
    data->loadArcadeFrecuency();
    const std::pair<const char*, int> expected[] = {{"balls", 1}, {"pool8s", 6}, {"clams", 3}};
    for (const auto& [kind, frequency] : expected) {
        data->setFrecuencyCondition(kind, 3);
        // The template's number sets the pace and its sign the direction. From 3, pool8s with -10
        // rises at three of these counts to 6, so a count of 0 does not step it. Three steps down
        // would bring balls to 0, but it stops at 1. The template has no number for clams, so that
        // stays at 3.
        for (int destroyed = 0; destroyed <= 35; ++destroyed) data->increaseDecreaseFrecuency(kind, destroyed);
        EXPECT_EQ(data->frecuencyConditions[kind], frequency) << kind;
    }
    // The frequency of clams is 3, so 9 matches as a multiple and 10 does not.
    EXPECT_TRUE(data->matchFrecuencyForCondition("clams", 9));
    EXPECT_FALSE(data->matchFrecuencyForCondition("clams", 10));
    // Zero is a multiple of every number, so this false comes from prisoners having no frequency
    // at all.
    EXPECT_FALSE(data->matchFrecuencyForCondition("prisoners", 0));
}

TEST_F(DataBaseTest, AnAchievementIsAnnouncedOnceAndStored) {
    // Drops whatever was noted during the set-up, so that the comparison below sees only this
    // test's announcements.
    log.notes.clear();
    for (int i = 0; i < 12; ++i) data->achivementAddVoodie();
    EXPECT_EQ(log.notes, "WIN ACHIVEMENT 26\n");
    // Loads the counters again, which shows that they were stored and not just held in memory.
    data->initAchivements();
    // One call feeds both counters. The first is shown no higher than its target of 10, while the
    // second goes on to 12 of 50.
    EXPECT_EQ(data->achivementStatus(26), "10/10");
    EXPECT_EQ(data->achivementStatus(37), "12/50");

    data->achivementReachLevel(76);
    EXPECT_EQ(data->achivementsGrantedCount(), 8);
    // Eight granted achievements do not earn a reward yet; the two calls that follow tip the
    // balance.
    EXPECT_FALSE(data->availableAchievementReward());
    data->achivementFourPowerUps();
    data->achivementUseRoulete();
    EXPECT_TRUE(data->availableAchievementReward());
    // Recording the first reward as taken withdraws the offer until more achievements are granted.
    prefs().setInt("lastAchievementReward", 1);
    EXPECT_FALSE(data->availableAchievementReward());
}

TEST_F(DataBaseTest, FriendCountsFollowTheLatestReply) {
    // The later reply wins even when it is lower: 4 and then 3 leaves 3, neither the highest nor
    // the sum.
    for (const int friends : {4, 3}) data->achivementPlayWithFiveFriends(friends);
    data->achivement2FriendsReach70(4);
    data->achivement3FriendsReach150(1);
    // The end of the range is exclusive, so this compares entries 16, 17 and 18. The second was
    // given 4 friends but is held at its target of 2.
    EXPECT_THAT(std::vector(&data->achivements[16], &data->achivements[19]), ElementsAre(3, 2, 1));
}

TEST_F(DataBaseTest, AchievementsAreNeverLost) {
    // A stored list of 40 entries grows to 52 on loading, and the old values keep their places.
    PreferenceArrays::SetIntArray("Achivements", std::vector(40, 1));
    data->initAchivements();
    EXPECT_EQ(data->achivements[39], 1);
    EXPECT_EQ(PreferenceArrays::GetIntArray("Achivements").size(), 52u);

    // An older version counted stars that were not won.
    data->achivementSincStars(45);
    data->achivementSincStars(27);
    // The unfinished counter drops from 45 to 27 and then gains 2, which gives 29 of 60. The one
    // with a target of 30 was completed by the 45 and stays complete, although 29 would fall short
    // of it.
    data->achivementAddStar(2);
    EXPECT_EQ(data->achivementStatus(28), "30/30");
    EXPECT_EQ(data->achivementStatus(36), "29/60");
}

TEST_F(DataBaseTest, FirstTimeGivesLivesOnceAndLaterQueuesTheLivesWindow) {
    // Each call opens a new scene with its own FirstTime, as if the player came to the map again.
    const auto visitMap = [] { open([](Scene& scene) { scene.add("Map").add<FirstTime>(); }); };
    prefs().setInt("coins", 12);
    visitMap();
    EXPECT_EQ(prefs().getInt("Lifes"), 5);
    EXPECT_EQ(prefs().getInt("coins"), 12);

    // Later visits leave the number of lives as it is, even at 0. Only the visit with no lives
    // left makes LifeWindow available.
    for (const int lives : {0, 3}) {
        prefs().setInt("Lifes", lives);
        visitMap();
        EXPECT_EQ(prefs().getInt("Lifes"), lives);
        EXPECT_EQ(StackSQL::getValues("LifeWindow")->available, lives == 0);
    }
}
