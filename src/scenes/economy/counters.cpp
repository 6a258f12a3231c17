// The pills for lives and coins, and the windows in which they are bought.

#include "economy/buy_mini_store.h"
#include "economy/get_coins.h"
#include "economy/life_show_get.h"
#include "economy/read_lifes.h"
#include "economy/video_ad.h"
#include "level/effects/shakes.h"
#include "level/effects/shines.h"
#include "level/pickups/pickup_animations.h"
#include "scenes/economy/economy.h"
#include "scenes/economy/pickups.h"
#include "scenes/kit/kit.h"

using kit::Hue;
using kit::Node;
using kit::plain;

namespace economy {

namespace {

/// Puts the number of lives on a heart, for the lives director to keep.
ReadLifes& addCount(Node heart, float side) {
    // Nothing here hands the heart to the director; the tag is what marks it, so its spelling must
    // stay as it is.
    heart->tag = "Lifes";
    auto& counter = heart.add<ReadLifes>();
    // Sizes and offsets follow from the side of the heart. The pill's heart of 128 gets digits of
    // about 59, raised by about 4; the window's heart of 300 gets 138 and 9.
    counter.lifes = heart.title("Count", plain(5), side * 0.46f).at(anchor::center, {0, side * 0.03f});
    counter.UnlimitedImage =
        heart.icon("Endless", "icons/infinity", side * 0.58f).at(anchor::center, {0, side * 0.04f});
    // The infinity sign lies over the count, so it starts hidden and leaves the number readable.
    counter.UnlimitedImage->setActive(false);
    return counter;
}

/// The lives director writes into its first child.
Node addTimer(Node parent, float width, float fontSize) {
    const Node timer = parent.box("Timer", width, fontSize * 1.6f);
    timer->tag = "Timer";
    // This has to remain the first node added to the box. It starts empty and is as large as the
    // box: a font size of 46 gives a height of 73.6.
    timer.label("Countdown", {}, fontSize).size(width, fontSize * 1.6f);
    return timer;
}

// The name is left to the caller because it is used for lookup: addLivesWindow finds the plus on
// the lives pill as "AddLives".
Node addPlus(Node pill, std::string name) {
    return pill.roundButton(std::move(name), "icons/plus", Hue::Green, 96).at(anchor::right, {-40, 4});
}

// Returns the text, so a caller can keep it and write the real price later, as the small store
// does after passing 0.
Text& addPrice(Node button, int price) {
    button.icon("Coin", "icons/coin", 76);
    return button.title("Price", plain(price), 60).get<Text>();
}

/// The balance, brought up to date whenever the window opens.
Text& addBalance(Node parent, kit::Window window) {
    Text& label = parent.pill("Balance", "icons/coin", {}, 300).get<Text>();
    window.animation().opening.connect(label, [&label] { label.text = std::to_string(wallet::balance()); });
    return label;
}

// Leaves the click unwired, because callers differ: the lives window calls ShowAd and the coin
// button ShowAdCoins on the same type of component.
VideoAd& addVideo(Node button, kit::Window window, Node screen) {
    button.icon("Picture", "icons/video", 84);
    auto& video = button.add<VideoAd>();
    video.lifeswindow = window;
    video.noConnectionWin = noConnectionWindow(screen);
    return video;
}

// Climbs from parent to parent until there is none; a node without a parent is returned as it is.
// This lets a caller pass a node from deep inside a window.
Node screenOf(Node node) {
    Object* root = &node.object();
    while (root->parent()) root = root->parent();
    return *root;
}

} // namespace

Node noConnectionWindow(Node screen) {
    // One window serves the whole scene: the first call builds it and later ones find it by name.
    // The name here and the one below must therefore agree, or each call would add another window.
    if (Object* made = screen->scene().find("NoConnectionWindow")) return *made;
    // Hung on the topmost object, not on the node passed in, so it doesn't vanish along with a
    // window that asked for it.
    const kit::Window window = screenOf(screen).window("NoConnectionWindow", "errorWindow").hue(Hue::Red);
    window.icon("Picture", "icons/offline", 240).bobbing(6);
    window.label("Explanation", "errorConect", 50);
    window.button("Accept", "ok").closes(window);
    return window;
}

Node addLivesPill(Node parent) {
    const Node pill = parent.image("LivesPill", "ui/pill", 420, 104);
    const Node timer = addTimer(pill, 220, 46).at(anchor::center, {4, 6});
    timer.add<UIObjectShaker>();
    const Node heart = pill.icon("Icon", "icons/heart", 128).at(anchor::left, {34, 4});
    ReadLifes& counter = addCount(heart, 128);
    // The pill's one timer fills both slots. The counter in the lives window sets timerRefilWindow
    // instead.
    counter.timer = timer;
    counter.timerPrincipal = timer;
    counter.shineController = heart.add<UIUVShineController>();
    addPlus(pill, "AddLives");
    return pill;
}

Node addCoinPill(Node parent) {
    const Node pill = parent.pill("CoinPill", "icons/coin", {}, 350);
    auto& wallet = pill.add<GetCoins>();
    wallet.coins = pill["Label"].stretch({92, 96, 8, 20});
    wallet.coinsSound = "ui/buy_coins";
    addPlus(pill, "AddCoins");
    return pill;
}

// Builds the window with its count, clock and two offers, then the heart that flies after a
// refill. The pill is optional: it supplies the heart's goal and the controls that open the
// window.
LifeShowGet& addLivesWindow(Node screen, std::optional<Node> livesPill) {
    const kit::Window window = screen.window("LivesWindow", "masvidas").hue(Hue::Pink);
    window->tag = "LifeWindow";
    auto& lives = window.add<LifeShowGet>();
    auto& refill = window.add<BuyLife>();
    refill.noConnectionWin = noConnectionWindow(screen);

    const Node halves = window.split();
    const Node state = halves.column().gap(10);
    // The count is put on the showcase's icon, and 300 is the side from which its digits are
    // scaled.
    ReadLifes& counter = addCount(state.showcase("Heart", "icons/heart")["Icon"], 300);
    const Node wait = state.well("Wait").gap(0);
    wait.heading("Heading", "tiempovida");
    const Node clock = wait.row("Clock").gap(0);
    clock.icon("Picture", "icons/clock", 84);
    counter.timerRefilWindow = addTimer(clock, 260, 66);

    const Node offers = halves.column();
    const Node buy = offers.button("Refill", "comprarvid").fill().onClick(refill, &BuyLife::click);
    buy->tag = "rechargebnt";
    addPrice(buy, BuyLife::price);
    const Node watch = offers.button("LifeVideo", "videoAd", Hue::Blue).fill();
    watch->tag = "videobtn";
    watch.onClick(addVideo(watch, window, screen), &VideoAd::ShowAd);
    refill.money = addBalance(offers, window);
    lives.btnBuyLifes = buy;
    refill.buyBtn = buy;
    // The two components share the video button, just as they share the refill button, so a state
    // that one sets on it is seen by the other.
    lives.btnVideoAd = refill.videoBtn = watch;

    // Placed on the screen and not in the window, so that hiding the window doesn't hide the heart
    // in flight.
    const Node stage = screen.box("RefillEffect").at(anchor::center).onLayer(kit::layer::effects);
    PickupHeartAnimation& heart = pickups::addHeart(stage, "RefillHeart");
    heart.object().add<GetLife>().heart = heart.object().child("Body");
    auto& chime = heart.object().add<AudioSource>();
    chime.clip = "economy/refill";
    // The sound is tied to the heart being enabled, so switching the effect on needs no separate
    // call to play it.
    chime.playOnEnable = true;
    refill.vFX = heart.object();
    // Without a pill the heart heads for a point 100 to the left of the screen's top left corner
    // and 100 above it, so it flies out of view.
    heart.finalPosGO = livesPill ? (*livesPill)["Icon"] : screen.box("OffScreen").at(anchor::topLeft, {-100, 100});

    // Without a pill nothing here opens the window, and the caller has to do it through the
    // component returned.
    if (livesPill) {
        lives.Highligth = *livesPill;
        // The plus lies on the pill and takes its own clicks, so both need the handler.
        for (const Node control : {*livesPill, (*livesPill)["AddLives"]})
            control.onClick(lives, &LifeShowGet::ShowWindow);
    }
    return lives;
}

Node addCoinVideoButton(Node parent, kit::Window window) {
    const Node button = parent.button("CoinVideo", "vervideos", Hue::Blue);
    button.onClick(addVideo(button, window, parent), &VideoAd::ShowAdCoins);
    // The 0 is a filler that is overwritten at once. The text is made from the constant, so it
    // follows when the reward changes.
    addPrice(button, 0).text = "+" + std::to_string(VideoAd::coinsPerVideo);
    return button;
}

// Builds the shelf with its two wares and gives the store the labels and pictures that it fills in
// later; until then the title is a blank and the prices are 0.
BuyMiniStore& addMiniStore(Node screen) {
    const kit::Window window = screen.window("MiniStore", plain(" ")).hue(Hue::Orange);
    auto& store = window.add<BuyMiniStore>();
    store.noConnectionWin = noConnectionWindow(screen);
    store.title = window.titleLabel();
    store.description = window.label("Description", {}, 48);
    store.pictureOf = [](TypeOfPresent kind) { return pictureOf(kind); };

    const Node shelf = window.row("Shelf");
    // The kind is what a purchase passes to compra, while the count affects just the look of the
    // heap and its label. The name is moved from at the button, so the card has to be made before
    // it.
    const auto addWare = [&](std::string name, int kind, int count) -> Text& {
        const Node card = shelf.card(name + "Card").gap(10);
        const Node heap = card.box("Heap", 320, 270);
        // A ware of several gets two smaller pictures behind the main one: the left at x = -82
        // turned by 16, the right at 82 turned by -16. They are added first so that the large one
        // is drawn over them. One ware of one and one of three give the store four pictures in
        // all.
        if (count > 1)
            for (const float side : {-1.f, 1.f})
                store.pictures.push_back(
                    heap.icon("Icon", {}, 160).at(anchor::center, {side * 82, 34}).turned(-side * 16));
        store.pictures.push_back(heap.icon("Icon", {}, 210).bobbing(5));
        heap.title("Count", plain("x" + std::to_string(count))).dock(anchor::bottomRight, {14, 0});
        const Node buy = card.button(std::move(name), {}).width(320).sound("ui/buy");
        // The coin and the price take the place of the caption.
        buy["Label"].hidden();
        buy.onClick(store, [&store, kind] { store.compra(kind); });
        return addPrice(buy, 0);
    };
    store.priceOfOne = addWare("BuyOne", 1, 1);
    // Here the kind is 2 and the count 3; the two aren't interchangeable.
    store.priceOfThree = addWare("BuyThree", 2, 3);
    // The window is both the parent of the label and the one whose opening refreshes it.
    store.coins = addBalance(window, window);

    auto& closer = window.add<CloseMiniStore>();
    closer.wind = window;
    // Closing first hides the window through its animation and then starts the closer's routine.
    // Both references are to parts of this same window, so they last as long as the handler can be
    // called.
    window.onClose(closer, [&closer, &animation = window.animation()] {
        animation.HideWindow();
        closer.run(closer.clickCloseCoroutine());
    });
    return store;
}

} // namespace economy
