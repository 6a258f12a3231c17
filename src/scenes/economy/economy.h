#pragma once

/// The lives, the coins and the gifts, as pieces for a kit screen. A pill or a button is returned for the caller to
/// place. Windows are closed until their component opens them.
///
///     kit::Node lives = economy::addLivesPill(topBar);
///     kit::Node coins = economy::addCoinPill(topBar);
///     LifeShowGet& livesWindow = economy::addLivesWindow(ui, lives);
///     GiftsManager& gifts = economy::addGifts(ui, lives, coins);
///     economy::addGiftVideoButton(sideBar, gifts);

#include "economy/type_of_present.h"
#include "scenes/kit/window.h"

#include <optional>

class BuyMiniStore;
class GiftBoxController;
class GiftsManager;
class LifeShowGet;
class MapGifts;
class Scene;

namespace economy {

/// The scene's one "NoConnectionWindow", which is made when it is first asked for.
kit::Node noConnectionWindow(kit::Node screen);

/// "LivesPill", 420 wide: a heart with the count (`ReadLifes`), the countdown, and a button "AddLives". The scene needs
/// `addLivesDirector`.
kit::Node addLivesPill(kit::Node parent);
/// "CoinPill", 350 wide: the wallet (`GetCoins`), whose button "AddCoins" the store wires.
kit::Node addCoinPill(kit::Node parent);

/// "LivesWindow", tagged "LifeWindow", with its refill (`BuyLife`) and its video. A tap on `livesPill` opens it.
LifeShowGet& addLivesWindow(kit::Node screen, std::optional<kit::Node> livesPill = {});
/// The store's button "CoinVideo": three coins for a video, after which `window` closes.
kit::Node addCoinVideoButton(kit::Node parent, kit::Window window);
/// "MiniStore". The level window gives it its stock labels and windows, and calls `BuyMiniStore::offer`.
BuyMiniStore& addMiniStore(kit::Node screen);

/// The gift system with its "RewardPopUp". Claimed coins and lives fly to the pills.
GiftsManager& addGifts(kit::Node screen, kit::Node livesPill, kit::Node coinPill);
/// "GiftVideo": a gift for a video. It shows while `GiftsManager` has videos left to offer.
kit::Node addGiftVideoButton(kit::Node parent, GiftsManager& gifts);

/// The giver of a map's gifts, tagged "Get_giftlvl". The map sets its three boxes and its `mapController`.
MapGifts& addMapGifts(Scene& scene);
enum class GiftBox { First, Middle, End };
/// A box on the map, `height` world units tall, standing on its own origin and facing the camera.
GiftBoxController& addGiftBox(Object& parent, std::string name, GiftBox look, float height);
/// The event map's "StarGift1" or "StarGift2": a hidden sheet with a box to open and its prize. Activate it to offer
/// it.
kit::Node addStarGift(kit::Node screen, int number);

/// The picture of a kind of reward. `coinPile` runs from 0 to 5.
Picture pictureOf(TypeOfPresent kind, int coinPile = 0);

} // namespace economy
