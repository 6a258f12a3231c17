// The gift system with its pop-up, and the event map's star gifts.

#include "economy/get_coins.h"
#include "economy/gifts/gifts_manager.h"
#include "economy/gifts/star_gifts.h"
#include "economy/gifts/unlimited_power_up_controller.h"
#include "economy/gifts/vfx_pickup_manager.h"
#include "engine/animation/animator.h"
#include "level/pickups/pickup_animations.h"
#include "scenes/economy/economy.h"
#include "scenes/economy/pickups.h"
#include "scenes/kit/kit.h"
#include "ui/fader.h"
#include "ui/foreground.h"

#include <array>

using kit::Hue;
using kit::Node;
using kit::plain;

namespace economy {

namespace {

constexpr Color dusk = kit::colors::ink.withAlpha(0.86f);

// Makes a button start out fully transparent and lists it with the presentation, which has to
// raise its alpha through the `Group` added here. The button is returned so that further calls can
// be chained to it.
Node fading(Node button, VFXPickupManager& presentation) {
    button.add<Group>().alpha = 0;
    presentation.buttons.push_back(button);
    return button;
}

} // namespace

// The names stand in the order of `TypeOfPresent`, from zero up to `Escudo`. A kind added or moved
// in that range needs the same change here, or boosters get each other's pictures. `coinPile`
// counts from zero and matters for coins alone: pile 0 gives "icons/coins_1". A kind without a
// picture of its own falls back to the plain gift.
Picture pictureOf(TypeOfPresent kind, int coinPile) {
    constexpr std::array boosters{"wand", "plane", "hammer", "tnt", "unicorn", "arrow_bomb", "extra_moves", "shield"};
    if (kind <= TypeOfPresent::Escudo) return std::string("icons/") + boosters[static_cast<int>(kind)];
    if (kind == TypeOfPresent::Monedas) return "icons/coins_" + std::to_string(coinPile + 1);
    if (kind == TypeOfPresent::VidasInfinitas) return "icons/heart_infinite";
    return kind == TypeOfPresent::CatCupon ? "economy/cat_coupon" : "icons/gift";
}

GiftsManager& addGifts(Node screen, Node livesPill, Node coinPill) {
    // The manager gets an object of its own in the scene, not a place in the pop-up, so that it
    // can work while the pop-up is hidden.
    auto& gifts = screen->scene().add("GiftsManager").add<GiftsManager>();
    gifts.coinsText = coinPill.get<GetCoins>().coins;
    gifts.noConnectionWin = noConnectionWindow(screen);
    gifts.SpawnParticuleGifts = {"GiftSparkles", [](Object& object) {
                                     // The burst is sized when it is built, by where its object
                                     // hangs: below a canvas sizes are in canvas units, elsewhere
                                     // in the far larger units of the world.
                                     const bool onCanvas = object.findAbove<Canvas>() != nullptr;
                                     pickups::sparkleBurst(onCanvas ? 90 : 0.7f).build(object);
                                 }};
    gifts.spawnSound = "ui/sparkle";

    const Node popUp = screen.sheet("RewardPopUp").onLayer(kit::layer::windows).hidden();
    auto& presentation = popUp.add<VFXPickupManager>();
    presentation.getPrizeAudio = "economy/prize";
    presentation.BackGroundPanel = popUp.veil("Backdrop", dusk).add<Fader>();
    // It often takes over from a window's shade, which is gone as soon.
    presentation.BackGroundPanel->arrival = 0.12f;
    // As long as the titles take to leave.
    presentation.BackGroundPanel->departure = 0.4f;
    // What a tap does is connected further down, once the ring exists.
    const Node skip = popUp.tapArea("Skip").sound({});
    // The back key does the same as the Claim button, so that leaving this way also goes through
    // the claim.
    popUp.add<ScreenHolder>().backAction = [&gifts] { gifts.ClaimYourGift(); };
    gifts.rewardObject = popUp;
    gifts.rewardPickUp = presentation;

    UnlimitedPowerUpController& ring = pickups::addRing(popUp, "Gifts");
    // `addRing` returns it hidden. It can be switched on here already, because the pop-up around
    // it is still hidden; the ring first wakes when the pop-up is shown, and its items' layout is
    // set by then.
    Node(ring.object()).at(anchor::center, {0, 70}).landscapeAt(anchor::center, {-400, 10})->setActive(true);
    ring.zIsForward = true;
    ring.scaleOffset = 0.1f;
    // The large coin and its followers share one goal, the icon of the coin pill.
    ring.pickupCoin->finalPosGO = ring.pickupCoin->finalPosforFollower = coinPill["Icon"];
    // The array is indexed by the number of the kind. No other item in it is given a goal here, so
    // the boosters shrink away instead of flying.
    ring.PowerupArray[static_cast<int>(TypeOfPresent::VidasInfinitas)]->finalPosGO = livesPill["Icon"];
    presentation.powerUpController = ring;
    skip.onClick(ring, &UnlimitedPowerUpController::Skip);

    const Node titles =
        popUp.column("Titles").gap(4).at(anchor::center, {0, 680}).landscapeAt(anchor::center, {490, 250});
    // The ring holds both titles' animators, which leave on the default trigger of `addLeaving`.
    ring.amazingAnimator = pickups::addLeaving(titles.title("Cheer", "giftCheer", 96).tint(kit::colors::gold));
    ring.freeAnimator = pickups::addLeaving(titles.ribbon("Ribbon", "yourReward", Hue::Orange));

    const Node buttons = popUp.column("Buttons").at(anchor::center, {0, -640}).landscapeAt(anchor::center, {490, -170});
    fading(buttons.button("Claim", "claim"), presentation)
        .width(560)
        .sound("ui/claim")
        .onClick(gifts, &GiftsManager::ClaimYourGift);
    // This button is listed with the fading ones and is also known to the presentation by itself,
    // so that it can be treated apart from Claim.
    const Node better = fading(buttons.button("BetterRewards", "betterRewards", Hue::Blue), presentation);
    better.onClick(gifts, &GiftsManager::ShowAd).icon("Picture", "icons/video", 84);
    presentation.BetterRewards = better;
    return gifts;
}

Node addGiftVideoButton(Node parent, GiftsManager& gifts) {
    const Node button = parent.squareButton("GiftVideo", "icons/gift_red", kit::Hue::Cream, 150);
    button["Icon"].size(112, 112);
    button.icon("Sign", "icons/video", 76).at(anchor::bottomRight, {-18, 18}).pulsing();
    // The manager has room for one such button; a second call would take the place of the first.
    gifts.videoAdButton = button;
    return button.onClick(gifts, &GiftsManager::seeAdForReward);
}

// Lays out a closed box and, in the same hidden sheet, the prize that follows it. `number` picks
// the contents, and 1 has its own look, grid and claim handler; any other number gets the red box
// and `clickGift2`.
Node addStarGift(Node screen, int number) {
    // Static, so that it is built once and outlives the animators that play it. The box rocks
    // first, while the lid's leading keys hold it in place; the event comes at the clip's very
    // end.
    static const ClipSet opening{{Clip("Open", 0.7f)
                                      .turn("", {0, -7, 7, -4, 0, 0, 0})
                                      .y("Lid", {0, 0, 0, 150, 220})
                                      .turn("Lid", {0, 0, 0, 14, 26})
                                      .event(0.7f, "fade")}};
    const std::string look = number == 1 ? "economy/box_blue" : "economy/box_red";

    const Node sheet = screen.sheet("StarGift" + std::to_string(number)).onLayer(kit::layer::windows).hidden();
    const Node blocker = sheet.veil("Blocker", kit::colors::ink.withAlpha(0.6f)).blocking();
    const Node backdrop = sheet.veil("Backdrop", kit::colors::ink.withAlpha(0.3f));
    for (const Node& ground : {blocker, backdrop}) ground.add<Fader>();

    const Node box = sheet.box("Box", 560, 560).at(anchor::center, {0, 110});
    box.icon("Rays", "ui/rays", 900).tint(kit::colors::gold).spinning();
    box.icon("Base", look + "_base", 560);
    auto& lid = box.add<AnimationGift>();
    lid.tapa = box.icon("Lid", look + "_lid", 560);
    auto& animator = box->add<Animator>(opening);
    // Otherwise the box would open as soon as the sheet is shown. Once the animator is enabled,
    // "Open" plays and its "fade" event starts the lid's `startAnim`.
    animator.setEnabled(false);
    animator.on("fade", lid, [&lid] { lid.startAnim(); });

    // The prize is active from the start but scaled to nothing, so it takes up its place unseen
    // until something scales it up.
    const Node holder = sheet.sheet("Prize").scaled(0);
    const kit::Window prize = holder.panel("PrizePanel", plain(" ")).hue(Hue::Orange);
    const Node tiles = prize.well().grid("Contents", number == 1 ? 3 : 2).gap(40);
    // The tiles come from the class that also gives the gifts, so there is no second list here to
    // keep in step.
    for (const Gift& each : GiveGift::contentsOf(number))
        tiles.tile("Gift", pictureOf(each.type, each.CoinIndex), plain(each.desText), 190);
    auto& fanfare = holder.add<AudioSource>();
    fanfare.clip = "economy/prize";
    fanfare.playOnEnable = true;
    // `playOnEnable` would sound as soon as the sheet is shown, since the holder is already
    // active. Disabled, the fanfare waits until the source itself is enabled.
    fanfare.setEnabled(false);

    auto& giver = holder.add<GiveGift>();
    giver.gift = holder;
    giver.blockPanel = blocker;
    giver.Background = backdrop;
    auto& shower = holder.add<ShowGift>();
    shower.gift = holder;
    shower.Background = backdrop;
    // The title and the button's caption were made blank; their labels are handed over here to be
    // written.
    shower.Tittle = prize.titleLabel();
    shower.ButonText = prize.button("Claim", plain(" "))
                           .sound("ui/claim")
                           .onClick(giver, number == 1 ? &GiveGift::clickGift : &GiveGift::clickGift2);

    auto& opener = sheet.add<OpenGift>();
    opener.AnimationGift = box;
    opener.gift = holder;
    opener.btn = sheet.button("Open", "abrirReg")
                     .at(anchor::center, {0, -340})
                     .sound("ui/box_open")
                     .onClick(opener, &OpenGift::click);
    // The back key follows the state of the box. While "Open" is there it opens the box, and once
    // the box has gone it claims the prize; in between, during the opening, it does nothing. The
    // references held here stay good because both components live in the same sheet as the
    // blocker.
    blocker.add<ScreenHolder>().backAction = [&opener, &giver, number] {
        if (opener.btn->isActive())
            opener.click();
        else if (!opener.AnimationGift->isActive())
            number == 1 ? giver.clickGift() : giver.clickGift2();
    };
    return sheet;
}

} // namespace economy
