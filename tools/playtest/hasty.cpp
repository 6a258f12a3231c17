/*
 * Plays each chosen level with several seeds in worker jobs and sums up the results. Every play
 * returns its deeds as JSON text, with the breach and the script when it failed. The scripts go to
 * the standard output and the report to the error stream, so they can be kept apart.
 */
#include "playtest/hasty.h"

#include "playtest/hasty_player.h"
#include "playtest/workers.h"

#include <nlohmann/json.hpp>

using nlohmann::json;

namespace {

constexpr int defaultSeeds = 3;

// A failure becomes part of the answer, so the deeds done before it still count.
std::string playOnce(LevelId level, int seed) {
    HastyPlayer player(level, seed);
    json answer;
    try {
        player.play();
    } catch (const std::exception& failure) {
        answer = {{"breach", failure.what()}, {"script", player.script}};
    }
    answer["deeds"] = player.deeds;
    return answer.dump();
}

} // namespace

int runHasty(const Arguments& arguments) {
    const LevelChoice choice(arguments, defaultSeeds, 1);
    // With three seeds, play 7 is the level at index 2 with the first seed plus 1.
    const auto levelOf = [&](int play) { return choice.levels[play / choice.seeds]; };
    const auto seedOf = [&](int play) { return choice.firstSeed + play % choice.seeds; };
    const int plays = static_cast<int>(choice.levels.size()) * choice.seeds;
    const auto answers =
        workers::run(plays, choice.jobs, [&](int play) { return playOnce(levelOf(play), seedOf(play)); });

    int failures = 0;
    std::map<std::string, int> deeds;
    for (int play = 0; play < plays; ++play) {
        // A play without an answer counts as a crash; it has no deeds and no script to print.
        const json answer = answers[play] ? json::parse(*answers[play]) : json{{"breach", "the game crashed"}};
        for (const auto& [deed, count] : answer.value("deeds", std::map<std::string, int>())) deeds[deed] += count;
        if (!answer.contains("breach")) continue;
        ++failures;
        const std::string heading =
            fmt::format("{}, seed {}: {}", levelOf(play).title(), seedOf(play), answer.value("breach", ""));
        fmt::print(stderr, "{}\n", heading);
        // Only the first line of the heading follows the "#", since further lines would land in
        // the script as commands.
        fmt::print("# {}\n{}\n", heading.substr(0, heading.find('\n')), answer.value("script", ""));
    }
    std::fflush(stdout);
    for (const auto& [deed, count] : deeds) fmt::print(stderr, "{:>8} {}\n", count, deed);
    fmt::print(stderr, "{} plays, {} failed\n", plays, failures);
    return failures == 0 ? 0 : 1;
}
