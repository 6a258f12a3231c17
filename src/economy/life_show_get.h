#pragma once

/// The lives window, its refill, and the heart that flies from it.

#include "engine/component.h"

class Button;
class ReadLifes;
class Text;
class WindowAnimation;

/// Opens the lives window for a player who lacks lives. With all five, it draws the eye to the counter instead.
class LifeShowGet : public Component {
public:
    Ref<Object> btnBuyLifes;
    Ref<Button> btnVideoAd;
    Ref<ReadLifes> Highligth;

    void ShowWindow();
    /// Switches the video button off for three hours after a video.
    void activeVideoAd();
    WindowAnimation& LifesWindowAnimation() const;

private:
    void onStart() override;
};

/// Five lives for coins. It shares its object with the `LifeShowGet`.
class BuyLife : public Component {
public:
    static constexpr int price = 45;

    Ref<Text> money;
    Ref<Button> videoBtn, buyBtn;
    /// Activated on a refill.
    Ref<Object> vFX;
    Ref<WindowAnimation> noConnectionWin;
    /// Where a player without the coins is sent; see `wallet::offerMore`.
    Ref<Object> showOffer, btnOpenStore;

    void click();
};

/// Whenever its object is activated, a heart pops up and flies to the counter.
class GetLife : public Component {
public:
    Ref<Object> heart;

private:
    void onEnable() override { run(appear()); }
    Routine appear();
};

/// Makes a button usable or not, with its lettering at full or half strength.
void setUsable(Button& button, bool usable);
