#pragma once

/// The timed promotions around the store. All of them go by the local clock, and a stored time that cannot be read
/// counts as missing.

#include "engine/component.h"

class Text;
class WindowAnimation;

/// The window that presents the first promo pack. It queues itself at most once in 24 hours while that is on offer.
class ShowWinOffer : public Component {
public:
    Ref<WindowAnimation> noConnectionWin;
    Ref<WindowAnimation> offerWindowAnimation;
    /// If set, it is switched on with this window.
    Ref<Object> storeObject;
    Ref<Text> TittleOffer, BottomOffer;

    void showWindow();
    /// The same for a button: it first looks for the network.
    void showWindow2();

private:
    void onEnable() override;
    void onStart() override;
};

/// The countdown of the flash offer, beside its `ProductData` and its `WindowAnimation`.
class TimerOffer : public Component {
public:
    static constexpr int fullTime = 10;

    Ref<Text> timer;
    /// Seconds left.
    int time = fullTime;

    /// Counts down from `time`, then closes the offer.
    void timerRunning() { run(waitAsecond()); }
    /// Spends today's offer and hides it.
    void close();

private:
    Routine waitAsecond();
};

/// The season's sale: within its dates it is offered again 24 hours after each refusal, until it is used.
class CloseWindowSale : public Component {
public:
    /// By default the one on this object.
    Ref<WindowAnimation> saleWindowAnimation;

    /// Opens it if it is due.
    void ShowWindow();
    void openWindow();
    void closeWindow();
    void clickSale();

private:
    void onStart() override;
    /// If the sale is due, forgets its last refusal and answers true.
    static bool takeTurn();
    WindowAnimation& window();
};

/// Moves the product on sale, the third of its list, to the top during the season's sale.
class SetSales : public Component {
public:
    Ref<Object> content;

    void changeOrderPromo();
    void backOrder();

private:
    void onStart() override;
};

/// Shows the days that are left of the special event, and marks the event as active while there are any.
class LoadDays : public Component {
public:
    Ref<Object> fTimer;
    Ref<Text> TimerText;

private:
    void onStart() override;
};
