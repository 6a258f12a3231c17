// The tab that leads off the story: to the endless level and to the extra map.

#include "economy/buy_mini_store.h"
#include "level/load_level.h"
#include "level/power_up_activation.h"
#include "map/load_se.h"
#include "map/screen_fitting.h"
#include "scenes/level_window.h"
#include "scenes/map/menu_pieces.h"
#include "ui/button_controller.h"
#include "ui/change_order.h"
#include "ui/screen_translators.h"
#include "ui/side_menus.h"
#include "ui/window_helpers.h"

using kit::Hue;

namespace mapMenus {
namespace {

// The holder's offset in `addModes` is worked out from this: 1080 - 216 = 864.
constexpr float tabWidth = 216;
// Height of the corner, the holder and the drawer alike; the way the drawer slides is derived from
// it.
constexpr float tabHeight = 490;
/// What stays in view of a hidden tab.
constexpr float handleHeight = 96;

// Builds the window and returns its opener, so that the caller can decide when it may open.
// `BuyMiniStore` and `ChangeOrder` must already be on the hud. The store learns of this window and
// its booster panel, and the play button gets the tab, which is why the tab is made first.
ShowEndless& addEndlessWindow(MapScene& map, OpenTab& tab) {
    const kit::Window window = map.hud.window("EndlessWindow", "cMode").hue(Hue::Teal);
    addPeekingCat(window);
    const kit::Node halves = window.split();
    const kit::Node about = halves.column("About").gap(10);
    about.showcase("Prize", "icons/coins_5", 230);
    about.add<TranslateWinEndless>().textoWindow = about.label("Invitation").maxWidth(700);
    about.heading("Objective", "endlessObjective", 42).maxWidth(700);

    auto& store = map.hud.get<BuyMiniStore>();
    const kit::Node start = halves.column("Start").gap(34);
    PowerUpActivation& boosters = addBoosterPanel(start, store);
    start["MovesBooster"].hidden();
    store.endlessWindowAnimations = window;
    store.EndlessPlayWinGameO = boosters.object();

    // Made without a caption, because its text is handed to `EndlessTranslations` below, together
    // with the heading of the booster panel.
    const kit::Node button = start.button("PlayEndless", {}).font(76);
    button.widget().size = {520, 176};
    button.add<PlayGame>();
    auto& play = button.add<LoadEndlessMode>();
    play.window = window;
    play.tabMenu = map.hud.get<ChangeOrder>();
    play.tabBtn = tab;
    button.onClick(play, &LoadEndlessMode::clickEndless);
    // Closing the window also reports to the loader on the play button, whichever way the window
    // was closed.
    window.onClose(play, &LoadEndlessMode::closeWindow);

    auto& words = window.add<EndlessTranslations>();
    words.PowerUpsText = start["Heading"];
    words.buttonText = button;

    auto& opener = window.add<ShowEndless>();
    opener.windowEndless = window;
    opener.boosters = boosters;
    return opener;
}

} // namespace

void addModes(MapScene& map) {
    const kit::Node corner = map.hud.box("Corner", 1080, tabHeight).dock(anchor::bottomRight, {0, 196});
    corner.landscapeDock(anchor::bottomRight);
    const kit::Node place = corner.box("ModesPlace", 1080, tabHeight);
    // Docked from the left at 864, so that its 216 units end exactly at the right edge of the 1080
    // wide place. Clipping is what makes the lowered drawer vanish instead of running on over the
    // bar.
    const kit::Node holder = place.box("Modes", tabWidth, tabHeight).dock(anchor::bottomLeft, {864, 0}).clipped();
    holder.add<MoveBtnsIphoneX>();

    // The level's leaderboard needs this corner.
    auto& room = corner.add<HideShowGO>();
    room.goToHideOnEscape = holder;
    auto& levelWindow = map.hud["LevelWindow"].get<WindowAnimation>();
    levelWindow.opening.connect(room, [&room] { room.HideGo(); });
    levelWindow.closing.connect(room, [&room] { room.ShowGO(); });

    auto& tab = holder.add<OpenTab>();
    const kit::Node drawer = holder.box("Drawer", tabWidth, tabHeight).asColumn().gap(44).align(anchor::top);
    tab.tabMenu = drawer;
    tab.showTab = holder.box("Shown");
    // Where the drawer rests when shut: 96 - 490 = -394, so it slides down by all but the strip
    // with the handle.
    tab.hideTab = holder.box("Hidden").at(anchor::center, {0, handleHeight - tabHeight});
    // The tab starts open, which is why the handle is made with `closeImg`. A change here needs
    // the other picture there.
    tab.open = true;
    tab.openImg = "icons/arrow_up";
    tab.closeImg = "icons/arrow_down";
    // Keeps the handle's strip free, so that the buttons in the column do not lie under it.
    drawer.pad({0, 0, handleHeight, 0});
    const kit::Node handle = drawer.roundButton("ModesHandle", tab.closeImg, Hue::Teal, 80).dock(anchor::top, {0, 6});
    tab.iconBtn = handle.sound("ui/move").onClick(tab, &OpenTab::clickOpenTab)["Icon"];

    const kit::Node endless = captionedButton(drawer, "EndlessButton", "icons/infinity", {}, Hue::Teal);
    auto& lock = endless.add<ButtonController>();
    makeLockable(endless, lock);
    ShowEndless& opener = addEndlessWindow(map, tab);
    // The lock is asked at every press, not once at building, so a level unlocked later opens
    // without rewiring. While locked, the press shows the lock's own window.
    endless.onClick(opener, [&lock, &opener] { lock.IsLocked() ? lock.ShowWindow() : opener.showEndless(); });

    const kit::Node extra = captionedButton(drawer, "DlcButton", "icons/chest", {}, Hue::Purple);
    // The button is built without a caption, and its text is handed to the translator, which fills
    // it in.
    translator(map).storeDclText = extra.onClick(map.switcher, &LoadSE::MapToDlc);
}

} // namespace mapMenus
