/*
 * Takes the roulette window from opening to prize. Opening runs Initialize, which starts the wheel
 * or else offers a video or a countdown. StopRoulette draws the prize and tells the wheel its
 * slot; once at rest, the wheel calls ActivateGift, which charges the spin, gives the prize and
 * hides the window. Until then `spin` must keep what the turn is charged to, and
 * `giftManagerIndex` the drawn row. Nothing is charged earlier, so closing a wheel that has not
 * been stopped costs no spin.
 */
#include "economy/roulette/roulette_controller.h"

#include "core/data_base.h"
#include "core/game_controll.h"
#include "data/texts.h"
#include "economy/get_coins.h"
#include "economy/gifts/gifts_manager.h"
#include "economy/rewarded_video.h"
#include "economy/roulette/premium_roulette.h"
#include "economy/roulette/roulette_events.h"
#include "economy/roulette/spin_allowance.h"
#include "economy/store/store_window.h"
#include "engine/canvas/button.h"
#include "engine/canvas/group.h"
#include "engine/canvas/text.h"
#include "engine/object.h"
#include "level/pickups/pickup_animations.h"
#include "platform/connectivity.h"
#include "storage/save_format.h"
#include "ui/window_animation.h"

#include <algorithm>
#include <array>

namespace {

constexpr float selfStopDelay = 0.2f;
constexpr float premiumShowTime = 2;
constexpr float premiumFlightTime = 3;

// Sets both, so a hidden button also reads as not interactable. StopRoulette clears the flag
// alone, which leaves its button in view.
void offer(Button& button, bool on) {
    button.interactable = on;
    button.object().setActive(on);
}

} // namespace

int RouletteController::slotOf(TypeOfPresent kind) {
    using enum TypeOfPresent;
    // The combos must stand together at the end of the enum, in the order of their slots. They
    // count from 0 as the single prizes do, so the two kinds share slot numbers: RuComboOne and
    // Monedas both give 0.
    if (kind >= RuComboOne) return static_cast<int>(kind) - static_cast<int>(RuComboOne);
    constexpr std::array slots{Monedas,          FlechasBombas, VidasInfinitas, Varita,
                               CincoMovimientos, Taladro,       Escudo,         Avion};
    return static_cast<int>(std::ranges::find(slots, kind) - slots.begin());
}

void RouletteController::onCreate() {
    premiumBehavior = object().find<RuletaPremiumBehavior>();
    rouletteAnimations = object().find<WindowAnimation>();
    parts().wheelController->rouletteController = this;
    // Not on being enabled: every window is active for a moment as the map loads.
    rouletteAnimations->opening.connect(*this, [this] { Initialize(); });
}

void RouletteController::onStart() {
    TittleText->text = texts::game("PortalTittle");
    rouletteDescriptionText->text = texts::game("comeEveryDay");
}

void RouletteController::Initialize() {
    // The map may have stood open overnight.
    premiumBehavior->SetUpPremium();
    const bool premium = RuletaPremiumBehavior::isActive();
    rouletteEvents->buttonController->IsPremium(premium);
    for (const Ref<Object>& part : parts().normalLook) part->setActive(!premium);
    for (const Ref<Object>& part : parts().premiumLook) part->setActive(premium);
    // In a premium week offerNextSpin hides this group, so it has to be brought back before a
    // spin.
    buttonLayoutObject->object().setActive(true);
    holdButtons(false);

    const bool free = rouletteEvents->OneDayPassed();
    // Whoever has watched a video may have closed the window before the spin.
    const bool earned = spin == Spin::Video;
    // A due free spin is used before the bought ones. Bought is also set when there is no spin to
    // be had, but then the wheel is not started.
    if (!earned) spin = free ? Spin::Free : Spin::Bought;
    if (earned || free || (premium && RuletaPremiumBehavior::spinsLeft() > 0))
        SetToSpin();
    else
        offerNextSpin();
}

void RouletteController::offerNextSpin() {
    const bool premium = RuletaPremiumBehavior::isActive();
    const int videos = RouletteEvents::videoSpins();
    const TimeSpan free = spinAllowance::timeToFreeSpin();
    parts().wheelController->OuterEffect->setActive(false);
    parts().wheelController->InnerEfect->setActive(false);
    rouletteDescriptionText->object().setActive(false);
    buttonLayoutObject->object().setActive(!premium);
    offer(*m_stopButton, false);
    offer(*m_videoButton, videos > 0);

    parts().TryTomorrowObject->setActive(true);
    parts().timerBar->setActive(videos < 1);
    // Counts down to whichever comes first: with the free spin 9 hours away and the next premium
    // day 3, it shows 3 hours. Without a next premium day both arguments are the free spin's time.
    parts().timerText->text =
        spinAllowance::countdown(std::min(free, premiumBehavior->timeToNextSpin().value_or(free)));
    parts().messageText->text = texts::game(videos < 1 ? "return" : videos == 1 ? "seeVideo4" : "seeVideo2");
}

void RouletteController::SetToSpin() {
    parts().wheelController->StartSpin();
    // Refills only at zero. The spin for the last video is not charged until its prize is given,
    // so the count is still 1 here and that spin does not refill itself.
    spinAllowance::refillVideoSpins(RouletteEvents::shifts);
    PlayAudioStart();
    offer(*m_stopButton, true);
    offer(*m_videoButton, false);
    DeactivateRouleteTexts();
    rouletteDescriptionText->object().setActive(true);
}

void RouletteController::StopRoulette() {
    // The prize is settled here, before the wheel slows down; the wheel only travels to its slot.
    // ClaimGift later gives the row that this draw left in `giftManagerIndex`.
    const int slot = slotOf(GiftsManager::Instance->RouletteGift(giftManagerIndex));
    PlayAudioStop();
    parts().wheelController->StopSpin(slot);
    m_stopButton->interactable = false;
    holdButtons(true);
}

void RouletteController::holdButtons(bool held) {
    buttonLayoutObject->alpha = held ? 0.5f : 1;
    buttonLayoutObject->interactable = m_closeButton->interactable = !held;
}

void RouletteController::close() {
    // The back key does not go through the button, so the hold is checked here as well.
    if (m_closeButton->interactable) rouletteAnimations->HideWindow();
}

void RouletteController::ActivateGift() {
    ClaimGift();
    holdButtons(false);
    rouletteAnimations->HideWindow();
}

void RouletteController::ClaimGift() {
    GameControll::instance->dataBase->achivementUseRoulete();
    // Charged before SetUpPremium, so that the labels it writes show the count without this spin.
    payForSpin();
    premiumBehavior->SetUpPremium();
    if (!RuletaPremiumBehavior::isActive() || RuletaPremiumBehavior::spinsLeft() == 0) spinAllowance::leaveQueue();
    rouletteEvents->OneDayPassed();
    GiftsManager::Instance->GivePresent(giftManagerIndex);
}

void RouletteController::payForSpin() {
    switch (spin) {
    case Spin::Free:
        spinAllowance::takeFreeSpin();
        spinAllowance::remind();
        break;
    case Spin::Bought: saved::premiumSpinsLeft.set(RuletaPremiumBehavior::spinsLeft() - 1); break;
    case Spin::Video: spinAllowance::takeVideoSpin(); break;
    }
    // Without this, a spin for a video would count as still unspent, and Initialize would start
    // the wheel again at the next opening.
    spin = Spin::Free;
}

void RouletteController::DeactivateRouleteTexts() {
    parts().TryTomorrowObject->setActive(false);
}

void RouletteController::ShowAd() {
    if (!platform::connectivity().reachable()) rouletteAnimations->HideWindow();
    const bool begun = rewardedVideo::show(*this, noConnectionWin, [this] {
        GameControll::instance->afView("INROULETTE", true);
        if (!rouletteAnimations->isUp()) rouletteAnimations->ShowWindow();
        // Initialize starts the wheel whenever it finds Video here, so it is set in this callback
        // and not when the video begins.
        spin = Spin::Video;
        SetToSpin();
    });
    if (begun) spinAllowance::setVideoShown(true);
}

Routine RouletteController::waitAfterAd() {
    SetToSpin();
    co_await seconds(selfStopDelay);
    // The player may have pressed stop during the delay. A second call would draw another prize
    // while the wheel is already on its way to the first.
    if (m_stopButton->interactable) StopRoulette();
}

void RouletteController::OpenInfoPanel() {
    parts().videoHint->setActive(RouletteEvents::videoSpins() > 0);
    parts().infoPanel->ShowWindow();
}

void RouletteController::OpenBuyPremiumPanel() {
    if (shop::isOnline()) return buyPremiumPanel->ShowWindow();
    rouletteAnimations->HideWindow();
    noConnectionWin->ShowWindow();
}

void RouletteController::BuyPremiumRoulette() {
    // Buying during a term would not lengthen it: the first day stays as stored, and the coins
    // would bring only the `trowsPerDay` spins.
    if (RuletaPremiumBehavior::isActive()) return;
    if (wallet::balance() < PremiumPrize) {
        buyPremiumPanel->HideWindow();
        rouletteAnimations->HideWindow();
        if (!storeObject->store->isUp()) storeObject->ShowWindow();
        return;
    }
    wallet::change(-PremiumPrize);
    if (storeObject->store->isUp()) storeObject->store->HideWindow();
    roulettePack->setActive(false);

    DeactivateRouleteTexts();
    premiumBehavior->buy();

    ruletaPremiumPickUp->object().setActive(true);
    ruletaPremiumPickUp->PutAway(premiumShowTime, premiumFlightTime);
    if (premiumBehavior->buyPremiumWindowAnimations->isUp())
        premiumBehavior->buyPremiumWindowAnimations->HideWindow(true);
    if (rouletteAnimations->isUp()) rouletteAnimations->HideWindow();
}
