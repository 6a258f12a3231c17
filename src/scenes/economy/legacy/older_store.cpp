// "OlderStore", a developer's view of the store's predecessor and of the shop of the path mode's powers.

#include "economy/legacy/power_shop.h"
#include "economy/legacy/sell_item_iap.h"
#include "economy/store/show_canjeador.h"
#include "economy/store/store_window.h"
#include "scenes/controller.h"
#include "scenes/economy/economy.h"
#include "scenes/economy/legacy/older_economy.h"
#include "scenes/economy/store.h"
#include "scenes/kit/kit.h"
#include "storage/save_format.h"
#include "ui/pop_ins.h"
#include "ui/screen_translators.h"

using kit::Hue;
using kit::Node;
using kit::plain;

namespace shop {

namespace {

// The offset from the centre at which the coin store waits while closed. Its first position and
// the closer's target both use it, so a closed store returns to where it began.
constexpr Vec2 parking{2200, 0};
// Index of the pack that can be on offer. Counting from 0, this is the fifth card, with the
// picture "icons/coins_5".
constexpr std::size_t popularPack = 4;

Node addCross(kit::Window panel) {
    return panel.roundButton("Close", "icons/close", Hue::Red, 120).at(anchor::topRight, {-30, -24});
}

// The handler keeps the pointer `id` and not a copy of the text, so the text must outlive the
// button. The price starts as a placeholder, to be filled through the fields that addPacks sets.
Node addPackButton(Node card, const char* id, SellItemIAP& till) {
    const Node button = card.button(std::string("Buy_") + id, plain("…")).small().dock(anchor::right, {24, 0});
    return button.onClick(till, [&till, id] { till.sell(id); });
}

// Needs `till.unblocker` to be set already, because the buttons are handed to it on the way. The
// number of cards comes from `till.prices`, so packs() must hold at least that many entries; its
// last entry is the one sold at the offer.
void addPacks(kit::Window panel, SellItemIAP& till) {
    const Node shelf = panel.grid("Shelf", 1).gap(16);
    shelf.oriented([](Node node, bool landscape) { node.asGrid(landscape ? 2 : 1); });
    const auto packs = SellItemIAP::packs();
    for (std::size_t i = 0; i < till.prices.size(); ++i) {
        const SellItemIAP::Pack& pack = packs[i];
        const Node card =
            addCoinLine(shelf, "Card", "icons/coins_" + std::to_string(i + 1), pack.coins, pack.livesHours);
        const Node button = addPackButton(card, pack.id, till);
        till.prices[i] = button;
        // An ordinary pack gives its button to the unblocker and is done. The popular pack skips
        // that and goes on to get its second button.
        if (i != popularPack) {
            till.unblocker->buttons.push_back(button);
            continue;
        }
        // Both buttons of the popular pack dock at the same place, so one of the two has to be
        // hidden at a time. The offer starts hidden, and it sells another product id than the
        // button it replaces.
        const Node offer = addPackButton(card, packs.back().id, till).hidden();
        till.btnNoOffer = button;
        till.packNoOffer = button;
        till.btnOffer = offer;
        till.packOffer = offer;
        till.packOfferBad = addOldPrice(offer, {}, 30).at(anchor::bottom, {0, -4});
        till.textoOffer = card.title("Praise", {}, 32).tint(kit::colors::gold).at(anchor::topRight, {-140, -14});
    }
}

/// Answers what opens it.
std::function<void()> addCoinStore(Node ui, Node wallet) {
    // The block is a sibling of the panel and does not travel or scale with it, so the opener and
    // the closer each have to switch it themselves.
    const Node block = ui.veil("PanelBlock", kit::colors::ink.withAlpha(0.6f)).blocking().hidden();
    const kit::Window panel = ui.panel("CoinStore", plain(" ")).hue(Hue::Orange);
    // Off to the side and at zero scale: the opener has to restore the scale before the slide, or
    // the store would arrive without a size.
    panel->setPosition(parking).setScale(0.f);
    panel.add<TranslateTextShop>().buyCoinsTitleLabel = panel.titleLabel();

    auto& closer = panel.add<CloseNewStore>();
    closer.store = panel;
    // An empty box that serves as a position to move to, as "Middle" does for the way in.
    closer.storePos = ui.box("Parking").at(anchor::center, parking);
    closer.panelBlock = block;
    closer.movingSound = "ui/move";
    addCross(panel).onClick(closer, &CloseNewStore::click);

    auto& till = panel.add<SellItemIAP>();
    till.coins = wallet["Label"];
    till.coinsSound = "ui/buy_coins";
    till.close = closer;
    // Set before addPacks, which adds the buttons to it.
    till.unblocker = panel.add<BlockBtnsStore>();
    addPacks(panel, till);

    auto& slide = panel.add<ShowStore>();
    slide.store = panel;
    slide.target = ui.box("Middle").at(anchor::center);
    // The components live on the panel, so the slide is held by reference, while the small node
    // handle is copied. The block comes first, so that taps are caught while the store is still
    // moving.
    return [block, &slide] {
        block->setActive(true);
        slide.store->setScale(1.f);
        slide.storeMove();
    };
}

/// Answers what opens it.
std::function<void()> addPowerShop(Node ui) {
    // Matched by index with olderPowers::all, which must not grow beyond these six pictures.
    constexpr const char* pictures[] = {"icons/freeze",     "icons/wand",  "icons/repeat",
                                        "icons/arrow_left", "icons/clock", "icons/unicorn"};
    const Node block = ui.veil("PowersBlock", kit::colors::ink.withAlpha(0.6f)).blocking().hidden();
    const kit::Window panel = ui.panel("PowerShop", "n_store").headroom(0, 140);
    panel->setScale(0.f);
    const Node balance = panel.pill("OlderCoins", "hud/silver_coin", plain(saved::older::coins.get()));
    const Node shelf = panel.grid("Shelf", 2).gap(20);
    shelf.oriented([](Node node, bool landscape) { node.asGrid(landscape ? 3 : 2); });

    // One message serves all the powers: each item gets the same card and the same line for its
    // stock. It hangs on the screen and not on the panel, so closing the shop has to close it too.
    const Node message = ui.card("Bought").asRow().dock(anchor::bottom, {0, 40}).hidden();
    message.icon("Icon", "icons/tick", 90);
    const Node stockLine = message.label("Stock");
    auto& dismiss = message.add<CloseCoinsMessage>();
    dismiss.message = message;
    message.onClick(dismiss, &CloseCoinsMessage::close);

    auto& stocks = panel.add<Store>();
    for (std::size_t i = 0; i < olderPowers::all.size(); ++i) {
        const olderPowers::Power& power = olderPowers::all[i];
        const Node card = shelf.card(power.name).gap(8);
        // The picture borrows the look of a round button but takes no taps; buying goes through
        // the button below it.
        card.roundButton("Picture", pictures[i], Hue::Blue, 150).get<Button>().takesPointer = false;
        stocks.counters[i] = card.label("Stock", plain(power.label), 40).size(330, 54);
        auto& item = card.add<SellItem>();
        item.powerName = power.name;
        item.price = 5;
        item.coins = balance;
        item.counterItem = stockLine;
        item.mensaje = message;
        // The label is read from the item, so the price must be set before this line.
        const Node buy = card.button("Buy", plain(item.price)).small().sound("ui/buy");
        // The purchase is connected before the counters, so that the stock labels are renewed with
        // the new numbers and not the old ones.
        buy.onClick(item, &SellItem::buyItem).onClick(stocks, &Store::restartCounters);
        buy.icon("Coin", "hud/silver_coin", 56);
    }

    auto& popIn = panel.add<InSelectLevel>();
    popIn.windowPanel = panel;
    popIn.tagLevel = panel["Ribbon"];
    auto& closer = panel.add<ShowCanjeador>();
    closer.canjeador = panel;
    // The block and the message lie outside the panel, so hiding the window alone would leave both
    // on the screen.
    addCross(panel).onClick(closer, [&closer, &dismiss, block] {
        block->setActive(false);
        dismiss.close();
        closer.hideWindow();
    });
    auto& opener = panel.add<ShowCanjeador_V2>();
    opener.canjeador = panel;
    opener.blockPanel1 = block;
    // The scale goes back to zero between the two calls, so that openWindow starts from nothing
    // whatever size showCanjeador left behind.
    return [&closer, &opener] {
        closer.showCanjeador();
        opener.canjeador->setScale(0.f);
        opener.openWindow();
    };
}

} // namespace

void buildOlderStore(Scene& scene) {
    addController(scene);
    addLivesDirector(scene);
    const Node ui = kit::screen(scene);
    ui.background("ui/meadow");
    kit::backKey(ui);
    // There is no lives window in this scene for the button to open, so it is hidden.
    economy::addLivesPill(ui).dock(anchor::topLeft, {56, 44})["AddLives"].hidden();
    const Node wallet = economy::addCoinPill(ui).dock(anchor::topRight, {56, 44});

    const kit::Window choice = ui.panel("Choice");
    choice.showcase("Picture", "icons/shop", 240);
    // Built once and shared by both buttons, so they open the same panel.
    const std::function<void()> openCoinStore = addCoinStore(ui, wallet);
    wallet["AddCoins"].onClick(openCoinStore);
    choice.button("OpenCoinStore", "comprarmon").fill().onClick(openCoinStore);
    // The shop is built here, during the setup; the click runs the function that addPowerShop
    // returns.
    choice.button("OpenPowerShop", "n_store", Hue::Blue).fill().onClick(addPowerShop(ui));
}

} // namespace shop
