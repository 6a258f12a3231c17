#pragma once

#include "economy/cooldown.h"
#include "engine/component.h"
#include "engine/signal.h"

class WindowAnimation;

/// A button that gives a life, or coins, for a video. It hides without the player's consent, and after a life until
/// the next of its marks, which are five hours apart.
class VideoAd : public Component {
public:
    static constexpr int coinsPerVideo = 3;

    Ref<WindowAnimation> noConnectionWin;
    /// Closes after a reward.
    Ref<WindowAnimation> lifeswindow;
    int hoursToWait = 5;
    Signal<> rewarded;

    void ShowAd();
    void ShowAdCoins();
    void setNextADVideo() const;
    /// Asks every two seconds, until the internet has answered once.
    Routine checkInternetConnection();

private:
    void onStart() override;
    void giveLife();
    void reward();
    Cooldown nextMark() const;

    bool givesCoins = false;
    bool connected = false;
};
