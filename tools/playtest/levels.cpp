#include "playtest/levels.h"

#include "playtest/level_trial.h"
#include "playtest/workers.h"

#include <fmt/format.h>

#include <algorithm>
#include <map>
#include <sstream>

namespace {

constexpr int defaultSeeds = 20;

struct Tally {
    int plays = 0;
    int wins = 0;
    int stuck = 0;
    int errors = 0;
    int threeStars = 0;
};

std::string playLevel(LevelId level, const LevelChoice& choice) {
    Tally tally;
    for (int seed = choice.firstSeed; seed < choice.firstSeed + choice.seeds; ++seed) {
        const LevelTrial trial = LevelTrial::play(level, seed);
        const bool stuck = trial.end == LevelTrial::End::Stuck;
        const bool failed = trial.end == LevelTrial::End::Error;
        tally.wins += trial.won();
        tally.stuck += stuck;
        tally.errors += failed;
        tally.threeStars += trial.won() && trial.stars == 3;
        if (stuck || failed)
            fmt::print(stderr, "{}, seed {}: {}\n", level.title(), seed, stuck ? "stuck" : trial.error);
    }
    return fmt::format("{} {} {} {}", tally.wins, tally.stuck, tally.errors, tally.threeStars);
}

Tally readTally(const std::optional<std::string>& answer, int plays) {
    if (!answer) return {.plays = plays, .errors = plays};
    Tally tally{.plays = plays};
    std::istringstream(*answer) >> tally.wins >> tally.stuck >> tally.errors >> tally.threeStars;
    return tally;
}

std::string groupOf(LevelId level) {
    if (level.map != MapKind::Story) return std::string(nameOf(level.map));
    return level.number > LevelId::storyLevels ? "later lessons" : fmt::format("world {}", level.world() + 1);
}

void summarise(const std::string& group, const std::vector<Tally>& tallies) {
    const auto sum = [&](int Tally::*field) {
        int total = 0;
        for (const Tally& tally : tallies) total += tally.*field;
        return total;
    };
    const auto percent = [](int part, int whole) { return 100.0 * part / std::max(whole, 1); };
    const Tally worst = std::ranges::min(tallies, {}, &Tally::wins);
    fmt::print(stderr, "{}: {:.0f} % won, at least {:.0f} %; three stars in {:.0f} % of wins; {} stuck, {} errors\n",
               group, percent(sum(&Tally::wins), sum(&Tally::plays)), percent(worst.wins, worst.plays),
               percent(sum(&Tally::threeStars), sum(&Tally::wins)), sum(&Tally::stuck), sum(&Tally::errors));
}

} // namespace

int runLevels(const Arguments& arguments) {
    const LevelChoice choice(arguments, defaultSeeds, 1);
    const auto answers = workers::run(static_cast<int>(choice.levels.size()), choice.jobs,
                                      [&](int index) { return playLevel(choice.levels[index], choice); });

    bool sound = true;
    std::map<std::string, std::vector<Tally>> groups;
    fmt::print("map,level,plays,wins,stuck,errors\n");
    for (std::size_t index = 0; index < answers.size(); ++index) {
        const LevelId level = choice.levels[index];
        const Tally tally = groups[groupOf(level)].emplace_back(readTally(answers[index], choice.seeds));
        fmt::print("{},{},{},{},{},{}\n", nameOf(level.map), level.number, tally.plays, tally.wins, tally.stuck,
                   tally.errors);
        sound = sound && tally.stuck == 0 && tally.errors == 0;
    }
    std::fflush(stdout);
    for (const auto& [group, tallies] : groups) summarise(group, tallies);
    return sound ? 0 : 1;
}
