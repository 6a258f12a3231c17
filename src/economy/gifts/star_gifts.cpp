/*
 * Leads from the tap on a box to the paid prize. `OpenGift::click` starts the box's animation and,
 * after a delay, has `ShowGift` open the window; `GiveGift::claim` then pays and shrinks it. The
 * reward pop-up is not involved, so the claim itself counts the coins into the wallet.
 */
#include "economy/gifts/star_gifts.h"

#include "data/texts.h"
#include "economy/get_coins.h"
#include "economy/gifts/gifts_manager.h"
#include "engine/animation/animator.h"
#include "engine/canvas/text.h"
#include "engine/tween.h"
#include "storage/save_format.h"
#include "ui/fader.h"

#include <utility>

namespace {

constexpr float openingTime = 0.7f;
constexpr float windowTime = 0.7f;
constexpr float fadePerFrame = 0.1f;

} // namespace

void AnimationGift::onUpdate() {
    if (!startAnimation) return;
    // The step is per frame, not per second: a full lid takes about ten frames, whatever the frame
    // rate.
    tapa->color.a = std::max(tapa->color.a - fadePerFrame, 0.f);
    startAnimation = tapa->color.a > 0;
}

void OpenGift::click() {
    AnimationGift->get<Animator>().setEnabled(true);
    // Hidden at once, so the opening cannot be started twice during the delay.
    btn->setActive(false);
    after(openingTime, [this] {
        gift->get<ShowGift>().show();
        gift->get<AudioSource>().setEnabled(true);
        AnimationGift->setActive(false);
    });
}

void ShowGift::onStart() {
    Background->setActive(false);
}

void ShowGift::show() {
    tween::scale(*gift, 1.f, windowTime).ease(Ease::OutBack);
    Background->setActive(true);
    Tittle->text = texts::game("PrizeUnlocked");
    ButonText->text = texts::game("recalamarreg");
}

Gifts GiveGift::contentsOf(int number) {
    using enum TypeOfPresent;
    if (number == 1) return {gift::coins(25, 3), gift::booster(Taladro), gift::booster(Avion)};
    return {gift::coins(50, 4), gift::booster(Unicornio), gift::booster(TNT), gift::minutesOfLives(30)};
}

void GiveGift::claim(int number) {
    // The button can still be hit while its window shrinks.
    const auto taken = saved::eventGiftTaken(number);
    if (taken.get() == 1) return;
    // Marked before the grant, so a further tap is turned away above.
    taken.set(1);

    GiftsManager& manager = *GiftsManager::Instance;
    manager.grant(contentsOf(number));
    // Taking the number resets it, or the next claim in the pop-up would count these coins again.
    manager.addCoins(std::exchange(manager.NumberOfGivenCoins, 0));

    gift->get<AudioSource>().setEnabled(false);
    for (const Ref<Object>& ground : {blockPanel, Background}) ground->get<Fader>().dismiss();
    // An opening tween that is still running would pull against the shrinking.
    tween::kill(*gift);
    tween::scale(*gift, 0.f, windowTime).ease(Ease::OutExpo);
}
