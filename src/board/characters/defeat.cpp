/*
 * Each call reaches the contest counter and the mascot, but the spark flies only when the goal
 * accepts the defeat.
 */
#include "board/characters/defeat.h"

#include "board/surroundings.h"

using namespace surroundings;

void countDefeat(conditionType kind, std::string_view goalKey, Vec3 where) {
    game().challengeCounter(kind);
    mascot().playKill();
    if (levelData().updateWinCondition(goalKey, 1)) vfx().spawnUpdateConditionParticle(where);
}
