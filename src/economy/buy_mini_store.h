#pragma once

#include "engine/component.h"

#include <functional>
#include <vector>

class Image;
class Picture;
class Text;
class WindowAnimation;
enum class TypeOfPresent;

/// The little window that sells one pre-level booster for coins, singly or in threes.
class BuyMiniStore : public Component {
public:
    /// 1 for arrows and bombs, 2 for five moves, 3 for the shield.
    int power = 0;
    int cost1 = 30;
    int cost2 = 70;

    Ref<Text> coins;
    /// The stock labels of the level window, and of the endless window. Any may be absent.
    Ref<Text> numArrow, numBomb, numBox;
    Ref<Text> numArrowEndless, numBoxEndless;
    Ref<WindowAnimation> noConnectionWin;
    /// These step aside with it for a player who is short of coins.
    Ref<WindowAnimation> levelReqsWindowAnimation, endlessWindowAnimations;
    /// Carries the endless window's `PowerUpActivation`.
    Ref<Object> EndlessPlayWinGameO;
    /// Where that player is sent; see `wallet::offerMore`.
    Ref<Object> showOffer, showStore;

    Ref<Text> title, description, priceOfOne, priceOfThree;
    std::vector<Ref<Image>> pictures;
    std::function<Picture(TypeOfPresent)> pictureOf;

    /// Dresses the window for a `power` and opens it.
    void offer(int booster);
    /// 1 buys one and 2 three; anything else repeats the last attempt.
    void compra(int typeofBuy);

private:
    void stepAside();

    int cost = 0;
    int sumPower = 0;
};

class CloseMiniStore : public Component {
public:
    Ref<Object> wind;

    void clickClose();
    Routine clickCloseCoroutine();
};
