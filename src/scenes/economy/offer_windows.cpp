// The windows that offer one product.

#include "economy/store/offers.h"
#include "economy/store/sell_item_iap_promo.h"
#include "scenes/economy/economy.h"
#include "scenes/economy/store.h"
#include "scenes/kit/kit.h"

using kit::Hue;
using kit::Node;
using kit::plain;

namespace shop {

namespace {

/// Answers the column beside, or under, the product's picture and coins.
Node addWare(kit::Window window, const Product& ware, SellItemIAP_Promo& till) {
    // The till tells its listeners about each sale, so the window closes only for its own product
    // and only while it is up. Products are compared by address: `ware` has to be the object that
    // the till reports, not an equal copy, and it must outlive the window because the handler
    // keeps a reference.
    till.sold.connect(window.animation(), [&animation = window.animation(), &ware](const Product& bought) {
        if (&bought == &ware && animation.isUp()) animation.HideWindow();
    });
    const Node halves = window.split();
    const Node show = halves.column().gap(0);
    show.showcase("Ware", pictureOf(ware), 330);
    const Node coins = show.row("Coins").gap(10);
    coins.icon("Icon", "icons/coin", 96);
    coins.title("Count", plain(ware.coins), 88);
    return halves.column();
}

} // namespace

// Builds the window around one product and ties its countdown to the window's opening, so the time
// does not run while the window has yet to be shown.
kit::Window addFlashOffer(Node screen, SellItemIAP_Promo& till) {
    const kit::Window window = screen.window("SpecialOffer", "specialOffer").hue(Hue::Red);
    const Product& ware = product("time_offer");
    const Node terms = addWare(window, ware, till);
    terms.label("Explanation", "flashOfferText").maxWidth(700);
    auto& countdown = window.add<TimerOffer>();
    countdown.timer = terms.pill("Countdown", "icons/clock", plain(TimerOffer::fullTime), 260).pulsing();
    addBuyButton(terms, ware, till, &window.object());

    // The old routine is stopped before a new one starts; otherwise a second opening would leave
    // two countdowns lowering the same time. Each opening therefore begins again at the full time.
    window.animation().opening.connect(countdown, [&countdown] {
        countdown.stopRoutines();
        countdown.time = TimerOffer::fullTime;
        countdown.timerRunning();
    });
    return window.onClose(countdown, &TimerOffer::close);
}

// The title and the verb on the button start without words. ShowWinOffer gets both labels to fill,
// along with the window and the shared connection window.
kit::Window addLimitedOffer(Node screen, SellItemIAP_Promo& till) {
    const kit::Window window = screen.window("OfferWindow", plain(" ")).hue(Hue::Pink);
    const Product& ware = product("promo_1");
    const Node terms = addWare(window, ware, till).gap(20);
    terms.label("Praise", "congrats_promo").maxWidth(700);
    addBoosters(terms.box("Room", 680, 300), ware).scaled(1.3f);
    const Node prices = terms.row("Prices").gap(40);
    // The old price is added before the button, which puts it first in the row. Like the price on
    // sale it is a placeholder until the till fills it.
    till.pack1Old = addOldPrice(prices, plain("…"), 56);
    const Node buy = addBuyButton(prices, ware, till).gap(26);

    auto& offer = window.add<ShowWinOffer>();
    offer.offerWindowAnimation = window;
    offer.noConnectionWin = economy::noConnectionWindow(screen);
    offer.TittleOffer = window.titleLabel();
    const Node verb = buy.title("Verb", {}, 62).behind();
    verb.get<Text>().style.outlineColor = kit::outlineOn(Hue::Green);
    offer.BottomOffer = verb;
    return window;
}

// Sells nothing itself and so takes no till: the button and the closing of the window both go to
// CloseWindowSale, which is why that component is made before them.
kit::Window addSeasonSale(Node screen) {
    const kit::Window window = screen.window("SaleWindow", "seasonSale").hue(Hue::Orange);
    auto& sale = window.add<CloseWindowSale>();
    const Node halves = window.split();
    addSaleSign(halves.showcase("Picture", "store/season", 380), 190).at(anchor::topRight, {-30, -70}).pulsing();
    const Node words = halves.column();
    words.label("Explanation", "seasonSaleText", 48).maxWidth(700);
    words.button("SaleBuy", "goStore").onClick(sale, &CloseWindowSale::clickSale);
    return window.onClose(sale, &CloseWindowSale::closeWindow);
}

} // namespace shop
