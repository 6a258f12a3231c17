/*
 * Builds the window that comes before a level: stars and goals in one half, boosters and play
 * buttons in the other. SetConditions, PowerUpActivation and LoadLevel do the work at run time,
 * and the code here mostly hands them references to the nodes. The order follows from that: a node
 * is made before it is assigned, and LoadLevel comes late because it takes the conditions and
 * their title label.
 */
#include "scenes/level_window.h"

#include "data/wording.h"
#include "economy/buy_mini_store.h"
#include "level/hint.h"
#include "level/load_level.h"
#include "level/power_up_activation.h"
#include "level/set_conditions.h"
#include "scenes/cats/cat.h"
#include "scenes/economy/economy.h"
#include "scenes/level/goal_panel.h"

using kit::Hue;

namespace {

constexpr float boosterSide = 176;
// Indexed by the value of PreLevelBooster, so the names must stay in the order of that enum.
constexpr const char* boosterNames[] = {"ArrowsBooster", "MovesBooster", "ShieldBooster"};

void addBooster(kit::Node row, PowerUpActivation& panel, const preLevel::Facts& facts) {
    const PreLevelBooster booster = facts.booster;
    const auto index = static_cast<size_t>(booster);
    const kit::Node button =
        row.squareButton(boosterNames[index], economy::pictureOf(facts.gift), Hue::Blue, boosterSide);
    // The booster is captured by value because the handler runs long after this function has
    // returned; the panel is captured by reference and has to outlive the click.
    button.sound("ui/toggle").onClick(panel, [&panel, booster] { panel.toggle(booster); });

    const kit::Node armed = button.sheet("Armed").framed(kit::art("button", Hue::Yellow)).behind().hidden();
    // The armed frame lies behind the button's content and takes over its slices, so the yellow
    // border falls exactly on the blue one.
    armed.get<Image>().slices = button.get<Image>().slices;
    armed.icon("Tick", "icons/tick", 84).at(anchor::topLeft, {8, -8});

    // Count and buy button share one sheet, so the timer can be given both as a single node.
    const kit::Node stock = button.sheet("Stock");
    const kit::Node count = stock.badge("Count");
    stock.roundButton("Buy", "icons/plus", Hue::Green, 68)
        .at(anchor::bottomRight, {-10, 12})
        .onClick(panel, [&panel, booster] { panel.offer(booster); });

    const kit::Node clock = button.image("Timer", "ui/pill", 170, 64).at(anchor::bottom).hidden();
    clock.get<Image>().slices.scale = 0.6f;
    clock.label("Label", {}, 36).stretch({12, 12, 4, 12});
    auto& timer = clock.add<TimerPowerUp>();
    timer.BtnBuy = stock;
    // The grant outlasts its countdown by up to two seconds.
    timer.ended = [&panel] { panel.after(2.1f, [&panel] { panel.loadItems(); }); };

    // The slot is filled by position: count, armed frame, stock, timer. The index is the one used
    // for the name, so a booster's slot doesn't depend on the order in which the boosters are
    // added.
    panel.slots[index] = {count, armed, stock, timer};
}

void addPlayButtons(kit::Node parent, SetConditions& conditions, LoadLevel& play, kit::Node plain) {
    plain.onClick(play, &LoadLevel::click).add<PlayGame>();
    conditions.buttonPlay = plain;

    // The second way to play starts hidden. SetConditions gets both buttons, along with the two
    // booster pictures on this one.
    const kit::Node byVideo = parent.button("PlayByVideo", "jugar").hidden();
    byVideo.onClick(play, &LoadLevel::clickByVideo).add<PlayGame>();
    byVideo.icon("Video", "icons/video", 90).behind();
    byVideo.title("Plus", kit::plain("+"), 62).get<Text>().style.outlineColor = kit::outlineOn(Hue::Green);
    conditions.booster1Image = byVideo.icon("Arrows", economy::pictureOf(TypeOfPresent::FlechasBombas), 96);
    conditions.booster2Image = byVideo.icon("Moves", economy::pictureOf(TypeOfPresent::CincoMovimientos), 96);
    conditions.buttonPlayVideo = byVideo;
}

} // namespace

void addPeekingCat(kit::Window window) {
    Animator& cat = cats::onCanvas(window.topper(310), "Cat", equippedCat(), 400).dock(anchor::top).get<Animator>();
    // The cat is looked up again at each opening, because the window outlasts a single showing and
    // another cat may have been equipped in between.
    window.animation().opening.connect(cat, [&cat] { cat.setSkin(std::to_string(equippedCat())); });
}

PowerUpActivation& addBoosterPanel(kit::Node parent, BuyMiniStore& store) {
    const kit::Node group = parent.column("Boosters").gap(26);
    group.heading("Heading", "iniciar");
    const kit::Node row = group.row("Choices").gap(44).pad({0, 0, 0, 20});

    auto& panel = group.add<PowerUpActivation>();
    panel.store = store;
    for (const preLevel::Facts& each : preLevel::all) addBooster(row, panel, each);
    // The cover is added after the boosters and blocks input, so it keeps taps from the buttons
    // beneath it. The negative margins let it reach past the row on all sides.
    const kit::Node cover = row.sheet("BoostersLock").stretch({-22, -22, -22, -6}).framed("ui/well");
    cover.blocking().asRow().gap(24).pad({40, 20}).icon("Lock", "icons/lock", 120);
    // The level in the text comes from the constant in SetConditions, so the wording needs no
    // change when that does.
    cover.label("Label", kit::plain(wording::numbered("boostersLocked", SetConditions::unclockLevel)))
        .maxWidth(540)
        .tint(kit::colors::softInk);
    panel.blockBoosters = cover;
    // A visit to the store can change what the player owns, so the stock is loaded again as the
    // store closes.
    store.object().get<WindowAnimation>().closing.connect(panel, [&panel] { panel.loadItems(); });
    return panel;
}

LevelWindow addLevelWindow(kit::Node screen, std::string name) {
    // The title is just a blank; its label is handed to SetConditions below as txtLvl.
    const kit::Window window = screen.window(std::move(name), kit::plain(" "));
    window.animation().isLevelReqWindow = true;
    addPeekingCat(window);
    auto& conditions = window.add<SetConditions>();
    conditions.txtLvl = window.titleLabel();

    const kit::Node halves = window.split();
    const kit::Node about = halves.column("About");
    const kit::Node stars = about.stars("Stars");
    conditions.star1 = stars["Star1/Lit"];
    conditions.star2 = stars["Star2/Lit"];
    conditions.star3 = stars["Star3/Lit"];
    const kit::Node sign = about.amount("HardSign", "icons/warning", "hardLevel").hidden();
    sign["Label"].tint(kit::colors::red);
    conditions.dificultySign = sign;
    const kit::Node goals = about.well("GoalsWell");
    goals.widget().size = {740, 290};
    goals.heading("GoalsHeading", "objetivos");
    conditions.objetivos = addGoalPanel(goals, "Goals", 136).gap(22);

    // The store is put on the screen and not into this window, and gets a reference back to the
    // window's animation.
    BuyMiniStore& store = economy::addMiniStore(screen);
    store.levelReqsWindowAnimation = window;
    const kit::Node start = halves.column("Start").gap(34);
    PowerUpActivation& boosters = addBoosterPanel(start, store);
    conditions.boosters = boosters;

    const kit::Node button = start.button("Play", "jugar").font(76);
    button.widget().size = {520, 176};
    auto& play = button.add<LoadLevel>();
    // Copies the reference from the conditions, so their txtLvl must already be set at this point.
    play.txtLvl = conditions.txtLvl;
    play.conditions = conditions;
    addPlayButtons(start, conditions, play, button);
    return {window, conditions, boosters, play};
}
