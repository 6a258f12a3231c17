#pragma once

/// The door to an advertising network, and how a showing can end.

#include <functional>
#include <string>

namespace platform {

enum class AdResult {
    Completed,   ///< Watched to the end: a rewarded video has earned its reward.
    ClosedEarly, ///< No reward.
    Failed,      ///< Nothing was shown.
};

/// Rewarded videos, interstitials and the banner. Nothing is ready before `start`, which needs the player's consent.
/// Each show ends in exactly one callback, in a later step, so the callback must check that its owner still exists.
class Advertising {
public:
    using Done = std::function<void(AdResult)>;

    virtual ~Advertising() = default;

    virtual void start(const std::string& applicationKey) = 0;
    virtual bool started() const = 0;
    /// Tells the service that the game lost or regained the player's attention.
    virtual void setPaused(bool paused) = 0;

    virtual bool rewardedVideoReady() const = 0;
    virtual void showRewardedVideo(Done done) = 0;

    virtual void loadInterstitial() = 0;
    virtual bool interstitialReady() const = 0;
    virtual void showInterstitial(Done done) = 0;

    /// A strip at the top of the screen.
    virtual void showBanner() = 0;
    virtual void hideBanner() = 0;
};

Advertising& advertising();

} // namespace platform
