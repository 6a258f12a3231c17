#include "board/legacy/bubble.h"

#include "board/surroundings.h"

using namespace surroundings;

void Bubble::destroyBubble(Vec3 position) {
    levelData().updateWinCondition(goalKeyOf(conditionType::bubble), 1);
    audio::play(sounds().bubblePop);
    instantiate(destroyEffect, position);
    object().destroy();
}
