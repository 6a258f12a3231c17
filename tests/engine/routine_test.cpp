/*
 * Runs coroutines on a component and reads the order in which they resumed from a trace of
 * letters. Waits are counted in steps of a sixtieth of a second, so the tests can name the exact
 * step on which each falls due.
 */
#include "engine/time.h"
#include "support/engine_test.h"

using testing::ElementsAre;
using testing::HasSubstr;

namespace {

class Runner : public Component {
public:
    std::string trace;

    Routine mark(char letter, float delay) {
        co_await seconds(delay);
        trace += letter;
    }
    Routine inTwoHops(char letter) {
        co_await mark('.', 0.05f);
        co_await mark(letter, 0.05f);
    }
    Routine quitter() {
        co_await nextFrame();
        stop("quitter");
        // Stopping takes effect at the next wait, so this line is still reached.
        trace += "rest";
        co_await nextFrame();
        trace += "never";
    }
    Routine again() {
        co_await nextFrame();
        trace += 'x';
        if (object().isActive()) run(again());
    }
    Routine careless() {
        co_await nextFrame();
        // Using an empty reference raises an error, which ends this routine and the one awaiting
        // it.
        Ref<Object>()->destroy();
    }
    Routine caller() {
        co_await careless();
        trace += "never";
    }
};

class Routines : public EngineTest {
protected:
    Runner& runner = object().add<Runner>();
};

TEST_F(Routines, WaitsThatFallDueTogetherResumeInStartOrder) {
    // Two waits of 0.05 are three steps each, and 0.1 is six, so both end on the sixth step. The
    // routine started first goes first, though its last wait began later.
    runner.run(runner.inTwoHops('a'));
    runner.run(runner.mark('b', 0.1f));
    step(5);
    EXPECT_EQ(runner.trace, ".");
    step();
    EXPECT_EQ(runner.trace, ".ab");
}

TEST_F(Routines, FollowTheTimeScale) {
    gameTime::setScale(0);
    runner.run(runner.mark('a', 1));
    step(100);
    gameTime::setScale(2);
    // At double speed a step is a thirtieth of a second, so one second takes 30. The 100 steps at
    // scale 0 counted for nothing.
    step(29);
    EXPECT_EQ(runner.trace, "");
    step();
    EXPECT_EQ(runner.trace, "a");
}

TEST_F(Routines, StoppedFromInsideRunsToItsNextWait) {
    runner.run("quitter", runner.quitter());
    step(5);
    EXPECT_EQ(runner.trace, "rest");
}

TEST_F(Routines, EndWithDeactivationAndDoNotStartOnAnInactiveObject) {
    runner.run(runner.mark('a', 0.1f));
    // Deactivating the object ends "a" for good. Disabling only the component, as below, leaves
    // "c" running.
    runner.object().setActive(false);
    EXPECT_EQ(runner.run(runner.mark('b', 0.1f)), RoutineId::None);
    runner.object().setActive(true);
    runner.run(runner.mark('c', 0.1f));
    runner.setEnabled(false);
    step(10);
    EXPECT_EQ(runner.trace, "c");
}

TEST_F(Routines, OneThatRestartsItselfRunsOnceAStepWithoutEnd) {
    runner.run(runner.again());
    step(100'000);
    // One letter a step: the restarted routine waits for the next frame instead of resuming in the
    // same one.
    EXPECT_EQ(runner.trace.size(), 100'000u);
}

TEST_F(Routines, AnErrorEndsTheRoutineAndThoseThatAwaitIt) {
    const RoutineId id = runner.run(runner.caller());
    step(3);
    EXPECT_FALSE(runner.isRunning(id));
    EXPECT_EQ(runner.trace, "");
    EXPECT_THAT(std::exchange(errors, {}), ElementsAre(HasSubstr("absent reference")));
}

} // namespace
