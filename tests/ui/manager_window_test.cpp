/*
 * Checks which windows a ManagerWindow_v2 opens, and in what order, from the entries that StackSQL
 * holds. A test seeds progress and handlers with make, marks entries as available, lets
 * checkTagActivation apply its rules and then draws one window after another with askForNext. The
 * handlers only write their tag to opened, which is what the tests compare.
 */
#include "ui/manager_window.h"

#include "platform/local/switchboard.h"
#include "platform/preferences.h"
#include "playtest/progress.h"
#include "storage/saved_database.h"
#include "support/scene_test.h"

using platform::prefs;

namespace {

class WindowQueue : public SceneTest {
protected:
    /// A queue whose windows only note that they were opened.
    void make(int highestLevel, std::vector<std::string> tags) {
        seedProgress(highestLevel);
        open([this](Scene& scene) { queue = scene.add("Queue").add<ManagerWindow_v2>(); });
        for (const std::string& tag : tags) queue->windows[tag] = [this, tag] { opened.push_back(tag); };
    }

    // Steps the loop five times after closeStack, so that a window which opens a few steps later
    // is already in opened when the test looks.
    void askForNext() {
        queue->closeStack();
        for (int i = 0; i < 5; ++i) loop::step();
    }

    static bool available(const char* tag) { return StackSQL::getValues(tag)->available; }

    Ref<ManagerWindow_v2> queue;
    std::vector<std::string> opened;
};

TEST_F(WindowQueue, ShowsOneEntryAtATimeAndPassesOverMissingWindows) {
    make(17, {"Get_giftlvl", "SeasonSale"});
    // Nothing below marks Get_giftlvl by hand, so its entry has to come from this progress.
    prefs().setInt("LastCompletedLevel", 6);
    for (const char* tag : {"SeasonSale", "StarBottle"}) StackSQL::YesAvailable(tag);
    ManagerWindow_v2::checkTagActivation();

    askForNext();
    EXPECT_EQ(opened, std::vector<std::string>{"Get_giftlvl"});
    // Asks twice, because StarBottle is available but has no handler: only the list after both
    // requests is fixed, not which of them reaches SeasonSale.
    askForNext();
    askForNext();
    EXPECT_EQ(opened, (std::vector<std::string>{"Get_giftlvl", "SeasonSale"}));
    EXPECT_FALSE(StackSQL::getWindowInfo());
}

TEST_F(WindowQueue, OpensTheStoreOnlyAfterAFirstWinButAlwaysHasItsPack) {
    for (const int firstWin : {0, 1}) {
        prefs().setInt("backflvl", firstWin);
        make(48, {"Store"});
        ManagerWindow_v2::checkTagActivation();
        askForNext();
        EXPECT_EQ(prefs().getInt("promo3"), 3);
        // Here firstWin doubles as the number of windows expected. The list is not cleared between
        // the rounds, so the round without a win has to come first.
        EXPECT_EQ(std::ssize(opened), firstWin);
    }
}

TEST_F(WindowQueue, TroublesNobodyWithAStoreThatIsOutOfReach) {
    platform::switchboard().offline = true;
    prefs().setInt("backflvl", 1);
    make(48, {"Store", "DeepLink"});
    StackSQL::YesAvailable("DeepLink");
    ManagerWindow_v2::checkTagActivation();
    askForNext();
    EXPECT_EQ(opened, std::vector<std::string>{"DeepLink"});
    EXPECT_EQ(prefs().getInt("promo3"), 3);
}

TEST_F(WindowQueue, AMalformedDateSkipsOnlyItsOwnRow) {
    make(6, {});
    SavedDatabase table("stackwin.sqlite");
    ASSERT_TRUE(table.run("UPDATE WindowStack SET Time = 'soon' WHERE Tag = 'StarBottle'"));
    // Unlike 'soon', this is a range, though its first year has two digits, and it is expected to
    // count as running.
    ASSERT_TRUE(table.run("UPDATE WindowStack SET Time = '01,01,99-01,01,2099' WHERE Tag = 'SE_win'"));
    StackSQL::YesAvailable("SE_win2");

    ManagerWindow_v2::checkTagActivation();
    EXPECT_FALSE(available("StarBottle"));
    EXPECT_TRUE(available("SE_win"));
    EXPECT_FALSE(available("SE_win2")) << "its dates have passed";
    EXPECT_FALSE(available("Get_giftlvl")) << "this level's gift was taken";
}

} // namespace
