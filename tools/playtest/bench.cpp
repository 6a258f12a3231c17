#include "playtest/bench.h"

#include "board/obstacles/item_codes.h"
#include "engine/draw/drawing.h"
#include "engine/time.h"
#include "playtest/board_play.h"
#include "playtest/driver.h"
#include "storage/goals.h"
#include "storage/level_template.h"

#include <sys/resource.h>

#include <algorithm>
#include <chrono>

namespace {

constexpr int width = 540;
constexpr int height = 960;
constexpr std::size_t framesToDraw = 600;
constexpr int undrawnPlays = 20;

/// The items on the tower at the start, times the invaders of a wave.
int crowdOf(const LevelTemplate& level) {
    int items = 0;
    for (const LevelTemplate::Row& row : level.tower)
        for (const int code : row) items += itemOfCode(code / 10, code % 10).has_value();
    int asked = 0;
    for (const goals::Kind& kind : goals::all()) asked += std::max(level.initialAmount(kind.key), 0);
    const auto spawners = static_cast<int>(level.spawners().size());
    const int wave = spawners > 0 ? spawners : level.data("numChars") / std::max(level.data("waves"), 1);
    // The amounts count the items that cells have placed.
    return std::max(items, asked) * wave;
}

int mostCrowdedLevel() {
    int most = 0, choice = 1;
    for (int number = 1; const auto level = levelFiles::load(levelFiles::nameOf(MapKind::Story, number)); ++number)
        if (const int crowd = crowdOf(*level); crowd > most) most = crowd, choice = number;
    return choice;
}

template <class Work>
double millisecondsFor(Work work) {
    const auto begin = std::chrono::steady_clock::now();
    work();
    return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - begin).count();
}

double percentile(std::vector<double> samples, std::size_t percent) {
    std::ranges::sort(samples);
    return samples[(samples.size() - 1) * percent / 100];
}

double timeFrame() {
    return millisecondsFor([] {
        drawing::drawFrame(width, height, drawing::Target::Offscreen);
        drawing::finish();
    });
}

double timeBareFrame() {
    return millisecondsFor([] {
        drawing::drawBareFrame(width, height);
        drawing::finish();
    });
}

void report(std::string_view name, double value) {
    fmt::print("{} {:.2f}\n", name, value);
}

void benchDrawing(Driver& game, int level) {
    std::vector<double> frames, bareFrames;
    int drawCalls = 0;
    boardPlay::waitForBoard(game);
    // The first frames rasterise the level's pictures.
    for (int warmUp = 0; warmUp < 30; ++warmUp) timeFrame();
    game.draw = [&] {
        frames.push_back(timeFrame());
        drawCalls = std::max(drawCalls, drawing::lastFrame().drawCalls);
        bareFrames.push_back(timeBareFrame());
    };
    while (frames.size() < framesToDraw)
        if (boardPlay::result() != boardPlay::Result::Playing || !boardPlay::playMove(game))
            boardPlay::enterLevel(game, level);
    game.draw = {};
    report("frame_ratio", percentile(frames, 50) / percentile(bareFrames, 50));
    report("worst_frame_ratio", percentile(frames, 99) / percentile(frames, 50));
    report("draw_calls", drawCalls);
}

/// The map in motion, through one world and into the next.
void benchMap(Driver& game) {
    std::vector<double> frames, bareFrames;
    game.run("scene Map\n wait 1");
    for (int warmUp = 0; warmUp < 30; ++warmUp) timeFrame();
    game.draw = [&] {
        frames.push_back(timeFrame());
        bareFrames.push_back(timeBareFrame());
    };
    while (frames.size() < framesToDraw / 2) game.run("wheel 270 500 2\n wait 0.15");
    game.draw = {};
    report("map_frame_ratio", percentile(frames, 50) / percentile(bareFrames, 50));
    report("map_worst_frame_ratio", percentile(frames, 99) / percentile(frames, 50));
}

void benchLogic(Driver& game, int level) {
    std::vector<double> loads;
    double played = 0, spent = 0;
    for (int play = 0; play < undrawnPlays; ++play) {
        loads.push_back(millisecondsFor([&] { boardPlay::loadLevel(game, level); }));
        boardPlay::waitForBoard(game);
        const double begin = gameTime::now();
        spent += millisecondsFor([&] { boardPlay::playToTheEnd(game); }) / 1000;
        played += gameTime::now() - begin;
    }
    report("logic_speed", played / spent);
    report("level_load_ms", percentile(loads, 50));
}

} // namespace

int runBench(const Arguments& arguments) {
    platform::HeadlessMachine machine;
    const int level = arguments.size() > 0 ? arguments.integer(0) : mostCrowdedLevel();
    fmt::print("level {}\n", level);
    Driver game;
    game.resize(width, height);
    game.runLine(fmt::format("progress {}", std::max(level, 30)));
    if (!machine.window().beginFrame()) throw PlayFailure("this machine has no OpenGL ES 3 to draw with");
    boardPlay::loadLevel(game, level);
    const double firstFrame = timeFrame();

    benchDrawing(game, level);
    benchLogic(game, level);
    benchMap(game);
    report("first_frame_ms", firstFrame);
    rusage usage{};
    getrusage(RUSAGE_SELF, &usage);
    report("peak_mib", static_cast<double>(usage.ru_maxrss) / 1024);
    return 0;
}
