/*
 * Books each visit, offers the day's gift and moves the player through the week and the loyalty
 * levels. The start fills `Gifts` and enters the window in the queue; an empty `Gifts` later means
 * that nothing is due. Stopping the wheel leads through `ActivateGift` to the claim, which stores
 * the progress before it awards the gift. Whichever way the window's turn ends, the queue must be
 * told to go on, or the windows behind it would wait.
 */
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
#include "storage/save_format.h"
#include "storage/sql_query.h"
#include "ui/album/album_notifications.h"
#include "ui/foreground.h"
#include "ui/manager_window.h"
#include "ui/show_button_ui.h"
#include "ui/window_animation.h"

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
    // The day is not booked on such a visit, so a later one on the same day can still bring the
    // gift. Storing the count lets that visit through.
    if (lessons != saved::mapLessonsSeenByDaily.get()) return saved::mapLessonsSeenByDaily.set(lessons);

    // Comes before the level check, so days are booked for players who are still too low for
    // gifts.
    const bool unclaimed = bookToday();
    if (!saved::loyaltyLevel.exists()) saved::loyaltyLevel.set(1);
    // The claim that ends week six leaves level 7. Here it turns into level 1, day 0, with the top
    // marked as reached.
    if (loyalty::level() > loyalty::levels) {
        saved::loyaltyLevel.set(1);
        saved::dailyDay.set(0);
        saved::loyaltyAtTop.set(1);
    }
    if (!unclaimed || SqlQuery::getMaxLevel() < firstLevel) return;

    saved::dailyDay.set(loyalty::day());
    Gifts = loyalty::week(loyalty::level());
    StackSQL::YesAvailable(queueTag);
}

bool DailyRewardController::bookToday() {
    const DateTime today = platform::clock().today();
    const bool known = saved::dailyVisitDay.exists();
    const int passed = known ? dayCount::since(saved::dailyVisitDay, today) : 1;
    // Visits count here, not claims. A first visit passes as 1 day; from the 3rd to the 4th is 1
    // as well, but from the 3rd to the 6th is 3 and asks for a reset. So does a negative count,
    // from a clock that was set back.
    needsReset = passed != 0 && passed != 1;
    dayCount::store(saved::dailyVisitDay, today);
    // A second visit on the same day keeps the mark of the claim, and another day clears it.
    saved::dailyClaimed.set(passed == 0 ? saved::dailyClaimed.get() : 0);
    return saved::dailyClaimed.get() != 1;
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
    // On day 2, boxes 0 to 2 are open and 3 to 6 stay locked. There must be an object for each of
    // the seven days.
    for (int box = 0; box < loyalty::days; ++box) lockedObjects[box]->setActive(box > day);
    // The flag is cleared even where resets are disabled, so a reopened window does not reset the
    // week again.
    if (!std::exchange(needsReset, false) || !EnableReset) return;

    // The delay of 1 second lets the rise of 0.8 seconds finish before the fall begins.
    slide(*LevelProgres, static_cast<float>(day), 0, sliderFall).delay(1);
    run(UnCheckWindows(day));
    // The stored day drops at once, while the display still counts down from the old one.
    saved::dailyDay.set(0);
}

Routine DailyRewardController::UnCheckWindows(int startingPoint) {
    // The claim has to wait until the countdown is over: from day 3 it shows 3, 2, 1 and 0, and
    // blocks the button for 4 seconds.
    ClaimButton->interactable = false;
    for (int shown = startingPoint; shown >= 0; --shown) {
        LevelProgressText->text = std::to_string(shown);
        co_await seconds(1);
    }
    ClaimButton->interactable = true;
}

void DailyRewardController::StopRoulette() {
    PlayAudioStop();
    wheelCont->StopSpin(winningSlot);
    // `close` tests its button's state, so from here the window cannot be closed between the stop
    // and the gift.
    ClaimButton->interactable = closeButton->interactable = false;
}

void DailyRewardController::close() {
    if (!closeButton->interactable) return;
    DailyWindow->HideWindow();
    WindowMan->getWindowToShow();
}

void DailyRewardController::Claim() {
    // Both are read before the new values are stored, since the gift and the promotion depend on
    // the day being claimed.
    const int day = loyalty::day(), level = loyalty::level();
    const bool weekEnds = day == loyalty::days - 1;
    const bool isItTheFirstGift = day == 0 && level == 1 && !loyalty::atTop();
    // The sixth week brings no promotion, nor does any week after the top was reached, although
    // the stored level still rises.
    const bool IsPromoting = weekEnds && level < loyalty::levels && !loyalty::atTop();

    audio::play(Windowsounds[1]);
    DailyWindow->HideWindow();
    saved::dailyClaimed.set(1);
    saved::dailyDay.set(weekEnds ? 0 : day + 1);
    if (weekEnds) {
        saved::dailyWeeks.set(saved::dailyWeeks.get() + 1);
        saved::loyaltyLevel.set(level + 1);
    }

    GiftsManager& giver = *GiftsManager::Instance;
    // Emptying `Gifts` makes a leftover queue entry pass its turn on.
    giver.award(loyalty::ofDay(std::exchange(Gifts, {}), day), GiftsManager::Source::DailyReward,
                isItTheFirstGift ? GiftsManager::Offer::None : GiftsManager::Offer::Better);
    if (IsPromoting)
        run(waitToPromote());
    else
        WindowMan->getWindowToShow();
}

Routine DailyRewardController::waitToPromote() {
    // Held until the routine ends, so it spans the whole presentation.
    const foreground::Claim claim(foreground::Turn::AfterPrize);
    co_await claim.turn();

    // The level was raised in `Claim`, so the new medal is already lit.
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
    // With the 3 seconds of display before it, this keeps the next window back for 5 seconds.
    co_await seconds(promotionFlight);
    WindowMan->getWindowToShow();
}

void DailyRewardController::ShowInfoWindow() {
    InfoWindow->ShowWindow();
}

void DailyRewardController::HideInfoWindow() {
    InfoWindow->HideWindow();
}
