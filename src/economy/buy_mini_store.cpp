#include "economy/buy_mini_store.h"

#include "core/game_controll.h"
#include "data/texts.h"
#include "economy/get_coins.h"
#include "economy/type_of_present.h"
#include "engine/canvas/image.h"
#include "engine/canvas/text.h"
#include "engine/object.h"
#include "level/power_up_activation.h"
#include "platform/connectivity.h"
#include "ui/window_animation.h"

#include <array>

namespace {

struct Ware {
    TypeOfPresent kind;
    const char* picture;
    const char* titleKey;
    const char* descriptionKey;
    const char* analyticsName;
    Ref<Text> BuyMiniStore::* stockLabel;
    Ref<Text> BuyMiniStore::* endlessLabel;
};

constexpr std::array<Ware, 3> wares{{
    {TypeOfPresent::FlechasBombas, "icons/arrow_bomb", "r_bombsArrows", "c_bombsArrow", "ARROW_X",
     &BuyMiniStore::numArrow, &BuyMiniStore::numArrowEndless},
    {TypeOfPresent::CincoMovimientos, "icons/extra_moves", "r_moves", "c_moves", "BOMB_X", &BuyMiniStore::numBomb,
     nullptr},
    {TypeOfPresent::Escudo, "icons/shield", "r_shield", "c_shield", "FIREWORK_X", &BuyMiniStore::numBox,
     &BuyMiniStore::numBoxEndless},
}};

constexpr float closeDelay = 0.3f;

const Ware* wareOf(int power) {
    return power >= 1 && power <= static_cast<int>(wares.size()) ? &wares[power - 1] : nullptr;
}

} // namespace

void BuyMiniStore::offer(int booster) {
    const Ware* ware = wareOf(booster);
    if (!ware) return;
    power = booster;
    title->text = texts::game(ware->titleKey);
    description->text = texts::game(ware->descriptionKey);
    priceOfOne->text = std::to_string(cost1);
    priceOfThree->text = std::to_string(cost2);
    coins->text = std::to_string(wallet::balance());
    for (const Ref<Image>& image : pictures) image->picture = ware->picture;
    object().get<WindowAnimation>().ShowWindow();
}

void BuyMiniStore::compra(int typeofBuy) {
    if (typeofBuy == 1 || typeofBuy == 2) {
        cost = typeofBuy == 1 ? cost1 : cost2;
        sumPower = typeofBuy == 1 ? 1 : 3;
    }
    const Ware* ware = wareOf(power);
    if (!ware) return;
    if (wallet::balance() < cost) return stepAside();

    wallet::change(-cost);
    coins->text = std::to_string(wallet::balance());
    const int stock = boosterKey(ware->kind).get() + sumPower;
    boosterKey(ware->kind).set(stock);
    for (const auto label : {ware->stockLabel, ware->endlessLabel})
        if (label && this->*label) (this->*label)->text = std::to_string(stock);
    GameControll::instance->GA_extraBooster(cost, ware->analyticsName + std::to_string(sumPower));
    object().get<WindowAnimation>().HideWindow();
}

void BuyMiniStore::stepAside() {
    if (!platform::connectivity().reachable()) return noConnectionWin->ShowWindow();
    object().get<WindowAnimation>().HideWindow();
    if (levelReqsWindowAnimation && levelReqsWindowAnimation->isUp()) levelReqsWindowAnimation->HideWindow();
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
