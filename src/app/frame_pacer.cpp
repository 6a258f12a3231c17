#include "app/frame_pacer.h"

#include "engine/time.h"

#include <algorithm>
#include <thread>

namespace {

/// After a longer stall the game goes on from where it was, rather than race to catch up.
constexpr int mostStepsPerFrame = 6;

/// Without the focus, the rest after a frame is so many times as long as the frame took, within these bounds.
constexpr int restPerFrame = 8;
constexpr std::chrono::milliseconds shortestRest{100}, longestRest{1000};

} // namespace

int FramePacer::awaitSteps() {
    constexpr auto stepLength =
        std::chrono::duration_cast<Clock::duration>(std::chrono::duration<float>(gameTime::stepLength));
    std::this_thread::sleep_until(nextStep);
    const Clock::time_point now = Clock::now();
    const auto due = 1 + (now - nextStep) / stepLength;
    if (due > mostStepsPerFrame) {
        nextStep = now + stepLength;
        return mostStepsPerFrame;
    }
    nextStep += due * stepLength;
    return int(due);
}

void FramePacer::drawIfDue(bool focused, const std::function<void()>& draw) {
    const Clock::time_point start = Clock::now();
    if (!focused && start < nextIdleFrame) return;
    draw();
    const Clock::time_point end = Clock::now();
    nextIdleFrame = end + std::clamp<Clock::duration>(restPerFrame * (end - start), shortestRest, longestRest);
}
