#include "levelgen/stars.h"

#include "levelgen/progression.h"
#include "levelgen/rehearsal.h"
#include "levelgen/validator.h"

#include <algorithm>

namespace {

/// How many endings are played: of wins as they come, and at the least of early ones.
constexpr int usualEndings = 12;
constexpr int earlyEndings = 4;
/// A win that is this few moves from being an early one shows that there will be such.
constexpr int nearlyEarly = 3;

/// The shares of the wins that stay below two stars and below three.
constexpr float belowTwoStars = 0.3f;
constexpr float beginnersBelowTwoStars = 0.15f;
constexpr float belowThreeStars = 0.75f;
/// The second star's share of the third's points at most: any nearer, and their marks overlap on the score bar.
constexpr float mostForTwoStars = 0.85f;
/// And its share of the poorest early win's, since the next may be poorer still.
constexpr float mostOfAnEarlyWin = 0.92f;

struct Win {
    const Rehearsal* rehearsal;
    int index;
    int movesNeeded;
};

/// The players take turns.
std::vector<Win> winsWithin(int moves, const Rehearsal& thorough, const Rehearsal& casual) {
    std::vector<Win> wins;
    for (const Rehearsal* rehearsal : {&thorough, &casual})
        for (int index = 0; const int need : rehearsal->needs()) {
            if (need <= moves) wins.push_back({rehearsal, index, need});
            ++index;
        }
    std::ranges::stable_sort(wins, {}, &Win::index);
    return wins;
}

int hundreds(float points) {
    return static_cast<int>(points) / 100 * 100;
}

} // namespace

StarTable::Level starsFor(const LevelPlan& plan, int moves, const Rehearsal& thorough, const Rehearsal& casual) {
    std::vector<int> scores, earlyScores;
    std::vector<Win> others;
    for (const Win& win : winsWithin(moves, thorough, casual)) {
        if (std::ssize(scores) == usualEndings) {
            others.push_back(win);
            continue;
        }
        const LevelTrial trial = win.rehearsal->replay(win.index, moves);
        if (trial.won()) scores.push_back(trial.score);
        if (trial.wonEarly()) earlyScores.push_back(trial.score);
    }
    if (scores.empty()) throw PlayFailure(plan.id.title() + ": nobody ever wins");

    // An early win scores less than a narrow one, and must not be the one that misses the second star.
    std::ranges::stable_sort(others, {}, &Win::movesNeeded);
    for (const Win& win : others) {
        const int enough = win.movesNeeded + LevelTrial::mostMovesForBombs + 1;
        if (std::ssize(earlyScores) >= earlyEndings || enough > moves + nearlyEarly) break;
        const LevelTrial trial = win.rehearsal->replay(win.index, std::max(moves, enough));
        if (trial.wonEarly()) earlyScores.push_back(trial.score);
    }

    const int one = hundreds(static_cast<float>(moves * validator::pointsOfPoorestMove));
    const int three = std::max(hundreds(quantile(scores, belowThreeStars)), one + 200);
    float two = std::min(quantile(scores, plan.id.isForBeginners() ? beginnersBelowTwoStars : belowTwoStars),
                         mostForTwoStars * static_cast<float>(three));
    for (const int score : earlyScores) two = std::min(two, mostOfAnEarlyWin * static_cast<float>(score));
    return {{one, std::max(hundreds(two), one + 100), three}, plan.hard};
}
