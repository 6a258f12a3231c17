/*
 * Fits a level out for the two older ways of playing, depending on the controller's gameplay type.
 * Match adds one component to the board; Conquer adds the path mode, a camera component on the rig
 * and a bar of powers; other types leave the level as it is. The camera is made before the HUD,
 * because the power bar and the zoom button act on it. The rig's HUD and its GameTutorial are
 * dereferenced without a check, so levelScene::addLesson has to run before a Conquer level gets
 * here.
 */
#include "scenes/level/legacy/older_modes.h"

#include "board/cube_shape.h"
#include "board/legacy/path_mode.h"
#include "board/legacy/swap_selection.h"
#include "board/tower_controll.h"
#include "core/game_controll.h"
#include "engine/canvas/text.h"
#include "level/camera_controll.h"
#include "level/game_huds.h"
#include "level/legacy/path_camera.h"
#include "level/legacy/path_hud.h"
#include "scenes/level/effect_kit.h"
#include "scenes/level/level_scene.h"
#include "tutorial/game_tutorial.h"

using kit::Hue;
using kit::Node;

namespace {

struct PowerLook {
    const char* button;
    const char* picture;
    PathHud::Power power;
};

// Each row ties a button to a PathCamera handler and a GameControll counter. They are pointers to
// members, so the table needs no instance; PathHud is given the camera later. The button names are
// also the keys by which the lesson looks buttons up below.
constexpr PowerLook powers[] = {
    {"Freeze", "icons/freeze", {"freeze", &PathCamera::onFreeze, &GameControll::freezeCount}},
    {"Reverse", "icons/repeat", {"reverse", &PathCamera::onReverse, &GameControll::inverseCount}},
    {"Push", "icons/hand", {"push", &PathCamera::onPush, &GameControll::oneTileCount}},
    {"Slow", "items/sandClock", {"slow", &PathCamera::onSlow, &GameControll::slowmoCounter}},
    {"Swap", "fx/rainbow", {"swap", &PathCamera::onSwap, &GameControll::allTilesCount}},
    {"Chain", "icons/infinity", {"chain", &PathCamera::onChain, &GameControll::chainSelectionCounter}},
};

PathCamera& addPathCamera(LevelScene& level) {
    // The component joins the rig's own object, so it sits beside CameraControll.
    auto& camera = level.rig.object().add<PathCamera>();
    camera.forwardParticle = fx::oneShot("TurnsForward", {fx::pop("icons/arrow_right", 0.7f, 0.7f)});
    camera.backwardParticle = fx::oneShot("TurnsBackward", {fx::pop("icons/arrow_left", 0.7f, 0.7f)});

    const Node frost = level.hud.sheet("Frost").framed("hud/edge_blue").behind().hidden();
    frost.get<Image>().fit = Image::Fit::Stretch;
    // The tint is made under the frost sheet, so showing or hiding camera.frost takes both along.
    frost.veil("Chill", Color::hex(0xdff4ff, 0.22f));
    camera.frost = frost;

    // The hourglass hangs under slowIstance and turns once every 2.5 s without end. Switching the
    // parent on or off is what shows or hides it.
    Object& hourglass = fx::actor(*level.rig.slowIstance, "items/sandClock", 0.3f, {0, 0.5f, 0}).object();
    tween::turnBy(hourglass, {0, 0, 360}, 2.5f).ease(Ease::InOutSine).loops(Tween::forever);
    level.rig.slowIstance->setActive(false);
    return camera;
}

/// The older powers take the place of the booster bar, and the stamina that of the tower's health.
void addPathHud(LevelScene& level, PathCamera& camera) {
    GameHuds& hud = *level.rig.gameHuds;
    for (const Ref<Object>& place : {hud.PUWindowVpos, hud.PUWindowHpos, hud.PUWindowHposEX}) place->setActive(false);

    const Node bar = level.hud.card("OlderPowers").behind().gap(12).pad({18, 18, 22, 30});
    bar.dock(anchor::bottomLeft, {16, 14}).landscapeAt(anchor::right, {-240, -70});
    bar.oriented([](Node node, bool landscape) { landscape ? node.asGrid(2) : node.asRow(); });
    auto& pathHud = bar.add<PathHud>();
    pathHud.camera = camera;
    for (const PowerLook& look : powers) {
        const Node button = bar.squareButton(look.button, look.picture, Hue::Blue, 128);
        // The row is captured by reference, which holds because the table has static storage; a
        // local copy would be gone by the time of the click.
        button.onClick(pathHud, [&pathHud, &look] { pathHud.onPower(look.power); });
        pathHud.buttons.push_back({look.power, button, button.badge("Count")});
    }

    // The bar goes under the health gauge's parent, so it follows that part of the HUD through
    // layout changes.
    const Node stamina =
        Node(*hud.healthGauge->parent()).bar("Stamina", 170, Hue::Blue, 36).at(anchor::bottom, {16, -30});
    stamina.icon("Bolt", "fx/bolt", 62).at(anchor::left, {-6, 4});
    pathHud.stamina = stamina;

    GameTutorial& lesson = *hud.gameTutorial;
    // The lesson points at existing HUD parts and makes none of its own. The buttons are found by
    // their names in the powers table, so a renamed row must be renamed here too. "Push" is not
    // handed over.
    lesson.staminaLevel = stamina;
    lesson.coinCounter = hud.actualPoints->object();
    lesson.freezeButton = bar["Freeze"];
    lesson.reverseButton = bar["Reverse"];
    lesson.slowButton = bar["Slow"];
    lesson.swapButton = bar["Swap"];
    lesson.chainButton = bar["Chain"];

    level.hud.roundButton("ToTapMode", "icons/skip", Hue::Green, 96)
        .behind()
        .dock(anchor::bottomLeft, {26, 244})
        .landscapeDock(anchor::bottomLeft, {40, 40})
        .onClick(hud, &GameHuds::onSkip);
    const Node zoom = level.hud.sheet("LandscapeOnly").behind();
    const Node zoomButton = zoom.roundButton("Zoom", "icons/search", Hue::Blue, 96).dock(anchor::bottomLeft, {160, 40});
    zoomButton.onClick(camera, &PathCamera::onZoom);
    // The callback belongs to the sheet but toggles just the button, so the sheet stays active
    // through every turn of the screen.
    zoom.oriented([zoomButton](Node, bool landscape) { zoomButton->setActive(landscape); });
}

} // namespace

Template levelScene::ledge() {
    // The turf lies 0.005 before the cube's face, behind the item pictures, which stand 0.012
    // before it.
    return {"Ledge",
            [](Object& object) { fx::sprite(object, "board/ledge", cube::side, {0, 0, cube::faceZ - 0.005f}); }};
}

void levelScene::addOlderModes(LevelScene& level) {
    using enum GameControll::gamplayType;
    // The global controller takes precedence when there is one; the level's own is the fallback.
    const auto mode = (GameControll::instance ? *GameControll::instance : level.controller).typeGameplay;
    // Match ends at the next line, since it is not Conquer, and so gets nothing but the swap
    // selection.
    if (mode == Match) level.board.object().add<SwapSelection>();
    if (mode != Conquer) return;

    auto& pathMode = level.board.object().add<PathMode>();
    pathMode.ledgePrefab = ledge();
    pathMode.chainParticle = fx::oneShot("PathChangesColor", {fx::motley(fx::sparks({"fx/star"}, 8, 0.08f))});
    addPathHud(level, addPathCamera(level));
}
