// The store on a map with every way into it, and the story map's offers, reward links and flying cat.

#include "scenes/economy/store.h"

#include "economy/buy_mini_store.h"
#include "economy/life_show_get.h"
#include "economy/store/claim_coins.h"
#include "economy/store/offers.h"
#include "economy/store/promos.h"
#include "economy/store/sell_item_iap_promo.h"
#include "economy/store/show_canjeador.h"
#include "economy/store/store_window.h"
#include "economy/video_cat.h"
#include "engine/physics.h"
#include "level/effects/shakes.h"
#include "level/effects/shines.h"
#include "scenes/cats/cat.h"
#include "scenes/economy/economy.h"
#include "scenes/kit/kit.h"
#include "scenes/map/map_menus.h"
#include "ui/change_order.h"
#include "ui/manager_window.h"
#include "ui/stand_in.h"

using kit::Node;

namespace {

// Makes the one opener that the tab, the menu button and the wallet all go through, so its
// connection window and blocking sheet serve every way in. addStore hands it on to the offers and
// the mini stores.
ShowNewStore& addOpener(MapScene& map, kit::Window store) {
    auto& opener = map.scene.add("Store").add<ShowNewStore>();
    opener.store = store;
    opener.noConnectionWin = economy::noConnectionWindow(map.hud);
    // One layer above the windows, so that while it is shown it catches touches meant for them.
    opener.blockObject = map.hud.sheet("StoreBlock").blocking().onLayer(kit::layer::windows + 1).hidden();

    mapMenus::tab(map, mapMenus::Tab::Store).onClick(opener, &ShowNewStore::ShowWindow);
    mapMenus::menuButton(map, "ShopButton", "icons/shop", "n_store").onClick(opener, &ShowNewStore::ShowWindow);
    const Node wallet = map.hud["CoinPill"];
    wallet->tag = "CoinsTxt";
    // The pill and its plus button do the same. The store is opened first and then turned to the
    // coins, so the choice of section comes after whatever the opening does.
    for (const Node control : {wallet, wallet["AddCoins"]})
        control.onClick(opener, [&opener, store] {
            opener.ShowWindow();
            store.get<SectionSelection>().selectCoins();
            store.get<BtnsActivation>().clickCoins();
        });
    return opener;
}

void addOffers(MapScene& map, kit::Window store, ShowNewStore& opener) {
    auto& till = store.get<SellItemIAP_Promo>();
    auto& promos = store.get<SetPromos>();
    // The queue opens the store through the opener, as a tap would, and not by showing the bare
    // window.
    mapMenus::queued(map, "Store", store, [&opener] { opener.ShowWindow(); });

    const kit::Window offerWindow = shop::addLimitedOffer(map.hud, till);
    auto& offer = offerWindow.get<ShowWinOffer>();
    offer.storeObject = opener.object();
    mapMenus::queued(map, "WindowOffer", offerWindow, [&offer] { offer.showWindow(); });
    const Node button = mapMenus::sideButton(map, mapMenus::Side::Right, "OfferButton", "store/promo_1", "oferta");
    button.onClick(offer, &ShowWinOffer::showWindow2).add<UIUVShineController>();
    // Asks afresh at each call whether pack 1 is offered. It runs now, after each sale and after
    // the queue sets new promos, so the button follows the offer in all three cases.
    const auto showButton = [button] { button->setActive(promoPacks::isOffered(1)); };
    showButton();
    // The product is ignored: any sale leads to a new check.
    till.sold.connect(offer, [showButton](const shop::Product&) { showButton(); });

    ManagerWindow_v2& queue = mapMenus::queue(map);
    queue.setValuesOffer = [&till] { till.setValuesOffer(); };
    // The button is refreshed last, so that it reads the state that the two calls before it leave
    // behind.
    queue.setPromos = [&promos, showButton](int pack) {
        promos.setPromos();
        promos.saveTimePromo(pack);
        showButton();
    };

    const kit::Window saleWindow = shop::addSeasonSale(map.hud);
    auto& sale = saleWindow.get<CloseWindowSale>();
    mapMenus::queued(map, "SeasonSale", saleWindow, [&sale] { sale.ShowWindow(); });
    // The promo section is made and filled before the store opens, so the player arrives at a
    // finished page.
    saleWindow["SaleBuy"].closes(saleWindow).onClick(opener, [&opener, &promos, store] {
        store.get<SectionSelection>().createPromo();
        promos.setPromosSeason();
        opener.ShowWindow();
    });

    auto& days = map.hud.add<LoadDays>();
    // For a player who is too new to enter the event; the others read its days on its own button.
    const Node label = mapMenus::sideButton(map, mapMenus::Side::Right, "EventDays", "album/fair").hidden();
    label.icon("Padlock", "icons/lock", 64).at(anchor::topLeft, {16, -12});
    label.add<StandIn>().control = map.hud["EventButton"];
    auto& shaker = label.add<UIObjectShaker>();
    // A tap on the locked label only shakes it and plays the refusal; it opens nothing.
    label.sound("ui/denied").onClick(shaker, [&shaker] { shaker.Shake(0); });
    // One node serves as both the object and its text.
    days.fTimer = label;
    days.TimerText = label;
}

/// The queue goes on when either of the link's windows closes, or at once if neither has anything to say.
void queueRewardLink(ManagerWindow_v2& queue, ClaimCoins& link) {
    // True only while the queue waits for one of the two windows. It is shared, because the
    // queue's entry and both closing handlers must see the same value.
    const auto itsTurn = std::make_shared<bool>(false);
    queue.windows["DeepLink"] = [&queue, &link, itsTurn] {
        link.ShowWindow();
        *itsTurn = link.claimCoins->isUp() || link.expiredCoins->isUp();
        // With neither window up, no closing will ever follow, so the queue has to be moved on
        // from here.
        if (!*itsTurn) queue.getWindowToShow();
    };
    for (const Ref<WindowAnimation>& window : {link.claimCoins, link.expiredCoins})
        window->closing.connect(queue, [&queue, itsTurn] {
            // Clearing the flag while reading it lets one turn end only once. A window closed
            // outside its turn finds false and leaves the queue alone.
            if (std::exchange(*itsTurn, false)) queue.closeStack();
        });
}

void addRewardLinkWindows(MapScene& map) {
    auto& link = map.scene.add("DeepLink").add<ClaimCoins>();
    link.coins = map.hud["CoinPill"]["Label"];

    const kit::Window claim = map.hud.window("LinkRewardWindow", "yourReward").hue(kit::Hue::Green);
    const Node halves = claim.split();
    halves.showcase("Picture", "icons/coins_5", 320);
    const Node words = halves.column();
    link.textCoins = words.title("Amount", {}, 120);
    words.label("Explanation", "linkRewardText").maxWidth(700);
    words.button("Claim", "claim").sound("ui/buy_coins").onClick(link, &ClaimCoins::claim);
    link.claimCoins = claim;
    // Closing it takes the coins too, so that they are neither lost nor offered again at every return.
    claim.onClose(link, &ClaimCoins::claim);

    const kit::Window expired = map.hud.window("LinkExpiredWindow", kit::plain(" ")).hue(kit::Hue::Blue);
    const Node sides = expired.split();
    const Node scene = sides.box("Picture", 440, 340);
    cats::onCanvas(scene, "Cat", 0, 330, "Sleeping").at(anchor::center, {-40, 0});
    scene.icon("Clock", "icons/clock", 140).at(anchor::topRight, {-60, -80}).turned(-12).bobbing(6);
    const Node news = sides.column();
    link.descriptionExpired = news.label("Explanation").maxWidth(700);
    link.TitleExpired = expired.titleLabel();
    link.expiredCoins = expired;
    // The component sits on the window that it hides. Accept and the close button both call it, so
    // there is one way out.
    auto& closer = expired.add<ShowCanjeador>();
    closer.canjeador = expired;
    news.button("Accept", "ok").onClick(closer, &ShowCanjeador::hideWinExpired);
    expired.onClose(closer, &ShowCanjeador::hideWinExpired);
    // Comes last, since it connects to the closing signals of claimCoins and expiredCoins and both
    // must be set by then.
    queueRewardLink(mapMenus::queue(map), link);
}

// The cat is built complete but switched off. Its schedule sits on a separate object, so that it
// is not switched off along with the cat.
void addFlyingCat(MapScene& map) {
    Object& cat = map.scene.add("FlyingCat");
    cats::inWorld(cat, "Cat", equippedCat(), 1, "Fly");
    cat.add<Collider>(Vec3(1.5f, 1.7f, 0.2f), Vec3(-0.15f, 0.8f, 0));
    cat.add<CatFlight>();
    cat.add<VideoCatAd>().noConnectionWin = economy::noConnectionWindow(map.hud);
    cat.setActive(false);

    auto& schedule = map.scene.add("VideoCat").add<VideoCatControlller>();
    schedule.catVideo = cat;
    schedule.appearingSound = "economy/flying_cat";
}

} // namespace

// Every kind of map gets the store, its opener and the flash offer. Offers, reward links and the
// flying cat are for the story map alone. BuyLife and BuyMiniStore are fetched from the HUD, so
// they must be there already.
void mapScene::addStore(MapScene& map) {
    const kit::Window store = shop::addStoreWindow(map.hud);
    auto& till = store.get<SellItemIAP_Promo>();
    till.canvasTab = map.hud.get<ChangeOrder>();
    ShowNewStore& opener = addOpener(map, store);

    auto& refill = map.hud.get<BuyLife>();
    auto& boosters = map.hud.get<BuyMiniStore>();
    // Lives and boosters share a single flash offer and, below, a single opener, so the player
    // meets the same windows from either place.
    refill.showOffer = boosters.showOffer = shop::addFlashOffer(map.hud, till);
    refill.btnOpenStore = boosters.showStore = opener.object();

    if (map.kind != MapKind::Story) return;
    addOffers(map, store, opener);
    addRewardLinkWindows(map);
    addFlyingCat(map);
}
