#include "levelgen/tuner.h"

#include "levelgen/designer.h"
#include "levelgen/progression.h"
#include "levelgen/rehearsal.h"
#include "levelgen/stars.h"
#include "levelgen/validator.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

namespace {

using End = LevelTrial::End;

constexpr int fewestMoves = 12;
/// Someone who is still reading and trying things wastes a few.
constexpr int fewestMovesInALesson = 18;
constexpr int mostMoves = 45;
constexpr int ampleMoves = 55;
constexpr int probePlays = 5;
/// What a level that nobody should lose gets on top of the thorough player's worst play.
constexpr float beginnersMargin = 1.35f;
/// The casual player is promised 15 % of every level, and half of those in which it is learning. These floors lie above
/// that, so that the promise also holds over a few dozen plays.
constexpr float usualFloor = 0.25f;
constexpr float learnersFloor = 0.62f;
/// A level that is meant to be easy is so for both: the floor lies no further below the thorough player's rate.
constexpr float widestGap = 0.42f;
/// By how many standard errors the casual player's wins must lie above its floor.
constexpr float certainty = 2.3f;

constexpr float firstFiller = 1.3f;
constexpr int roundsPerTake = 6;
/// A search grows less choosy with the plays that it has spent, and after this many it simplifies its plan.
constexpr int patience = 500;

enum class Verdict {
    Fine,
    OffLength,
    TooShort,
    TooLong,
    TooDangerous,
    Unfair, ///< The moves that the casual player needs would make it too easy for the thorough one.
    Broken,
};

/// One drawing on trial. Plays are dear, so it is judged after a few, and again after more.
class Audition {
public:
    Audition(const LevelPlan& plan, const LevelTemplate& draft, int firstSeed)
        : plan(plan), draft(draft), thorough(plan.id, draft, bot::Style::Thorough, firstSeed),
          casual(plan.id, draft, bot::Style::Casual, firstSeed) {}

    /// `weariness` runs from 0 to 1 as the search goes on.
    Verdict judge(int plays, float weariness) {
        thorough.playUpTo(std::min(probePlays, plays), ampleMoves);
        if (const Verdict flaw = findFlaw(); flaw != Verdict::Fine) return flaw;
        if (const float slack = 1.3f + 2 * weariness; shortfall() > slack || shortfall() < 1 / slack)
            return Verdict::OffLength;

        for (const int count : {plays / 4, plays / 2, plays}) {
            const bool last = count == plays;
            thorough.playUpTo(count, ampleMoves);
            if (const Verdict flaw = findFlaw(); flaw != Verdict::Fine) return flaw;
            casual.playUpTo(count, mostMoves);
            // Until the last, the casual player is asked only for what it may yet reach.
            int budget = moves(last ? plays : 4 * plays);
            if (last && budget > thoroughMoves() && budget <= mostMoves) {
                casual.playUpTo(2 * plays, std::min(budget + 2, mostMoves));
                budget = moves(2 * plays);
            }
            if (const Verdict flaw = findFlaw(); flaw != Verdict::Fine) return flaw;
            if (budget > mostMoves) return casualIsBeaten() ? Verdict::TooDangerous : Verdict::TooLong;
            if (last && budget < fewestMoves) return Verdict::TooShort;
            const float allowed = plan.winRate + (plan.leeway + (last ? 0 : 0.05f)) + 0.5f * weariness;
            if (budget > thoroughMoves() && thorough.wonWith(budget) > allowed)
                return casualIsBeaten() ? Verdict::TooDangerous : Verdict::Unfair;
        }
        return Verdict::Fine;
    }

    /// For a tower that must be taken as it is.
    void playOut(int plays) {
        thorough.playUpTo(plays, ampleMoves);
        casual.playUpTo(2 * plays, mostMoves);
        if (thorough.isBroken() || casual.isBroken())
            throw PlayFailure(plan.id.title() + ": a play gets stuck, or is left short of a goal");
        if (casualMoves(casual.plays()) > mostMoves)
            throw PlayFailure(fmt::format("{}: the casual player wins only {:.0f} % with {} moves", plan.id.title(),
                                          100 * casual.wonWith(mostMoves), mostMoves));
        if (thoroughMoves() > mostMoves) fmt::print(stderr, "{}: it is harder than planned\n", plan.id.title());
    }

    int playsSpent() const { return thorough.plays() + casual.plays(); }

    /// The planned length against that of the middling play, among those that no hazard cut short.
    float shortfall() const {
        std::vector<int> lengths;
        for (const LevelTrial& trial : thorough.trials())
            if (trial.end != End::Beaten) lengths.push_back(trial.movesNeeded);
        return lengths.empty() ? 1 : static_cast<float>(plan.length) / quantile(lengths, 0.5f);
    }

    TunedLevel result() const {
        const int budget = std::clamp(moves(casual.plays()), plan.id.isLesson() ? fewestMovesInALesson : 1, mostMoves);
        TunedLevel tuned{draft, starsFor(plan, budget, thorough, casual)};
        tuned.level.setData("moves", budget);
        return tuned;
    }

private:
    Verdict findFlaw() const {
        if (thorough.isBroken() || casual.isBroken()) return Verdict::Broken;
        // Hazards may take their part of the planned losses, and among a few plays one more by chance.
        const float byChance = thorough.plays() <= 2 * probePlays ? 1 / static_cast<float>(thorough.plays()) : 0;
        if (thorough.beatenWithin(plan.length * 3 / 2) > 0.6f * (1 - plan.winRate) + byChance + 0.001f)
            return Verdict::TooDangerous;
        // A lost play should be a near miss. Where many last beyond ample moves, the last goals are out of reach.
        const auto dragged = std::ranges::count(thorough.trials(), End::OutOfMoves, &LevelTrial::end);
        return dragged > 1 + thorough.plays() / 8 ? Verdict::TooLong : Verdict::Fine;
    }

    float casualFloor() const { return plan.learning ? learnersFloor : std::max(usualFloor, plan.winRate - widestGap); }
    bool casualIsBeaten() const { return casual.beatenWithin(mostMoves) > (1 - casualFloor()) / 2; }

    /// The budget with which the thorough player wins as often as planned.
    int thoroughMoves() const {
        const std::vector<int> needs = thorough.needs();
        if (plan.winRate >= 1) return static_cast<int>(std::ceil(beginnersMargin * quantile(needs, 1)));
        // The neighbouring quantiles steady the estimate.
        const float reach = std::min(0.1f, (1 - plan.winRate) / 3);
        float sum = 0;
        for (const float share : {plan.winRate - reach, plan.winRate, plan.winRate + reach})
            sum += quantile(needs, share);
        return static_cast<int>(std::lround(sum / 3 - 0.3f));
    }

    /// The least budget at which the casual player's share of wins would prove its floor, over that many plays.
    int casualMoves(int plays) const {
        const float floor = casualFloor();
        const float proof = floor + certainty * std::sqrt(floor * (1 - floor) / static_cast<float>(plays));
        int budget = 1;
        while (budget <= mostMoves && casual.wonWith(budget) < std::min(proof, 1.f)) ++budget;
        return budget;
    }

    int moves(int casualPlays) const { return std::max(thoroughMoves(), casualMoves(casualPlays)); }

    const LevelPlan& plan;
    LevelTemplate draft;
    Rehearsal thorough;
    Rehearsal casual;
};

void turn(Knobs& knobs, Verdict verdict, float shortfall) {
    const auto resize = [&](float factor) { knobs.size *= factor, knobs.filler *= factor; };
    switch (verdict) {
    case Verdict::Fine: break;
    case Verdict::OffLength: resize(std::clamp(shortfall, 0.5f, 1.8f)); break;
    case Verdict::TooShort: resize(1.25f); break;
    case Verdict::TooLong: resize(std::clamp(shortfall, 0.5f, 0.8f)); break;
    case Verdict::TooDangerous: knobs.danger *= 0.7f; break;
    case Verdict::Unfair:
        // Seeing all round counts for most in the hunt for obstacles, and for least in collecting cubes.
        knobs.size *= 0.75f;
        knobs.filler = std::max(knobs.filler * 1.15f, firstFiller);
        break;
    case Verdict::Broken: ++knobs.take; break;
    }
}

/// Where the size has gone to an extreme, a colour more or less does the work instead.
void tradeSizeForColours(const LevelPlan& plan, Knobs& knobs) {
    const int colours = plan.colours + knobs.moreColours;
    const int change = knobs.size + knobs.filler < 0.3f && colours > 3 ? -1 : knobs.size > 3 && colours < 5 ? 1 : 0;
    if (change == 0) return;
    knobs.moreColours += change;
    knobs.size = change < 0 ? 0.7f : 1.5f;
}

/// None when the patience has run out.
std::optional<TunedLevel> search(const LevelPlan& plan, Knobs knobs, const Tuner& tuner) {
    std::vector<LevelTemplate> tried;
    for (int round = 1, spent = 0; spent < patience; ++round) {
        const LevelTemplate draft = designLevel(plan, knobs);
        const bool sound = validator::faultsOf(draft).empty();
        if (!sound || std::ranges::count(tried, draft) > 0) {
            ++knobs.take;
            if (!sound) knobs.size *= 0.95f;
            spent += probePlays;
            continue;
        }
        tried.push_back(draft);
        Audition audition(plan, draft, tuner.firstSeed);
        const Verdict verdict = audition.judge(tuner.plays, static_cast<float>(spent) / patience);
        spent += audition.playsSpent();
        if (verdict == Verdict::Fine) return audition.result();
        turn(knobs, verdict, audition.shortfall());
        if (round % roundsPerTake == 0) ++knobs.take;
        tradeSizeForColours(plan, knobs);
    }
    return std::nullopt;
}

} // namespace

TunedLevel Tuner::design(const LevelPlan& plan) const {
    LevelPlan simpler = plan;
    for (int attempt = 0;; ++attempt) {
        if (auto tuned = search(simpler, {.take = attempt * patience}, *this)) return *tuned;
        // A level's last obstacle is what it is about, so that gets a second search.
        if (attempt == 0 && simpler.obstacleCount() == 1) continue;
        fmt::print(stderr, "{}: its plan is made simpler\n", plan.id.title());
        simpler.simplify();
    }
}

TunedLevel Tuner::fit(const LevelPlan& plan, const LevelTemplate& level) const {
    Audition audition(plan, level, firstSeed);
    audition.playOut(plays);
    return audition.result();
}
