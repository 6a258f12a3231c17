/*
 * Shows advertisements as cards through the switchboard's presenter. Rewarded videos and
 * interstitials both pass through showCard(), and cardShowing keeps a second one from starting
 * meanwhile. An interstitial has to be loaded before each attempt, while a video needs no loading.
 */
#include "platform/local/local_advertising.h"

#include "platform/local/presenter.h"
#include "platform/local/switchboard.h"

namespace platform {

namespace {

void answer(const Advertising::Done& done, AdResult result) {
    if (done) switchboard().later([done, result] { done(result); });
}

} // namespace

bool LocalAdvertising::available() const {
    return running && !switchboard().unavailable("advertising");
}

bool LocalAdvertising::rewardedVideoReady() const {
    return available() && !cardShowing;
}

void LocalAdvertising::showRewardedVideo(Done done) {
    showCard(rewardedVideoReady(), true, std::move(done));
}

void LocalAdvertising::loadInterstitial() {
    interstitialLoaded = available();
}

bool LocalAdvertising::interstitialReady() const {
    return interstitialLoaded && !cardShowing;
}

void LocalAdvertising::showInterstitial(Done done) {
    const bool ready = interstitialReady();
    // A load is used up by the attempt, even if no card appears, so readiness is read before this.
    interstitialLoaded = false;
    showCard(ready, false, std::move(done));
}

void LocalAdvertising::showCard(bool ready, bool rewarded, Done done) {
    Presenter* presenter = switchboard().presenter;
    if (!ready || !presenter || switchboard().failing("advertising-show")) return answer(done, AdResult::Failed);
    cardShowing = true;
    // The presenter's callback uses `this`, so this object must outlive the card. Until the
    // callback runs, neither kind of advertisement is ready.
    presenter->showAdCard(rewarded, [this, done = std::move(done)](bool ranToEnd) {
        cardShowing = false;
        answer(done, ranToEnd ? AdResult::Completed : AdResult::ClosedEarly);
    });
}

void LocalAdvertising::showBanner() {
    if (available() && switchboard().presenter) switchboard().presenter->showBanner(true);
}

void LocalAdvertising::hideBanner() {
    // Availability is not asked here, so a banner can still be hidden once the service is switched
    // off.
    if (switchboard().presenter) switchboard().presenter->showBanner(false);
}

} // namespace platform
