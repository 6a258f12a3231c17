// The windows in which a level offers something: extra moves, a booster, another try.

#include "economy/buy_mini_store.h"
#include "economy/store/sell_item_iap_promo.h"
#include "engine/canvas/group.h"
#include "level/effects/beats.h"
#include "level/effects/screens.h"
#include "level/game_huds.h"
#include "level/load_level.h"
#include "level/power_up_activation.h"
#include "level/set_conditions.h"
#include "scenes/economy/store.h"
#include "scenes/level/hud.h"
#include "scenes/level_window.h"

using kit::Hue;
using kit::Node;
using kit::plain;

namespace {

/// The player's coins, under the window's frame.
Node addBalance(kit::Window window) {
    // Adds 120 to whatever margin the window has, since the pill hangs 74 below the panel's bottom
    // edge and needs room there. Calling it twice for one window would widen the margin twice.
    window.content().get<Widget>().fitMargin.bottom += 120;
    return window.pill("Balance", "icons/coin").at(anchor::bottom, {0, -74});
}

/// Answers the price's label.
Node addPrice(Node button) {
    // The price starts without text. The callers keep the returned label in `hud`, and the amount
    // is written through that.
    button.font(52).icon("Coin", "icons/coin", 76);
    return button.title("Price", {}, 60);
}

} // namespace

// The three buttons that aren't for the video share the handler `addExtraMoves`, which gets no
// hint which of them was pressed. What is charged has to follow from the state in `GameHuds`.
void levelScene::addExtraMovesWindow(Node ui, GameHuds& hud) {
    const kit::Window window = levelWindow(ui, "ExtraMovesWindow", "KeepPlaying").hue(Hue::Orange);
    window.onClose(hud, &GameHuds::cancelExtraMoves).ignoresBack();
    hud.moreMovesWindow = window;
    hud.addMovesCloseButton = window.closeButton();
    hud.actualCoinsLabel = addBalance(window);

    hud.noMoreMovesLabel = window.label("Reason", "NoMoves", 58);
    const Node halves = window.split();
    const Node badges = halves.row("Badges");
    hud.plusFive = badges.showcase("PlusFive", "icons/extra_moves");
    // It shares the row with the plus-five badge and starts hidden, so a bare opening shows the
    // moves alone.
    hud.plusChance = badges.showcase("PlusChance", "hud/one_more_chance").hidden();

    const Node offer = halves.column("Offer");
    hud.addFiveMovesLabel = offer.heading("Gain", "AddFiveMoves", 52);
    const Node pay = offer.button("AddMoves", "KeepPlaying").onClick(hud, &GameHuds::addExtraMoves);
    pay.add<Velmoran::VelmoDTween>();
    // A nudge of 0.05 in width and height that takes 0.6 seconds, with a rest of 2 seconds set
    // between the beats.
    auto& beat = pay.add<Velmoran::DOPunchScale>();
    beat.m_beat = true;
    beat.m_restSeconds = 2;
    beat.punch = {0.05f, 0.05f, 0};
    beat.duration = 0.6f;
    beat.vibrato = 2;
    hud.addMovesButton = pay;
    hud.newMovesCost = addPrice(pay);
    // It has no price label. The paid button, this one and the video column are all built visible
    // in the same column, so `GameHuds` must hide those that don't apply.
    hud.addMovesFreeButton = offer.button("AddMovesFree", "freePow").width(520).onClick(hud, &GameHuds::addExtraMoves);

    const Node either = offer.column("ByVideo").gap(16);
    either.button("WatchVideo", "seeVideo3", Hue::Purple)
        .onClick(hud, &GameHuds::ShowAd)
        .font(52)
        .icon("Icon", "icons/video", 80);
    // This is a second price label beside `newMovesCost`; a change of price has to reach both.
    hud.firstMovesCost = addPrice(either.button("PayInstead", "KeepPlaying").onClick(hud, &GameHuds::addExtraMoves));
    hud.addMovesByVideoPanel = either;
}

// The title and the description start blank and their labels go to `hud`, as does the picture, so
// one window can serve for different boosters.
void levelScene::addBoosterWindow(Node ui, GameHuds& hud) {
    const kit::Window window = levelWindow(ui, "BoosterWindow", plain(" ")).hue(Hue::Blue);
    hud.morePUPWindow = window.onClose(hud, &GameHuds::cancelExtraPUP);
    hud.puTitle = window.titleLabel();
    hud.actualCoinsPULabel = addBalance(window);

    const Node halves = window.split();
    // Takes the picture inside the showcase, not the showcase itself, so that a swap of the
    // picture leaves its frame alone.
    hud.powerUpImage = halves.showcase("Booster", "icons/wand")["Icon"];
    const Node offer = halves.column("Offer");
    hud.puDescription = offer.label("Description", {}, 48).maxWidth(680);
    // The count goes into the caption alone: 3 turns the translated word into that word plus " 3".
    // What is handed over is decided by `buy`, so the two must agree at both calls below.
    const auto addBuy = [&](const char* name, int count, Hue hue, void (GameHuds::*buy)()) {
        const Node button = offer.button(name, "comprar", hue).width(600).onClick(hud, buy);
        button.get<Text>().text += " " + std::to_string(count);
        button.spacer(20);
        return addPrice(button);
    };
    hud.newPUCost = addBuy("BuyThree", 3, Hue::Green, &GameHuds::addExtraPUP);
    hud.newPUCostOne = addBuy("BuyOne", 1, Hue::Blue, &GameHuds::addExtraPUPOne);
}

// Call it after the pause window and the extra moves window are built, because the loop below
// reaches into both through `hud`.
void levelScene::addReplayWindow(Node ui, GameHuds& hud) {
    const LevelWindow replay = addLevelWindow(ui, "ReplayWindow");
    hud._replayWindowAnimation = replay.window;
    hud._setConditions = replay.conditions;
    hud._powerUpActivation = replay.boosters;
    hud._loadLevel = replay.play;
    hud.actualBoosterCoinsLabel = addBalance(replay.window);
    // It takes the place of the windows that it is opened over, whose edges would show all round it. Their shades stay
    // and serve it too, or the tower would light up between the two.
    for (Object* window : {&hud.pauseWindow->object(), &hud.moreMovesWindow->object()}) {
        // The group goes on the panel alone, which is why fading it leaves the shade beside it.
        // Both windows are treated alike, so nothing needs to know over which one the replay was
        // opened.
        Group& behind = Node(*window)["Panel"].add<Group>();
        replay.window.animation().opening.connect(behind, [&behind] { behind.alpha = 0; });
        replay.window.animation().closing.connect(behind, [&behind] { behind.alpha = 1; });
    }
    replay.window["Shade"].get<Shade>().visible = false;
    // A visit to the booster store can change the balance, so the coins are read again when it
    // closes.
    replay.boosters.store->object().get<WindowAnimation>().closing.connect(hud, [&hud] { hud.refreshCoins(); });
}

void levelScene::addShop(Node ui, GameHuds& hud) {
    const kit::Window store = shop::addStoreWindow(ui);
    // The store and the flash offer sell through this one till, so `sold` below reports purchases
    // from both.
    auto& till = store.get<SellItemIAP_Promo>();
    hud.shopWindow = store;
    hud.flashSale = shop::addFlashOffer(ui, till);
    store.animation().closing.connect(hud, [&hud] { hud.hideShopDelayed(); });
    // The flash offer's purchase, and one left over from an earlier run, come without a visit.
    till.sold.connect(hud, [&hud](const shop::Product&) {
        // With the shop up, its closing signal already calls `hideShopDelayed`; without this test
        // a purchase during a visit would call it a second time.
        if (!hud.shopWindow->isUp()) hud.hideShopDelayed();
    });
}
