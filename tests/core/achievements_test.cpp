/*
 * Plays scripted games and checks what each achievement counts, and above all what it must not
 * count. A Driver starts the game and runs commands against it, and the tests then read the
 * progress as text such as "27/30". Some tests call the data base directly or set the clock, so
 * that they need not play for days. The game instance is global, so a Driver has to exist before
 * any status is read.
 */
#include "core/data_base.h"
#include "core/game_controll.h"
#include "platform/files.h"
#include "playtest/driver.h"

#include <gmock/gmock.h>

#include <filesystem>

namespace {

// The numbers are the indices that achivementStatus takes, so they have to match the game's own
// list.
enum : int {
    Rescue10 = 27,
    UseWand = 30,
    UsePortal7Times = 21,
    UsePortal7Days = 45,
    Invite = 13,
    Share5 = 15,
    Friends5 = 16,
    Friends2At70 = 17,
    Stars30 = 28,
    Level5 = 22,
    Level20 = 25,
};

std::string status(int index) {
    return GameControll::instance->dataBase->achivementStatus(index);
}

// Counts what lies in the pictures folder, which shows how many images were really written,
// whatever the achievement says.
int sharedPictures() {
    const auto folder = std::filesystem::directory_iterator(platform::files().folders().pictures);
    return static_cast<int>(std::distance(begin(folder), end(folder)));
}

} // namespace

TEST(Achievements, OnlyNewStarsOfAWinCount) {
    Driver game;
    // Nine finished levels with 3 stars each give the 27. Level 10 is then lost with stars on the
    // counter, and level 9 is won again with stars it already had; neither may add to the total.
    game.run("progress 9\n pref ContinuesByLevel 3\n level 10\n moves 6\n autoplay\n wait 2\n"
             "tap ExtraMovesWindow/Close\n wait visible PauseWindow");
    EXPECT_GT(GameControll::instance->stars, 0);
    EXPECT_EQ(status(Stars30), "27/30");
    game.run("template 9 tests/play/level/easy.csv\n level 9\n autoplay\n wait visible Next");
    EXPECT_GT(GameControll::instance->stars, 0);
    EXPECT_EQ(status(Stars30), "27/30");
}

TEST(Achievements, ALevelWithALessonCountsForLevelsAndStarsAlone) {
    Driver game;
    game.run("progress 3\n level 4\n autoplay\n wait visible Next");
    EXPECT_EQ(status(Rescue10), "0/10");
    EXPECT_EQ(status(Level5), "4/5");
    EXPECT_NE(status(Stars30), "9/30");

    game.run("quit\n progress 8\n level 9\n autoplay\n wait visible Next");
    EXPECT_EQ(status(UseWand), "0/1");
    // Progress stops at the target: nine levels read as 5/5 here and as 9/20 for the larger one.
    EXPECT_EQ(status(Level5), "5/5");
    EXPECT_EQ(status(Level20), "9/20");

    // The second time it gives none.
    game.run("level 4\n autoplay\n wait visible Next");
    EXPECT_NE(status(Rescue10), "0/10");
}

TEST(Achievements, TwoInOneStepAreAnnouncedInTurn) {
    Driver game;
    game.run("progress 11\n level 11");
    // Both are earned before the game takes another step, so the second has to wait for the first
    // to leave the screen instead of replacing it.
    GameControll::instance->dataBase->achivementAddTNT();
    GameControll::instance->dataBase->achivementAddUnicorn();
    game.run(R"(
        wait 1
        expect text Achievement/Text "Use Wenni's Watermelon"
        wait 3.5
        expect text Achievement/Text "Use Lumo's Wand"
        wait 3.5
        expect hidden Achievement)");
}

TEST(Achievements, ThePortalCountsSpinsAndDaysInARow) {
    Driver game;
    game.run(
        "clock 2026-02-27T22:00:00\n progress 10\n scene Map\n tap rouletteUI\n wait 1\n tap CloseRouletteOverlay\n"
        "tap RouletteWindow/Close\n wait hidden RouletteWindow");
    // Opening the wheel and closing it again without a spin counts for nothing.
    EXPECT_EQ(status(UsePortal7Times), "0/7");
    // The second is made for a video.
    const std::tuple<const char*, const char*, const char*> spins[] = {{"2026-02-27T22:00:00", "1/7", "1/7"},
                                                                       {"2026-02-28T09:00:00", "2/7", "2/7"},
                                                                       {"2026-03-01T01:30:00", "3/7", "3/7"},
                                                                       {"2026-03-01T15:00:00", "4/7", "3/7"},
                                                                       {"2026-03-03T15:00:00", "5/7", "1/7"}};
    // Days go by the calendar and not by 24 hours: a spin at 01:30 counts as the next day, also
    // across the end of a month. A second spin on one day raises only the number of spins, and a
    // skipped day starts the row again at 1.
    for (const auto& [time, times, days] : spins) {
        game.run(std::string("quit\n clock ") + time + "\n scene Map\n tap rouletteUI\n wait 1");
        // The overlay and the video do not come up each time, so they are tapped only when they
        // are there.
        if (game.object("RouletteOverlay").isActiveInTree()) game.tap("CloseRouletteOverlay");
        if (game.object("RouletteVideo").isActiveInTree()) game.run("tap RouletteVideo\n wait tappable StopWheel");
        game.run("tap StopWheel\n wait visible RewardPopUp");
        EXPECT_EQ(status(UsePortal7Times), times) << time;
        EXPECT_EQ(status(UsePortal7Days), days) << time;
    }
    // The row lasts through the whole day after a spin, up to 23:59, and is gone two minutes
    // later.
    game.run("quit\n clock 2026-03-04T23:59:00\n scene Map");
    EXPECT_EQ(status(UsePortal7Days), "1/7");
    game.run("quit\n clock 2026-03-05T00:01:00\n scene Map");
    EXPECT_EQ(status(UsePortal7Days), "0/7") << "a day was missed";
}

TEST(Achievements, EachSharedPhotoOfALevelCountsOnceAndNoOtherPicture) {
    Driver game;
    // A share that fails must leave the count at 0, and the same button has to work once sharing
    // is mended.
    game.run("progress 10\n template 11 tests/play/level/easy.csv\n level 11\n autoplay\n wait visible Next\n wait 1\n"
             "fail share\n tap Share\n wait 2\n mend share");
    EXPECT_EQ(status(Share5), "0/5");
    // Three quick taps make one photo and one count. The next share is followed at once by leaving
    // the level and must still be counted.
    game.run("tap Share\n tap Share\n tap Share\n wait 2");
    EXPECT_EQ(status(Share5), "1/5");
    EXPECT_EQ(sharedPictures(), 1);
    game.run("tap Share\n tap Next\n wait scene Map\n wait 1");
    EXPECT_EQ(status(Share5), "2/5");
    EXPECT_EQ(sharedPictures(), 2);
    // The settings menu shares a picture too, so the folder grows to 3, but it is no photo of a
    // level and the count stays at 2.
    game.run("tap SettingsButton\n tap ShareButton\n wait 1");
    EXPECT_EQ(sharedPictures(), 3);
    EXPECT_EQ(status(Share5), "2/5");
}

TEST(Achievements, ThePlayerCountsInTheRankingButNotAmongTheFriends) {
    Driver game;
    // The third login stays and is the player. The other two are the friends, hence 2/5, while the
    // levels of 80 and 90 belong to one friend and the player, hence 2/2.
    game.run("progress 10\n scene Map\n login Ana\n statistic levels 80\n logout\n login Bo\n logout\n login Cy\n"
             "statistic levels 90\n wait 1\n tap MenuTab\n tap RankingButton\n wait 1");
    EXPECT_EQ(status(Friends5), "2/5");
    EXPECT_EQ(status(Friends2At70), "2/2");
    // Opening the invitation is not enough: closing it leaves 0/1, and only going on with it
    // counts.
    game.run("tap RankingWindow/Invite\n wait 1\n tap Invitation/Close\n wait 1");
    EXPECT_EQ(status(Invite), "0/1");
    game.run("tap RankingWindow/Invite\n wait 1\n tap Invitation/Continue\n wait 1");
    EXPECT_EQ(status(Invite), "1/1");
}
