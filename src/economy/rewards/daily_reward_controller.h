#pragma once

#include "economy/gifts/gift.h"
#include "economy/roulette/wheel_controller.h"
#include "engine/draw/picture.h"

#include <array>

class AlbumNotificationsController;
class Button;
class Image;
class ManagerWindow_v2;
class PickupHeartAnimation;
class Slider;
class Text;
class WindowAnimation;

/// The daily reward: a gift for each calendar day on which the player claims it, and a higher loyalty level for each
/// week of them. It books the day as the map opens, and the window queue opens its window. The wheel there is for show.
class DailyRewardController : public WheelOwner {
public:
    static constexpr const char* queueTag = "Daily_reward7";
    /// Gifts begin when this level has been won.
    static constexpr int firstLevel = 8;
    /// Where the wheel always stops.
    static constexpr int winningSlot = 4;

    Ref<WindowAnimation> DailyWindow, InfoWindow;
    Ref<PickupHeartAnimation> promotedPickUp;
    Ref<ManagerWindow_v2> WindowMan;
    Ref<AlbumNotificationsController> UINotifications;
    Ref<WheelController> wheelCont;

    Ref<Slider> LevelProgres;
    Ref<Text> LevelProgressText, LevelTextinWindow, PlayEveryDay, Tittle, ClaimText;
    /// It stops the wheel.
    Ref<Button> ClaimButton;
    Ref<Button> closeButton;
    /// One for each day.
    std::vector<Ref<Object>> lockedObjects;
    Ref<Image> LevelImage;
    std::vector<Picture> LevelMedals;
    /// For the opening and for the claim.
    std::array<Sound, 2> Windowsounds;
    /// Whether a missed day starts the week again.
    bool EnableReset = false;

    /// This week's, while a gift is due; else empty.
    ::Gifts Gifts;

    /// With no gift due, it passes the turn to the queue's next window.
    void ShowDailyWindow();
    void StopRoulette();
    void ActivateGift() override { Claim(); }
    /// Leaves the gift for a later visit, unless the wheel is already stopping.
    void close();
    void ShowInfoWindow();
    void HideInfoWindow();

private:
    void onStart() override;

    /// Answers whether today's gift is still to be had.
    bool bookToday();
    void claimCheckUI();
    void Claim();

    Routine UnCheckWindows(int startingPoint);
    Routine waitToPromote();

    bool needsReset = false;
};
