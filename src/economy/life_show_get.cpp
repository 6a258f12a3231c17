/*
 * Opens the lives window, sells a refill in it and flies a heart to the counter. Each opening sets
 * both buttons afresh, because a purchase leaves them switched off. The purchase settles coins and
 * lives first, then records itself and closes the window.
 */
#include "economy/life_show_get.h"

#include "core/data_base.h"
#include "core/game_controll.h"
#include "economy/cooldown.h"
#include "economy/get_coins.h"
#include "economy/read_lifes.h"
#include "economy/take_time.h"
#include "engine/animation/animator.h"
#include "engine/canvas/button.h"
#include "engine/canvas/text.h"
#include "engine/object.h"
#include "level/pickups/pickup_animations.h"
#include "platform/connectivity.h"
#include "storage/save_format.h"
#include "storage/sql_query.h"
#include "storage/stack_sql.h"
#include "ui/window_animation.h"

void setUsable(Button& button, bool usable) {
    button.interactable = usable;
    for (Text* caption : button.object().allBelow<Text>()) caption->color.a = usable ? 1 : 0.5f;
}

void LifeShowGet::onStart() {
    if (saved::livesWindowDue.get() != 1) return;
    ShowWindow();
    // Cleared whether or not the window opened, so full lives use up the request too.
    saved::livesWindowDue.set(0);
}

WindowAnimation& LifeShowGet::LifesWindowAnimation() const {
    return object().get<WindowAnimation>();
}

void LifeShowGet::ShowWindow() {
    // Must come before activeVideoAd, which reads this mark. A used video stays marked until the
    // window is asked for after the cooldown.
    if (cooldowns::lifeVideo.isOver()) saved::lifeVideoUsed.set(0);

    if (TakeTime::missingLives() == 0) {
        if (Highligth) Highligth->OnFullLifes();
        return;
    }
    btnBuyLifes->setActive(true);
    setUsable(btnBuyLifes->get<Button>(), true);
    activeVideoAd();
    LifesWindowAnimation().ShowWindow();
    // However it came to open, the map's queue need not offer it again.
    StackSQL::NoAvailable("LifeWindow");
}

void LifeShowGet::activeVideoAd() {
    setUsable(*btnVideoAd, saved::lifeVideoUsed.get() == 0);
}

void BuyLife::click() {
    // Lives may have filled up while the window stood open; then nothing is charged.
    if (TakeTime::missingLives() == 0) return;
    WindowAnimation& window = object().get<WindowAnimation>();
    // A balance of exactly 45 is enough and leaves 0. With less, an offline player keeps this
    // window and gets the connection notice, while an online one is sent on to the offer.
    if (wallet::balance() < price) {
        if (!platform::connectivity().reachable()) return noConnectionWin->ShowWindow();
        window.HideWindow();
        return wallet::offerMore(showOffer, btnOpenStore);
    }

    wallet::change(-price);
    money->text = std::to_string(wallet::balance());
    if (vFX) vFX->setActive(true);
    TakeTime::instance->GiveASet();
    // Both go off before the window closes, so a further press during the closing finds no usable
    // button.
    setUsable(*videoBtn, false);
    setUsable(*buyBtn, false);
    GameControll::instance->dataBase->achivementBuyLives();
    GameControll::instance->GA_lifesPurchase(false, SqlQuery::getMaxLevel());
    window.HideWindow();
}

Routine GetLife::appear() {
    Animator& animator = object().get<Animator>();
    heart->setActive(false);
    // Holds the animation back while the heart is hidden, so that both begin together after 0.2
    // seconds.
    animator.setEnabled(false);
    co_await seconds(0.2f);
    heart->setActive(true);
    animator.setEnabled(true);
    co_await seconds(0.5f);
    object().get<PickupHeartAnimation>().PutAway();
}
