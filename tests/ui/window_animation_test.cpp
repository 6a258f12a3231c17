/*
 * Opens and closes windows on a canvas and checks their timing, their sharpness, their backdrops
 * and the back key's list of open windows. The fixture provides a controller, the back key and two
 * windows. Tests set a window's public fields before ShowWindow and then let time pass with wait,
 * since opening and closing take several frames.
 */
#include "core/game_controll.h"
#include "engine/canvas/canvas_fixture.h"
#include "engine/draw/drawing.h"
#include "platform/window.h"
#include "scenes/controller.h"
#include "ui/background_manager.h"
#include "ui/exit_script.h"

namespace {

class WindowTest : public CanvasFixture {
protected:
    void SetUp() override {
        load([this](kit::Node ui) {
            addController(ui->scene());
            backKey = kit::backKey(ui);
            first = ui.window("First");
            second = ui.window("Second");
        });
    }

    Ref<ExitScript> backKey;
    Ref<WindowAnimation> first;
    Ref<WindowAnimation> second;
};

TEST_F(WindowTest, SectionDelaysAddUpAndTheWindowIsOpenOnceTheLastHasStarted) {
    EXPECT_FALSE(first->object().isActive());
    Object& part = first->object().addChild("Part");
    first->delay = 0.2f;
    // The section starts after both delays, 0.2 + 0.5 = 0.7 s. At 0.65 s its part still has scale
    // 0 and the window counts as closed; at 0.75 s the window is open.
    first->animatedSections.push_back({part, 0.5f, 1, 2});
    first->ShowWindow();
    wait(0.65f);
    EXPECT_EQ(first->object().scale(), Vec3(1));
    EXPECT_EQ(part.scale(), Vec3(0));
    EXPECT_TRUE(first->IsClosed());
    wait(0.1f);
    EXPECT_FALSE(first->IsClosed());
    wait(1);
    EXPECT_EQ(part.scale(), Vec3(2));
}

TEST_F(WindowTest, IsDrawnAtItsFullSharpnessFromTheFirstFrameOn) {
    ASSERT_TRUE(platform::window().beginFrame());
    for (int i = 0; i < 40; ++i)
        kit::Node(first->object().child("Panel")).label("Line", kit::plain(fmt::format("Price {}", i)));
    const auto rasterised = [] { return drawing::lastFrame().rasterised; };
    first->ShowWindow();
    for (int frame = 0; frame < 40; ++frame) {
        loop::step();
        drawing::drawFrame(screen::width(), screen::height(), drawing::Target::Offscreen);
        // The first frame may rasterise the forty labels. Every later one has to reuse them,
        // although the window is still changing.
        if (frame > 0) EXPECT_EQ(rasterised(), 0) << "in frame " << frame;
    }
    drawing::capture(screen::width(), screen::height());
    EXPECT_EQ(rasterised(), 0) << "a captured frame is always sharp, and had to redo these";
    drawing::release();
}

TEST_F(WindowTest, TheBackKeyClosesTheNewestThenAsksToQuit) {
    second->ShowWindow();
    first->ShowWindow();
    // The second window was shown before the first, so the first is the newest and has to close
    // first.
    for (const Ref<WindowAnimation>& expected : {first, second}) {
        wait(0.5f);
        EXPECT_FALSE(expected->IsClosed());
        press(Key::Back);
        wait(0.5f);
        EXPECT_TRUE(expected->IsClosed());
    }
    press(Key::Back);
    wait(0.5f);
    EXPECT_FALSE(backKey->exitAnimations->IsClosed());
    press(Key::Back);
    wait(0.5f);
    EXPECT_TRUE(backKey->OpenWindows().empty());
}

TEST_F(WindowTest, ThePressThatOpenedAWindowDoesNotCloseIt) {
    // The key is already down when the window appears, so its release belongs to the earlier press
    // and must not count.
    send({.kind = InputEvent::Kind::KeyDown, .key = Key::Back});
    first->ShowWindow();
    wait(0.5f);
    send({.kind = InputEvent::Kind::KeyUp, .key = Key::Back});
    EXPECT_TRUE(first->isUp());
    press(Key::Back);
    EXPECT_FALSE(first->isUp());
}

TEST_F(WindowTest, NoWayOfClosingLeavesAWindowListedOrItsBackdropUp) {
    // Each way starts right after the loop's ShowWindow. They cover a window shown twice, one
    // hidden before any frame has passed, two hidden early in their opening, and one whose object
    // is switched off without HideWindow.
    const std::function<void()> ways[] = {
        [&] { wait(0.5f), first->ShowWindow(), wait(0.5f), first->HideWindow(); },
        [&] { first->HideWindow(); },
        [&] { wait(0.05f), first->HideWindow(); },
        [&] { wait(0.05f), first->HideWindow(true); },
        [&] { wait(0.5f), first->object().setActive(false); },
    };
    for (const auto& close : ways) {
        first->ShowWindow();
        close();
        wait(0.5f);
        SCOPED_TRACE(&close - ways);
        EXPECT_TRUE(backKey->OpenWindows().empty());
        EXPECT_TRUE(first->IsClosed());
        EXPECT_FALSE(first->object().isActive());
        EXPECT_FALSE(named("Backdrop1").isActive());
    }
}

TEST_F(WindowTest, ASideWindowIsParkedAndAHigherLevelStacksItsBackdrop) {
    second->windowLevel = 2;
    second->ActiveToTheSide = true;
    first->ShowWindow();
    wait(0.5f);
    second->ShowWindow();
    wait(0.5f);
    EXPECT_EQ(named("Backdrop1").get<Image>().color.a, 1);
    EXPECT_EQ(named("Backdrop2").get<Image>().color.a, 0.75f);

    // The upper backdrop goes at once while the lower stays with its own window. A side window's
    // object is not switched off but ends up, still active, at x -1569.
    second->HideWindow();
    EXPECT_FALSE(named("Backdrop2").isActive());
    wait(0.5f);
    EXPECT_TRUE(named("Backdrop1").isActive());
    EXPECT_TRUE(second->object().isActive());
    EXPECT_EQ(second->object().position().x, -1569);
}

TEST_F(WindowTest, AClosingWindowTakesNoSecondClick) {
    int clicks = 0;
    kit::Node(named("First/Panel")).button("Buy", {}).onClick([&] { ++clicks, first->HideWindow(); });
    first->ShowWindow();
    wait(0.5f);
    const Vec2 spot = placeOf("Buy");
    tap(spot);
    // No time passes between the two taps, so this one meets the window while it is closing.
    tap(spot);
    EXPECT_EQ(clicks, 1);
}

} // namespace
