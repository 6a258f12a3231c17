#include "playtest/bench.h"

#include "engine/draw/drawing.h"
#include "engine/screen.h"
#include "engine/time.h"
#include "platform/assets.h"
#include "playtest/bench_tower.h"
#include "playtest/board_play.h"
#include "playtest/driver.h"
#include "storage/level_template.h"

#include <fmt/ranges.h>
#include <sys/resource.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <fstream>

namespace {

constexpr int width = 540;
constexpr int height = 960;
constexpr std::size_t framesToDraw = 1200;
constexpr int bareFramesPerPause = 30;
constexpr int undrawnPlays = 20;

using Clock = std::chrono::steady_clock;

double millisecondsSince(Clock::time_point begin) {
    return std::chrono::duration<double, std::milli>(Clock::now() - begin).count();
}

template <class Work>
double millisecondsFor(Work work) {
    const auto begin = Clock::now();
    work();
    return millisecondsSince(begin);
}

double percentile(std::vector<double> samples, std::size_t percent) {
    std::ranges::sort(samples);
    return samples[(samples.size() - 1) * percent / 100];
}

void drawFrame() {
    drawing::drawFrame(screen::width(), screen::height(), drawing::Target::Offscreen);
    drawing::finish();
}

void drawBareFrame() {
    drawing::drawBareFrame(width, height);
    drawing::finish();
}

double residentMebibytes() {
    double pages = 0, resident = 0;
    std::ifstream("/proc/self/statm") >> pages >> resident;
    return resident * static_cast<double>(sysconf(_SC_PAGESIZE)) / (1 << 20);
}

void report(std::string_view name, double value) {
    fmt::print("{} {:.2f}\n", name, value);
}

/// Draws every step while it lives, and times it as a player waits for it: the game's logic and the finished picture.
/// Nothing is warmed up first, so what is seen for the first time counts too.
class FrameTimer {
public:
    explicit FrameTimer(Driver& driver) : game(driver) {
        game.draw = [this] {
            if (!lastEnd) lastEnd = Clock::now();
            drawFrame();
            frames.push_back(millisecondsSince(*lastEnd));
            drawCalls = std::max(drawCalls, drawing::lastFrame().drawCalls);
            lastEnd = Clock::now();
        };
    }
    ~FrameTimer() { game.draw = {}; }
    FrameTimer(const FrameTimer&) = delete;
    FrameTimer& operator=(const FrameTimer&) = delete;

    std::size_t count() const { return frames.size(); }

    /// Between two actions of the player: takes the yardstick, and keeps the bot's thinking out of the next frame.
    void pause() {
        for (int i = 0; i < bareFramesPerPause; ++i) bareFrames.push_back(millisecondsFor(drawBareFrame));
        lastEnd.reset();
    }

    void reportAs(std::string_view prefix) const {
        const double median = percentile(frames, 50);
        report(fmt::format("{}frame_ms", prefix), median);
        report(fmt::format("{}frame_ratio", prefix), median / percentile(bareFrames, 50));
        report(fmt::format("{}worst_frame_ratio", prefix), percentile(frames, 99) / median);
        // Bare frames are all alike, so their spread is what a busy machine adds to the figure above.
        report(fmt::format("{}noise_ratio", prefix), percentile(bareFrames, 99) / percentile(bareFrames, 50));
        fmt::print("{}draw_calls {}\n", prefix, drawCalls);
    }

private:
    Driver& game;
    std::vector<double> frames, bareFrames;
    std::optional<Clock::time_point> lastEnd;
    int drawCalls = 0;
};

/// Until the level's first picture is finished.
double timeLevelLoad(Driver& game, int level) {
    return millisecondsFor([&] {
        boardPlay::loadLevel(game, level);
        drawFrame();
    });
}

void benchBoard(Driver& game, int level) {
    FrameTimer timer(game);
    boardPlay::waitForBoard(game);
    while (timer.count() < framesToDraw) {
        timer.pause();
        if (boardPlay::result() != boardPlay::Result::Playing || !boardPlay::playMove(game))
            boardPlay::enterLevel(game, level);
    }
    timer.reportAs("");
}

void benchLogic(Driver& game, int level) {
    double played = 0, spent = 0;
    for (int play = 0; play < undrawnPlays; ++play) {
        boardPlay::enterLevel(game, level);
        const double begin = gameTime::now();
        spent += millisecondsFor([&] { boardPlay::playToTheEnd(game); }) / 1000;
        played += gameTime::now() - begin;
    }
    report("logic_speed", played / spent);
}

/// The map in motion, through one world and into the next, and then its largest windows as they first open.
void benchMap(Driver& game) {
    game.goTo("Map");
    drawFrame();
    {
        FrameTimer timer(game);
        while (timer.count() < framesToDraw / 4) {
            timer.pause();
            game.run("wheel 270 500 2\n wait 0.15");
        }
        timer.reportAs("map_");
    }
    FrameTimer timer(game);
    for (const char* opener : {"AdventureTab", "StoreTab", "AlbumTab", "MenuTab", "SettingsButton"}) {
        timer.pause();
        game.tap(opener);
        game.wait(1.2f);
        game.press(Key::Back);
        game.wait(0.6f);
    }
    timer.reportAs("windows_");
}

/// The same ten levels over and over, so that the first round fills the caches and only a leak can grow afterwards.
void benchMemory(Driver& game, int level) {
    constexpr int round = 10;
    const auto load = [&](int count) {
        for (int i = 0; i < count; ++i) {
            timeLevelLoad(game, std::max(level - i % round, 1));
            boardPlay::waitForBoard(game);
            boardPlay::playMove(game);
            drawFrame();
        }
        return residentMebibytes();
    };
    const double before = load(2 * round);
    report("growth_mib_per_100_loads", load(100) - before);
}

/// From the loading screen until the board takes touches. Like the game on a slow machine, it draws one step in six.
double longestFrameEntering(Driver& game, MapKind map, int level) {
    constexpr int stepsPerFrame = 6;
    double longest = 0;
    int steps = 0;
    auto lastEnd = Clock::now();
    game.draw = [&] {
        if (++steps % stepsPerFrame != 0) return;
        drawFrame();
        longest = std::max(longest, millisecondsSince(lastEnd));
        lastEnd = Clock::now();
    };
    game.goTo("LoadingGame");
    game.wait(0.5f);
    boardPlay::enterLevel(game, level, map);
    game.draw = {};
    return longest;
}

/// One level of every world, the side maps' included, each with nothing rasterised beforehand.
void benchLargeScreen(Driver& game) {
    constexpr int worlds = 8, levelsPerWorld = 70, intoWorld = 5;
    std::vector<std::pair<MapKind, int>> levels{{MapKind::Event, intoWorld}, {MapKind::Extra, intoWorld}};
    for (int world = 0; world < worlds; ++world)
        levels.emplace_back(MapKind::Story, world * levelsPerWorld + intoWorld);

    game.resize(3840, 2160);
    game.wait(0.1f);
    std::vector<long> longest;
    for (const auto& [map, level] : levels) {
        drawing::release();
        // A window has its buffers before a level is entered.
        drawing::drawBareFrame(screen::width(), screen::height());
        drawing::finish();
        longest.push_back(std::lround(longestFrameEntering(game, map, level)));
    }
    fmt::print("entering_4k_ms_by_world {}\n", fmt::join(longest, ","));
    fmt::print("entering_4k_ms {}\n", std::ranges::max(longest));
}

} // namespace

int runBench(const Arguments& arguments) {
    const auto launched = Clock::now();
    platform::HeadlessMachine machine;
    Driver game;
    game.resize(width, height);
    if (!machine.window().beginFrame()) throw PlayFailure("this machine has no OpenGL ES 3 to draw with");
    game.start();
    drawFrame();
    report("first_frame_ms", millisecondsSince(launched));
    game.quit();

    const int level = arguments.size() > 0 ? arguments.integer(0) : benchTower::level;
    if (arguments.size() == 0)
        platform::assets().substitute(levelFiles::assetPath(levelFiles::nameOf(MapKind::Story, level)),
                                      benchTower::levelTemplate);
    fmt::print("level {}\n", level);
    game.runLine(fmt::format("progress {}", std::max(level, 30)));
    benchMap(game);
    report("level_load_ms", timeLevelLoad(game, level));
    benchBoard(game, level);
    benchLogic(game, level);
    benchMemory(game, level);
    rusage usage{};
    getrusage(RUSAGE_SELF, &usage);
    report("peak_mib", static_cast<double>(usage.ru_maxrss) / 1024);
    // After the peak, which is that of the small window.
    benchLargeScreen(game);
    return 0;
}
