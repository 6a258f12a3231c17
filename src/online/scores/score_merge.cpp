/*
 * Compares the backend's scores with the local ones and keeps the higher for each level.
 * `scoresByLevel` unfolds the statistics into a score per level; `intoProgress` then stores the
 * higher backend scores here and returns the higher local ones for the caller to send.
 */
#include "online/scores/score_merge.h"

#include "core/data_base.h"
#include "core/game_controll.h"
#include "online/statistic_names.h"
#include "storage/save_format.h"
#include "storage/sql_query.h"

#include <algorithm>

namespace scoreMerge {

namespace {

/// Far beyond any map; it keeps an absurd reply from filling the memory.
constexpr int mostLevels = 100000;

int starsFor(int score, int level) {
    // Tried from three down, so the first threshold reached gives the most stars.
    for (int stars = 3; stars > 0; --stars)
        if (score >= GameControll::instance->dataBase->readStarPointsForLevel(stars, level, MapKind::Story))
            return stars;
    return 0;
}

} // namespace

std::map<int, int> scoresByLevel(const std::vector<platform::Statistic>& statistics, int available) {
    const auto highest = std::ranges::find(statistics, statisticNames::highestLevel, &platform::Statistic::name);
    const int last = highest == statistics.end() ? 0 : std::min(highest->value, mostLevels);
    std::map<int, int> scores;
    for (const platform::Statistic& statistic : statistics) {
        const int first = statisticNames::levelOf(statistic.name);
        if (first < 1) continue;
        scores.emplace(first, statistic.value);
        // With 100 available, a highest level of 250 and a first level of 30, the score goes to
        // 30, 130 and 230; at offset 300 the limit is -50. If `available` is 0 the loop is skipped
        // rather than endless.
        for (int offset = available; offset > 0 && first <= last - offset; offset += available)
            scores.emplace(first + offset, statistic.value);
    }
    return scores;
}

std::map<int, int> intoProgress(const std::map<int, int>& backendScores) {
    std::map<int, int> toSend;
    std::vector<SqlQuery::Win> better;
    const int highestLocal = SqlQuery::getMaxLevel();
    for (int level = 1; level <= GameControll::instance->numberPlayableLevelsInGame; ++level) {
        const int local = level <= highestLocal ? SqlQuery::getScore(level) : 0;
        const auto found = backendScores.find(level);
        const int remote = found == backendScores.end() ? 0 : found->second;
        if (remote == local) continue;
        if (remote != 0) saved::scoreMerge.set(saved::Merge::ChangedProgress);

        // Local 500 against 300 is sent; local 300 against 500 is stored, with stars never below
        // those already held.
        if (local > remote)
            toSend[level] = local;
        else
            better.push_back({level, std::max(SqlQuery::getStars(level), starsFor(remote, level)), remote});
    }
    // Must precede the next reading of the highest level, which these wins can raise.
    SqlQuery::storeWins(better);
    // The map opens where the player now is.
    if (const int highest = SqlQuery::getMaxLevel(); highest > highestLocal) saved::lastStarted.set(highest);
    return toSend;
}

} // namespace scoreMerge
