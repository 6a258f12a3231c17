/*
 * Assembles the menus that the maps share, and wires them up once the other features have joined.
 * `addMenus` puts the translator on the hud first, because the level window and later pieces fetch
 * it from there; the story map then goes on to the queue, the modes and the lessons. `finishMenus`
 * runs after the features and looks up their buttons by name. In between, `queued` ties a window
 * to the story map's queue, and `stage` hands the opening of a window to a pop-in.
 */
#include "core/device_change.h"
#include "engine/camera.h"
#include "engine/scene.h"
#include "engine/tween.h"
#include "level/load_level.h"
#include "map/drum_map.h"
#include "map/screen_fitting.h"
#include "scenes/level_window.h"
#include "scenes/map/menu_pieces.h"
#include "ui/change_order.h"
#include "ui/exit_script.h"
#include "ui/manager_window.h"
#include "ui/pop_ins.h"
#include "ui/screen_translators.h"
#include "ui/show_button_ui.h"

#include <memory>

namespace mapMenus {
namespace {

// Copies `camV` and `camH`, so `addSky` must have set them before. The consent rule and the
// tall-screen fitting start without their buttons, which `finishMenus` hands over.
void addFitting(MapScene& map) {
    map.hud.add<DeviceChange>();
    map.hud.add<iPhoneXUI>();
    map.hud.add<COPPAMap>();
    auto& cameras = map.hud.add<CameraSelection>();
    cameras.camV = map.camV;
    cameras.camH = map.camH;
    for (const Ref<Camera>& camera : {map.camV, map.camH}) camera->object().add<RemoveBackground>();
}

void addMapLevelWindow(MapScene& map) {
    const LevelWindow made = addLevelWindow(map.hud);
    map.drum.lvlReqWin = made.window;
    map.drum.tittleLevelReq = made.window.titleLabel();
    map.drum.btnLvlReq = made.play.object();

    LoadTextMap& words = translator(map);
    words.jugar = made.window["Play"];
    words.objetivos = made.window["GoalsHeading"];
    words.iniciarCon = made.window["Heading"];

    // The `ChangeOrder` must be on the hud by now. It is told of both the opening and the closing
    // of the window, so the two calls stay in pairs.
    auto& order = map.hud.get<ChangeOrder>();
    WindowAnimation& animation = made.window.animation();
    animation.opening.connect(order, [&order] { order.openWindow(); });
    animation.closing.connect(order, [&order] { order.closeWindow(); });

    if (map.kind != MapKind::Event) return;
    auto& popIn = made.window.add<OnlySelectLevel>();
    stage(made.window, popIn);
    popIn.messageText = made.window["Stars"];
    popIn.messageText2 = made.window["Start"];
    popIn.centralHints = made.window["GoalsWell"];
    animation.opening.connect(popIn, [&popIn] { popIn.ShowWindow(); });
}

} // namespace

// Strips the window's own animation of its sections and background and shrinks the window to
// nothing, which leaves the pop-in to bring it up. Closing kills the tweens on the panel, so that
// one still running does not go on scaling a window that is on its way out.
void stage(kit::Window window, PopIn& popIn) {
    popIn.windowPanel = window;
    popIn.tagLevel = window["Ribbon"];
    popIn.xbuttonX = window.closeButton();

    WindowAnimation& animation = window.animation();
    animation.animatedSections.clear();
    animation.backgroundManager = nullptr;
    window->setScale(0.f);
    animation.closing.connect(popIn, [&popIn] { tween::kill(*popIn.windowPanel); });
}

// Does nothing off the story map, so a feature shared by the maps can call it without a check.
void queued(MapScene& map, const std::string& tag, kit::Node window, std::function<void()> open) {
    if (map.kind != MapKind::Story) return;
    ManagerWindow_v2& manager = queue(map);
    auto& animation = window.get<WindowAnimation>();
    // Shared by the two lambdas below, which outlive this call; a plain local would be gone by
    // then. It tells a window that the queue opened from one that the player opened.
    const auto itsTurn = std::make_shared<bool>(false);
    manager.windows[tag] = [&animation, itsTurn, open = std::move(open)] {
        *itsTurn = true;
        open ? open() : animation.ShowWindow();
    };
    animation.closing.connect(manager, [&manager, itsTurn] {
        // The flag is read and cleared in one step. Opened by the queue it is true, so closing
        // moves the queue on once; opened again from a button it is false, and closing leaves the
        // queue alone.
        if (std::exchange(*itsTurn, false)) manager.closeStack();
    });
}

LoadTextMap& translator(MapScene& map) {
    return map.hud.get<LoadTextMap>();
}

ManagerWindow_v2& queue(MapScene& map) {
    return map.scene.get("WindowQueue").get<ManagerWindow_v2>();
}

} // namespace mapMenus

void mapScene::addMenus(MapScene& map) {
    using namespace mapMenus;
    map.hud.add<LoadTextMap>();
    addFitting(map);
    addBar(map);
    addMapLevelWindow(map);
    addSettings(map);
    addInventory(map);
    if (map.kind != MapKind::Story) return;

    // Comes before the modes and the lessons, since `addLessons` fetches the queue through
    // `queue`.
    map.scene.add("WindowQueue").add<ManagerWindow_v2>();
    addModes(map);
    addLessons(map);
}

// Must follow every piece that adds a button, because a name is looked up once, here. Renaming one
// of these objects where it is built cuts it off from the consent rule or the fitting.
void mapScene::finishMenus(MapScene& map) {
    const auto named = [&map](const char* name) { return map.hud->findDescendant(name); };

    const kit::Node quit = mapMenus::menuButton(map, "QuitGame", "icons/exit", "exitApp");
    quit.onClick(map.scene.get("BackKey").get<ExitScript>(), &ExitScript::click)["Icon"].tint(kit::colors::red);

    auto& consent = map.hud.get<COPPAMap>();
    consent.FacebookButton = named("FacebookButton");
    consent.LikeUsButton = named("LikeUsButton");
    consent.ShareButton = named("ShareButton");
    consent.ContestButton = named("ContestTab");

    auto& fitting = map.hud.get<iPhoneXUI>();
    fitting.lifesUI = named("LivesPill");
    fitting.coinsUI = named("CoinPill");
    // Each of these moves with its whole line, or it would stand out of it.
    fitting.rouletteUI = named("LeftButtons");
    fitting.PostCardsButton = named("RightButtons");
    fitting.EndlessButton = named("ModesPlace");
    fitting.claimGiftButton = map.hud["RewardPopUp"]["Claim"];
    fitting.betterRewardsButton = named("BetterRewards");
    fitting.ExitDLCButton = named("ExitDLCButton");
    // Unlike the fields above, this one reads a component from what it finds, so a map without
    // that window has to be skipped.
    if (Object* notice = named("NoConnectionWindow")) fitting.smallWindows.emplace_back(notice->get<WindowAnimation>());

    if (map.kind != MapKind::Story) return;
    ShowButtonUI& bar = mapMenus::lessons(map);
    bar.LifesButton = named("LivesPill");
    bar.starjar = named("JarUI");
    bar.shopButton = map.hud["MenuTiles"]->findChild("ShopButton");
}
