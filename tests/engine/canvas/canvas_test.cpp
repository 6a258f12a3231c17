/*
 * Exercises canvas widgets through simulated input and checks positions, clicks, scrolling and
 * typed text. Tests load a small tree from the kit, act on it through the fixture's helpers and
 * read the result from the named objects. Expected places are worked out on a 1080 by 1920 canvas
 * with its origin in the middle, so its edges lie at 540 and 960. Most buttons are given an empty
 * sound.
 */
#include "engine/canvas/canvas_fixture.h"
#include "engine/canvas/inspect.h"
#include "engine/draw/drawing.h"
#include "platform/window.h"

namespace {

using CanvasTest = CanvasFixture;
using Kind = InputEvent::Kind;

TEST_F(CanvasTest, AnchorsFollowTheScreenAndPositionsCountFromThem) {
    load([](kit::Node ui) {
        ui.box("Corner", 100, 100).at(anchor::topRight, {-60, -80}).landscapeAt(anchor::left, {10, 0});
        ui.sheet("Closed").hidden().box("Marker").at(anchor::bottom);
        ui.sheet("Inset").stretch({10, 30, 100, 20});
    });
    // The top right corner is (540, 960), less 60 and 80. Marker is placed although its sheet is
    // hidden.
    EXPECT_EQ(placeOf("Corner"), Vec2(480, 880));
    EXPECT_EQ(placeOf("Marker"), Vec2(0, -960));
    // The insets are left, right, top and bottom: 1080 - 30 gives 1050 and 1920 - 100 gives 1820.
    EXPECT_EQ(named("Inset").get<Widget>().screenRect(), (Box2{{10, 20}, {1050, 1820}}));

    send({Kind::Resize, 1200, 540});
    // The short side stays 1080 units, so half as many pixels double the canvas size. Landscape
    // then uses the other anchor: -1200 + 10.
    EXPECT_EQ(canvas::size(), Vec2(2400, 1080));
    EXPECT_EQ(placeOf("Corner"), Vec2(-1190, 0));
    send({Kind::Resize, 540, 960});
    EXPECT_EQ(placeOf("Corner"), Vec2(480, 880));
}

TEST_F(CanvasTest, LayoutsHugTheirActiveChildrenAndLeaveOffsetsAlone) {
    load([](kit::Node ui) {
        const kit::Node column = ui.column().gap(10).pad(20);
        const kit::Node row = column.row().gap(0);
        row.box("A", 100, 50);
        row.box("B", 200, 100);
        const kit::Node grid = column.grid("Grid", 2).gap(0);
        for (const char* name : {"C", "D", "E"}) grid.box(name, 40, 40);
    });
    // The row is 300 by 100 and the grid 80 by 80. With padding and one gap that makes 300 + 40
    // wide and 100 + 10 + 80 + 40 high.
    EXPECT_EQ(named("Column").get<Widget>().rect().size(), Vec2(340, 230));
    EXPECT_EQ(placeOf("A"), Vec2(-100, 45));
    // E is alone in the grid's last row and is centred there.
    EXPECT_EQ(placeOf("E"), Vec2(0, -75));

    named("A").setPosition(Vec2(5, 0));
    named("B").setActive(false);
    // The 5 is kept on top of the place the layout gives. Without B the row is 100 by 50, which
    // also shrinks the column.
    EXPECT_EQ(placeOf("A"), Vec2(5, 45));
    EXPECT_EQ(named("Column").get<Widget>().rect().size(), Vec2(140, 180));
}

TEST_F(CanvasTest, AWindowTooLargeForTheScreenScalesToFit) {
    load([](kit::Node ui) { ui.panel("Tall").box("Filler", 500, 1500); });
    EXPECT_EQ(named("Panel").scale(), Vec3(1));
    send({Kind::Resize, 1920, 1080});
    const Box2 shown = named("Panel").get<Widget>().screenRect();
    EXPECT_GT(shown.min.y, 0);
    EXPECT_LT(shown.max.y, 1080);
}

TEST_F(CanvasTest, OnlyAnUncoveredUsableButtonIsClicked) {
    int clicks = 0;
    load([&](kit::Node ui) {
        ui.window("Window").box("Filler", 100, 100);
        ui.box("Button", 200, 200).at(anchor::center, {0, 700}).onClick([&] { ++clicks; }).sound({});
    });
    const Vec2 spot(0, 700);
    tap(spot);
    EXPECT_EQ(clicks, 1);
    EXPECT_FALSE(canvas::covers(canvas::toScreen({0, 0})));

    // A press that ends off the button is no click, nor is one on an unusable or a covered button,
    // so the count stays at 1.
    drag(spot, {0, 0});
    named("Button").get<Button>().interactable = false;
    tap(spot);
    named("Button").get<Button>().interactable = true;
    named("Window").get<WindowAnimation>().ShowWindow();
    wait(0.5f);
    tap(spot);
    EXPECT_EQ(clicks, 1);
    EXPECT_FALSE(canvas::tapPoint(named("Button")));
    // An open window covers the screen far beyond its own box.
    EXPECT_TRUE(canvas::covers(canvas::toScreen({-500, -900})));
}

TEST_F(CanvasTest, ADoubleClickIsOnePressForWhatAWindowBaresOrBrings) {
    std::string heard;
    const Vec2 spot(0, 0), aside(0, 700);
    const auto clickTwice = [&](Vec2 second, float pause) {
        heard.clear();
        tap(spot);
        wait(pause);
        tap(second);
        // Keeps the last tap of one case from pairing with the first of the next.
        wait(1);
        return heard;
    };
    load([&](kit::Node ui) {
        ui.box("Aside", 200, 200).at(anchor::center, aside).onClick([&] { heard += "aside "; }).sound({});
        ui.box("Behind", 200, 200).onClick([&] { heard += "behind "; }).sound({});
        ui.box("Closing", 200, 200).sound({}).onClick([&] {
            heard += "close ";
            named("Closing").setActive(false);
        });
    });
    // Hears presses that no button takes; showing Behind here puts a new button under the pointer.
    gestures().touchUp.connect(named("Aside"), [&](const Gesture&) {
        heard += "world ";
        named("Behind").setActive(true);
    });
    const auto show = [](bool closing, bool behind) {
        named("Closing").setActive(closing);
        named("Behind").setActive(behind);
    };

    // Closing bares either the button behind it or the bare world. In both cases a quick second
    // tap on the same spot is swallowed, while one elsewhere, or after half a second, counts.
    for (const bool button : {true, false}) {
        show(true, button);
        EXPECT_EQ(clickTwice(spot, 0.15f), "close ");
        show(true, button);
        EXPECT_EQ(clickTwice(aside, 0.15f), "close aside ");
        show(true, button);
        EXPECT_EQ(clickTwice(spot, 0.5f), button ? "close behind " : "close world ");
    }
    show(false, true);
    // Behind was there for both taps, so a quick pair is two clicks.
    EXPECT_EQ(clickTwice(spot, 0.15f), "behind behind ");
    show(false, false);
    EXPECT_EQ(clickTwice(spot, 0.15f), "world ") << "a window came up under it";
}

TEST_F(CanvasTest, ASwitchedOffButtonLooksOff) {
    ASSERT_TRUE(platform::window().beginFrame());
    load([](kit::Node ui) {
        for (const char* name : {"On", "Off"})
            ui.button(name, kit::plain("?")).dock(name[1] == 'n' ? anchor::top : anchor::bottom);
    });
    named("Off").get<Button>().interactable = false;
    const Bitmap frame = drawing::capture(screen::width(), screen::height());
    drawing::release();
    const auto colourfulness = [&](const char* name) {
        // Sampled left of the centre to miss the label. Grey has equal channels, so a spread near
        // zero means no colour.
        const Vec2 face = named(name).get<Widget>().screenRect().center() - Vec2(120, 0);
        const Color seen = frame.pixel(roundToInt(face.x), roundToInt(face.y));
        return std::max({seen.r, seen.g, seen.b}) - std::min({seen.r, seen.g, seen.b});
    };
    EXPECT_GT(colourfulness("On"), 0.3f);
    EXPECT_LT(colourfulness("Off"), 0.05f);
}

TEST_F(CanvasTest, AListTakesDragsFromItsButtonsAndHidesWhatSticksOut) {
    int clicks = 0;
    load([&](kit::Node ui) {
        const kit::Node list = ui.list("List", 400, 400).gap(0).pad(0);
        for (int i = 0; i < 10; ++i)
            list.box("Line" + std::to_string(i), 300, 200).onClick([&] { ++clicks; }).sound({});
    });
    auto& list = named("List").get<ScrollView>();
    // Line2 reaches down to here, but outside the list's box it is clipped and can't be clicked.
    tap({0, -300});
    drag({0, -100}, {0, 100});
    EXPECT_EQ(clicks, 0);
    const float afterOneFlick = list.offset();
    drag({0, -100}, {0, 100});
    EXPECT_GT(list.offset(), afterOneFlick + 150);
    const float atRelease = list.offset();
    wait(3);
    // The list glides on after the release.
    EXPECT_GT(list.offset(), atRelease);

    send({Kind::Wheel, 0, -100});
    wait(1);
    // Position 0 is the far end, where the last line shows and the first doesn't.
    EXPECT_EQ(list.position(), 0);
    EXPECT_TRUE(canvas::tapPoint(named("Line9")));
    EXPECT_FALSE(canvas::isShown(named("Line0")));

    drag({0, -100}, {0, 100});
    wait(2);
    // Ten lines of 200 less the 400 in view.
    EXPECT_EQ(list.offset(), 1600) << "springs back from beyond the end";
}

TEST_F(CanvasTest, ASnapListRestsOnAPage) {
    load([](kit::Node ui) {
        const kit::Node pages = ui.pages("Pages", 600, 400);
        for (int i = 0; i < 3; ++i) pages.box("Page", 600, 400);
    });
    auto& list = named("Pages").get<SnapList>();
    // 100 units in 60 frames is slow, and too short to reach the next page. The same distance in 4
    // frames counts as a flick.
    drag({50, 0}, {-50, 0}, 60);
    wait(1);
    EXPECT_EQ(list.offset(), 0) << "a short, slow drag falls back";
    drag({50, 0}, {-50, 0}, 4);
    wait(1);
    EXPECT_EQ(list.page(), 1);
    EXPECT_EQ(list.offset(), 600);
    // Page 9 is limited to the last one, 2 * 600, and reached at once since gliding is off.
    list.goToPage(9, false);
    EXPECT_EQ(list.offset(), 1200);
    list.previousPage();
    wait(0.05f);
    EXPECT_GT(list.offset(), 600) << "glides there";
    wait(1);
    EXPECT_EQ(list.offset(), 600);
}

TEST_F(CanvasTest, TabsExcludeEachOtherAndAFieldEditsWholeCharacters) {
    load([](kit::Node ui) {
        const kit::Node tabs = ui.row().at(anchor::top, {0, -200});
        tabs.tab("First", {}).sound({}).shows(ui.box("FirstPage"));
        tabs.tab("Second", {}).sound({}).shows(ui.box("SecondPage"));
        ui.field("Field").get<InputField>().characterLimit = 3;
    });
    tap(placeOf("Second"));
    // A second tap must not switch the chosen tab off again.
    tap(placeOf("Second"));
    EXPECT_FALSE(named("FirstPage").isActive());
    EXPECT_TRUE(named("SecondPage").isActive());

    send({.kind = Kind::Text, .text = "unheard"});
    tap({0, 0});
    // The limit of 3 counts characters, not bytes, so the last one is cut, and Backspace removes a
    // whole kana of three bytes.
    send({.kind = Kind::Text, .text = "aねこだ"});
    press(Key::Backspace);
    EXPECT_EQ(named("Field").get<InputField>().text, "aね");
    // Control characters are left out, and the line breaks don't end the editing.
    send({.kind = Kind::Text, .text = "\t\x1b\r\nb\n"});
    EXPECT_EQ(named("Field").get<InputField>().text, "aねb");

    press(Key::Backspace);
    press(Key::Backspace);
    // Posted without a step between, these arrive in one frame. Handled in order they give "acd",
    // then "ac", and Enter ends the editing before "e" comes.
    input::post({.kind = Kind::Text, .text = "cd"});
    for (const Key key : {Key::Backspace, Key::Enter})
        for (const Kind kind : {Kind::KeyDown, Kind::KeyUp}) input::post({.kind = kind, .key = key});
    input::post({.kind = Kind::Text, .text = "e"});
    wait(0.1f);
    EXPECT_EQ(named("Field").get<InputField>().text, "ac") << "what waits for a slow frame keeps its order";

    tap({0, 0});
    press(Key::Backspace);
    // The first tap is on the field and the second outside it; both letters must go in before the
    // press is handled.
    for (const auto& [letter, spot] : {std::pair("f", Vec2(0)), {"g", Vec2(0, -700)}}) {
        input::post({.kind = Kind::Text, .text = letter});
        tap(spot);
    }
    EXPECT_EQ(named("Field").get<InputField>().text, "afg") << "a press leaves the field what was typed before it";
}

} // namespace
