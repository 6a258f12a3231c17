#pragma once

#include "engine/component.h"

#include <string>

class Text;
class WindowAnimation;

/// Shows on the map what the last reward link was worth: coins to claim, once for each reward, or the news that it
/// came too late.
class ClaimCoins : public Component {
public:
    Ref<WindowAnimation> claimCoins, expiredCoins;
    Ref<Text> textCoins;
    /// The wallet's label, if there is one.
    Ref<Text> coins;
    Ref<Text> descriptionExpired, TitleExpired;

    /// Shows nothing that has been claimed or dismissed.
    void ShowWindow();
    /// Pays at once; the count that follows is only for show.
    void claim();

private:
    void onStart() override;
    /// A link may have brought the game to the front.
    void onFocus(bool focused) override;
    Routine showSoon();

    /// The reward on show, which a newer link does not change.
    std::string rewardId;
    int cant = 0;
};
