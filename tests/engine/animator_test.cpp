/*
 * Runs an animator through small clip sets, checking which clip is current, where its part ends up
 * and which events are raised. A step is a sixtieth of a second, so clip lengths convert directly
 * to step counts. Stepping moves time on but leaves the part unposed until a clip ends, so most
 * position checks go through posedX. A set's first clip plays without being asked for.
 */
#include "engine/animation/animator.h"

#include "engine/animation/figure.h"
#include "support/engine_test.h"

using testing::ElementsAre;

class AnimatorTest : public EngineTest {
protected:
    // Must stay declared before arm, whose initialiser uses it.
    Object& root = object();
    Object& arm = addPart(root, "Arm", {10, 0}, "cats/0/arm");

    Animator& animate(ClipSet clips) {
        Animator& animator = root.add<Animator>(std::move(clips));
        // With no fade, a changed clip shows in full at the next pose; a test about fading sets
        // its own value afterwards.
        animator.crossFade = 0;
        return animator;
    }
    float posedX() {
        Animator::poseAll();
        return arm.position().x;
    }
};

TEST_F(AnimatorTest, PosesOnlyForADrawnFrameOrAtTheEndOfAClip) {
    Animator& animator = animate({{Clip("Slide", 1).x("Arm", ramp(0, 60))}});
    step(30);
    // The ramp has reached 30, yet the part stays at 10 until posedX asks for a pose, which gives
    // 10 + 30. The clip's end writes 10 + 60 unasked.
    EXPECT_EQ(arm.position().x, 10);
    EXPECT_NEAR(posedX(), 40, 0.1f);
    step(30);
    EXPECT_EQ(arm.position().x, 70);

    animator.clearTracks();
    EXPECT_EQ(posedX(), 10);
}

TEST_F(AnimatorTest, LeavesAloneWhatNoPlayingClipMoves) {
    Animator& animator = animate({{Clip("Grow").scale("Arm", 2), Clip("Slide").x("Arm", 5)}});
    step();
    arm.setPosition(Vec2(100, 0));
    EXPECT_EQ(posedX(), 100);
    animator.play("Slide");
    EXPECT_EQ(posedX(), 105);
    EXPECT_EQ(arm.scale(), Vec3(1));
}

TEST_F(AnimatorTest, CrossFadesAndLetsHigherTracksOverride) {
    Animator& animator =
        animate({{Clip("A").x("Arm", 20).y("Arm", 7), Clip("B").x("Arm", 40), Clip("Top").x("Arm", -10)}});
    step();
    animator.crossFade = 1;
    animator.play("B");
    step(30);
    // Half the fade is over: 10 + (20 + 40) / 2. Only A moves y, so its 7 counts as 3.5, and still
    // does below because setting crossFade leaves a running fade alone.
    EXPECT_NEAR(posedX(), 40, 0.1f);
    animator.crossFade = 0;
    animator.set(1, "Top", true);
    EXPECT_EQ(posedX(), 0);
    EXPECT_NEAR(arm.position().y, 3.5f, 0.1f);
}

TEST_F(AnimatorTest, QueueCountsDelaysFromTheStartOfTheEntryBefore) {
    Animator& animator = animate({{Clip("A", 2), Clip("B", 0.5f), Clip("C", 1)}});
    animator.set(0, "A", false);
    animator.queue(0, "B", false, 1);
    animator.queue(0, "C", true);
    // B starts 60 steps after A did, though A lasts 120, and C follows B's own 30 steps. The
    // running totals are 60, 61, 90, 91 and 691.
    for (auto [steps, clip] : {std::pair{60, "A"}, {1, "B"}, {29, "B"}, {1, "C"}, {600, "C"}}) {
        step(steps);
        EXPECT_EQ(animator.current(), clip);
    }
    animator.queue(0, "B", false, 0.5f);
    // Setting a track drops its queue. A ends after 120 steps but stays current.
    animator.set(0, "A", false);
    step(200);
    EXPECT_EQ(animator.current(), "A");
}

TEST_F(AnimatorTest, FollowsFlagsAndTriggers) {
    Animator& animator = animate({{Clip("Idle").loop(), Clip("Walk").loop(), Clip("Hop", 0.5f).then("Idle")},
                                  {Transition("Idle", "Hop").on("jump"), Transition("", "Walk").when("walk"),
                                   Transition("Walk", "Idle").unless("walk").atEnd()}});
    animator.setFlag("walk", true);
    step(30);
    animator.setFlag("walk", false);
    animator.trigger("jump");
    // Walk may leave only at its end, near step 60, so the trigger has to last until Idle can use
    // it.
    step(29);
    EXPECT_EQ(animator.current(), "Walk");
    step(4);
    EXPECT_EQ(animator.current(), "Hop") << "the trigger waits for a state that can use it";
    step(40);
    EXPECT_EQ(animator.current(), "Idle");

    animator.trigger("jump");
    animator.resetTrigger("jump");
    step();
    EXPECT_EQ(animator.current(), "Idle");

    animator.setFlag("walk", true);
    step();
    // Switching off forgets the flag, which would otherwise lead straight back to Walk.
    root.setActive(false);
    root.setActive(true);
    step();
    EXPECT_EQ(animator.current(), "Idle");
}

TEST_F(AnimatorTest, RaisesEachEventOncePerPassAtAnySpeed) {
    Animator& animator = animate({{Clip("Beat", 0.5f).loop().event(1, "end").event(0, "start")}});
    int starts = 0;
    int ends = 0;
    animator.on("start", root, [&] { ++starts; });
    animator.on("end", root, [&] { ++ends; });
    step(45);
    EXPECT_THAT((std::array{starts, ends}), ElementsAre(2, 1));
    animator.setEnabled(false);
    step(100);
    animator.setEnabled(true);
    animator.speed = 90;
    // At speed 90 one step covers 1.5 seconds, three passes of the clip, so both counts grow by
    // three. The disabled steps added nothing.
    step();
    EXPECT_THAT((std::array{starts, ends}), ElementsAre(5, 4));
}

TEST_F(AnimatorTest, AHandlerMayReplaceTheClipOrSwitchTheObjectOff) {
    // A is shorter than one step, so both its events fall due together, and the second must be
    // dropped once the first has replaced A.
    Animator& animator = animate({{Clip("A", 0.01f).event(0, "swap").event(1, "never"), Clip("B").event(0.5f, "off")}});
    animator.on("swap", root, [&] {
        animator.set(3, "B", true);
        animator.play("B");
    });
    animator.on("never", root, [] { ADD_FAILURE(); });
    animator.on("off", root, [&] { root.setActive(false); });
    step(60);
    EXPECT_FALSE(root.isActive());
}

TEST_F(AnimatorTest, ASkinChangedUnderAClipsPictureShowsAfterIt) {
    Animator& animator = animate(
        {{Clip("Flash", 1).picture("Arm", "cats/props/fish", 0, 0.5f)}, {}, {{"pirate", {{"Arm", "cats/4/arm"}}}}});
    step();
    animator.pose();
    animator.setSkin("pirate");
    // The clip's picture wins over the new skin until the clip lets go of it.
    EXPECT_EQ(arm.get<FigurePart>().picture.name(), "cats/props/fish");
    step(60);
    EXPECT_EQ(arm.get<FigurePart>().picture.name(), "cats/4/arm");

    animator.play("Missing");
    EXPECT_EQ(std::exchange(errors, {}).size(), 1u);
}
