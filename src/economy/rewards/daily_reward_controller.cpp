#include "economy/rewards/daily_reward_controller.h"

#include "core/game_controll.h"
#include "data/texts.h"
#include "economy/day_count.h"
#include "economy/gifts/gifts_manager.h"
#include "economy/rewards/daily_displays.h"
#include "economy/rewards/loyalty.h"
#include "engine/canvas/button.h"
#include "engine/canvas/image.h"
#include "engine/canvas/slider.h"
#include "engine/canvas/text.h"
#include "engine/tween.h"
#include "level/pickups/pickup_animations.h"
#include "platform/clock.h"
#include "platform/preferences.h"
#include "storage/sql_query.h"
#include "ui/album/album_notifications.h"
#include "ui/foreground.h"
#include "ui/manager_window.h"
#include "ui/show_button_ui.h"
#include "ui/window_animation.h"

using platform::prefs;

namespace {

constexpr float sliderRise = 0.8f;
constexpr float sliderFall = 6;
constexpr float promotionTime = 3;
constexpr float promotionFlight = 2;

Tween slide(Slider& slider, float from, float to, float duration) {
    return tween::value(slider, from, to, duration, [&slider](float value) { slider.setValue(value); })
        .ease(Ease::InSine);
}

} // namespace

void DailyRewardController::onStart() {
    // A visit that brings a lesson brings nothing else.
    const int lessons = ShowButtonUI::lessonsReached();
    if (lessons != prefs().getInt("DailyTutorialCount")) return prefs().setInt("DailyTutorialCount", lessons);

    const bool unclaimed = bookToday();
    if (!prefs().has("DailyLevel")) prefs().setInt("DailyLevel", 1);
    if (loyalty::level() > loyalty::levels) {
        prefs().setInt("DailyLevel", 1);
        prefs().setInt("DailyLevelProgress", 0);
        prefs().setInt("atMaxDailyLevel", 1);
    }
    if (!unclaimed || SqlQuery::getMaxLevel() < firstLevel) return;

    prefs().setInt("DailyLevelProgress", loyalty::day());
    Gifts = loyalty::week(loyalty::level());
    StackSQL::YesAvailable(queueTag);
}

bool DailyRewardController::bookToday() {
    const DateTime today = platform::clock().today();
    const bool known = prefs().has("OldDay");
    const int passed = known ? dayCount::since("OldDay", today) : 1;
    needsReset = passed != 0 && passed != 1;
    dayCount::store("OldDay", today);
    prefs().setInt("AlreadyClaimed", passed == 0 ? prefs().getInt("AlreadyClaimed") : 0);
    return prefs().getInt("AlreadyClaimed") != 1;
}

void DailyRewardController::ShowDailyWindow() {
    // The entry may be left over from a visit that ended before its turn.
    if (Gifts.empty()) return WindowMan->getWindowToShow();

    const int day = loyalty::day();
    LevelTextinWindow->text = texts::game("loyaltyProgress");
    PlayEveryDay->text = texts::game("loyaltyPlay");
    Tittle->text = texts::game("DailyTittle");
    ClaimText->text = texts::game("recalamarreg");
    LevelProgressText->text = std::to_string(day);
    LevelImage->picture = LevelMedals.at(loyalty::medalOf(loyalty::level()));
    slide(*LevelProgres, 0, static_cast<float>(day), sliderRise);
    claimCheckUI();

    DailyWindow->ShowWindow();
    wheelCont->dailyController = this;
    wheelCont->StartSpin();
    PlayAudioStart();
    audio::play(Windowsounds[0]);
}

void DailyRewardController::claimCheckUI() {
    const int day = loyalty::day();
    for (int box = 0; box < loyalty::days; ++box) lockedObjects[box]->setActive(box > day);
    if (!std::exchange(needsReset, false) || !EnableReset) return;

    slide(*LevelProgres, static_cast<float>(day), 0, sliderFall).delay(1);
    run(UnCheckWindows(day));
    prefs().setInt("DailyLevelProgress", 0);
}

Routine DailyRewardController::UnCheckWindows(int startingPoint) {
    ClaimButton->interactable = false;
    for (int shown = startingPoint; shown >= 0; --shown) {
        LevelProgressText->text = std::to_string(shown);
        co_await seconds(1);
    }
    ClaimButton->interactable = true;
}

void DailyRewardController::StopRoulette() {
    stopping = true;
    PlayAudioStop();
    wheelCont->StopSpin(winningSlot);
    ClaimButton->interactable = false;
}

void DailyRewardController::close() {
    if (stopping) return;
    DailyWindow->HideWindow();
    WindowMan->getWindowToShow();
}

void DailyRewardController::Claim() {
    const int day = loyalty::day(), level = loyalty::level();
    const bool weekEnds = day == loyalty::days - 1;
    const bool isItTheFirstGift = day == 0 && level == 1 && !loyalty::atTop();
    const bool IsPromoting = weekEnds && level < loyalty::levels && !loyalty::atTop();

    audio::play(Windowsounds[1]);
    DailyWindow->HideWindow();
    prefs().setInt("AlreadyClaimed", 1);
    prefs().setInt("DailyLevelProgress", weekEnds ? 0 : day + 1);
    if (weekEnds) {
        prefs().setInt("WeekCount", prefs().getInt("WeekCount") + 1);
        prefs().setInt("DailyLevel", level + 1);
    }

    GiftsManager& giver = *GiftsManager::Instance;
    giver.award(loyalty::ofDay(std::exchange(Gifts, {}), day), GiftsManager::Source::DailyReward,
                isItTheFirstGift ? GiftsManager::Offer::None : GiftsManager::Offer::Better);
    if (IsPromoting)
        run(waitToPromote());
    else
        WindowMan->getWindowToShow();
}

Routine DailyRewardController::waitToPromote() {
    const foreground::Claim claim(foreground::Turn::AfterPrize);
    co_await claim.turn();

    InfoWindow->object().get<InfoDailyText>().SetUpMedalsColors();
    promotedPickUp->object().setActive(true);
    // Every cat has a new joke to tell.
    GameControll& game = *GameControll::instance;
    for (GameControll::Cat& cat : game.Cats)
        if (cat.Status == GameControll::Cat::owned) cat.notificationStatus = 1;
    game.SaveCatNotificationStatus();
    UINotifications->checkNotifications();

    co_await seconds(promotionTime);
    promotedPickUp->PutAway();
    co_await seconds(promotionFlight);
    WindowMan->getWindowToShow();
}

void DailyRewardController::ShowInfoWindow() {
    InfoWindow->ShowWindow();
}

void DailyRewardController::HideInfoWindow() {
    InfoWindow->HideWindow();
}
