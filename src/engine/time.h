#pragma once

/// The game's own time, which moves in fixed steps. The calendar and the wall clock are `platform::clock()`.

#include <cstdint>

namespace gameTime {

/// Real seconds in one step.
inline constexpr float stepLength = 1.f / 60;

/// Game seconds in this step: the step's length times the scale.
float delta();
/// Game seconds since the launch.
double now();
/// Real seconds since the launch.
double realNow();
std::int64_t stepCount();

float scale();
/// Holds from the next step on.
void setScale(float value);

} // namespace gameTime
