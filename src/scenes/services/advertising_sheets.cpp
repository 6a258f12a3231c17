// What stands where a video or a banner would.

#include "engine/template.h"
#include "engine/tween.h"
#include "scenes/kit/kit.h"
#include "scenes/services/service_overlay.h"

namespace {

constexpr float rewardedLength = 4;
constexpr float interstitialLength = 2.5f;

} // namespace

// `closed` hears true if the bar ran to its end, after 4 seconds for a rewarded card or 2.5 for
// another. Closing the card earlier reports false.
void ServiceOverlay::showAdCard(bool rewarded, std::function<void(bool ranToEnd)> closed) {
    auto ranToEnd = std::make_shared<bool>(false);
    const auto fill = [&](kit::Window card) {
        kit::Node halves = card.split();
        halves.showcase("Picture", "icons/video");
        kit::Node words = halves.column();
        words.label("Explanation", "adStandIn").maxWidth(680);
        if (rewarded) words.heading("Promise", "adStandInReward").maxWidth(680);

        Slider& bar = words.bar("Progress", 640).get<Slider>();
        tween::value(bar, 0.f, 1, rewarded ? rewardedLength : interstitialLength,
                     [&bar](float share) { bar.setValue(share); })
            .ease(Ease::Linear)
            .onComplete([&window = card.animation(), ranToEnd] {
                // A closed window lingers for a second while it shrinks, and the bar may fill up
                // in that time. Closed at 3.5 seconds, a rewarded card still reaches 4, which must
                // not count or hide it again.
                if (!window.isUp()) return;
                *ranToEnd = true;
                window.HideWindow();
            });
    };
    openSheet("AdCard", "adStandInTitle", fill, [ranToEnd, closed = std::move(closed)] { closed(*ranToEnd); });
}

// Asking for the banner twice replaces the strip instead of stacking a second one; asking for none
// just takes down the one that is up.
void ServiceOverlay::showBanner(bool shown) {
    // Made anew each time, since the language may have changed.
    if (banner) banner->destroy();
    if (!shown) return;
    buildObjects([this] {
        kit::Node strip = screen().box("AdBanner", 720, 84).framed("ui/pill").dock(anchor::top, {0, 8});
        strip.label("Label", "adStandInBanner", 32).size(660, 60).at(anchor::center, {0, 4});
        banner = strip;
    });
}
