// The player's lives and coins on a map, and the gifts that add to them.

#include "economy/gifts/gift_box_controller.h"
#include "economy/gifts/gifts_manager.h"
#include "economy/gifts/map_gifts.h"
#include "economy/life_show_get.h"
#include "map/swipe_map.h"
#include "scenes/economy/economy.h"
#include "scenes/kit/kit.h"
#include "scenes/map/map_scene.h"
#include "storage/first_time.h"

void mapScene::addWealth(MapScene& map) {
    // The first run is settled before the wallet pays its welcome bonus.
    if (map.kind == MapKind::Story) map.hud.add<FirstTime>();

    const kit::Node lives = economy::addLivesPill(map.hud).dock(anchor::topLeft, {56, 44});
    const kit::Node coins = economy::addCoinPill(map.hud).dock(anchor::topRight, {160, 44});
    economy::addLivesWindow(map.hud, lives);
    economy::addGifts(map.hud, lives, coins);
    if (map.kind != MapKind::Event) economy::addMapGifts(map.scene).mapController = map.story;
}
