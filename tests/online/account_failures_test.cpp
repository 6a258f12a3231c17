/*
 * Lets one backend call fail and checks that nothing is lost or granted twice. Each suite runs
 * once per position of the failing call: the parameter goes into callsBeforeFailure, which the
 * calls count down. After the failure the same steps are repeated with the backend working, and
 * the end state must be what an undisturbed run would give.
 */
#include "economy/take_time.h"
#include "engine/canvas/button.h"
#include "online/login_state.h"
#include "online/play_fab_manager.h"
#include "platform/local/switchboard.h"
#include "platform/preferences.h"
#include "playtest/driver.h"
#include "storage/sql_query.h"

#include <gtest/gtest.h>

namespace {

/// Ada has a life from Bo waiting, and a score on the backend that the save lacks. She comes back, looks at a
/// leaderboard and the ranking, accepts the life and sends one.
class AccountFailures : public testing::TestWithParam<int> {
protected:
    void SetUp() override {
        game.printsWarnings = false;
        game.run(R"(
            progress 10
            scene Map
            login Ada
            statistic lvl_0003 45000
            statistic levels 10
            logout
            login Bo)");
        // Bo is the one logged in at this point, so the life comes from him and goes to Ada's id.
        platform::backend().runCloudFunction("sendLive", R"({"to": ["P000001"]})", {}, {});
        // Rewriting the save after Ada's login removes the better score from it, and 2 lives leave
        // room for the one that waits.
        game.run("logout\n login Ada\n quit\n progress 10\n pref Lifes 2");
    }

    // Which windows are open depends on the call that failed, so each is looked at and closed only
    // if it is showing.
    void closeWindows() {
        for (const char* window :
             {"LoginFailedWindow", "LivesSentWindow", "InboxWindow", "RankingWindow", "LevelWindow"})
            if (game.object(window).isActiveInTree())
                game.run(std::string("tap ") + window + "/Close\n wait hidden " + window);
    }

    /// The button is off while nobody is there to be ticked.
    void answerAll(const std::string& tab, const std::string& page, const std::string& button) {
        game.run("tap " + tab + "\n tap " + page + "/SelectAll");
        const std::string answer = page + "/" + button;
        if (game.object(answer).get<Button>().interactable) game.run("tap " + answer);
    }

    // Walks through everything that talks to the backend in a fixed order. Adding or removing a
    // step changes the number of calls and with it callsOfAVisit.
    void visit() {
        game.run("scene Map\n wait 4");
        closeWindows();
        game.run("tap PellorPop_Button_10\n wait 0.5");
        closeWindows();
        game.run("tap MenuTab\n tap RankingButton\n wait 0.5");
        closeWindows();
        game.run("tap MenuTab\n tap InboxButton\n wait 0.5");
        if (online::isLoggedIn()) {
            answerAll("SendTab", "SendPage", "Send");
            game.run("wait 0.5");
            if (game.object("LivesSentWindow").isActiveInTree()) game.run("back\n wait hidden LivesSentWindow");
            answerAll("ReceiveTab", "ReceivePage", "Accept");
            game.run("wait 2.6");
        }
        closeWindows();
        game.run("expect windows.length 0\n quit");
    }

    Driver game;
};

constexpr int callsOfAVisit = 16;

TEST_P(AccountFailures, OneCallFailsAndTheNextVisitMakesUpForIt) {
    const int coins = platform::prefs().getInt("coins");
    // A reference to the live counter, set only now so that the calls made in SetUp do not count.
    int& countdown = platform::switchboard().callsBeforeFailure = GetParam();
    visit();
    // The counter drops with each call and rests at -1 once one has failed. With 5 the sum is -11,
    // held at -1; with 16 it ends at 0 and the visit had no failure.
    EXPECT_EQ(countdown, std::max(GetParam() - callsOfAVisit, -1)) << "a visit has another number of calls";
    // Needed for the parameter 16: the counter stands at 0 there, and the first call of the next
    // visit would fail.
    countdown = -1;
    EXPECT_EQ(SqlQuery::getMaxLevel(), 10);

    visit();
    // Two lives plus the one from Bo. A fourth would mean that a repeated answer was granted
    // twice.
    EXPECT_EQ(TakeTime::lives(), 3);
    EXPECT_EQ(SqlQuery::getScore(3), 45000);
    EXPECT_EQ(SqlQuery::getScore(4), 30000);
    EXPECT_EQ(platform::prefs().getInt("coins"), coins);
}

INSTANTIATE_TEST_SUITE_P(EveryCall, AccountFailures, testing::Range(0, callsOfAVisit + 1));

class FirstLogin : public testing::TestWithParam<int> {};

TEST_P(FirstLogin, ClaimsThatTheProgressIsSavedOnlyOnceItIs) {
    Driver game;
    game.printsWarnings = false;
    game.run(R"(
        progress 10
        scene Map
        tap SettingsButton
        wait tappable FacebookButton
        tap FacebookButton
        wait tappable AccountName
        tap AccountName
        type Ada)");
    // Set just before the account is created, so 0 hits the first call of the login itself.
    platform::switchboard().callsBeforeFailure = GetParam();
    game.run("tap CreateAccount\n wait visible LoginFailedWindow\n expect text FacebookButton \"Save Progress\"");
    EXPECT_FALSE(game.object("LoginGiftWindow").isActiveInTree());
    game.run(R"(
        tap LoginFailedWindow/Continue
        wait hidden LoginFailedWindow
        tap FacebookButton
        wait visible LoginGiftWindow
        expect statistic levels 10)");
}

/// The login, the reading of the account's scores and the sending of better ones.
INSTANTIATE_TEST_SUITE_P(EveryCall, FirstLogin, testing::Range(0, 3));

} // namespace
