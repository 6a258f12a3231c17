/*
 * Plays a draft on successive seeds and keeps the trials, so that the shares for any budget are
 * counted from stored plays.
 */
#include "levelgen/rehearsal.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

using End = LevelTrial::End;

namespace {

float shareOf(const std::vector<LevelTrial>& trials, End end, int moves) {
    const auto count = std::ranges::count_if(
        trials, [&](const LevelTrial& trial) { return trial.end == end && trial.movesNeeded <= moves; });
    // Trials of every ending count in the divisor, and before the first play the share is 0.
    return static_cast<float>(count) / std::max(static_cast<float>(trials.size()), 1.f);
}

} // namespace

float quantile(std::vector<int> values, float share) {
    std::ranges::sort(values);
    // For n values the position is share * (n + 1) - 1, held within the ends: among four, a share
    // of 0.5 gives 1.5, midway between the second and third. There must be at least one value.
    const auto last = static_cast<float>(values.size() - 1);
    const float at = std::clamp(share * (last + 2) - 1, 0.f, last);
    const auto below = static_cast<std::size_t>(at);
    const auto above = std::min(below + 1, values.size() - 1);
    return std::lerp(static_cast<float>(values[below]), static_cast<float>(values[above]), at - std::floor(at));
}

Rehearsal::Rehearsal(LevelId level, LevelTemplate draft, bot::Style style, int firstSeed)
    : level(level), draft(std::move(draft)), style(style), firstSeed(firstSeed) {}

void Rehearsal::playUpTo(int count, int moves) {
    draft.setData("moves", moves);
    while (plays() < count && !isBroken()) {
        // The seed follows from the index, so `replay` can find it again and a later call carries
        // on.
        const int seed = firstSeed + plays();
        const LevelTrial& trial = played.emplace_back(LevelTrial::rehearse(level, seed, style, draft));
        if (trial.end == End::Error) fmt::print(stderr, "{}, seed {}: {}\n", level.title(), seed, trial.cause);
    }
}

LevelTrial Rehearsal::replay(int index, int moves) const {
    LevelTemplate given = draft;
    given.setData("moves", moves);
    return LevelTrial::play(level, firstSeed + index, style, &given);
}

bool Rehearsal::isBroken() const {
    // The last play suffices, since `playUpTo` stops at the first broken one.
    return !played.empty() && (played.back().end == End::Stuck || played.back().end == End::LeftShort);
}

std::vector<int> Rehearsal::needs() const {
    std::vector<int> all;
    all.reserve(played.size());
    // Plays not won keep their place, so an index here also fits `replay`.
    for (const LevelTrial& trial : played) all.push_back(trial.won() ? trial.movesNeeded : never);
    return all;
}

float Rehearsal::wonWith(int moves) const {
    return shareOf(played, End::Won, moves);
}

float Rehearsal::beatenWithin(int moves) const {
    return shareOf(played, End::Beaten, moves);
}
