/*
 * Plays each chosen level with many seeds, spread over workers, and reports how the plays ended.
 * In a worker, playLevel counts the trials of one level in a Tally and sends the counts back as
 * JSON. The caller prints one CSV row per level to stdout, and report sums the rows into groups on
 * stderr. The exit status tells whether a level is broken, not whether it is hard.
 */
#include "playtest/levels.h"

#include "playtest/level_trial.h"
#include "playtest/workers.h"

#include <fmt/ranges.h>
#include <nlohmann/json.hpp>

#include <algorithm>
#include <map>

namespace {

using End = LevelTrial::End;

constexpr int defaultSeeds = 20;
/// For a level without a win. One that is won one time in five loses them all less than once in 500,000 runs.
constexpr int furtherSeeds = 60;
constexpr int lowestListed = 10;

/// How often each thing happened, in the plays of one level or of many.
struct Tally {
    // Keyed by the very words that the report prints, so a renamed key must change wherever it is
    // read, including the "lost" prefix that report looks for.
    std::map<std::string, int> counts;

    // A missing key reads as 0 and is not added, unlike with the map's own operator.
    int operator[](const std::string& what) const { return counts.contains(what) ? counts.at(what) : 0; }
    double percent(const std::string& part, const std::string& whole) const {
        // The whole is taken as at least 1, so a group without wins gives 0 % and no division by
        // zero. With 3 wins in 20 plays the win rate is 15.
        return 100.0 * (*this)[part] / std::max((*this)[whole], 1);
    }
    double winRate() const { return percent("wins", "plays"); }

    void add(const Tally& other) {
        for (const auto& [what, count] : other.counts) counts[what] += count;
    }

    void add(const LevelTrial& trial) {
        ++counts["plays"];
        switch (trial.end) {
        case End::Won: ++counts["wins"], ++counts[fmt::format("{} stars", trial.stars)]; break;
        case End::OutOfMoves: ++counts["lost to the moves"]; break;
        case End::Beaten: ++counts["lost to " + trial.cause]; break;
        case End::LeftShort: ++counts["lost to a goal out of reach"]; break;
        case End::Stuck: ++counts["stuck"]; break;
        case End::Error: ++counts["errors"]; break;
        }
        // The truth value is added as 0 or 1.
        counts["early wins"] += trial.wonEarly();
        counts["early wins of one star"] += trial.wonEarly() && trial.stars == 1;
    }
};

struct Row {
    LevelId level;
    Tally tally;
};

Tally playLevel(LevelId level, const LevelChoice& choice) {
    Tally tally;
    int seed = choice.firstSeed;
    for (; seed < choice.firstSeed + choice.seeds; ++seed) {
        const LevelTrial trial = LevelTrial::play(level, seed, choice.style);
        tally.add(trial);
        if (trial.end == End::Stuck || trial.end == End::Error)
            fmt::print(stderr, "{}, seed {}: {}\n", level.title(), seed,
                       trial.end == End::Stuck ? "stuck" : trial.cause);
    }
    // These stay out of the tally, since stopping at a win would flatter it.
    bool won = tally["wins"] > 0;
    // Goes on where the first loop stopped. With a first seed of 1 and 20 seeds, those were 1 to
    // 20, and these are 21 to 80 at most, ending at the first win.
    for (const int end = seed + furtherSeeds; !won && seed < end; ++seed)
        won = LevelTrial::play(level, seed, choice.style).won();
    // Here seed is one past the last play, so the difference is the number of plays: 81 - 1 = 80.
    if (!won) fmt::print(stderr, "{}: none of {} plays wins it\n", level.title(), seed - choice.firstSeed);
    // Held as 0 or 1 for each level, so a sum over levels counts those without a win.
    tally.counts["never won"] = !won;
    return tally;
}

std::string groupOf(LevelId level) {
    if (level.map != MapKind::Story) return std::string(nameOf(level.map));
    // Lessons past the story's end get a group of their own, so that they do not pass for further
    // worlds.
    return level.number > LevelId::storyLevels ? "later lessons" : fmt::format("world {}", level.world() + 1);
}

void summarise(std::string_view group, const Tally& sum) {
    fmt::print(
        stderr,
        "{}: {:.0f} % won; one, two and three stars in {:.0f}, {:.0f} and {:.0f} % of wins; one star in {:.0f} % "
        "of the {} with more than {} moves left\n",
        group, sum.winRate(), sum.percent("1 stars", "wins"), sum.percent("2 stars", "wins"),
        sum.percent("3 stars", "wins"), sum.percent("early wins of one star", "early wins"), sum["early wins"],
        LevelTrial::mostMovesForBombs);
}

/// Prints the figures by world, and answers the sum of all.
Tally report(std::vector<Row> rows) {
    Tally all;
    std::map<std::string, Tally> groups;
    for (const auto& [level, tally] : rows) {
        all.add(tally);
        groups[groupOf(level)].add(tally);
        // A beginner level also counts in its world, so the groups overlap. The sum of all is
        // therefore built from the rows and not from the groups.
        if (level.isForBeginners()) groups["first levels"].add(tally);
    }
    for (const auto& [group, sum] : groups) summarise(group, sum);
    summarise("all", all);

    // Rows of equal win rate keep the order in which the levels were chosen.
    std::ranges::stable_sort(rows, {}, [](const Row& row) { return row.tally.winRate(); });
    // The smaller of the two sizes is taken, since resize would otherwise fill a short list with
    // empty rows.
    rows.resize(std::min<std::size_t>(rows.size(), lowestListed));
    std::vector<std::string> lowest;
    lowest.reserve(rows.size());
    for (const auto& [level, tally] : rows)
        lowest.push_back(fmt::format("{} ({:.0f} %)", level.title(), tally.winRate()));
    fmt::print(stderr, "lowest: {}\n{} plays", fmt::join(lowest, ", "), all["plays"]);
    for (const auto& [what, count] : all.counts)
        if (what.starts_with("lost")) fmt::print(stderr, ", {} {}", count, what);
    fmt::print(stderr, "; {} stuck, {} errors\n", all["stuck"], all["errors"]);
    return all;
}

} // namespace

int runLevels(const Arguments& arguments) {
    const LevelChoice choice(arguments, defaultSeeds, 1);
    // The answer carries only the counts. Its index leads back to the level.
    const auto answers = workers::run(static_cast<int>(choice.levels.size()), choice.jobs, [&](int index) {
        return nlohmann::json(playLevel(choice.levels[index], choice).counts).dump();
    });

    std::vector<Row> rows;
    fmt::print("map,level,plays,wins,stuck,errors\n");
    for (std::size_t index = 0; index < answers.size(); ++index) {
        const LevelId level = choice.levels[index];
        // Stands for a level whose worker gave no answer: all its plays count as errors, so the
        // run fails. An answer replaces these counts altogether.
        Tally tally{{{"plays", choice.seeds}, {"errors", choice.seeds}}};
        if (answers[index]) nlohmann::json::parse(*answers[index]).get_to(tally.counts);
        fmt::print("{},{},{},{},{},{}\n", nameOf(level.map), level.number, tally["plays"], tally["wins"],
                   tally["stuck"], tally["errors"]);
        rows.push_back({level, tally});
    }
    // Pushes the table out before the report goes to stderr, so that the two stay in order when
    // they share a terminal.
    std::fflush(stdout);
    const Tally all = report(std::move(rows));
    // Plays lost to the moves or to a hazard do not fail the run. A single stuck play, error, goal
    // out of reach or level without a win does.
    return all["stuck"] + all["errors"] + all["never won"] + all["lost to a goal out of reach"] == 0 ? 0 : 1;
}
