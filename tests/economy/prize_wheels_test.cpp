/*
 * Turns the wheels in the running game and compares the slot under the pointer with the gifts that
 * were really paid. This matters because picture, caption and payment could each be right alone
 * and still disagree. The spins share one pattern: clear the list of given gifts, press the
 * button, and remember the slot until the list fills. The remaining tests cover the days behind
 * the wheels: the premium week, the daily reward, the change of year and the notice for the next
 * spin.
 */
#include "economy/day_count.h"
#include "economy/gifts/gifts_manager.h"
#include "economy/gifts/prize_tables.h"
#include "economy/legacy/turn_roulette.h"
#include "economy/rewards/daily_reward_controller.h"
#include "economy/rewards/loyalty.h"
#include "economy/roulette/roulette_controller.h"
#include "engine/canvas/image.h"
#include "engine/canvas/text.h"
#include "engine/object.h"
#include "platform/preferences.h"
#include "playtest/driver.h"
#include "scenes/economy/economy.h"
#include "storage/stack_sql.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <set>

using platform::prefs;

namespace {

/// The slot of a face that stands highest on the screen, which is where the pointer is.
Object& slotUnderPointer(const Object& face) {
    // Dereferenced twice: once for the iterator, once for the pointer to the slot.
    return **std::ranges::max_element(face.children(), {}, [](Object* slot) { return slot->worldPosition().y; });
}

void expectShows(const Object& slot, const Gifts& gifts) {
    // With no gifts the loop would check nothing and pass. The assertion leaves only this helper,
    // so the calling test goes on.
    ASSERT_FALSE(gifts.empty());
    for (int i = 0; i < std::ssize(gifts); ++i) {
        // Relies on the pictures being the first children of the slot, in the order of the gifts.
        EXPECT_TRUE(slot.child(i).get<Image>().picture == economy::pictureOf(gifts[i].type, gifts[i].CoinIndex));
        EXPECT_NE(slot.child("Caption").get<Text>().text.find(gifts[i].desText), std::string::npos);
    }
}

/// Presses the stop button, and answers the slot that is under the pointer as the prize is paid.
Object& spin(Driver& player, const char* button, const char* face) {
    // Gifts of an earlier turn would end the wait at once, before any slot had been looked at.
    GiftsManager::Instance->GivenGifts.clear();
    player.tap(button);
    Object* slot = nullptr;
    player.waitFor("the prize", [&] {
        if (!GiftsManager::Instance->GivenGifts.empty()) return true;
        // Renewed at each look until the prize is paid, so the answer is the slot seen last before
        // the payment, whatever the window does afterwards.
        slot = &slotUnderPointer(player.object(face));
        return false;
    });
    return *slot;
}

TEST(Roulette, StopsOnThePrizeThatItPays) {
    for (const bool premium : {false, true}) {
        Driver player;
        player.run("progress 10\n pref PreRoulleteThrows 500");
        prefs().setInt("RuletaES", premium);
        player.run("scene Map");
        std::set<std::string> seen;
        // The draws are left to chance, so the wheel is turned until each prize has come up. The
        // limit of 200 makes a prize that cannot be reached a failed check rather than an endless
        // loop.
        for (int turn = 0; turn < 200 && std::ssize(seen) < prizes::rouletteRows; ++turn) {
            // Dates the last spin far back, so that the wheel can be turned again at once.
            player.run("pref RouletteLastTime 2020-01-01\n tap rouletteUI");
            const Object& slot = spin(player, "StopWheel", premium ? "PremiumFace" : "NormalFace");
            expectShows(slot, GiftsManager::Instance->GivenGifts);
            seen.insert(slot.name);
            player.run("tap RewardPopUp/Claim\n wait hidden RewardPopUp");
        }
        EXPECT_EQ(std::ssize(seen), prizes::rouletteRows);
    }
}

TEST(Roulette, APremiumWeekThatEndsDuringASpinStillPaysItsPrize) {
    Driver player;
    // The days are stored as day numbers in the year: 100 is 10 April. The 16th is six days later
    // and still in the premium week; one second past midnight it is seven, and the week is over.
    player.run("clock 2026-04-16T23:59:00\n progress 10\n pref RuletaES 1\n pref RouleteDay 100\n pref TrowsDay 100");
    player.run("scene Map\n tap rouletteUI\n clock 2026-04-17T00:00:01");
    // The wheel was opened as premium, so its face must decide the prize although the preference
    // has dropped to 0 by the time it is paid.
    const Object& slot = spin(player, "StopWheel", "PremiumFace");
    EXPECT_EQ(prefs().getInt("RuletaES"), 0);
    expectShows(slot, GiftsManager::Instance->GivenGifts);
}

TEST(OlderRoulette, PaysTheSectorUnderThePointer) {
    Driver player;
    player.run("pref TimesOpenRolete 2\n scene OlderRoulette");
    for (int turn = 0; turn < 8; ++turn) {
        player.run("pref RouletteLastTime 2020-01-01\n tap OlderRouletteButton\n wait 1");
        // A different delay each turn lets the disc be stopped at different angles.
        player.step(4 * turn);
        player.run("tap StopWheel\n wait 4.9");
        // Read shortly before the button to collect appears, while the disc still shows the
        // result.
        const int under = slotUnderPointer(player.object("Disc/Face")).siblingIndex();
        player.run("wait tappable Collect");
        EXPECT_TRUE(player.object("OlderRouletteWindow").get<TurnRoulette>().m_itemsGetted[under]->isActive());
        player.tap("Collect");
    }
}

TEST(DailyReward, TheBoxAndTheWheelShowWhatIsGranted) {
    Driver player;
    player.run("progress 10");
    for (int level = 1; level <= loyalty::levels; ++level) {
        prefs().setInt("DailyLevel", level);
        prefs().setInt("DailyLevelProgress", level);
        player.run("pref AlreadyClaimed 0\n scene Map\n wait tappable ClaimDaily");
        // The claim is checked twice against the same payment: once on the wheel and once on the
        // box of that day. The saved progress counts from 0 and the boxes from 1, hence the level
        // + 1 below.
        expectShows(spin(player, "ClaimDaily", "DailyWindow/Face"), loyalty::ofDay(loyalty::week(level), level));
        expectShows(player.object("Day" + std::to_string(level + 1) + "/Gifts"), GiftsManager::Instance->GivenGifts);
    }
    // The last week leads back to the first, with no promotion.
    player.run("tap RewardPopUp/Claim\n wait 3\n expect hidden Promotion\n scene Map\n wait 1");
    player.run("expect pref DailyLevel 1\n expect pref atMaxDailyLevel 1");
}

TEST(DailyReward, AStaleEntryOfTheQueueOpensNothing) {
    Driver player;
    player.run("progress 10");
    // The entry is put in the queue before the map opens. It must not be enough by itself to open
    // the window.
    StackSQL::YesAvailable(DailyRewardController::queueTag);
    player.run("scene Map\n wait 5\n expect hidden DailyWindow");
}

TEST(DailyReward, OnlyAMissedDayCanResetTheWeek) {
    // The save stands at 31 December with progress 3. On 1 January no day is missed, even though
    // the year changes, and the claim makes it 4. On 2 January one day is missed, so the count
    // starts again and the claim makes it 1.
    for (const auto& [today, dayAfterClaim] : {std::pair("2027-01-01", 4), {"2027-01-02", 1}}) {
        Driver player;
        player.run("clock 2026-12-31T10:00:00\n progress 10\n pref DailyLevelProgress 3");
        player.run(std::string("clock ") + today + "T10:00:00\n scene Map");
        player.object("DailyReward").get<DailyRewardController>().EnableReset = true;
        player.run("wait tappable ClaimDaily\n tap ClaimDaily\n wait visible RewardPopUp");
        EXPECT_EQ(loyalty::day(), dayAfterClaim);
    }
}

TEST(DayCount, CountsRealDays) {
    struct Case {
        const char *stored, *today;
        int days, guessedWithoutTheDate;
    };
    // The last column is what can be told from the day number alone. From day 365 of 2028, a leap
    // year, to day 1 it is 1 - 365 + 366 = 2. A difference of -1 is kept as a clock set back, but
    // -2 is taken for a new year: -2 + 365 = 363. A full year cannot be seen at all and gives 0.
    const Case cases[] = {
        {"2026-04-10", "2026-04-12", 2, 2},   {"2026-12-31", "2027-01-01", 1, 1},
        {"2028-12-31", "2029-01-01", 1, 1},   {"2028-12-30", "2029-01-01", 2, 2},
        {"2026-04-11", "2026-04-10", -1, -1}, {"2026-04-12", "2026-04-10", -2, 363},
        {"2026-04-10", "2027-04-10", 365, 0},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(each.stored);
        dayCount::store(saved::Int("Day"), DateTime::parse(each.stored).value());
        EXPECT_EQ(dayCount::since(saved::Int("Day"), DateTime::parse(each.today).value()), each.days);
        // Removes the full date that the store call saved beside the day number, which leaves a
        // save with the number only.
        prefs().erase("DayDate");
        EXPECT_EQ(dayCount::since(saved::Int("Day"), DateTime::parse(each.today).value()), each.guessedWithoutTheDate);
    }
}

TEST(Roulette, ALongAbsenceEarnsNoSpinsBeyondThePremiumWeek) {
    Driver player;
    player.run("clock 2026-09-01T10:00:00\n progress 10\n pref RuletaES 1\n pref RouleteDay 100\n pref TrowsDay 100");
    // From day 100 to 1 September 144 days have passed, but only the seven of the premium week
    // earn a spin: 1 + 7 = 8.
    player.run(
        "pref PreRoulleteThrows 1\n scene Map\n wait 1\n expect pref RuletaES 0\n expect pref PreRoulleteThrows 8");
}

TEST(Roulette, ItsNoticeObeysTheSwitch) {
    const std::string press = "tap Notifications", leave = "wait 1";
    // The switch starts out on. Pressed before the spin, it must keep the notice from being
    // planned; pressed after, it must withdraw the one already planned. Only the pair that leaves
    // it alone may notify.
    for (const auto& [before, after] : {std::pair(press, leave), {leave, press}, {leave, leave}}) {
        Driver player;
        const auto inSettings = [&](const std::string& deed) {
            player.run("tap SettingsButton\n " + deed + "\n tap SettingsWindow/Close\n wait hidden SettingsWindow");
        };
        player.run("clock 2026-03-01T10:00:00\n progress 10\n pref RouletteLastTime 2020-01-01\n scene Map");
        inSettings(before);
        player.run("tap rouletteUI\n tap StopWheel\n wait visible RewardPopUp\n tap RewardPopUp/Claim");
        player.run("wait hidden RewardPopUp");
        inSettings(after);
        // 19 hours after the spin, late enough for the notice to be due.
        player.run("clock 2026-03-02T05:00:00\n wait 1");
        EXPECT_EQ(player.machine.notified.empty(), before != after) << before << ", " << after;
    }
}

TEST(Roulette, ASpinThatStopsByItselfPaysOnce) {
    Driver player;
    player.run("progress 10\n pref FirstCoins 1\n pref coins 0\n pref RouletteLastTime 2020-01-01");
    player.run("scene Map\n tap rouletteUI");
    auto& roulette = player.object("RouletteWindow").get<RouletteController>();
    // Starts the routine that stops the wheel without the button. The wait of 5 seconds after the
    // pop-up leaves time for a second payment, which would show as more than 10 coins.
    roulette.run(roulette.waitAfterAd());
    player.run("wait visible RewardPopUp\n wait 5\n expect pref coins 10");
}

} // namespace
