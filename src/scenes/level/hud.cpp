/*
 * Assembles a level's HUD under one node and enters its parts in GameHuds, and in the mascot for
 * the panels that have separate places in portrait and landscape. Such a panel is built under its
 * portrait place, while an empty box marks the landscape one. addHud is the entry: it creates
 * GameHuds and the mascot first, because the builders after them fill the one and read the other
 * from it. The order of the later calls matters too, since it stacks the pieces from back to
 * front, and addPickups looks up buttons and counters that must exist by then.
 */
#include "scenes/level/hud.h"

#include "economy/gifts/unlimited_power_up_controller.h"
#include "economy/type_of_present.h"
#include "level/camera_controll.h"
#include "level/effects/fades.h"
#include "level/effects/screens.h"
#include "level/game_huds.h"
#include "level/hint.h"
#include "level/hud_pieces.h"
#include "level/pickups/pickup_animations.h"
#include "level/tiger_control.h"
#include "level/tiger_hud_control.h"
#include "scenes/cats/mascot.h"
#include "scenes/dev/hud_tools.h"
#include "scenes/economy/pickups.h"
#include "scenes/level/goal_panel.h"
#include "scenes/level/level_scene.h"

using kit::Hue;
using kit::Node;

namespace {

/// In portrait the counters stand along the top, and in landscape down the left side.
constexpr float columnMiddle = 240;

void addMoves(Node stats, GameHuds& hud) {
    TigerControl& mascot = *hud.tigerControl;
    const Node place = stats.box("MovesPositionV").at(anchor::top, {-412, -136});
    mascot.movesPositionV = place;
    mascot.movesPositionH = stats.box("MovesPositionH").at(anchor::topLeft, {columnMiddle, -160});

    const Node moves = place.image("Moves", kit::art("button", Hue::Purple), 214, 226);
    mascot.movesGO = moves;
    const Node face = moves.image("Face", "ui/plate", 178, 172).at(anchor::center, {0, 9}).tint(kit::colors::cream);
    hud.movesText = face.label("MovesCaption", "moves", 38).size(160, 50).at(anchor::top, {0, -36});
    // The number gets a box of its own for MovesUIAnimation, which leaves the caption and the
    // plate outside the animated node.
    const Node beat = face.box("Beat").at(anchor::center, {0, -20});
    hud.movesAnimation = beat.add<MovesUIAnimation>();
    const Node number = beat.title("MovesLeft", {}, 108).size(170, 136).at(anchor::center);
    TextStyle& lettering = number.get<Text>().style;
    lettering.outline = 0.035f;
    lettering.lip = 0.035f;
    // The moves number goes by the name timeText; addPickups uses it again as the end of a flight.
    hud.timeText = number;
    // Lies almost exactly over the number, so it starts hidden, and the two would overlap if shown
    // together.
    hud.infinite = face.icon("Infinite", "icons/infinity", 124).at(anchor::center, {0, -22}).hidden();
    hud.shield = moves.icon("Shield", "icons/shield", 84).at(anchor::bottomRight, {-10, 26}).pulsing().hidden();

    const Node health = moves.bar("Health", 170, Hue::Red, 36).at(anchor::bottom, {16, -30}).hidden();
    health.icon("Crown", "icons/crown", 62).at(anchor::left, {-6, 4});
    // Both fields refer to the same bar, so hiding or moving its node affects the gauge and the
    // slider alike.
    hud.healthGauge = health;
    hud.healthSlider = health;
}

void addGoals(Node stats, GameHuds& hud) {
    TigerControl& mascot = *hud.tigerControl;
    const Node place = stats.box("ConditionsPositionV").at(anchor::top, {-14, -124});
    mascot.conditionsPositionV = place;
    mascot.conditionsPositionH = stats.box("ConditionsPositionH").at(anchor::topLeft, {columnMiddle, -560});

    // The mascot scales it to about two thirds in portrait.
    const Node card = place.image("Conditions", "ui/window", 800, 290).landscapeSize(410, 430);
    mascot.conditionsGO = card;
    hud.winConditionsZone = card;
    // The slot sizes in spreadGoals are made for this card: in portrait, two goals take 2 x 370 =
    // 740 of its 800 units and four take 4 x 180 = 720; in landscape, two columns take 2 x 178 =
    // 356 of 410. Changing the card's size means changing those numbers as well.
    hud.mainContionManager = spreadGoals(addGoalPanel(card, "HudGoals")).at(anchor::center, {0, 10});

    // Shares the card's middle with the goals, so it starts hidden; one has to give way to the
    // other.
    const Node coins = card.column("RewardHintHud").at(anchor::center, {0, 12}).gap(0).hidden();
    coins.heading("Title", "c_Coins", 54);
    const Node count = coins.amount("Silver", "hud/silver_coin", kit::plain(0), 140);
    hud.rewardHintHud = coins;
    hud.rewardHintHudImage = count["Icon"];
    hud.rewardHintHudLabel = count;
}

void addScore(Node stats, GameHuds& hud) {
    TigerControl& mascot = *hud.tigerControl;
    const Node place = stats.box("StarSliderPositionV").at(anchor::top, {-24, -262});
    mascot.starSliderPositionV = place;
    // The scale belongs to the place, so the bar's 480 units come out at about 394 when it is put
    // under this one.
    mascot.starSliderPositionH =
        stats.box("StarSliderPositionH").at(anchor::topLeft, {columnMiddle - 10, -850}).scaled(0.82f);

    const Node account = place.box("ScoreAccount", 480, 40);
    mascot.starSliderGO = account;
    const Node bar = account.bar("ScoreBar", 480, Hue::Green, 40);
    hud.starSliderBar = bar;
    // The marks all start on one spot at the bar's right end, and nothing here spreads them along
    // it. The size of the array decides how many are made; the gilding below needs at least one.
    for (std::size_t i = 0; i < hud.starSliders.size(); ++i)
        hud.starSliders[i] =
            bar.icon("StarMark" + std::to_string(i + 1), "icons/star_grey", 72).at(anchor::right, {0, 3});
    // The last star gilds the bar as it sets off.
    ChangeImage& gilding = hud.starSliders.back()->object().add<ChangeImage>();
    gilding.imageLocations = {bar["Fill"]};
    gilding.newImage = kit::art("fill", Hue::Yellow);
    gilding.setEnabled(false);

    // In portrait it hangs under the mascot, since the crown rises to the middle of the bar.
    const Node plate = account.image("ScorePlate", "ui/pill", 216, 76).at(anchor::center, {430, -52});
    plate.landscapeAt(anchor::center, {0, -100}).landscapeSize(300, 96).get<Image>().slices.scale = 0.7f;
    plate.icon("Star", "icons/star", 64).at(anchor::left, {14, 4});
    const Node score = plate.label("Score", kit::plain(0)).stretch({48, 18, 4, 12});
    // The font grows along with the pill, which is 76 units high in portrait and 96 in landscape.
    hud.actualPoints = score.oriented([](Node node, bool landscape) { node.font(landscape ? 60 : 48); });
}

Node addSpark(Node ui, std::string name, Picture picture) {
    const Node overlay = ui.sheet(std::move(name)).framed(std::move(picture)).hidden();
    // The tinted edge has to reach all four sides whatever the screen's proportions, so the
    // picture is stretched and not fitted.
    overlay.get<Image>().fit = Image::Fit::Stretch;
    overlay.add<colorSprite>();
    return overlay;
}

/// The star for the score bar, and the ring of boosters, each of which flies to where it can be found afterwards.
void addPickups(Node ui, GameHuds& hud) {
    const Node stage = ui.box("Pickups").at(anchor::center);
    hud.starFX = pickups::addStar(stage, "StarFX");
    UnlimitedPowerUpController& ring = pickups::addRing(stage, "InfinitePowerUps");
    hud.infinitePowerUps = ring;
    // Relies on PowerupArray beginning with the boosters in the order of hud.boosterButtons;
    // otherwise a prize would fly to another booster's button.
    for (std::size_t i = 0; i < hud.boosterButtons.size(); ++i)
        ring.PowerupArray[i]->finalPosGO = hud.boosterButtons[i].button->object();
    // These two are found by TypeOfPresent, so the array must be indexed by that enum as well. One
    // ends at the moves number, the other at the shield on the same panel.
    ring.PowerupArray[static_cast<int>(TypeOfPresent::CincoMovimientos)]->finalPosGO = hud.timeText->object();
    ring.PowerupArray[static_cast<int>(TypeOfPresent::Escudo)]->finalPosGO = hud.shield;
}

void addTutorialMarks(Node ui, GameHuds& hud) {
    // One layer under the windows, so that an open window covers the hint.
    const Node tap = ui.box("TextTap").at(anchor::center).onLayer(kit::layer::windows - 1).hidden();
    tap.title("Label", "TapTuto", 48).at(anchor::center, {150, -205}).bobbing(8);
    hud.textTap = tap;
    // Empty boxes, mirrored 280 units to either side of the middle; they draw nothing and only
    // mark positions.
    hud.dragLeft = ui.box("DragLeft").at(anchor::center, {-280, -100});
    hud.dragRight = ui.box("DragRight").at(anchor::center, {280, -100});
}

} // namespace

void levelScene::addCounters(Node ui, GameHuds& hud) {
    hud.healthDrain = addSpark(ui, "HealthDrain", "hud/edge_red").behind();
    hud.staminaDrain = addSpark(ui, "StaminaDrain", "hud/edge_blue").behind();
    hud.staminaDepleated = addSpark(ui, "StaminaDepleated", "hud/edge_red").behind();
    // The three counters share one sheet, so statsWindow stands for them all, while the drain
    // overlays above stay outside it.
    const Node stats = ui.sheet("Stats").behind();
    hud.statsWindow = stats;
    addMoves(stats, hud);
    addGoals(stats, hud);
    addScore(stats, hud);
}

kit::Window levelScene::levelWindow(Node ui, std::string name, kit::Words title) {
    const kit::Window window = ui.window(std::move(name), std::move(title));
    // The same pair of sounds as the float menu has in addMenu, so a change here should be made
    // there too.
    window.animation().openSound = "level/open_window";
    window.animation().closeSound = "level/close_window";
    window.add<InGameWindow>();
    return window;
}

void levelScene::addHud(LevelScene& level) {
    const Node ui = level.hud;
    auto& hud = ui.add<GameHuds>();
    level.rig.gameHuds = hud;
    // The chained assignment gives the rig and the HUD the same mascot. It has to come before
    // addCounters and addMenu, which dereference hud.tigerControl.
    level.rig.tigerControl = hud.tigerControl = cats::addMascot(ui);
    // In portrait the mascot takes the top right, across from the moves at -412. In landscape it
    // stands as far from the right edge as the counters stand from the left.
    Node(*hud.tigerControl->tigerPositionV).at(anchor::top, {400, -160});
    Node(*hud.tigerControl->tigerPositionH).at(anchor::topRight, {-columnMiddle, -160});
    Node(*hud.tigerControl->tigerPositionHEX).at(anchor::topRight, {-200, -180});
    hud.tigerHudControl = cats::addMegaphoneMascot(ui);
    kit::backKey(ui);

    addCounters(ui, hud);
    addBoosterBar(ui, hud);
    addMenu(ui, hud);
    addTutorialMarks(ui, hud);
    addGoalWindow(ui, hud);
    addPickups(ui, hud);
    addWinShow(ui, hud);
    addNotes(ui, hud);

    addPauseWindow(ui, hud);
    addExtraMovesWindow(ui, hud);
    addBoosterWindow(ui, hud);
    addReplayWindow(ui, hud);
    addShop(ui, hud);
    developer::addHudTools(ui, hud);
}
