/*
 * Counts fixed steps and sums the scaled time that they cover. `phase::advanceTime` moves
 * everything on by one step, and the getters only read the result.
 */
#include "engine/time.h"

#include "engine/runtime/phases.h"

#include <algorithm>

namespace {

struct {
    std::int64_t steps = 0;
    double now = 0;
    float scale = 1;
    float delta = gameTime::stepLength;
} state;

} // namespace

float gameTime::delta() {
    return state.delta;
}
double gameTime::now() {
    return state.now;
}
// Worked out from the count, so no rounding error builds up: 90 steps give 1.5.
double gameTime::realNow() {
    return static_cast<double>(state.steps) / 60;
}
std::int64_t gameTime::stepCount() {
    return state.steps;
}
float gameTime::scale() {
    return state.scale;
}
void gameTime::setScale(float value) {
    // At 0 the game's time stands still while steps and real time go on.
    state.scale = std::max(value, 0.f);
}

void phase::advanceTime() {
    ++state.steps;
    state.delta = gameTime::stepLength * state.scale;
    state.now += static_cast<double>(state.scale) / 60;
}

void phase::resetTime() {
    state = {};
}
