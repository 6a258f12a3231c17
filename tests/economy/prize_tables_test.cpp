/*
 * Checks the rules that decide what a prize contains, without opening a scene: the rows of the
 * roulette, the bands of the contest, the jar and the improvement by a video. The places of gifts
 * in a ring and the stored time marks are tested along with them. Most of these turn a number into
 * a result and keep nothing; the improvement differs, as it changes the list it is given and looks
 * up which lessons have been won.
 */
#include "economy/gifts/prize_tables.h"

#include "core/game_controll.h"
#include "economy/gifts/unlimited_power_up_controller.h"
#include "economy/time_marks.h"
#include "platform/preferences.h"
#include "storage/sql_query.h"

#include <gtest/gtest.h>

#include <cmath>

using enum TypeOfPresent;

namespace {

using Captions = std::vector<std::string>;

// Compares gifts by the words the player reads, which also makes a failed check readable.
Captions captionsOf(const Gifts& gifts) {
    Captions captions;
    for (const Gift& each : gifts) captions.push_back(each.desText);
    return captions;
}

TEST(Prizes, TheRouletteGivesATieToTheEarlierRow) {
    EXPECT_EQ(prizes::rouletteRow(false, 0), 0);
    EXPECT_EQ(prizes::rouletteRow(false, 0.1625f), 0);
    // The smallest float above the edge must already fall into the next row, while the edge itself
    // still belongs to row 0. A draw of exactly 1 has to end in the last row, not past it.
    EXPECT_EQ(prizes::rouletteRow(false, std::nextafter(0.1625f, 1.f)), 1);
    EXPECT_EQ(prizes::rouletteRow(false, 1), 7);
    EXPECT_EQ(prizes::rouletteRow(true, 1), 7);
}

TEST(Prizes, TheContestPaysByBands) {
    const std::pair<int, int> bands[] = {{0, 275}, {1, 250}, {2, 220}, {3, 50},   {9, 50},   {10, 25}, {20, 25},
                                         {49, 25}, {50, 20}, {99, 20}, {100, 15}, {299, 10}, {300, 5}};
    // Places count from 0, and the coins are the last gift in the list. Places 19 and 20 pay the
    // same 25 coins, but only up to 19 do two more gifts come with them.
    for (const auto& [place, coins] : bands) EXPECT_EQ(prizes::contest(place).back().quantity, coins) << place;
    EXPECT_EQ(prizes::contest(19).size(), 3u);
    EXPECT_EQ(prizes::contest(20).size(), 1u);
    EXPECT_TRUE(prizes::contest(-1).empty());
}

TEST(Prizes, TheJarSaysWhatItPays) {
    for (int row = 0; row < prizes::jarRowsDrawn; ++row) {
        const Gift coins = prizes::jar(row, true).front();
        EXPECT_EQ(coins.quantity, row == 4 ? 10 : 5);
        EXPECT_EQ(coins.desText, std::to_string(coins.quantity));
    }
}

TEST(Prizes, AVideoAddsCoinsMinutesAndABooster) {
    // The booster is given in hours only once its lesson is won; without this record it would be a
    // single piece, as for the shield below.
    SqlQuery::insertLevel(GameControll::tutorialTNTOnLevel, 3, SqlQuery::statusWon, 1, 0);
    Gifts gifts{gift::coins(25), gift::minutesOfLives(30)};
    // The list passed in becomes what is shown, and the result is what is still to be paid. Of the
    // coins that is the difference, 30 - 25 = 5. The lives come back as the full 35 minutes, since
    // a new run is not added to one under way.
    const Gifts granted = prizes::improve(gifts, TNT);
    EXPECT_EQ(captionsOf(gifts), (Captions{"30", "x35 Minutes", "x8 Hours"}));
    EXPECT_EQ(captionsOf(granted), (Captions{"5", "x35 Minutes", "x8 Hours"}));

    // With no booster left to add, the lives grow twice.
    gifts = {gift::minutesOfLives(30)};
    // 30 minutes grow by 5 twice, and the quantity is kept in seconds. Coins were missing from the
    // list, so 5 are appended.
    EXPECT_EQ(prizes::improve(gifts, VidasInfinitas).back().quantity, 40 * 60);
    EXPECT_EQ(captionsOf(gifts), (Captions{"x40 Minutes", "5"}));

    // The shield is still locked.
    EXPECT_EQ(captionsOf(prizes::improve(gifts, Escudo)).back(), "x1");
}

TEST(GiftRing, PutsTwoSideBySideAndMoreFromTheTop) {
    EXPECT_NEAR(UnlimitedPowerUpController::placeOf(0, 2).x, -1, 1e-5f);
    EXPECT_NEAR(UnlimitedPowerUpController::placeOf(0, 3).y, 1, 1e-5f);
    // The step is a whole number of degrees: 360 / 7 gives 51, so the last of seven stands at 6 *
    // 51 = 306 and not at 308.6.
    EXPECT_NEAR(UnlimitedPowerUpController::placeOf(6, 7).x, std::sin(glm::radians(306.f)), 1e-5f);
}

TEST(TimeMarks, ReadBackAndTakeRubbishForNothing) {
    // The odd span at the end shows whether the finest digits survive both ways of storing.
    const DateTime moment = DateTime::from(2026, 3, 1, 10, 30) + TimeSpan{1234567};
    timeMarks::storePacked(saved::Text("packed"), moment);
    timeMarks::storeSeconds(saved::Text("seconds"), moment);
    EXPECT_EQ(timeMarks::readPacked(saved::Text("packed")), moment);
    EXPECT_EQ(timeMarks::readSeconds(saved::Text("seconds")), moment);
    EXPECT_EQ(platform::prefs().getString("packed").front(), '-');
    // Part of a second does not count, so 59.9 is 59.
    EXPECT_EQ(timeMarks::secondsSince(saved::Text("seconds"), moment + TimeSpan::fromSeconds(59.9)), 59);

    // The two long numbers differ: the first fits into 64 bits but is no valid date, the second
    // does not even fit.
    for (const char* rubbish : {"", "soon", "12 o'clock", "4611686018427387903", "99999999999999999999"}) {
        platform::prefs().setString("mark", rubbish);
        EXPECT_FALSE(timeMarks::readPacked(saved::Text("mark"))) << rubbish;
        EXPECT_FALSE(timeMarks::readSeconds(saved::Text("mark"))) << rubbish;
    }
}

} // namespace
