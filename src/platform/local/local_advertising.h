#pragma once

#include "platform/advertising.h"

namespace platform {

/// Stands in for an advertising network with a short card that says so. It needs no key and sends nothing.
class LocalAdvertising : public Advertising {
public:
    void start(const std::string&) override { running = true; }
    bool started() const override { return running; }
    /// The card counts game steps, which stop by themselves when the window is minimised.
    void setPaused(bool) override {}

    bool rewardedVideoReady() const override;
    void showRewardedVideo(Done done) override;

    void loadInterstitial() override;
    bool interstitialReady() const override;
    void showInterstitial(Done done) override;

    void showBanner() override;
    void hideBanner() override;

private:
    bool available() const;
    void showCard(bool ready, bool rewarded, Done done);

    bool running = false;
    bool interstitialLoaded = false;
    bool cardShowing = false;
};

} // namespace platform
