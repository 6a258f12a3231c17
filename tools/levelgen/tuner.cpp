#include "levelgen/tuner.h"

#include "levelgen/designer.h"
#include "levelgen/progression.h"
#include "levelgen/validator.h"
#include "playtest/level_trial.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

namespace {

using End = LevelTrial::End;

constexpr int ampleMoves = 60;
constexpr int fewestMoves = 12;
/// Someone who is still reading and trying things wastes a few.
constexpr int fewestMovesInALesson = 18;
constexpr int mostMoves = 45;
constexpr int probePlays = 5;
constexpr int mostRounds = 40;
constexpr int roundsPerTake = 6;
/// What a level that nobody should lose gets on top of the bot's worst play.
constexpr float beginnersMargin = 1.35f;

/// The ending turns each move left into a power-up and fires all there are, though some go off in another's blast.
constexpr int pointsForPlacing = 200;
constexpr int pointsForFiring = 420;
/// The first story levels always end with this many.
constexpr int lastLevelWithFixedBonus = 3;
constexpr int fixedBonus = 10;
/// The shares of the bot's wins that stay below two stars and below three.
constexpr float belowTwoStars = 0.3f;
constexpr float belowThreeStars = 0.78f;
/// The second star's share of the third's points at most: any nearer, and their marks overlap on the score bar.
constexpr float mostForTwoStars = 0.85f;

/// The value that this share of further draws can be expected to stay within.
float quantile(std::vector<int> values, float share) {
    std::ranges::sort(values);
    const auto last = static_cast<float>(values.size() - 1);
    const float at = std::clamp(share * (last + 2) - 1, 0.f, last);
    const auto below = static_cast<std::size_t>(at);
    const auto above = std::min(below + 1, values.size() - 1);
    return std::lerp(static_cast<float>(values[below]), static_cast<float>(values[above]), at - std::floor(at));
}

class Rehearsal {
public:
    Rehearsal(const LevelPlan& plan, const LevelTemplate& level, int firstSeed)
        : plan(plan), draft(level), firstSeed(firstSeed) {
        draft.setData("moves", ampleMoves);
    }

    /// Plays on until there are that many plays, or one gets stuck.
    void playUpTo(int plays) {
        for (int seed = firstSeed + static_cast<int>(trials.size()); seed < firstSeed + plays && !stuck(); ++seed) {
            const LevelTrial& trial = trials.emplace_back(LevelTrial::rehearse(plan.id, seed, draft));
            if (trial.end == End::Error || trial.end == End::Stuck)
                fmt::print(stderr, "{}, seed {}: {}\n", plan.id.title(), seed, stuck() ? "stuck" : trial.error);
        }
    }

    bool stuck() const { return !trials.empty() && trials.back().end == End::Stuck; }

    /// Hazards may take their part of the planned losses. What strikes after the moves would have run out is no loss.
    bool tooDangerous() const {
        const auto beaten = std::ranges::count_if(trials, [&](const LevelTrial& trial) {
            return trial.end == End::Beaten && trial.movesNeeded <= plan.length * 3 / 2;
        });
        const int byChance = std::ssize(trials) <= probePlays ? 1 : 0;
        return static_cast<float>(beaten - byChance) > 0.6f * (1 - plan.winRate) * static_cast<float>(trials.size());
    }

    /// A lost play should be a near miss. Where many last beyond ample moves, the last goals are out of reach.
    bool drags() const {
        return std::ranges::count(trials, End::OutOfMoves, &LevelTrial::end) > 1 + std::ssize(trials) / 10;
    }

    bool isFlawed() const { return stuck() || tooDangerous() || drags(); }

    /// The planned length against that of the middling play, among those that no hazard cut short.
    float shortfall() const {
        std::vector<int> lengths;
        for (const LevelTrial& trial : trials)
            if (trial.end != End::Beaten) lengths.push_back(trial.movesNeeded);
        return lengths.empty() ? 1 : static_cast<float>(plan.length) / quantile(lengths, 0.5f);
    }

    /// The budget with which the bot wins as often as planned; more than ample when none does.
    int moves() const {
        std::vector<int> needs;
        needs.reserve(trials.size());
        for (const LevelTrial& trial : trials) needs.push_back(trial.won() ? trial.movesNeeded : 2 * ampleMoves);
        if (plan.winRate >= 1) return static_cast<int>(std::ceil(beginnersMargin * quantile(needs, 1)));
        // The neighbouring quantiles steady the estimate.
        const float reach = std::min(0.1f, (1 - plan.winRate) / 3);
        float sum = 0;
        for (const float share : {plan.winRate - reach, plan.winRate, plan.winRate + reach})
            sum += quantile(needs, share);
        return static_cast<int>(std::lround(sum / 3 - 0.3f));
    }

    TunedLevel result() const {
        const int budget = std::clamp(moves(), plan.id.isLesson() ? fewestMovesInALesson : 1, mostMoves);
        const bool fixed = plan.id.map == MapKind::Story && plan.id.number <= lastLevelWithFixedBonus;
        std::vector<int> scores;
        for (const LevelTrial& trial : trials) {
            if (!trial.won() || trial.movesNeeded > budget) continue;
            const int left = fixed ? fixedBonus : budget - trial.movesNeeded;
            scores.push_back(trial.points + left * pointsForPlacing + (left + trial.powerUps) * pointsForFiring);
        }
        if (scores.empty()) throw PlayFailure(plan.id.title() + ": the bot never wins");

        const auto hundreds = [](float points) { return static_cast<int>(points) / 100 * 100; };
        const int one = hundreds(static_cast<float>(budget * validator::pointsOfPoorestMove));
        const int three = std::max(hundreds(quantile(scores, belowThreeStars)), one + 200);
        const float furthest = mostForTwoStars * static_cast<float>(three);
        const int two = std::max(hundreds(std::min(quantile(scores, belowTwoStars), furthest)), one + 100);
        TunedLevel tuned{draft, {{one, two, three}, plan.hard}};
        tuned.level.setData("moves", budget);
        return tuned;
    }

private:
    const LevelPlan& plan;
    LevelTemplate draft;
    int firstSeed;
    std::vector<LevelTrial> trials;
};

/// Where the size has gone to an extreme, a colour more or less does the work instead.
void tradeSizeForColours(const LevelPlan& plan, Knobs& knobs) {
    const int colours = plan.colours + knobs.moreColours;
    const int change = knobs.size < 0.3f && colours > 3 ? -1 : knobs.size > 3 && colours < 5 ? 1 : 0;
    if (change == 0) return;
    knobs.moreColours += change;
    knobs.size = change < 0 ? 0.7f : 1.5f;
}

} // namespace

TunedLevel Tuner::design(const LevelPlan& plan) const {
    Knobs knobs;
    for (int round = 1; round <= mostRounds; ++round) {
        const LevelTemplate draft = designLevel(plan, knobs);
        if (!validator::faultsOf(draft).empty()) {
            ++knobs.take;
            knobs.size *= 0.95f;
            continue;
        }
        // The longer the search, the less choosy.
        const float slack = 1.25f + 0.05f * static_cast<float>(round);
        Rehearsal rehearsal(plan, draft, firstSeed);
        const auto isPromising = [&] {
            const float miss = rehearsal.shortfall();
            return !rehearsal.isFlawed() && miss < slack && miss > 1 / slack;
        };
        rehearsal.playUpTo(std::min(probePlays, plays));
        if (isPromising()) {
            rehearsal.playUpTo(plays / 2);
            if (!rehearsal.isFlawed()) rehearsal.playUpTo(plays);
            const int moves = rehearsal.moves();
            if (!rehearsal.isFlawed() && moves >= fewestMoves && moves <= mostMoves) return rehearsal.result();
            if (!rehearsal.tooDangerous()) knobs.size *= moves < fewestMoves ? 1.2f : 0.8f;
        } else {
            knobs.size *= std::clamp(rehearsal.shortfall(), 0.5f, rehearsal.drags() ? 0.85f : 1.8f);
        }
        if (rehearsal.tooDangerous()) knobs.danger *= 0.7f;
        if (rehearsal.stuck() || round % roundsPerTake == 0) ++knobs.take;
        tradeSizeForColours(plan, knobs);
    }
    throw PlayFailure(plan.id.title() + ": no drawing of its plan plays well");
}

TunedLevel Tuner::fit(const LevelPlan& plan, const LevelTemplate& level) const {
    Rehearsal rehearsal(plan, level, firstSeed);
    rehearsal.playUpTo(plays);
    if (rehearsal.stuck()) throw PlayFailure(plan.id.title() + ": the bot gets stuck");
    if (rehearsal.moves() > mostMoves) fmt::print(stderr, "{}: it is harder than planned\n", plan.id.title());
    return rehearsal.result();
}
