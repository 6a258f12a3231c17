/*
 * Pays out for a watched video. Both kinds of offer go through `ShowAd`, whose callback pays coins
 * or a life by `givesCoins`, then raises `rewarded` and closes the window. A life also sets a
 * saved flag that hides the button, and `onStart` clears it once the mark has passed.
 */
#include "economy/video_ad.h"

#include "core/game_controll.h"
#include "economy/get_coins.h"
#include "economy/life_show_get.h"
#include "economy/rewarded_video.h"
#include "economy/take_time.h"
#include "engine/canvas/button.h"
#include "engine/object.h"
#include "online/internet_class.h"
#include "storage/save_format.h"
#include "storage/sql_query.h"
#include "ui/window_animation.h"

void VideoAd::onStart() {
    const bool consent = GameControll::instance->allowDataCollection;
    // Comes before the flag is read below, so the button returns on the very start that finds the
    // mark passed.
    if (nextMark().isOver()) {
        saved::lifeVideoHidden.set(0);
        setNextADVideo();
    }
    object().setActive(consent && saved::lifeVideoHidden.get() == 0);
}

Cooldown VideoAd::nextMark() const {
    return {saved::lifeVideoShownAgainAt, Cooldown::Noted::EndPacked, double(hoursToWait)};
}

void VideoAd::setNextADVideo() const {
    nextMark().begin();
}

Routine VideoAd::checkInternetConnection() {
    constexpr float retryInterval = 2;
    // `connected` is never cleared here, so after one success a later run ends at once.
    while (!connected) {
        connected = InternetClass::hasConnection();
        if (!connected) co_await seconds(retryInterval);
    }
}

void VideoAd::ShowAd() {
    rewardedVideo::show(*this, noConnectionWin, [this] { reward(); });
}

void VideoAd::ShowAdCoins() {
    // Set before the video starts, because `reward` reads it when the video has paid off.
    givesCoins = true;
    ShowAd();
}

void VideoAd::reward() {
    if (givesCoins)
        wallet::change(coinsPerVideo);
    else
        giveLife();
    GameControll::instance->afView(givesCoins ? "INSTORE" : "INLIFEWINDOW", true);
    rewarded();
    if (lifeswindow) lifeswindow->HideWindow();
}

void VideoAd::giveLife() {
    saved::lifeVideoUsed.set(1);
    // Saved, so the button stays hidden when the scene is loaded again; `setActive` below hides
    // only this one.
    saved::lifeVideoHidden.set(1);
    cooldowns::lifeVideo.begin();
    object().setActive(false);
    setUsable(object().get<Button>(), false);
    TakeTime::instance->GiveALife();
    GameControll::instance->GA_lifesPurchase(true, SqlQuery::getMaxLevel());
}
