/*
 * Draws small scenes and overlays offscreen, then checks single pixels and the counters of the
 * last frame. A test places objects in the world or sets an overlay, which paints in pixels, then
 * calls shoot to step the loop and capture, and shows to compare. Rows count from the bottom, so
 * the world's origin lies at pixel (100, 100). Tests on rasterising skip the capture and call
 * drawFrame directly, adding up how many rasters each frame had to make.
 */
#include "engine/camera.h"
#include "engine/draw/camera_effects.h"
#include "engine/draw/drawing.h"
#include "engine/draw/mesh_renderer.h"
#include "engine/draw/occluder.h"
#include "engine/draw/particle_system.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/loop.h"
#include "engine/scene.h"
#include "engine/screen.h"
#include "platform/window.h"

#include <gtest/gtest.h>

namespace {

constexpr int side = 200;
constexpr Box2 whole{{0, 0}, {side, side}};
constexpr Color red = Color::hex(0xff0000), green = Color::hex(0x00ff00), blue = Color::hex(0x0000ff);
constexpr Color black = Color::black(), white = Color::white();

/// Red above, green below.
Picture flag() {
    return Picture::fromSvg("flag", R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 10 10">
        <rect width="10" height="10" fill="#0f0"/><rect width="10" height="5" fill="#f00"/></svg>)");
}

/// A black screen, on which one unit of the world is twenty pixels.
class Drawing : public testing::Test {
protected:
    void SetUp() override {
        ASSERT_TRUE(platform::window().beginFrame());
        screen::setSize(side, side);
        scenes::define("Easel", [](Scene& scene) {
            auto& camera = scene.add("Camera", {0, 0, -10}).add<Camera>();
            camera.orthographic = true;
            camera.background = black;
        });
        scenes::load("Easel");
        loop::step();
    }

    void TearDown() override {
        loop::shutDown();
        // An overlay may refer to locals of the test body, which has ended by now, so it mustn't
        // stay set for a later frame.
        drawing::setOverlay({});
        drawing::release();
        screen::setSize(usualSize.x, usualSize.y);
    }

    template <class T>
    T& place(Vec3 at) {
        return scenes::active().add("Thing", at).add<T>();
    }

    void shoot() {
        loop::step();
        frame = drawing::capture(side, side);
    }

    testing::AssertionResult shows(int x, int y, Color wanted) const {
        const Color got = frame.pixel(x, y);
        // The small tolerance lets rounding pass but tells the plain test colours apart.
        if (glm::distance(Vec3(got.r, got.g, got.b), Vec3(wanted.r, wanted.g, wanted.b)) < 0.03f)
            return testing::AssertionSuccess();
        return testing::AssertionFailure() << got.r << ' ' << got.g << ' ' << got.b;
    }

    // Read when the fixture is constructed, before SetUp changes the size, so that TearDown can
    // put it back.
    const glm::ivec2 usualSize = screen::size();
    Bitmap frame;
};

} // namespace

TEST_F(Drawing, FillsShowTheirShareOfAnUprightPicture) {
    drawing::setOverlay([](Painter& painter) {
        // Fills the left 30 of 100 columns, cropping the picture rather than squeezing it: red
        // stays above green.
        painter.drawFilled(flag(), {{0, 0}, {100, 100}}, {.amount = 0.3f});
        // An empty picture draws plain white. The quarter left out is the upper left one.
        painter.drawFilled({}, {{100, 100}, {200, 200}}, {.kind = Fill::Kind::Radial, .amount = 0.75f});
        // The top border is 6 of the picture's 10 units at double scale, so red is 10 pixels high
        // instead of half the square.
        painter.drawSliced(flag(), {{100, 0}, {200, 100}}, {.top = 6, .scale = 2});
    });
    shoot();
    EXPECT_TRUE(shows(25, 90, red));
    EXPECT_TRUE(shows(25, 10, green));
    EXPECT_TRUE(shows(35, 10, black));
    EXPECT_TRUE(shows(110, 110, white));
    EXPECT_TRUE(shows(110, 190, black));
    EXPECT_TRUE(shows(150, 95, red));
    EXPECT_TRUE(shows(150, 85, green));
}

TEST_F(Drawing, ATurnedPictureHasSmoothEdges) {
    drawing::setOverlay([](Painter& painter) {
        painter.setTransform(glm::rotate(glm::translate(Mat4(1), {60, 20, 0}), glm::radians(5.f), axis::forward));
        painter.draw({}, {{0, 0}, {100, 100}});
    });
    shoot();
    int softRows = 0;
    // Finds the first lit pixel of each row along the left edge. A hard edge would jump from black
    // to full white and count no row; here more than 30 of the 40 must start with a shade between.
    for (int y = 50; y < 90; ++y) {
        int x = 0;
        while (frame.pixel(x, y).r < 0.02f) ++x;
        softRows += frame.pixel(x, y).r < 0.98f;
    }
    EXPECT_GT(softRows, 30);
}

TEST_F(Drawing, MasksAndClipsNestAndEnd) {
    drawing::setOverlay([](Painter& painter) {
        painter.pushMask(Picture::disc(), whole);
        // The inverted mask cuts a hole into the disc, so (100, 100) stays black. The clip then
        // cuts the disc at x = 150.
        painter.pushMask(Picture::disc(), {{80, 80}, {120, 120}}, true);
        painter.pushClip({{0, 0}, {150, 200}});
        painter.draw({}, whole, {.color = red});
        painter.popClip();
        painter.popMask();
        painter.popMask();
        // Lies outside the disc and the clip, so it shows only if all of them have ended.
        painter.draw({}, {{190, 190}, {200, 200}}, {.color = blue});
    });
    shoot();
    EXPECT_TRUE(shows(50, 100, red));
    EXPECT_TRUE(shows(5, 5, black));
    EXPECT_TRUE(shows(100, 100, black));
    EXPECT_TRUE(shows(160, 100, black));
    EXPECT_TRUE(shows(195, 195, blue));
}

TEST_F(Drawing, SolidsHideSpritesAndTheBackdropButSortingOrderRulesAmongSprites) {
    scenes::active().get("Camera").add<Backdrop>().picture = flag();
    auto& wall = place<MeshRenderer>({-2, 0, 0});
    wall.mesh = meshes::box({2, 2, 1}).share();
    wall.material = {.tint = blue, .lit = false};
    const auto sprite = [&](Vec3 at, Vec2 size, Color color) -> SpriteRenderer& {
        auto& made = place<SpriteRenderer>(at);
        made.picture = Picture::fromBitmap(Bitmap(1, 1, color));
        made.size = size;
        return made;
    };
    // Larger z is farther away. The wall hides this strip where they overlap, at pixels 40 to 80.
    sprite({0, 0, 2}, {8, 1}, white);
    // Farther off than the white strip but drawn over it, because among sprites the sorting order
    // decides.
    sprite({2, 0, 3}, {1, 1}, black).sortingOrder = 1;
    auto& away = sprite({50, 0, 0}, {1, 1}, black);
    shoot();
    EXPECT_TRUE(shows(60, 100, blue));
    EXPECT_TRUE(shows(100, 100, white));
    EXPECT_TRUE(shows(140, 100, black));
    EXPECT_TRUE(shows(60, 190, red));
    EXPECT_TRUE(wall.seenBy(*Camera::main()));
    EXPECT_FALSE(away.seenBy(*Camera::main()));

    wall.object().setActive(false);
    shoot();
    EXPECT_TRUE(shows(60, 100, white));
}

TEST_F(Drawing, AParticleEffectShowsAndRemovesItself) {
    auto& puff = place<ParticleSystem>({0, 0, 0});
    puff.settings = {.pictures = {Picture::disc()},
                     .duration = 0.1f,
                     .bursts = {{0, 1}},
                     .lifetime = 0.5f,
                     .speed = 0,
                     .size = 2,
                     .colors = {green}};
    puff.autoDestroy = true;
    // Taken beforehand, because puff itself can't be asked once its object is gone.
    const Ref<Object> object = &puff.object();
    shoot();
    EXPECT_TRUE(shows(100, 100, green));
    // With the step in shoot this makes 36, or 0.6 seconds: past the effect's duration and the
    // half second its one particle lives.
    for (int step = 0; step < 35; ++step) loop::step();
    EXPECT_FALSE(object);
}

TEST_F(Drawing, AScaleTweenRasterisesOnlyAFewTimes) {
    float size = 0;
    // The picture is built anew in every frame, so the count stays low only if rasters are found
    // again for an equal picture. The size swings between 50 and 150 nearly five times.
    drawing::setOverlay([&](Painter& painter) { painter.draw(flag(), {{0, 0}, Vec2(size)}); });
    int rasterised = 0;
    for (int step = 0; step < 300; ++step) {
        size = 100 + 50 * std::sin(step * 0.1f);
        drawing::drawFrame(side, side, drawing::Target::Offscreen);
        rasterised += drawing::lastFrame().rasterised;
    }
    EXPECT_LE(rasterised, 4);
}

TEST_F(Drawing, AnExactRasterIsMadeOnceThoughALargerOneIsLeftFromAPopUp) {
    Vec2 size{306, 41};
    drawing::setOverlay([&](Painter& painter) { painter.draw(flag(), {{0, 0}, size}); });
    int rasterised = 0;
    // Only the first frame has the larger size. The 99 after it share one new raster, as the
    // larger one is close but not exact.
    for (int step = 0; step < 100; ++step, size = {300, 40.4f}) {
        drawing::drawFrame(side, side, drawing::Target::Offscreen);
        rasterised += drawing::lastFrame().rasterised;
    }
    EXPECT_EQ(rasterised, 2);
}

TEST_F(Drawing, AWindowFullOfTextIsSharpAsSoonAsItHasOpened) {
    constexpr int lines = 300, framesToOpen = 12, framesToRest = 8;
    float size = 0;
    drawing::setOverlay([&](Painter& painter) {
        painter.setTransform(glm::scale(Mat4(1), Vec3(size)));
        // Makes 300 different texts, thirty to each of ten rows, so a great many rasters are
        // wanted at once.
        for (int line = 0; line < lines; ++line)
            painter.drawText("Price " + std::to_string(line), {.size = 20}, {{0, line % 10 * 20}, {side, side}});
    });
    for (int frame = 1; frame <= framesToOpen + framesToRest; ++frame) {
        // Grows to full size over 12 frames and then rests for 8, by the end of which everything
        // must be sharp.
        size = std::min(1.f, 1.f * frame / framesToOpen);
        drawing::drawFrame(side, side, drawing::Target::Offscreen);
    }
    drawing::capture(side, side);
    EXPECT_EQ(drawing::lastFrame().rasterised, 0) << "a captured frame is always sharp, and had to redo these";
}

TEST_F(Drawing, ABackdropFadesOverTheOneBefore) {
    Object& eye = scenes::active().get("Camera");
    eye.add<Backdrop>().picture = flag();
    // The backdrop added later lies on top, so its alpha is the share of blue over the red.
    auto& former = eye.add<Backdrop>();
    former.picture = Picture::fromBitmap(Bitmap(1, 1, blue));
    for (const float share : {1.f, 0.5f, 0.f}) {
        former.color.a = share;
        shoot();
        EXPECT_TRUE(shows(60, 190, blend(red, blue, share))) << share;
    }
}

TEST_F(Drawing, ACroppedBackdropStaysInPlaceAndIsNotMadeAnewAllThroughAResize) {
    auto& backdrop = scenes::active().get("Camera").add<Backdrop>();
    backdrop.picture = flag();
    // The picture is scaled to 200 by 200 to fill the width, leaving 100 rows to spare; 0.8 of
    // them are cut below. Red begins at row 100 of the picture, so at row 20 of the shot.
    backdrop.focus = {0.5f, 0.8f};
    loop::step();
    // Rows 80 to 180 of the picture's 200.
    frame = drawing::capture(side, 100);
    EXPECT_TRUE(shows(0, 19, green));
    EXPECT_TRUE(shows(0, 20, red));
    EXPECT_TRUE(shows(side - 1, 99, red));

    int rasterised = 0;
    // Twenty heights, from 100 to 195, share a single raster.
    for (int height = 100; height < side; height += 5) {
        drawing::drawFrame(side, height, drawing::Target::Offscreen);
        rasterised += drawing::lastFrame().rasterised;
    }
    EXPECT_EQ(rasterised, 1);
}

TEST_F(Drawing, ALargeBackdropComesTogetherFromItsBands) {
    scenes::active().get("Camera").add<Backdrop>().picture = flag();
    loop::step();
    frame = drawing::capture(2400, 1200);
    // The picture becomes 2400 square with its middle 1200 rows shown, so the colours meet at row
    // 600. The diagonal visits each row and spans the width, to meet a seam in either direction.
    for (int y = 0; y < 1200; ++y) ASSERT_TRUE(shows(y * 2, y, y < 600 ? green : red)) << y;
}

TEST_F(Drawing, AnOccluderSparesTrianglesAndChangesNoPixel) {
    Object& eye = scenes::active().get("Camera");
    eye.get<Camera>().orthographic = false;
    eye.add<Backdrop>().picture = flag();
    Occluder& occluder = eye.add<Occluder>();
    auto& pillar = place<MeshRenderer>({0.5f, 0, 0});
    pillar.mesh = meshes::cylinder(2, 1, 12, false).share();
    pillar.object().setScale({1, 5, 1});
    for (int i = 0; i < 9 * 9 * 9; ++i) {
        // Fills a 9 by 9 by 9 grid from -4 to 4 around the pillar: i = 100 gives (-3, -2, -3).
        auto& speck = place<SpriteRenderer>(Vec3(i % 9, i / 9 % 9, i / 81) - 4.f);
        speck.picture = Picture::disc();
        speck.size = Vec2(0.2f);
    }
    for (const Vec3 from : {Vec3(0, 0, -10), {7, 6, -6}, {-3, -5, 9}}) {
        eye.setPosition(from).lookAt({0, 1, 0});
        // Cleared first, so that the picture and triangle count to compare with come from a frame
        // without occlusion.
        occluder.pillar = {};
        shoot();
        shoot();
        const Bitmap plain = frame;
        const int triangles = drawing::lastFrame().triangles;
        occluder.pillar = pillar;
        shoot();
        EXPECT_LT(drawing::lastFrame().triangles, triangles);
        // Compared byte by byte, allowing for slight differences in shade.
        EXPECT_TRUE(std::ranges::equal(frame.rgba, plain.rgba, [](int a, int b) { return std::abs(a - b) < 8; }));
    }
}

TEST_F(Drawing, TheWallBetweenTwoTilesIsDrawnOnlyOnceTheyPart) {
    // From the right, so that the tiles' right walls are turned to the eye.
    scenes::active().get("Camera").setPosition({10, 0, -10}).lookAt({0, 0, 0});
    const auto tile = [&](float x) -> MeshRenderer& {
        auto& made = place<MeshRenderer>({x, 0, 1});
        made.mesh = meshes::box(Vec3(2)).share();
        made.material = {.tint = x < 0 ? blue : red, .lit = false};
        made.isTile = true;
        made.smoothEdges = false;
        return made;
    };
    tile(-1);
    MeshRenderer& right = tile(1);
    shoot();
    // Both fronts and the right tile's outer wall, two triangles each. The left tile's right wall
    // touches its neighbour and is left out.
    EXPECT_EQ(drawing::lastFrame().triangles, 6) << "two faces and the outer wall";

    // Lowered this far, the right tile bares the upper part of that wall, where the pixel is read.
    right.object().setPosition({1, -1.5f, 1});
    shoot();
    EXPECT_TRUE(shows(110, 110, blue));
    right.object().setPosition({1, 0, 1});
    // A neighbour that can be seen through must not hide the wall either, though the tiles touch
    // again.
    right.color.a = 0.01f;
    shoot();
    EXPECT_TRUE(shows(110, 110, blue));
}

TEST_F(Drawing, AFullAtlasStaysCorrectAndGoesBackToOneDrawCall) {
    std::vector<Picture> pictures;
    for (int i = 0; i < 150; ++i) pictures.push_back(Picture::fromBitmap(Bitmap(side, side, i % 2 ? blue : red)));
    drawing::setOverlay([&](Painter& painter) {
        // Each picture is one pixel further right and covers the one before, so column i shows
        // picture i.
        for (int i = 0; i < std::ssize(pictures); ++i) painter.draw(pictures[i], {{i, 0}, {i + side, side}});
    });
    for (int round = 0; round < 2; ++round) {
        shoot();
        for (int i = 0; i < std::ssize(pictures); ++i) ASSERT_TRUE(shows(i, 50, i % 2 ? blue : red)) << i;
        // The first round can't manage with one draw call. The second, with the same pictures,
        // must.
        EXPECT_EQ(drawing::lastFrame().drawCalls == 1, round == 1);
    }
}
