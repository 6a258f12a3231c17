#pragma once

#include <chrono>

/// Keeps the fixed steps in time with the real clock, and sleeps between them.
class FramePacer {
public:
    /// Sleeps until a step is due, and tells how many are: more than one when the last frame was slow.
    int awaitSteps();

private:
    using Clock = std::chrono::steady_clock;

    Clock::time_point nextStep = Clock::now();
};
