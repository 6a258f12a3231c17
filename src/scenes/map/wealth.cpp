// The player's lives and coins on a map, and the gifts that add to them.

#include "economy/gifts/gift_box_controller.h"
#include "economy/gifts/gifts_manager.h"
#include "economy/gifts/map_gifts.h"
#include "economy/life_show_get.h"
#include "level/power_up_activation.h"
#include "map/swipe_map.h"
#include "scenes/economy/economy.h"
#include "scenes/kit/kit.h"
#include "scenes/map/map_menus.h"
#include "storage/first_time.h"
#include "ui/manager_window.h"

namespace {

constexpr float boxHeight = 2.9f;

/// Answers the place, which the drum moves and hides.
Object& placeBox(Object& place, economy::GiftBox look) {
    // The box becomes a child of the place, so moving or hiding the place takes the box with it.
    economy::addGiftBox(place, "GiftBox", look, boxHeight);
    return place;
}

// The three places come from the story controller and are dereferenced here, so the map has to
// have them before its wealth is added. The giver gets the places themselves and not the boxes on
// them.
void addStoryGifts(MapScene& map, GiftsManager& gifts) {
    MapGifts& giver = economy::addMapGifts(map.scene);
    giver.mapController = map.story;
    giver.FirstGiftInMap = placeBox(*map.story->FirstGiftInMap, economy::GiftBox::First);
    giver.SecondGiftInMap = placeBox(*map.story->SecondGiftMarker, economy::GiftBox::Middle);
    giver.GiftInMap = placeBox(*map.story->GiftMarker, economy::GiftBox::End);

    // The giver is captured by reference and so must live for as long as the queue may open this
    // window.
    mapMenus::queue(map).windows["Get_giftlvl"] = [&giver] { giver.ShowPresentWindow(); };
    economy::addGiftVideoButton(mapMenus::sideLine(map, mapMenus::Side::Left), gifts);
}

} // namespace

void mapScene::addWealth(MapScene& map) {
    // The first run is settled before the wallet pays its welcome bonus.
    if (map.kind == MapKind::Story) map.hud.add<FirstTime>();

    // The pills come first because the lives window and the gifts are both handed these nodes.
    const kit::Node lives = economy::addLivesPill(map.hud).dock(anchor::topLeft, {56, 44});
    const kit::Node coins = economy::addCoinPill(map.hud).dock(anchor::topRight, {160, 44});
    LifeShowGet& livesWindow = economy::addLivesWindow(map.hud, lives);
    mapMenus::queued(map, "LifeWindow", livesWindow.object(), [&livesWindow] { livesWindow.ShowWindow(); });

    GiftsManager& gifts = economy::addGifts(map.hud, lives, coins);
    // The level window must already be on the HUD with at least three slots. Their order matters:
    // arrow, bomb, box.
    const auto& stocks = map.hud["LevelWindow"].get<PowerUpActivation>().slots;
    gifts.ArrowCounter = stocks[0].count;
    gifts.BombCounter = stocks[1].count;
    gifts.BoxConter = stocks[2].count;

    // A story map fills all three gift places, an extra map only the last, and an event map gets
    // no giver.
    if (map.kind == MapKind::Story) addStoryGifts(map, gifts);
    if (map.kind == MapKind::Extra)
        economy::addMapGifts(map.scene).GiftInMap = placeBox(map.scene.get("GiftMarker"), economy::GiftBox::End);
}
