/*
 * Sends a burst of coins on its way: the lead coin travels at once, and a routine makes the
 * followers one by one and starts each as it is made.
 */
#include "map/map_gui_vfx_controller.h"

#include "engine/object.h"
#include "level/pickups/pickup_animations.h"

namespace {

constexpr float burstLength = 0.5f;

} // namespace

void MapGUIVFXController::SpawnHeart() {
    heartGO->object().setActive(true);
}

void MapGUIVFXController::ActivateCoin() {
    leadCoin->object().setActive(true);
}

void MapGUIVFXController::TravelCoinsTest() {
    leadCoin->TriggerTravel();
    run(sendFollowers());
}

Routine MapGUIVFXController::sendFollowers() {
    // With 15 coins, 14 followers leave a thirtieth of a second apart, the last after about 0.47
    // seconds.
    for (int left = coinAmount - 1; left > 0; --left) {
        co_await seconds(burstLength / static_cast<float>(coinAmount));
        PickupCoinAnimation& coin = SpawnCoin();
        coin.TriggerTravel();
        if (left == 1) coin.showTrail();
    }
}

PickupCoinAnimation& MapGUIVFXController::SpawnCoin() {
    auto& coin = instantiate(coinFollower, &object()).get<PickupCoinAnimation>();
    // The target is set before the coin becomes active.
    coin.finalPosGO = coinFinalPos;
    coin.disableInstead = false;
    coin.object().setActive(true);
    return coin;
}
