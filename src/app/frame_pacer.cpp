#include "app/frame_pacer.h"

#include "engine/time.h"

#include <thread>

namespace {

/// After a longer stall the game goes on from where it was, rather than race to catch up.
constexpr int mostStepsPerFrame = 6;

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
