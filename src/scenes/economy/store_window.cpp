// The store's window: the wallet, three tabs, and a list of cards under each.

#include "economy/store/store_window.h"

#include "economy/get_coins.h"
#include "economy/store/offers.h"
#include "economy/store/promos.h"
#include "economy/store/sell_item_iap_promo.h"
#include "economy/video_ad.h"
#include "economy/video_cat.h"
#include "scenes/economy/economy.h"
#include "scenes/economy/store.h"
#include "scenes/kit/kit.h"
#include "ui/screen_translators.h"

using kit::Node;

namespace shop {

namespace {

/// A list that covers those under it. Cards stand in two columns in landscape.
Node addSection(Node stack, std::string name) {
    // The name goes to the sheet, while the list inside it is what is returned. The sheet blocks
    // taps, so that they do not reach a section lying beneath.
    const Node list = stack.sheet(std::move(name)).framed("ui/well").blocking().list("List", 0, 0).stretch({0, 8});
    // In a round corner of the well it would stand out, also from under the list in front.
    list["ScrollBar"].height(-72);
    list.oriented([list](Node, bool landscape) { list.asGrid(landscape ? 2 : 1).align(anchor::top); });
    return list;
}

// The grey image is the idle look; the orange sheet "On" covers it to mark the chosen tab.
Node addTab(Node tabs, std::string name, kit::Words caption) {
    const Node tab = tabs.image(std::move(name), kit::art("button", kit::Hue::Grey), 220, 104).clickable();
    tab.sheet("On").framed(kit::art("button", kit::Hue::Orange));
    tab.title("Label", std::move(caption), 38).stretch({22, 22, 10, 26});
    return tab;
}

// `name` is for the card alone. The buy button is still named after the product, so a pack shown
// twice has two buttons of the same name.
Node addCoinPack(Node list, std::string name, const Product& pack, SellItemIAP_Promo& till) {
    const Node card = addCoinLine(list, std::move(name), pictureOf(pack), pack.coins, pack.livesHours);
    addBuyButton(card, pack, till).small().size(250, 116).font(48).dock(anchor::right, {24, 0});
    return card;
}

// Expects `Translationstore` and `SectionSelection` on the window already. The cards start hidden,
// and `SetPromos` is given the list and the cards to deal with.
void addPromos(kit::Window window, Node list, SellItemIAP_Promo& till) {
    auto& promos = window.add<SetPromos>();
    auto& words = window.get<Translationstore>();
    for (int index = 0; index < promoPacks::count; ++index) {
        // Products count from 1 and the arrays from 0: "promo_1" goes to index 0 of both the
        // titles and the promos.
        const Node card = addPackCard(list, product("promo_" + std::to_string(index + 1)), till).hidden();
        words.OfferTittle[index] = card["Name"];
        // Centred below the well of boosters: its middle is 22 + 520 / 2 = 282 from the right
        // edge, and it ends 22 + 230 = 252 below the top.
        const Node clock = card.amount("Countdown", "icons/clock", {}, 56).at(anchor::topRight, {-282, -290});
        auto& timer = card.add<TimerBtn>();
        timer.textoTime = clock["Label"].maxWidth(430);
        timer.clock = clock.hidden();
        promos.promos[index] = card;
    }
    // Handed on after the loop, when all the entries are filled, so that the timers, the till and
    // `SetPromos` deal with the same cards.
    window.add<reloadTimers>().promos = till.promos = promos.promos;
    promos.contentPromos = list.content();

    // The season's entries wait outside the list until its sale is taken up.
    const Node waiting = window.box("SeasonEntries").at(anchor::center).hidden();
    // A second card for a bundle that also stands in the list of bundles, hence the new name. Its
    // heading is hidden, as it is not among the labels that get their words from
    // `Translationstore`.
    const Node first = addPackCard(waiting, product("bundle_2"), till).hidden();
    first->name = "Season1";
    first["Name"].hidden();
    const Node second = addCoinPack(waiting, "Season2", product("coins_4"), till).hidden();
    addSaleSign(first, 130).at(anchor::bottomLeft, {410, 92});
    promos.promoSeason1 = first;
    promos.promoSeason2 = second;
    auto& sections = window.get<SectionSelection>();
    sections.contentPromo = list.content();
    // The same content as the promo packs use, so the season's entries can join them there.
    sections.contentPromos = {first, second};
}

void addBundles(kit::Window window, Node list, SellItemIAP_Promo& till) {
    auto& words = window.get<Translationstore>();
    // `SetSales` makes 1, 2, 3, 4 of this, or puts the second on top during its sale.
    for (const int number : {3, 1, 2, 4}) {
        const Node card = addPackCard(list, product("bundle_" + std::to_string(number)), till);
        words.PromoTittle[number - 1] = card["Name"];
        // Bundles 2 to 4 fill places 0 to 2. Each of them must have lives, or its card has no
        // "Hours" to find; bundle 1 is not asked for one.
        if (number > 1) words.BuntleHoursText[number - 2] = card["Hours"];
        // Bundles 2 and 4 alone carry a sale sign and an old price; they fill places 0 and 1 of
        // `offer`.
        if (number % 2 != 0) continue;
        const Node sign = addSaleSign(card, 120).at(anchor::bottomLeft, {335, 92});
        words.offer[number / 2 - 1] = sign;
        // The sign and the struck price are both listed as marks with the till, so that it can
        // treat them alike.
        till.oldPriceMarks.push_back(sign);
        till.oldPriceMarks.push_back(addOldPrice(card, kit::plain("…"), 38).at(anchor::bottomLeft, {470, 92}));
    }
    window.add<SetSales>().content = list.content();
}

void addCoins(kit::Window window, Node list, SellItemIAP_Promo& till) {
    const Node video = economy::addCoinVideoButton(list, window).width(820);
    auto& limit = video.add<CheckTimeFreeCoins>();
    limit.btnVideoCoins = video;
    // Connected through `limit`, although the handler needs nothing from it: `click` is static.
    video.get<VideoAd>().rewarded.connect(limit, [] { CheckTimeFreeCoins::click(); });
    // Checked again at each opening, since the limit may have changed while the store was closed.
    window.animation().opening.connect(limit, [&limit] { limit.checkFreecoins(); });

    for (int number = 1; number <= 7; ++number) {
        const std::string suffix = "coins_" + std::to_string(number);
        const Node card = addCoinPack(list, "Card_" + suffix, product(suffix), till);
        // "coins_4" to "coins_7" fill places 0 to 3, and need lives for the same reason as the
        // bundles do.
        if (number >= 4) window.get<Translationstore>().CoinsHoursText[number - 4] = card["Hours"];
    }
}

void addWallet(kit::Window window, Node parent, SellItemIAP_Promo& till) {
    // Hidden until the first visit, so that the welcome bonus is left to the map's wallet.
    const Node pill = parent.pill("StoreWallet", "icons/coin").hidden();
    auto& wallet = pill.add<GetCoins>();
    wallet.coins = pill;
    wallet.coinsSound = "ui/buy_coins";
    till.coinsStore = wallet;
    // The pill is shown before its text is reset, and stays shown afterwards. The reset at each
    // opening picks up coins that were won or spent elsewhere.
    window.animation().opening.connect(wallet, [&wallet] {
        wallet.object().setActive(true);
        wallet.resetText();
    });
}

void addTabs(kit::Window window, Node parent) {
    // The tabs are laid out at 680 and scaled up: 680 * 1.28 is about 870, the width of the room
    // around them.
    const Node tabs = parent.box("TabRoom", 870, 130).box("Tabs", 680, 104).scaled(1.28f);
    auto& sections = window.get<SectionSelection>();
    auto& lights = window.add<BtnsActivation>();
    const Node promo = addTab(tabs, "PromosTab", "prom").at(anchor::center, {-214, 0});
    sections.btnPromo = promo;
    // One tap goes to two places: `sections` changes the list, and `lights` marks the tab.
    lights.btnPromo =
        promo.onClick(sections, &SectionSelection::selectPromo).onClick(lights, &BtnsActivation::clickPromo);
    lights.btnPack = addTab(tabs, "PacksTab", "storeBundles")
                         .onClick(sections, &SectionSelection::selectPack)
                         .onClick(lights, &BtnsActivation::clickPack);
    lights.btnCoins = addTab(tabs, "CoinsTab", "monedas")
                          .onClick(sections, &SectionSelection::selectCoins)
                          .onClick(lights, &BtnsActivation::clickCoins);

    window.animation().opening.connect(lights, [&lights] { lights.starBtns(); });
    // A sold promo pack sets the tabs up afresh, as an opening does; bundles and coin packs leave
    // them as they are. The till must already be on the window here.
    window.get<SellItemIAP_Promo>().sold.connect(lights, [&lights](const Product& bought) {
        if (bought.promo != 0) lights.starBtns();
    });
}

} // namespace

kit::Window addStoreWindow(Node screen) {
    const kit::Window window = screen.window("StoreWindow", "n_store").hue(kit::Hue::Orange);
    window.gap(14).pad({44, 44, 100, 64});
    window.animation().isItShopWindow = true;
    // These three components come before the pieces below, which fetch them from the window with
    // `get` or receive them as arguments.
    window.add<Translationstore>().tittle = window.titleLabel();
    auto& till = window.add<SellItemIAP_Promo>();
    auto& sections = window.add<SectionSelection>();

    const Node head = window.split("Head").gap(20);
    addWallet(window, head, till);
    addTabs(window, head);

    const Node stack = window.box("Room", 880, 1240).landscapeSize(1720, 650).box("Sections").along(anchor::top, 0);
    stack.add<SectionRoom>().frame = window["Frame"];
    addPromos(window, addSection(stack, "Promos"), till);
    addBundles(window, addSection(stack, "Packs"), till);
    addCoins(window, addSection(stack, "CoinPacks"), till);
    // `addSection` returned the inner lists, so the sheets to be switched are looked up by the
    // names given above; the two must match.
    sections.Promos = stack->child("Promos");
    sections.Pack = stack->child("Packs");
    sections.Coins = stack->child("CoinPacks");

    auto& closer = window.add<CloseNewStore>();
    closer.store = window;
    // A child of the screen and not of the window, so that it stays where it is when the window
    // moves.
    closer.storePos = screen.box("StoreParking").at(anchor::center);
    closer.movingSound = "ui/move";
    // Closing goes through `CloseNewStore`, which has been given all it needs by now.
    return window.onClose(closer, &CloseNewStore::click);
}

} // namespace shop
