// The roulette on the story map: its button, its window, and the windows of its prizes and of the premium week.

#include "data/texts.h"
#include "data/wording.h"
#include "economy/gifts/prize_tables.h"
#include "economy/roulette/decorations.h"
#include "economy/roulette/premium_roulette.h"
#include "economy/roulette/roulette_controller.h"
#include "economy/roulette/roulette_events.h"
#include "economy/roulette/spin_allowance.h"
#include "economy/store/store_window.h"
#include "level/pickups/pickup_animations.h"
#include "scenes/economy/economy.h"
#include "scenes/economy/prize_wheel.h"
#include "scenes/kit/kit.h"
#include "scenes/map/map_menus.h"
#include "scenes/overlays.h"
#include "tutorial/overlays.h"
#include "ui/screen_translators.h"
#include "ui/show_button_ui.h"

using kit::Hue;
using kit::Node;
using kit::plain;

namespace {

constexpr int premiumPrice = 120;
constexpr int cageCount = 3;
constexpr float cageReach = 472;

// Builds one of the two faces that lie on the same wheel. Neither is hidden here: addRoulette
// files them under normalLook and premiumLook, next to the other parts that belong to one look.
Node addFace(Node wheel, bool premium) {
    const Node face = prizeWheel::addFace(wheel, premium ? "PremiumFace" : "NormalFace",
                                          premium ? "wheel/face_premium" : "wheel/face");
    // A prize goes to the slot that the controller gives for its kind, not to the slot with the
    // row's number, so the pictures stay in step with the controller when the rows of the table
    // are reordered.
    for (int row = 0; row < prizes::rouletteRows; ++row)
        prizeWheel::display(prizeWheel::slot(face, RouletteController::slotOf(prizes::rouletteKind(premium, row))),
                            prizes::roulette(premium, row));
    return face;
}

// Shows the same rows as addFace, but in table order instead of slot order. Both read
// prizes::roulette, so a change to the table reaches the wheel and the lists alike.
Node addPrizeList(Node parent, bool premium) {
    const Node list = parent.well("Prizes").asGrid(4).gap(12);
    for (int row = 0; row < prizes::rouletteRows; ++row)
        prizeWheel::display(prizeWheel::addDisplay(list.image("Card", "ui/card", 190, 206), "Prize", 146),
                            prizes::roulette(premium, row));
    return list;
}

// Returns the events object, which sits in the scene and not on the button. addRoulette keeps it
// as rouletteEvents, and the later steps reach the button's controller through it.
RouletteEvents& addButton(MapScene& map, kit::Window window) {
    const Node button = mapMenus::sideButton(map, mapMenus::Side::Left, "rouletteUI", "icons/wheel", "PortalTittle");
    auto& controller = button.add<RouletteButtonController>();
    controller.windowToManage = window;
    controller.premiumMark = button.icon("Crown", "icons/crown", 76).at(anchor::topLeft, {12, 0}).turned(24).hidden();
    mapMenus::makeLockable(button, controller);
    // The label takes its number from the unlock rule itself, so the two can't disagree.
    controller.lockText().text = texts::game("nivel") + " " + std::to_string(RouletteEvents::unlockLevel);
    // The click goes to the controller instead of opening the window directly, because the button
    // can be locked.
    button.onClick(controller, &RouletteButtonController::ShowWindow);
    mapMenus::lessons(map).rouletteBC = controller;

    auto& events = map.scene.add("RouletteEvents").add<RouletteEvents>();
    events.buttonController = controller;
    events.notificationObject = button.badge("Notice", plain("!")).pulsing().hidden();
    // Any opening of the window hides the notice, whichever button led there.
    window.animation().opening.connect(events, [&events] { events.notificationObject->setActive(false); });
    return events;
}

/// The invaders that the portal has caught ride round it until the wheel is stopped.
void addCages(Node wheel, kit::Window window, Node stopButton) {
    // Each arm is turned by 360 / 3 more than the one before: 0, 120 and 240 degrees. The cage is
    // placed in the axes of its arm, so one offset of 472 serves all three, and another cageCount
    // still spreads them evenly.
    const Node cages = wheel.box("Cages").behind();
    for (int i = 0; i < cageCount; ++i)
        cages.box("Arm")
            .turned(360.f / cageCount * static_cast<float>(i))
            .icon("Cage", "wheel/cage", 132)
            .at(anchor::center, {0, -cageReach});
    auto& rotation = cages.add<RotationJail>();
    // The speed is copied once, while the map is built. Each opening puts it back and clears
    // stopit, so a ride that was braked on the last visit starts again at its full pace.
    window.animation().opening.connect(rotation, [&rotation, speed = rotation.multiplier] {
        rotation.stopit = false;
        rotation.multiplier = speed;
    });
    // The brake is one more listener on the stop button, beside the controller and the lights that
    // addRoulette has already connected to the same click.
    auto& brake = stopButton.add<StopRoulette>();
    brake.jaulas = cages;
    stopButton.onClick(brake, &StopRoulette::stopRoulette);
}

// Both prize lists stand in one window. Each is filed under the same look as its wheel face, so
// whatever switches the looks switches the list too.
void addInformation(Node hud, RouletteReferenceHolder& parts) {
    const kit::Window window = hud.window("RouletteInfoWindow", "PortalTittle");
    window.label("Text", "tutorialRoulete1").maxWidth(760);
    parts.normalLook.push_back(addPrizeList(window, false));
    parts.premiumLook.push_back(addPrizeList(window, true));
    parts.videoHint = window.amount("Videos", "icons/video", "seeVideo", 64);
    parts.infoPanel = window;
}

// Needs the side button: the pick-up is given the icon of rouletteUI, and its controller comes
// from roulette.rouletteEvents. addButton must therefore have run and its result must be stored.
void addPremiumWindow(Node hud, RouletteController& roulette, RuletaPremiumBehavior& premium) {
    const kit::Window window = hud.window("PremiumRouletteWindow", "upgradeWheel").hue(Hue::Orange);
    const Node halves = window.split();
    const Node pitch = halves.column("Pitch");
    pitch.showcase("Picture", "wheel/premium", 260);
    pitch.label("Text", "roulettePay").maxWidth(700);
    // The term is worded from the behaviour's own TotalDays, so the offer follows the length that
    // the code uses.
    pitch.amount("Term", "icons/calendar", plain(wording::counted(premium.TotalDays, "daysGUI")));
    const Node offer = halves.column("Offer").gap(30);
    addPrizeList(offer, true);
    const Node buy = offer.button("BuyPremium", "buy_ns").onClick(roulette, &RouletteController::BuyPremiumRoulette);
    buy.icon("Coin", "icons/coin", 80);
    buy.title("Price", plain(premiumPrice));

    roulette.PremiumPrize = premiumPrice;
    // The controller and the premium behaviour share this one window, each through a field of its
    // own.
    roulette.buyPremiumPanel = premium.buyPremiumWindowAnimations = window;
    roulette.ruletaPremiumPickUp =
        prizeWheel::addHonour(hud, "PremiumPickUp", "wheel/premium", "roulettePay", hud["rouletteUI"]["Icon"]);
    roulette.ruletaPremiumPickUp->rouletteButtonController = roulette.rouletteEvents->buttonController;
}

// Only lays out the card. The number of spins and the days start without text and are handed to
// the premium behaviour, so they stay blank until their fields are written.
Node addPremiumStatus(Node parent, RuletaPremiumBehavior& premium) {
    const Node status = parent.card("PremiumStatus").asRow().gap(22);
    status.icon("Crown", "icons/crown", 100);
    premium.SpinsNumberText = status.title("Spins", {}, 80);
    const Node words = status.column("Words").gap(0);
    premium.TrowsLeftText = words.label("SpinsCaption").maxWidth(480);
    premium.DaysLeftText = words.heading("PremiumDays", {}, 40);
    return status;
}

/// The store sells the premium week too, once the roulette is unlocked.
void addStoreEntry(MapScene& map, RouletteController& roulette) {
    // The Store object is made by addStore, so that must have run on this map before the roulette
    // is added. The store's window is looked up by name in the same way.
    roulette.storeObject = map.scene.get("Store").get<ShowNewStore>();
    const Node store = map.hud["StoreWindow"];
    // The entry goes into the scrolled content of the Pack section, not onto the window, so that
    // it scrolls with the other packs.
    const Node entry =
        Node(store.get<SectionSelection>().Pack->findBelow<ScrollView>()->content->object()).card("RoulettePack");
    entry.asRow().fill().icon("Picture", "wheel/premium", 170);
    const Node words = entry.column("Words").gap(10).fill();
    mapMenus::translator(map).storeRouletteText = words.heading("Name").maxWidth(380);
    words.label("Text", "roulettePay", 34).maxWidth(380);
    const Node buy = entry.button("BuyRoulettePack", plain(premiumPrice), Hue::Orange).small();
    // This button leads to the premium window, as Upgrade does. The purchase itself is bound only
    // to BuyPremium there.
    buy.onClick(roulette, &RouletteController::OpenBuyPremiumPanel).icon("Coin", "icons/coin", 60);
    roulette.roulettePack = entry;
    // Decided anew at each opening of the store: the entry goes back to the end of the list and
    // shows only if the roulette is unlocked and no premium week is running. A locked roulette
    // hides it even without a premium week. A change while the store is open shows at the next
    // opening.
    store.get<WindowAnimation>().opening.connect(roulette, [&roulette] {
        roulette.roulettePack->setLastSibling();
        roulette.roulettePack->setActive(!RuletaPremiumBehavior::isActive() &&
                                         !roulette.rouletteEvents->buttonController->IsLocked());
    });
}

/// For a player who has never spun.
void addLesson(Node hud, kit::Window window, Node stopButton) {
    TutorialRouletteScript& lesson = overlays::addRoulette(hud, stopButton);
    window.animation().opening.connect(lesson, [&lesson] {
        // The test is made at every opening, not once at build time, so the lesson stops appearing
        // after the first free spin is recorded.
        if (!spinAllowance::lastFreeSpin() && !RuletaPremiumBehavior::isActive()) lesson.showTuto();
    });
    // Runs on every closing, also when the lesson was not shown.
    window.animation().closing.connect(lesson, [&lesson] { lesson.closeTuto(); });
}

} // namespace

// Puts three components on one window and fills their fields piece by piece. The order matters:
// the button comes before the premium window and the store entry, which use rouletteEvents, and
// the wheel comes before the stop button, which uses lightsController.
void mapScene::addRoulette(MapScene& map) {
    const kit::Window window = map.hud.window("RouletteWindow", plain(" ")).frameless();
    auto& roulette = window.add<RouletteController>();
    auto& premium = window.add<RuletaPremiumBehavior>();
    auto& parts = window.add<RouletteReferenceHolder>();
    roulette.premiumRouletteReferences = parts;
    roulette.rouletteEvents = addButton(map, window);
    roulette.noConnectionWin = economy::noConnectionWindow(map.hud);
    roulette.TittleText = window.titleLabel();
    roulette.m_closeButton = window.closeButton();
    // Closing goes through the controller, so it gets its say before the window leaves.
    window.onClose(roulette, &RouletteController::close);
    prizeWheel::addSounds(roulette, window);

    const Node halves = window.split().gap(70);
    const Node wheel = prizeWheel::add(halves.box("Stand", prizeWheel::side, prizeWheel::side + 80), "Wheel");
    parts.rouletteObject = wheel;
    parts.wheelController = prizeWheel::motorize(wheel, window);
    parts.lightsController = wheel;
    parts.normalLook.push_back(addFace(wheel, false));
    parts.premiumLook.push_back(addFace(wheel, true));

    const Node desk = halves.column("Desk").gap(30).width(780);
    parts.premiumLook.push_back(addPremiumStatus(desk, premium));
    roulette.rouletteDescriptionText = desk.title("Description", {}, 48).maxWidth(780);
    // The message and the countdown share one column, so a single node shows or hides both.
    const Node later = desk.column("TryTomorrow").gap(20);
    parts.TryTomorrowObject = later;
    parts.messageText = later.title("Message", {}, 48).maxWidth(780);
    parts.timerBar = later.pill("Countdown", "icons/clock", {}, 460);
    parts.timerText = later["Countdown"];

    const Node buttons = desk.column("Buttons").gap(24);
    buttons.add<Group>();
    roulette.buttonLayoutObject = buttons;
    const Node stop = buttons.button("StopWheel", "stopRoulette", Hue::Red).width(520);
    // The lights are dereferenced here, so lightsController has to be set by now.
    roulette.m_stopButton = stop.onClick(roulette, &RouletteController::StopRoulette)
                                .onClick(*parts.lightsController, &LightsController::BlinkRow);
    const Node video = buttons.button("RouletteVideo", "seeVideo3").onClick(roulette, &RouletteController::ShowAd);
    video.icon("Picture", "icons/video", 84);
    roulette.m_videoButton = video;
    const Node more = buttons.row("More").gap(24);
    more.roundButton("RouletteInfo", "icons/info", Hue::Blue, 112)
        .onClick(roulette, &RouletteController::OpenInfoPanel);
    const Node upgrade = more.button("Upgrade", "upgradeWheel", Hue::Orange).small();
    upgrade.onClick(roulette, &RouletteController::OpenBuyPremiumPanel).icon("Crown", "icons/crown", 64);
    // Belongs to the normal look alone, as the status card belongs to the premium one: the offer
    // to upgrade has no place beside a running week.
    parts.normalLook.push_back(upgrade);

    addCages(wheel, window, stop);
    addInformation(map.hud, parts);
    addPremiumWindow(map.hud, roulette, premium);
    addStoreEntry(map, roulette);
    addLesson(map.hud, window, stop);
}
