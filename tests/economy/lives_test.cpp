/*
 * Checks how lives grow back and how unlimited lives and timed boosters run out, while scenes
 * change, the game is closed, the focus is lost or the clock and its zone move. The arithmetic of
 * a pause is tested by itself first. The other tests of lives use a bare scene that holds just the
 * displays, and move a simulated clock instead of waiting. Lives stop at five and one takes 1800
 * seconds, unless a test shortens that. Many expected seconds carry a small tolerance, because
 * opening a scene and stepping the loop take time as well.
 */
#include "economy/take_time.h"

#include "economy/items_by_time.h"
#include "economy/lives_clock.h"
#include "economy/read_lifes.h"
#include "engine/canvas/button.h"
#include "engine/canvas/text.h"
#include "engine/input.h"
#include "platform/input.h"
#include "platform/preferences.h"
#include "scenes/controller.h"
#include "support/scene_test.h"

using platform::prefs;

namespace {

class Lives : public SceneTest {
protected:
    Lives() { showLives(); }

    // Can be called again within a test to come back to a scene with displays. The references
    // below are then bound to the new objects, since the old ones went with their scene.
    void showLives() {
        open([this](Scene& scene) {
            addLivesDirector(scene);
            // The countdown text and the refill button are handed to nobody here, so their tag is
            // all they can be found by. The counter gets its two parts directly.
            const auto tagged = [&](const char* tag) -> Object& {
                Object& object = scene.add(tag);
                object.tag = tag;
                return object;
            };
            countdown = tagged("Timer").addChild("Text").add<Text>();
            refill = tagged("rechargebnt").add<Button>();
            counter = tagged("Lifes").add<ReadLifes>();
            counter->lifes = scene.add("Count").add<Text>();
            counter->UnlimitedImage = scene.add("Unlimited");
        });
    }

    // Starts the countdown after each life, as repeated losses in play would. Losing more than
    // there are leaves zero.
    static void lose(int lives) {
        for (int i = 0; i < lives; ++i) {
            TakeTime::instance->kill();
            TakeTime::instance->startTime();
        }
    }

    static void focus(bool on) {
        // The event is only queued by the post; the step lets the game handle it before the test
        // moves the clock.
        input::post({on ? InputEvent::Kind::FocusGained : InputEvent::Kind::FocusLost});
        loop::step();
    }

    // The order matters: the game must write its stamp at shutdown before the clock moves, and
    // read it after. Negative seconds stand for a clock that was set back.
    void restartAfter(double seconds) {
        loop::shutDown();
        clock().advance(seconds);
        showLives();
    }

    static int secondsLeft() { return TakeTime::instance->getActualSeconds(); }

    Ref<Text> countdown;
    Ref<Button> refill;
    Ref<ReadLifes> counter;
};

} // namespace

// The result is the lives gained and the seconds left for the next. With 100 left and 3600 away,
// the first comes after 100 and the second after 1900; 1700 of the next 1800 are then gone, which
// leaves {2, 100}. A negative pause lengthens the wait, and the last case needs a count of more
// than 32 bits. The limit of five is not applied here.
TEST(LivesClock, TurnsAPauseIntoLivesAndACountdown) {
    const struct {
        int left;
        std::int64_t away;
        livesClock::Regain expected;
    } cases[] = {
        {900, 600, {0, 300}},
        {900, 900, {1, 1800}},
        {900, 1200, {1, 1500}},
        {100, 3600, {2, 100}},
        {900, -100, {0, 1000}},
        {7200, 2000, {0, 5200}},
        {0, 1800LL << 32, {(1LL << 32) + 1, 1800}},
    };
    for (const auto& [left, away, expected] : cases) EXPECT_EQ(livesClock::regain(1800, left, away), expected) << away;
}

TEST_F(Lives, GrowBackOneByOneAcrossScenes) {
    EXPECT_EQ(counter->lifes->text, "5");
    EXPECT_EQ(countdown->text, "Full");
    EXPECT_FALSE(refill->interactable);

    // Must be set before the first loss, as the countdown starts from it.
    TakeTime::instance->tiempoVida = 10;
    lose(7);
    EXPECT_EQ(counter->lifes->text, "0");
    EXPECT_EQ(countdown->text, "00:09");
    EXPECT_TRUE(refill->interactable);

    wait(8);
    EXPECT_EQ(counter->lifes->text + " " + countdown->text, "0 00:01");
    wait(1);
    EXPECT_EQ(counter->lifes->text + " " + countdown->text, "1 00:09");

    open([](Scene&) {}); // The displays go with their scene.
    // The countdown has to go on in a scene that has nothing to show it.
    wait(10);
    showLives();
    EXPECT_EQ(counter->lifes->text, "2");
    wait(30);
    EXPECT_EQ(counter->lifes->text, "5");
    EXPECT_EQ(countdown->text, "Full");
}

TEST_F(Lives, APauseIsBookedOnce) {
    lose(5);
    // 1800 of the 2000 seconds give a life and 200 count towards the next, hence 1600.
    restartAfter(2000);
    EXPECT_EQ(TakeTime::lives(), 1);
    EXPECT_NEAR(secondsLeft(), 1600, 3);

    // As after a crash, which writes no stamp of its own.
    TakeTime::instance->object().destroy();
    loop::step();
    showLives();
    EXPECT_EQ(TakeTime::lives(), 1);

    restartAfter(-5000);
    EXPECT_EQ(TakeTime::lives(), 1);
    restartAfter(100 * 365 * 86400.0);
    EXPECT_EQ(TakeTime::lives(), 5);
}

TEST_F(Lives, TimeWithoutFocusCountsEvenWhenTheGameIsClosedThen) {
    lose(3);
    wait(5);
    focus(false);
    lose(1); // Leaving a level costs a life, but must not restart the countdown.
    clock().advance(1000);
    focus(true);
    // 1800 less the 5 before the focus went and the 1000 after it. The life lost in between
    // changes nothing in that.
    EXPECT_NEAR(secondsLeft(), 794, 2);

    focus(false);
    // 800 seconds outlast the 794 or so that were left, and the game closes without getting the
    // focus back. They must be counted from the loss of focus, which raises one life to two.
    clock().advance(800);
    restartAfter(0);
    EXPECT_EQ(TakeTime::lives(), 2);
}

TEST_F(Lives, FollowTheClockThroughASleepAndWithoutTheFocus) {
    lose(5);
    clock().advance(2 * 1800);
    wait(1);
    EXPECT_EQ(TakeTime::lives(), 2);

    // The screen locks as the computer wakes, before the countdown has looked at the clock.
    clock().advance(1800);
    focus(false);
    // The loss of focus itself must book the time that has passed, with no further wait.
    EXPECT_EQ(TakeTime::lives(), 3);
    wait(10);
    EXPECT_NEAR(secondsLeft(), 1787, 2);

    TakeTime::instance->UnlimitedLivesActive(7200);
    wait(100);
    // Setting the clock back must not lengthen the run: about 7100 seconds remain, and moving 7100
    // ahead ends it.
    clock().advance(-5000);
    wait(1);
    EXPECT_NEAR(secondsLeft(), 7100, 2);
    clock().advance(7100);
    wait(1);
    EXPECT_FALSE(TakeTime::isUnlimited());
}

TEST_F(Lives, AChangeOfZoneNeitherTakesNorGivesTime) {
    // Changes the local time that is shown but not the moment itself, so no countdown may jump.
    const auto moveTo = [](double hours) { clock().zone = TimeSpan::fromHours(hours); };
    const saved::Int booster("RowPowerUp");
    ItemsByTime::registerTimeForItem(booster, 3600);
    moveTo(9);
    wait(10);
    EXPECT_NEAR(ItemsByTime::getRamainingTimeForItem(booster), 3590, 1);
    lose(5);
    for (const int hours : {3, -4, 1}) {
        moveTo(hours);
        wait(10);
        EXPECT_EQ(TakeTime::lives(), 0) << hours;
    }
    // Three waits of 10 seconds are all that has passed of the 1800.
    EXPECT_EQ(countdown->text, "29:29");
    // A computer that sleeps on a flight.
    clock().advance(1800);
    moveTo(8);
    wait(1);
    EXPECT_EQ(TakeTime::lives(), 1);

    TakeTime::instance->UnlimitedLivesActive(7200);
    focus(false);
    for (const int hours : {5, 11}) {
        moveTo(hours);
        wait(1);
    }
    // As after a crash, and then closed before the countdown has looked at the clock.
    TakeTime::instance->object().destroy();
    loop::step();
    showLives();
    EXPECT_NEAR(secondsLeft(), 7200, 5);
    for (const int hours : {2, 12}) {
        moveTo(hours);
        restartAfter(10);
    }
    EXPECT_NEAR(secondsLeft(), 7180, 7);

    ItemsByTime::registerTimeForItem(booster, 3600);
    loop::shutDown();
    moveTo(13);
    showLives();
    EXPECT_NEAR(secondsLeft(), 7180, 10);
    EXPECT_NEAR(ItemsByTime::getRamainingTimeForItem(booster), 3600, 2);

    // In an older save, local time is all there is to go by.
    loop::shutDown();
    prefs().erase("ClockZone");
    moveTo(14);
    showLives();
    // Without the saved zone, the move from 13 to 14 looks like an hour gone by: 7180 - 3600 =
    // 3580.
    EXPECT_NEAR(secondsLeft(), 3580, 12);
}

TEST_F(Lives, AClockThatOnceStoodAheadLeavesNoWaitLongerThanOneLifeTakes) {
    const saved::Int booster("RowPowerUp");
    constexpr double year = 365 * 86400.0;
    restartAfter(year);
    lose(3);
    ItemsByTime::registerTimeForItem(booster, 3600);
    // The stamps now lie a year ahead. Taken literally they would mean a wait of a year, so it is
    // cut to the length of one life, and for the booster to the hour it was granted.
    restartAfter(-year);
    EXPECT_EQ(TakeTime::lives(), 2);
    EXPECT_EQ(secondsLeft(), 1799);
    EXPECT_EQ(ItemsByTime::getRamainingTimeForItem(booster), 3600);
    restartAfter(1800);
    EXPECT_EQ(TakeTime::lives(), 3);
    EXPECT_TRUE(ItemsByTime::isItemAvailable(booster));
}

TEST_F(Lives, AnUnlimitedRunKeepsItsCountdownToTheEnd) {
    lose(3);
    TakeTime::instance->UnlimitedLivesActive(7200);
    // A shorter grant must not cut the longer one, nor may lives given meanwhile touch the
    // countdown.
    TakeTime::instance->UnlimitedLivesActive(3600);
    TakeTime::instance->GiveALife();
    TakeTime::instance->GiveASet();
    EXPECT_EQ(countdown->text, "01:59:59");
    EXPECT_TRUE(counter->UnlimitedImage->isActive());

    restartAfter(2000);
    EXPECT_NEAR(secondsLeft(), 5200, 3);
    restartAfter(-9000);
    EXPECT_NEAR(secondsLeft(), 5200, 4);
    // 10 of the 5200 seconds are left, so the run is still on, and the wait below ends it.
    restartAfter(5190);
    EXPECT_TRUE(TakeTime::isUnlimited());
    wait(10);
    EXPECT_FALSE(TakeTime::isUnlimited());
    EXPECT_EQ(counter->lifes->text, "5");
    EXPECT_FALSE(counter->UnlimitedImage->isActive());
}

TEST_F(Lives, AnUnreadableStampCountsAsLongAgo) {
    for (const char* stamp : {"soon", "nan", "1e300"}) {
        lose(2);
        loop::shutDown();
        // Written after the shutdown, which would otherwise replace it with a stamp of its own.
        // The last value is a number, but far beyond any date.
        prefs().setString("segundospause", stamp);
        showLives();
        EXPECT_EQ(TakeTime::lives(), 5) << stamp;
    }
}

TEST(ItemsByTime, AGrantRunsFromItsFirstSecondToItsLast) {
    EXPECT_FALSE(ItemsByTime::isItemAvailable(saved::Int("RowPowerUp")));
    EXPECT_EQ(ItemsByTime::getRamainingTimeForItem(saved::Int("RowPowerUp")), -2147483647);

    ItemsByTime::registerTimeForItem(saved::Int("RowPowerUp"), 3000);
    // The second grant replaces the first instead of adding to it: 60 seconds remain at the start,
    // not 3060.
    ItemsByTime::registerTimeForItem(saved::Int("RowPowerUp"), 60);
    auto& clock = platform::HeadlessMachine::current().clock();
    const DateTime start = clock.now();
    // Seconds 1 to 60 after the grant are usable, which makes exactly 60. At the very moment of
    // the grant, or before it on a clock set back, the item is not available yet and the remaining
    // time is held at 60.
    const std::tuple<int, bool, int> cases[] = {
        {-50, false, 60}, {0, false, 60}, {1, true, 59}, {60, true, 0}, {61, false, -1}};
    for (const auto& [after, available, remaining] : cases) {
        clock.setLocal(start.addSeconds(after));
        EXPECT_EQ(ItemsByTime::isItemAvailable(saved::Int("RowPowerUp")), available) << after;
        EXPECT_EQ(ItemsByTime::getRamainingTimeForItem(saved::Int("RowPowerUp")), remaining) << after;
    }
}
