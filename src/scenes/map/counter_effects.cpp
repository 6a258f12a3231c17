// What flies from the map to its counters: the coins found in a level just won, and each life that grows back.

#include "core/game_controll.h"
#include "economy/take_time.h"
#include "engine/template.h"
#include "level/pickups/pickup_animations.h"
#include "map/drum_map.h"
#include "map/map_gui_vfx_controller.h"
#include "scenes/economy/pickups.h"
#include "scenes/map/map_scene.h"

#include <utility>

// Wires the map's coin and heart effects to the counters' icons, so the pills must exist first.
// The coins fly once, half a second after the map is built, if a level was just won and coins were
// found. Hearts follow a check repeated every half second.
void mapScene::addCounterEffects(MapScene& map) {
    const kit::Node source = map.hud.box("CounterEffects").at(anchor::center);
    auto& effects = source.add<MapGUIVFXController>();
    effects.coinFinalPos = map.hud["CoinPill"]["Icon"];
    effects.coinFollower = pickups::followerCoin();
    effects.leadCoin = effects.SpawnCoin();
    effects.leadCoin->object().setActive(false);
    effects.heartGO = pickups::addHeart(source.box("Small").scaled(0.45f), "Heart");
    effects.heartGO->finalPosGO = map.hud["LivesPill"]["Icon"];

    effects.after(0.5f, [&effects, &drum = map.drum] {
        if (!drum.justWon || GameControll::instance->coinsCount == 0) return;
        effects.ActivateCoin();
        effects.TravelCoinsTest();
    });
    // The first run finds -1 and merely records the lives. After that a rise by exactly one
    // counts: 3 to 4 sends a heart, 3 to 5 or a loss does not.
    const auto watchLives = [&effects, seen = -1]() mutable {
        const int before = std::exchange(seen, TakeTime::lives());
        if (before < 0 || seen != before + 1) return;
        effects.SpawnHeart();
        effects.after(0.6f, [&effects] { effects.heartGO->TriggerTravel(); });
    };
    effects.every(0.5f, watchLives, 1);
}
