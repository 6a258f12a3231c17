#pragma once

#include <chrono>
#include <functional>

/// Keeps the fixed steps in time with the real clock, and sleeps between them.
class FramePacer {
public:
    /// Sleeps until a step is due, and tells how many are: more than one when the last frame was slow.
    int awaitSteps();
    /// With the focus every frame is due. Without it few are, and the fewer the more they cost.
    void drawIfDue(bool focused, const std::function<void()>& draw);

private:
    using Clock = std::chrono::steady_clock;

    Clock::time_point nextStep = Clock::now();
    Clock::time_point nextIdleFrame;
};
