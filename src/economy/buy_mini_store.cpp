/*
 * Runs the purchase of a booster from the moment the window opens until it closes. offer() notes
 * the booster in `power` and fills the labels; compra() then charges the wallet, raises the saved
 * stock and hides the window, or hands over to stepAside() when the coins fall short. `power`,
 * `cost` and `sumPower` outlive a call, so a purchase relies on the offer before it.
 */
#include "economy/buy_mini_store.h"

#include "core/game_controll.h"
#include "data/texts.h"
#include "economy/get_coins.h"
#include "engine/canvas/image.h"
#include "engine/canvas/text.h"
#include "engine/object.h"
#include "level/power_up_activation.h"
#include "level/pre_level_boosters.h"
#include "platform/connectivity.h"
#include "ui/window_animation.h"

#include <array>

namespace {

// The labels are pointers to members, so one constant table serves whichever window is open. Null
// marks a booster without such a label.
struct Ware {
    const char* analyticsName;
    Ref<Text> BuyMiniStore::* stockLabel;
    Ref<Text> BuyMiniStore::* endlessLabel;
};

/// In the order of `preLevel::all`.
constexpr std::array<Ware, preLevel::all.size()> wares{{
    {"ARROW_X", &BuyMiniStore::numArrow, &BuyMiniStore::numArrowEndless},
    {"BOMB_X", &BuyMiniStore::numBomb, nullptr},
    {"FIREWORK_X", &BuyMiniStore::numBox, &BuyMiniStore::numBoxEndless},
}};

constexpr float closeDelay = 0.3f;

// `power` counts from 1 while the tables count from 0, so this must hold before any `power - 1` is
// used as an index.
bool isSold(int power) {
    return power >= 1 && power <= std::ssize(wares);
}

} // namespace

void BuyMiniStore::offer(int booster) {
    if (!isSold(booster)) return;
    power = booster;
    const preLevel::Facts& facts = preLevel::all[power - 1];
    title->text = texts::game(facts.title);
    description->text = texts::game(facts.description);
    priceOfOne->text = std::to_string(cost1);
    priceOfThree->text = std::to_string(cost2);
    coins->text = std::to_string(wallet::balance());
    for (const Ref<Image>& image : pictures) image->picture = pictureOf(facts.gift);
    object().get<WindowAnimation>().ShowWindow();
}

void BuyMiniStore::compra(int typeofBuy) {
    // With the default prices, 1 means 30 coins for one and 2 means 70 for three. Both values are
    // noted before any check, so an attempt that fails for want of coins can be repeated.
    if (typeofBuy == 1 || typeofBuy == 2) {
        cost = typeofBuy == 1 ? cost1 : cost2;
        sumPower = typeofBuy == 1 ? 1 : 3;
    }
    if (!isSold(power)) return;
    if (wallet::balance() < cost) return stepAside();

    wallet::change(-cost);
    coins->text = std::to_string(wallet::balance());
    const saved::Int stockKey = preLevel::all[power - 1].stockKey();
    const int stock = stockKey.get() + sumPower;
    stockKey.set(stock);
    const Ware& ware = wares[power - 1];
    // The member pointer is tested before the reference that it leads to, since either may be
    // missing.
    for (const auto label : {ware.stockLabel, ware.endlessLabel})
        if (label && this->*label) (this->*label)->text = std::to_string(stock);
    // Three arrows are reported as "ARROW_X3".
    GameControll::instance->GA_extraBooster(cost, ware.analyticsName + std::to_string(sumPower));
    object().get<WindowAnimation>().HideWindow();
}

void BuyMiniStore::stepAside() {
    // Without a connection this window stays open beneath the notice, and no store is offered.
    if (!platform::connectivity().reachable()) return noConnectionWin->ShowWindow();
    object().get<WindowAnimation>().HideWindow();
    if (levelReqsWindowAnimation && levelReqsWindowAnimation->isUp()) levelReqsWindowAnimation->HideWindow();
    // The endless window's power is switched off only when that window is really closed here.
    if (endlessWindowAnimations && EndlessPlayWinGameO && endlessWindowAnimations->isUp()) {
        endlessWindowAnimations->HideWindow();
        EndlessPlayWinGameO->get<PowerUpActivation>().disablePower();
    }
    wallet::offerMore(showOffer, showStore);
}

void CloseMiniStore::clickClose() {
    wind->setActive(false);
}

Routine CloseMiniStore::clickCloseCoroutine() {
    co_await seconds(closeDelay);
    // The player may have opened it again meanwhile.
    if (!wind->get<WindowAnimation>().isUp()) clickClose();
}
