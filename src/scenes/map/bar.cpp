// The bottom bar, the menu behind its last tab, and the buttons down the sides.

#include "level/effects/shakes.h"
#include "level/effects/shines.h"
#include "map/drum_map.h"
#include "scenes/map/menu_pieces.h"
#include "ui/button_controller.h"
#include "ui/change_order.h"
#include "ui/screen_translators.h"
#include "ui/side_menus.h"
#include "ui/stand_in.h"

using kit::Hue;

namespace mapMenus {
namespace {

// Lays out the frame of the map's menus and hands out places in it. `addBar` has to run first: it
// creates the bar, the side lines and the menu window under fixed names, and `tab`, `sideLine` and
// `menuButton` find them again in `map.hud` by those names. Three tabs start hidden until a
// feature asks for its own. Captions are left empty here and their nodes handed to the translator
// component.
constexpr float barHeight = 190;
constexpr float tabWidth = 204;
// `tab` indexes this array with the integer value of `Tab`, so the order here has to follow that
// enum.
constexpr const char* tabNames[] = {"StoreTab", "AlbumTab", "ContestTab"};

kit::Node fillPlace(kit::Node place, std::string name, Picture picture) {
    const kit::Node tab = place.box(std::move(name), 170, 170).clickable();
    tab.icon("Icon", std::move(picture), 108).dock(anchor::top, {0, 6});
    // The caption is 204 - 12 = 192 wide, more than the 170 of its tab, yet narrower than the
    // place.
    tab.label("Label", {}, 36).size(tabWidth - 12, 48).dock(anchor::bottom, {0, 2});
    return tab;
}

/// In a place of its own, so that the others stay put where it is hidden.
kit::Node addTab(kit::Node tabs, std::string name, Picture picture) {
    // The caller gets the tab and not its place; `standInTab` reaches the place through the tab's
    // parent.
    return fillPlace(tabs.box("Place", tabWidth, barHeight), std::move(name), std::move(picture));
}

kit::Node addAdventureTab(kit::Node tabs, MapScene& map) {
    const kit::Node tab =
        tabs.box("Place", 232, barHeight).image("AdventureTab", kit::art("button", Hue::Orange), 224, 230);
    tab.dock(anchor::bottom, {0, 6}).icon("Icon", "icons/map", 128).dock(anchor::top, {0, 18});
    const kit::Node caption = tab.title("Label", {}, 34).size(200, 50).dock(anchor::bottom, {0, 34});
    caption.get<Text>().style.outlineColor = kit::outlineOn(Hue::Orange);
    return tab.onClick(map.drum, &DrumMap::openNextLevel);
}

void addSideLine(MapScene& map, const char* name, Vec2 corner) {
    const kit::Node line = map.hud.column(name).gap(56).dock(corner, {36, 200});
    line.oriented([](kit::Node node, bool landscape) { landscape ? node.asGrid(2) : node.asColumn(); });
}

/// On a plate at a button's foot, where it stays legible over any scenery.
void addCaption(kit::Node button, std::string name, kit::Words caption) {
    // The plate goes in before the caption, which has to lie on top of it. At 178 against 158 it
    // shows 10 on either side.
    button.image("Plate", "map/caption", 178, 50).at(anchor::bottom, {0, 2});
    button.label(std::move(name), std::move(caption), 31).tint(Color::white()).size(158, 44).at(anchor::bottom, {0, 2});
}

} // namespace

void addBar(MapScene& map) {
    addSideLine(map, "LeftButtons", anchor::topLeft);
    addSideLine(map, "RightButtons", anchor::topRight);

    const kit::Node bar = map.hud.box("BottomBar").along(anchor::bottom, barHeight).onLayer(1).blocking();
    bar.oriented([](kit::Node node, bool landscape) {
        // The places in the row take 4 * 204 + 232 = 1048, which fits into the 1120 of the
        // landscape bar.
        landscape ? node.dock(anchor::bottom).size(1120, barHeight) : node.along(anchor::bottom, barHeight);
    });
    bar.add<ChangeOrder>().canvasTab = bar;
    bar.sheet("Plate").stretch({-14, -14, -8, -110}).framed("ui/window");

    auto& words = bar.add<BottomBarTranslation>();
    const kit::Node tabs = bar.sheet("Tabs").asRow().gap(0);
    words.StoreText = addTab(tabs, tabNames[0], "icons/shop").hidden();
    words.AlbumText = addTab(tabs, tabNames[1], "icons/paw").hidden();
    words.AventuraText = addAdventureTab(tabs, map);
    words.ContestText = addTab(tabs, tabNames[2], "icons/trophy").hidden();
    const kit::Node menuTab = addTab(tabs, "MenuTab", "icons/menu_tiles");
    words.menuTitle = menuTab;

    const kit::Window menu = map.hud.window("MenuWindow", "menuTitle");
    const kit::Node tiles = menu.grid("MenuTiles", 3).gap(22);
    tiles.oriented([](kit::Node node, bool landscape) { node.asGrid(landscape ? 5 : 3); });
    auto& slide = bar.add<SlideMenuRight>();
    slide.btns = tiles;
    // One tap does both: it opens the window and tells `slide`, which holds the tiles, about the
    // click.
    menuTab.opens(menu).onClick(slide, &SlideMenuRight::click);
}

kit::Node tab(MapScene& map, Tab which) {
    const kit::Node found = map.hud["BottomBar"][tabNames[static_cast<int>(which)]];
    // Asking for a tab is also what reveals it, as `addBar` leaves these three hidden.
    found->setActive(true);
    return found;
}

kit::Node standInTab(kit::Node tab, std::string name, Picture picture, const std::string& caption) {
    const kit::Node other = fillPlace(kit::Node(*tab->parent()), std::move(name), std::move(picture));
    // This label is not handed to `BottomBarTranslation`, so the caller has to pass a caption that
    // is already translated.
    other["Label"].get<Text>().text = caption;
    other.add<StandIn>().control = tab;
    return other;
}

kit::Node sideLine(MapScene& map, Side side) {
    return map.hud[side == Side::Left ? "LeftButtons" : "RightButtons"];
}

kit::Node sideButton(MapScene& map, Side side, std::string name, Picture picture, kit::Words caption) {
    return captionedButton(sideLine(map, side), std::move(name), std::move(picture), std::move(caption), Hue::Cream);
}

kit::Node captionedButton(kit::Node parent, std::string name, Picture picture, kit::Words caption, Hue hue) {
    const kit::Node button = parent.squareButton(std::move(name), std::move(picture), hue, 150);
    // Smaller than the 150 of the button and moved by 13 off its centre, to make room for the
    // caption's plate.
    button["Icon"].size(106, 106).at(anchor::center, {0, 13});
    addCaption(button, "Label", std::move(caption));
    return button;
}

void makeLockable(kit::Node button, ButtonController& controller) {
    controller.buttonText = button["Label"];
    controller.shineController = button.add<UIUVShineController>();
    controller.shakerController = button.add<UIObjectShaker>();
    const kit::Node lock = button.sheet("Lock").hidden();
    // The face takes over the slices of the button's own picture, so that its corners match. The
    // button therefore needs an `Image`, besides the child "Label" read above.
    lock.sheet("Face").framed(kit::art("button", Hue::Grey)).get<Image>().slices = button.get<Image>().slices;
    lock.icon("Padlock", "icons/lock", 92).at(anchor::center, {0, 12});
    addCaption(lock, "LockText", {});
    controller.lockObject = lock;
}

kit::Node menuButton(MapScene& map, std::string name, Picture picture, kit::Words caption) {
    const kit::Node tile = map.hud["MenuTiles"].card(std::move(name)).size(250, 260).gap(6).pad({14, 14, 20, 26});
    tile.icon("Icon", std::move(picture), 140);
    tile.label("Label", std::move(caption), 38).size(220, 60);
    // A tap on a tile closes the menu; what else it does is for the caller to add to the returned
    // node.
    return tile.closes(map.hud["MenuWindow"]);
}

} // namespace mapMenus
