/*
 * Drives a Fader through show, dismiss and the switching of its parent, and checks whether it is
 * still up and whether it still takes taps. A tap area lies under the fader's sheet, so a tap that
 * is counted there got past the fader.
 */
#include "ui/fader.h"

#include "engine/canvas/canvas_fixture.h"

namespace {

class FaderTest : public CanvasFixture {
protected:
    void SetUp() override {
        load([this](kit::Node ui) {
            ui.tapArea("Below").onClick([this] { ++taps; });
            parent = ui.sheet("Parent");
            fader = kit::Node(*parent).sheet("Ground").blocking().hidden().add<Fader>();
        });
    }

    // Starts from 0 on each call, so the result is 1 if this tap got through and 0 if it was held.
    int tapsTaken() {
        taps = 0;
        tap({0, 0});
        return taps;
    }

    Ref<Object> parent;
    Ref<Fader> fader;
    int taps = 0;
};

TEST_F(FaderTest, HoldsTheScreenOnlyUntilItIsDismissed) {
    fader->show();
    wait(0.1f);
    EXPECT_EQ(tapsTaken(), 0);
    fader->dismiss();
    EXPECT_EQ(tapsTaken(), 1);
    EXPECT_TRUE(fader->object().isActive()) << "it vanished at once";
    wait(0.3f);
    EXPECT_FALSE(fader->object().isActive());
}

TEST_F(FaderTest, EndsAsItWasLastToldWhateverComesBetween) {
    fader->show();
    wait(0.3f);
    fader->dismiss();
    wait(0.1f);
    fader->show();
    wait(0.5f);
    EXPECT_TRUE(fader->isUp());

    fader->dismiss();
    wait(0.1f);
    parent->setActive(false);
    parent->setActive(true);
    wait(0.1f);
    EXPECT_FALSE(fader->object().isActive()) << "it came back with its parent";

    // Both orders arrive while the parent is inactive, and the later one must still hold when it
    // returns.
    parent->setActive(false);
    fader->show();
    fader->dismiss();
    parent->setActive(true);
    EXPECT_FALSE(fader->object().isActive());
}

} // namespace
