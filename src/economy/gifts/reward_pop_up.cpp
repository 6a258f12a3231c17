// The gift system's pop-up, its claim, and the two videos.

#include "core/game_controll.h"
#include "economy/cooldown.h"
#include "economy/get_coins.h"
#include "economy/gifts/gifts_manager.h"
#include "economy/gifts/prize_tables.h"
#include "economy/gifts/vfx_pickup_manager.h"
#include "economy/rewarded_video.h"
#include "engine/canvas/group.h"
#include "engine/object.h"
#include "platform/random.h"
#include "storage/save_format.h"
#include "storage/sql_query.h"
#include "ui/album/cat_pickup_controller.h"

#include <utility>

namespace {

constexpr float closingTime = 2;

constexpr int videoButtonLevel = 10;
constexpr int videosPerPeriod = 3;
constexpr Cooldown videoPeriod(saved::mapVideosPeriodEnd, Cooldown::Noted::EndPacked, 5);

bool videosLeft() {
    return saved::mapVideosTaken.get() < videosPerPeriod;
}

/// A period is counted from the first visit to the map after the last one ran out.
void renewVideoPeriod() {
    if (!videoPeriod.isOver()) return;
    saved::mapVideosTaken.set(0);
    videoPeriod.begin();
}

} // namespace

void GiftsManager::onStart() {
    const bool offered = SqlQuery::getMaxLevel() >= videoButtonLevel && GameControll::instance->allowDataCollection;
    // The period is renewed only while the button is offered, so none begins before the player
    // reaches its level.
    if (offered) renewVideoPeriod();
    if (videoAdButton) videoAdButton->setActive(offered && videosLeft());
}

void GiftsManager::show(Gifts gifts, Source source, Offer offer) {
    // Even a showing that can start at once goes through the queue, which keeps the order of
    // arrival. The gifts are copied, as the caller's may be gone by then.
    waitingShows.emplace_back([=, this] { present(gifts, source, offer); });
    // The pop-up stays active until `CloseRewardObject` hides it, so gifts that come during the
    // closing time wait as well.
    if (!rewardObject->isActive()) showNext();
}

void GiftsManager::showNext() {
    if (waitingShows.empty()) return;
    // Run before it is removed, because removal destroys the function and the gifts it holds.
    waitingShows.front()();
    waitingShows.pop_front();
}

void GiftsManager::present(Gifts gifts, Source source, Offer offer) {
    // Hiding it puts the items of an earlier showing back to rest.
    rewardObject->setActive(false);
    rewardObject->setActive(true);
    // Must precede `ClaimGifts`, which hides the offer again if data collection is not allowed.
    if (offer == Offer::Better)
        rewardPickUp->ActivateBetterRewards();
    else
        rewardPickUp->DeactivateBetterRewards();
    // Must precede the move below, which empties `gifts`.
    rewardPickUp->ClaimGifts(gifts);
    GivenGifts = std::move(gifts);
    GiftIndexType = source;
    unclaimed = true;
}

void GiftsManager::ClaimYourGift() {
    // A second tap finds the flag cleared and does nothing.
    if (!std::exchange(unclaimed, false)) return;
    if (NumberOfGivenCoins != 0)
        GameControll::instance->GA_claimCoins(NumberOfGivenCoins, wallet::balance() - NumberOfGivenCoins);
    rewardPickUp->PutAway();
    run(CloseRewardObject());
}

Routine GiftsManager::CloseRewardObject() {
    co_await seconds(closingTime);
    // A video has improved it meanwhile, and it waits to be claimed again.
    if (unclaimed) co_return;
    rewardObject->setActive(false);
    // Reset as it is read, so that the next claim does not count the same coins again.
    if (NumberOfGivenCoins != 0) addCoins(std::exchange(NumberOfGivenCoins, 0));
    showNext();
}

void GiftsManager::ClaimYourCat() {
    // Buttons that take no pointer mean that the claim is already under way.
    if (!catPickup->buttons->takesPointer) return;
    catPickup->ActivateClaimButton();
    if (GameControll::instance->allowDataCollection) catPickup->ActivateBetterRewards();
    catPickup->PutAwayCats();
}

void GiftsManager::ShowAd() {
    rewardedVideo::show(*this, noConnectionWin, [this] { sawVideoSucessfully(); });
}

void GiftsManager::sawVideoSucessfully() {
    GameControll::instance->afView("IMPROVEGIFTS", true);
    // The kinds are collected before `improve` changes the gifts. Only its result is granted,
    // since the gifts on show were paid earlier.
    grant(prizes::improve(GivenGifts, GameControll::returnRandNonAvailableInfinitePOW(gift::kindsOf(GivenGifts))));
    // Goes past the queue, because it replaces what is on show. Setting `unclaimed` again stops a
    // closing that is under way, and `Offer::None` allows no second improvement.
    present(GivenGifts, GiftIndexType, Offer::None);
}

void GiftsManager::seeAdForReward() {
    if (videosLeft()) rewardedVideo::show(*this, noConnectionWin, [this] { buttonRewad(); });
}

void GiftsManager::buttonRewad() {
    GameControll::instance->afView("BUTTONMAPVIDEO", true);
    // Counted only once the video has been seen, so an abandoned one costs the player nothing.
    saved::mapVideosTaken.set(saved::mapVideosTaken.get() + 1);
    award({prizes::video(SqlQuery::getMaxLevel(), platform::random())}, Source::MapVideo);
    if (videoAdButton) videoAdButton->setActive(videosLeft());
}
