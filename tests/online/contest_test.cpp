/*
 * Checks the weekly contest, first its calendar rules and then the leaderboard as seen from the
 * map. The fixture sets the clock to a day in week 273 and plays several accounts in turn on one
 * backend. Points enter through ContestController and are checked twice over: in the rows of the
 * window and in the value the backend has stored.
 */
#include "core/game_controll.h"
#include "engine/canvas/text.h"
#include "engine/object.h"
#include "online/contest_controller.h"
#include "online/contest_rules.h"
#include "online/contest_windows.h"
#include "platform/backend.h"
#include "platform/preferences.h"
#include "platform/social_network.h"
#include "playtest/driver.h"

#include <gmock/gmock.h>

namespace {

using platform::prefs;
using testing::ElementsAre;

TEST(ContestRules, WeeksRunFromMondayToMonday) {
    EXPECT_EQ(contest::weekAt(DateTime::from(2019, 10, 20, 23, 59)), 1);
    EXPECT_EQ(contest::weekAt(DateTime::from(2019, 10, 21)), 2);
    // Week 2 starts on Monday, 21 October 2019, so week 1 starts on the 14th. From there to
    // Monday, 30 December 2024 are 272 full weeks, which puts this day in week 273.
    const DateTime wednesday = DateTime::from(2025, 1, 1, 12);
    EXPECT_EQ(contest::weekAt(wednesday), 273);
    EXPECT_EQ(contest::endOfWeekAt(wednesday), DateTime::from(2025, 1, 6));
    EXPECT_EQ(contest::challengeOf(273).Type, conditionType::ice);
    // 71 hours are 2 days and 23 hours: started days are cut off, not rounded up.
    EXPECT_EQ(contest::countdown(TimeSpan::fromHours(71)), "2 days left");
    EXPECT_EQ(contest::countdown(TimeSpan::fromSeconds(307)), "00:05:07");
}

class Contest : public testing::Test {
protected:
    // A stored value is the week times a million plus the points, so 273'000'005 means 5 points in
    // week 273.
    static constexpr int weekStart = 273'000'000;

    Contest() {
        game.printsWarnings = false;
        game.run("clock 2025-01-01T12:00:00\n progress 25\n scene Map\n wait 1");
    }

    /// Behind the map's back: it notices when it is next opened.
    void logIn(const std::string& name) {
        auto& social = platform::socialNetwork();
        if (!social.isInitialised()) social.initialise({});
        game.step(2);
        social.logIn({}, {});
        game.run("tap AccountName\n type " + name + "\n tap CreateAccount\n wait 1");
        // The token is there only after the script above has finished the dialog, so value()
        // depends on that order.
        platform::backend().logIn(social.accessToken().value().text, true, {}, {});
        game.step(2);
    }
    void addRival(const std::string& name, int value) {
        logIn(name);
        platform::backend().setDisplayName(name, {}, {});
        platform::backend().updateStatistic({"lvl_testtournament", value}, {}, {});
    }
    void openMap() { game.run("scene Map\n wait 1"); }
    void score(int points) {
        ContestController::UpdateContestScore(points);
        // The update needs answers from the backend, and these steps give them time to arrive.
        game.step(10);
    }
    // The answer arrives through the callback during the two steps. If none comes, the result
    // stays -1, which matches no expected value.
    int storedValue() {
        int value = -1;
        platform::backend().readLeaderboardAroundPlayer("lvl_testtournament", 1,
                                                        [&](const auto& around) { value = around.at(0).value; }, {});
        game.step(2);
        return value;
    }
    std::vector<std::string> rows() {
        std::vector<std::string> lines;
        for (const ContestElement* row : game.object("ContestWindow/Players").allBelow<ContestElement>())
            lines.push_back(row->Username->text + " " + row->UserScore->text + (row->isItLocalPlayer ? " *" : ""));
        return lines;
    }

    Driver game;
};

TEST_F(Contest, WaitingPointsMoveThePlayerUpOnceAndOnlyTheIdMarksThePlayer) {
    addRival("Agent001", weekStart + 4);
    addRival("Bo", weekStart + 9);
    // Five below the start of the week belongs to week 272, and a million above it to week 274, so
    // neither rival may appear in the rows.
    addRival("Old", weekStart - 5);
    addRival("Early", weekStart + 1'000'000);
    logIn("Ana");
    openMap();
    EXPECT_THAT(rows(), ElementsAre("Bo 9", "Agent001 4", "Ana 0 *"));
    EXPECT_EQ(GameControll::instance->typeOfChallenge, conditionType::ice);

    prefs().setInt("contestInternalScore", 5);
    // The second visit shows that the waiting points are spent: sending them again would give 10.
    for (int visit = 0; visit < 2; ++visit) {
        openMap();
        EXPECT_THAT(rows(), ElementsAre("Bo 9", "Ana 5 *", "Agent001 4"));
        EXPECT_EQ(storedValue(), weekStart + 5);
        // Places count from 0, so 1 is second, behind Bo.
        EXPECT_EQ(prefs().getInt("ContestPlacement"), 1);
        EXPECT_TRUE(game.object("OwnCell/Medal").isActive());
    }
}

TEST_F(Contest, NoPointIsLostToAFailedReadAFailedWriteOrAnOverlap) {
    logIn("Ana");
    openMap();
    game.run("fail backend");
    score(1);
    game.run("mend backend");
    // This update starts with the backend working, and the failure sets in while it is under way.
    ContestController::UpdateContestScore(2);
    game.run("fail backend\n wait 1\n mend backend");
    // No step lies between this update and the next, so the two overlap.
    ContestController::UpdateContestScore(4);
    score(8);
    openMap();
    // 1 + 2 + 4 + 8. With powers of two the total tells which update went missing: 13 would mean
    // that the 2 was lost.
    EXPECT_EQ(storedValue(), weekStart + 15);
}

TEST_F(Contest, AFailedResetIsTriedAgainAndAnUnknownPlaceWinsNothing) {
    logIn("Ana");
    game.run("fail backend");
    openMap();
    game.run("expect hidden ContestError\n tap ContestTab\n wait tappable ContestError/Leave\n tap ContestError/Leave");
    game.run("wait hidden ContestError\n mend backend");
    score(3);
    game.run("tap ContestTab\n wait 1");
    EXPECT_THAT(rows(), ElementsAre("Ana 3 *"));
    openMap();
    EXPECT_EQ(storedValue(), weekStart + 3);

    // Without a stored placement the player's place is unknown. The clock then passes into the
    // next Monday, and the claim must leave the coins as they were.
    prefs().erase("ContestPlacement");
    const int coins = prefs().getInt("coins");
    game.run("clock 2025-01-06T00:00:01\n tap ContestReminder/Claim\n wait visible ContestWindow");
    EXPECT_EQ(prefs().getInt("coins"), coins);
    EXPECT_THAT(rows(), ElementsAre("Ana 0 *"));
}

} // namespace
