#pragma once

#include "engine/ref.h"

#include <functional>

class WindowAnimation;

namespace rewardedVideo {

/// Shows a video with the game muted, and calls `rewarded` once if it is watched to the end and `owner` still exists.
/// However it ends, the sound comes back. Offline it opens `noConnectionWin`; with no video ready it does nothing.
/// Answers whether a video has begun.
bool show(const Tracked& owner, const Ref<WindowAnimation>& noConnectionWin, std::function<void()> rewarded);

} // namespace rewardedVideo
