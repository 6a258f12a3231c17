/*
 * Starts a rewarded video once the connection and a ready video are confirmed, then leaves the
 * rest to a callback. The audio is paused just before the video and restored first in the
 * callback, whatever the result.
 */
#include "economy/rewarded_video.h"

#include "core/game_controll.h"
#include "engine/guard.h"
#include "platform/advertising.h"
#include "platform/connectivity.h"
#include "platform/log.h"
#include "ui/window_animation.h"

bool rewardedVideo::show(const Tracked& owner, const Ref<WindowAnimation>& noConnectionWin,
                         std::function<void()> rewarded) {
    if (!platform::connectivity().reachable()) {
        if (noConnectionWin) noConnectionWin->ShowWindow();
        return false;
    }
    if (!platform::advertising().rewardedVideoReady()) return false;

    GameControll::pauseAudioOnVideo();
    // The video may outlast the owner, so the callback holds a Ref that it can test before it runs
    // a reward that may use the owner.
    platform::advertising().showRewardedVideo(
        [alive = Ref<const Tracked>(owner), rewarded = std::move(rewarded)](platform::AdResult result) {
            GameControll::restoreAudioAfterVideo();
            if (result == platform::AdResult::Failed) logInfo("A rewarded video could not be shown");
            if (result == platform::AdResult::Completed && alive) guarded(alive.get(), "a video's reward", rewarded);
        });
    return true;
}
