/*
 * Runs tweens for a counted number of steps, 60 to the second, and compares the object with the
 * exact value it should have reached. It also covers the walker, which follows a path of points,
 * and the rounding of halves.
 */
#include "engine/tween.h"
#include "engine/waypoint_mover.h"
#include "support/engine_test.h"

namespace {

using Tweens = EngineTest;

TEST_F(Tweens, ReadTheirStartAfterTheDelayAndCompleteOnce) {
    Object& thing = object();
    int completions = 0;
    tween::moveX(thing, 20, 1).delay(0.5f).ease(Ease::Linear).onComplete([&] { ++completions; });
    thing.setPosition({10, 7, 0});
    // Half a second of delay and half of movement lead from 10, the place set after the tween was
    // made, halfway to 20.
    step(60);
    EXPECT_NEAR(thing.position().x, 15, 1e-3);
    step(30);
    EXPECT_EQ(thing.position(), Vec3(20, 7, 0));
    step(30);
    EXPECT_EQ(completions, 1);
}

TEST_F(Tweens, DieWithTheirTargetOrWhenKilledWithoutCompleting) {
    Object& destroyed = object();
    Object& killed = object();
    for (Object* thing : {&destroyed, &killed}) tween::scale(*thing, 2.f, 1).onComplete([] { ADD_FAILURE(); });
    step(10);
    destroyed.destroy();
    tween::kill(killed);
    step(100);
}

TEST_F(Tweens, TurnPastAFullCircleAndYoyoHome) {
    Object& thing = object();
    tween::turnBy(thing, {0, 0, 900}, 1);
    // Four runs of 0.25 fill the second, and an even number ends at the start.
    tween::moveY(thing, 5, 0.25f).loops(4, Tween::Loop::Yoyo);
    step(60);
    EXPECT_EQ(thing.euler().z, 900);
    EXPECT_EQ(thing.position().y, 0);
}

TEST_F(Tweens, OverlappingAndKilledPunchesLeaveNothingBehind) {
    Object& thing = object();
    const Tween first = tween::punchScale(thing, Vec3(0.3f), 0.5f);
    step(4);
    EXPECT_GT(thing.scale().x, 1.2f);
    tween::punchScale(thing, Vec3(0.2f), 0.5f);
    tween::shakeScale(thing, Vec3(0.2f), 0.3f);
    step(4);
    // Killed in mid-swing, the punch must take its share of the scale back, or the sum would not
    // return to 1.
    first.kill();
    step(60);
    EXPECT_EQ(thing.scale(), Vec3(1));
}

TEST_F(Tweens, WalkerReportsEveryPointAtAnySpeed) {
    auto& mover = object().add<WaypointMover>();
    std::vector<int> reached;
    mover.reached.connect(mover, [&](int index) { reached.push_back(index); });
    mover.speed = 90;
    // At speed 90 a step covers 1.5 units, more than a segment, and still no point may be skipped.
    mover.setPath({{0, 0, 0}, {1, 0, 0}, {1, 1, 0}, {1, 2, 0}});
    mover.startWalk();
    step(3);
    EXPECT_THAT(reached, testing::ElementsAre(0, 1, 2, 3));
    EXPECT_EQ(mover.object().position(), Vec3(1, 2, 0));
    EXPECT_FALSE(mover.isWalking());
}

TEST(Numbers, HalvesRoundToEven) {
    EXPECT_THAT((std::array{roundToInt(0.5f), roundToInt(1.5f), roundToInt(2.5f), roundToInt(-2.5f)}),
                testing::ElementsAre(0, 2, 2, -2));
}

} // namespace
