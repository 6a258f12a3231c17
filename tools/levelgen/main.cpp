// levelgen designs the levels, tunes them by two bots' plays of the real game, and checks them. It works on the
// repository's assets/TowerTemplates. Run it with no arguments to see what it can do.

#include "levelgen/endless.h"
#include "levelgen/features.h"
#include "levelgen/motifs.h"
#include "levelgen/progression.h"
#include "levelgen/tuner.h"
#include "levelgen/validator.h"
#include "platform/files.h"
#include "platform/headless/headless_machine.h"
#include "playtest/workers.h"

#include <fmt/ranges.h>

#include <algorithm>
#include <filesystem>
#include <map>

namespace {

constexpr int defaultPlays = 48;
/// Far from the seeds that `playtest levels` judges with.
constexpr int firstTuningSeed = 1000;
/// For the lines of the story's table that have no level.
constexpr StarTable::Level spareStars{{1000, 8000, 12000}};

// Resolved against the working directory, which is why the tool has to be run from the
// repository's root.
std::string pathOf(std::string_view name) {
    return std::filesystem::absolute("assets/" + levelFiles::assetPath(name));
}

// Throws rather than returning an empty text, so a caller never parses a file that could not be
// read.
std::string read(std::string_view name) {
    const std::optional<std::string> text = platform::readWholeFile(pathOf(name));
    if (!text) throw PlayFailure("cannot read " + pathOf(name));
    return *text;
}

void write(std::string_view name, const std::string& text) {
    if (!platform::files().write(pathOf(name), text)) throw PlayFailure("cannot write " + pathOf(name));
}

// Plans every level first and then drops those not chosen, so a level's plan does not depend on
// the choice. The order of the plans is kept.
std::vector<LevelPlan> plansOf(const LevelChoice& choice) {
    std::vector<LevelPlan> plans = planLevels();
    std::erase_if(plans, [&](const LevelPlan& plan) { return std::ranges::count(choice.levels, plan.id) == 0; });
    return plans;
}

/// A worker answers with the level's star line, and then its template.
std::string tune(const LevelPlan& plan, const Tuner& tuner, bool redraw) {
    const std::string name = plan.id.templateName();
    // Only a redrawn level that is no lesson skips the file on disk, so it can be designed before
    // its template exists. Lessons and plain tuning start from the template as it stands.
    const TunedLevel tuned =
        redraw && !plan.id.isLesson() ? tuner.design(plan) : tuner.fit(plan, LevelTemplate::parse(read(name), name));
    // The table holds this one level, so its text is a single line, and generate() cuts the answer
    // after the first newline.
    return StarTable{{tuned.stars}}.write() + tuned.level.write();
}

// The workers only send back text; all files are written here, after the last of them has
// answered. A level without an answer keeps its template and its stars, the rest go on, and the
// result is then 1.
int generate(const Arguments& arguments, bool redraw) {
    const LevelChoice choice(arguments, defaultPlays, firstTuningSeed);
    const std::vector<LevelPlan> plans = plansOf(choice);
    std::map<MapKind, StarTable> tables;
    // All three tables are read whatever the choice, because all three are written back. Reading
    // them first also lets a missing one stop the run before any level is played.
    for (const MapKind map : {MapKind::Story, MapKind::Event, MapKind::Extra})
        tables[map] = StarTable::parse(read(StarTable::nameOf(map)), StarTable::nameOf(map));
    const auto answers = workers::run(static_cast<int>(plans.size()), choice.jobs, [&](int index) {
        return tune(plans[index], {choice.seeds, choice.firstSeed}, redraw);
    });

    // Stands before the first write(), which goes through platform::files(), and lives until the
    // function returns.
    const platform::HeadlessMachine machine;
    // Fixes the number of lines, so that the index `number - 1` below has a place. Lines already
    // there are kept, missing ones get the spare stars, and surplus ones are cut.
    tables[MapKind::Story].levels.resize(LevelId::storyStarLines, spareStars);
    tables[MapKind::Event].levels.resize(LevelId::eventLevels, spareStars);
    tables[MapKind::Extra].levels.resize(LevelId::extraLevels, spareStars);
    for (std::size_t index = 0; index < plans.size(); ++index) {
        const LevelId level = plans[index].id;
        if (!answers[index]) {
            fmt::print(stderr, "{} stays as it was\n", level.title());
            continue;
        }
        // Counts the newline in: for a star line of 15 characters it is at index 15, lineEnd is
        // 16, and the template starts there.
        const std::size_t lineEnd = answers[index]->find('\n') + 1;
        tables[level.map].levels[level.number - 1] =
            StarTable::parse(answers[index]->substr(0, lineEnd), level.title()).levels.front();
        write(level.templateName(), answers[index]->substr(lineEnd));
    }
    for (const auto& [map, table] : tables) write(StarTable::nameOf(map), table.write());
    // These need no plays and ignore the choice, so each run of design or tune writes them again.
    for (const auto& [name, level] : designEndlessLevels()) write(name, level.write());
    return std::ranges::count(answers, false, &std::optional<std::string>::has_value) == 0 ? 0 : 1;
}

int list(const Arguments& arguments) {
    for (const LevelPlan& plan : plansOf(LevelChoice(arguments, defaultPlays, firstTuningSeed))) {
        std::vector<std::string_view> names;
        names.reserve(plan.features.size());
        for (const Feature* feature : plan.features) names.push_back(feature->name);
        // Only the branch taken is evaluated, so the motif of a lesson is never touched.
        const std::string what = plan.id.isLesson()
                                     ? "lesson"
                                     : fmt::format("{} | {}, {} rows, {} colours", fmt::join(names, " + "),
                                                   plan.motif->name, plan.rows, plan.colours);
        // The win rate is a share of one: 0.5 prints as `50 %`.
        fmt::print("{}: {} | {:.0f} %{}\n", plan.id.title(), what, 100 * plan.winRate, plan.hard ? ", hard" : "");
    }
    return 0;
}

int check() {
    const platform::HeadlessMachine machine;
    const std::vector<std::string> faults = validator::faultsOfShippedLevels();
    for (const std::string& fault : faults) fmt::print(stderr, "{}\n", fault);
    return faults.empty() ? 0 : 1;
}

constexpr const char* usage = R"(Run it from the repository's root.
levelgen design [CHOICE]  draw the levels anew, also those made by hand, and tune them; only lessons keep their towers
levelgen tune [CHOICE]    set only the moves and the stars of the towers as they are
levelgen plan [CHOICE]    list what each level is about
levelgen check            refuse levels that are missing or cannot be won

CHOICE is [--map story|event|extra] [--seeds N] [--first-seed N] [--jobs N] [FROM TO]. Both players always play.
)";

} // namespace

int main(int count, char** words) {
    const std::string_view mode = count > 1 ? words[1] : "";
    // Skips the program's name and the mode. For `levelgen tune 5 9` count is 4 and the range
    // holds `5` and `9`; without a mode, min() makes it empty instead of starting past the end.
    const Arguments arguments({words + std::min(count, 2), words + count});
    try {
        if (mode == "design" || mode == "tune") return generate(arguments, mode == "design");
        if (mode == "plan") return list(arguments);
        if (mode == "check") return check();
        // The text serves as the format string itself, so a brace put into it would have to be
        // doubled.
        fmt::print(stderr, usage);
        return 2;
    } catch (const std::exception& failure) {
        fmt::print(stderr, "levelgen: {}\n", failure.what());
        return 1;
    }
}
