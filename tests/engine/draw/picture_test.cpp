/*
 * Checks how pictures are found, measured and drawn, and how bitmaps are coded and decoded. The
 * picture tests go through the asset store, partly with substituted files, and watch the log for
 * errors. The bitmap tests damage good files byte by byte to see that the decoder refuses them.
 */
#include "engine/draw/bitmap.h"
#include "engine/draw/picture.h"
#include "engine/draw/picture_source.h"
#include "platform/assets.h"
#include "platform/files.h"
#include "platform/log.h"

#include <gmock/gmock.h>

#include <filesystem>

TEST(Picture, TakesItsSizeFromTheArtAndReportsWhatIsMissing) {
    std::vector<std::string> errors;
    // The sink writes to a local list, so the former sink must be back before this test returns.
    const LogSink before = setLogSink([&](LogLevel level, std::string_view line) {
        if (level == LogLevel::Error) errors.emplace_back(line);
    });
    platform::assets().substitute("art/test/wide.svg",
                                  R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 80 20"/>)");
    platform::assets().substitute("art/test/torn.svg", "<svg");

    EXPECT_EQ(Picture("test/wide").size(), Vec2(80, 20));
    EXPECT_EQ(Picture("test/wide"), Picture("test/wide"));
    EXPECT_FALSE(Picture(""));
    // Naming a missing file is enough to log it, while the empty name above logs nothing.
    const Picture missing = "test/nowhere";
    Picture("test/torn").size();
    setLogSink(before);
    EXPECT_THAT(errors, testing::ElementsAre(testing::HasSubstr("art/test/nowhere.svg"),
                                             testing::HasSubstr("art/test/torn.svg")));
}

TEST(Picture, AllTheArtCanBeReadAndShowsSomething) {
    int pieces = 0;
    for (const auto& file : std::filesystem::recursive_directory_iterator("assets/art")) {
        if (file.path().extension() != ".svg") continue;
        ++pieces;
        const std::string name = file.path().lexically_relative("assets/art").replace_extension();
        EXPECT_TRUE(Picture(name).source()->rasterise(32, 32).rgba != Bitmap(32, 32).rgba) << name << " is blank";
        // Each `opacity` is painted on a layer as large as the picture: a tenth of a second on a large screen.
        if (name.starts_with("Backgrounds/") || name.starts_with("scenery/backdrop_")) {
            // The blank in the search keeps fill-opacity and stroke-opacity from matching, as a
            // hyphen precedes the word there.
            EXPECT_EQ(platform::assets().read("art/" + name + ".svg")->find(" opacity="), std::string::npos)
                << name << " should use fill-opacity or stroke-opacity";
        }
    }
    EXPECT_GT(pieces, 0);
}

TEST(Bitmap, SurvivesPngAndRefusesDamagedFiles) {
    Bitmap bitmap(3, 2, Color::hex(0x3b9cf0));
    bitmap.setPixel(2, 1, Color::hex(0xff0000));
    std::string png = bitmap.encodePng();
    EXPECT_EQ(Bitmap::decode(png).value().rgba, bitmap.rgba);
    // The box reaches far beyond the 3 by 2 bitmap, so only the one red pixel is left of it.
    EXPECT_EQ(bitmap.cropped({{2, 1}, {9, 9}}).rgba, (std::vector<std::uint8_t>{255, 0, 0, 255}));

    EXPECT_FALSE(Bitmap::decode(png.substr(0, png.size() / 2)));
    EXPECT_FALSE(Bitmap::decode("<html>Not found, and no picture either</html>"));
    // Bytes 16 to 19 of a PNG hold the width, high byte first, so 3 becomes 0x7f0003.
    png[17] = '\x7f';
    EXPECT_FALSE(Bitmap::decode(png)) << "millions of pixels wide";
    EXPECT_FALSE(Bitmap::decode(Bitmap(4096, 1).encodePng())) << "whole, but larger than any portrait";
}

TEST(Bitmap, ReadsJpegAndGifOfASaneSize) {
    for (const std::string format : {"jpg", "gif"}) {
        const auto bitmap = Bitmap::decode(platform::readWholeFile("tests/engine/draw/red." + format).value());
        ASSERT_TRUE(bitmap) << format;
        EXPECT_EQ(std::pair(bitmap->width, bitmap->height), std::pair(3, 2));
        // JPEG is lossy, hence the tolerance around pure red.
        EXPECT_NEAR(bitmap->pixel(2, 1).r - bitmap->pixel(2, 1).b, 1, 0.02f) << format;
    }
    std::string gif = platform::readWholeFile("tests/engine/draw/red.gif").value();
    // A comma opens a GIF's image descriptor. Left and top take four bytes, then comes the width,
    // low byte first, so this sets its high byte.
    gif[gif.find(',') + 6] = '\x7f';
    EXPECT_FALSE(Bitmap::decode(gif)) << "a huge frame in a small picture";
}
