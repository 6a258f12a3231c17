#pragma once

/// Coins for a video on the map: the flying cat, and the limit on the store's free coins.

#include "economy/cooldown.h"
#include "engine/audio.h"
#include "engine/component.h"

class WindowAnimation;

/// Decides, as the map opens, whether the cat flies by. It pays at most once between two of its marks, and each flight
/// makes the next wait longer.
class VideoCatControlller : public Component {
public:
    static constexpr float flightTime = 20;

    Ref<Object> catVideo;
    Sound appearingSound;
    /// Of play since the launch, for each flight.
    int minutesToWait = 5;
    int hoursToWait = 8;

    void setNextCatVideo() const;
    Routine ShowCatVideo();

private:
    void onStart() override;
    Cooldown nextCat() const;
};

/// On the flying cat, beside the collider by which the map finds it.
class VideoCatAd : public Component {
public:
    int coinsToGive = 5;
    Ref<WindowAnimation> noConnectionWin;

    void ShowAd();

private:
    void sawVideoSucessfully();
};

/// Floats its object, which is one unit tall, across the view and back in one flight, however the window is shaped.
class CatFlight : public Component {
    void onEnable() override;
    void onUpdate() override;

    float flown = 0;
};

/// Rests the free-coins button for twelve hours after ten videos.
class CheckTimeFreeCoins : public Component {
public:
    Ref<Object> btnVideoCoins;

    static void click();
    void checkFreecoins();
};
