#pragma once

/// Where a feature joins the map's canvas. Each way in is one line, in a piece that map_scene.cpp calls between
/// `addMenus` and `finishMenus`:
///
///     mapMenus::tab(map, mapMenus::Tab::Store).opens(store);
///     mapMenus::sideButton(map, mapMenus::Side::Left, "JarUI", "icons/jar", "starsJar").opens(jar);
///     mapMenus::menuButton(map, "ShopButton", "icons/shop", "n_store").opens(store);
///     mapMenus::settingsRow(map, "Redeem", "icons/ticket", "redeem_safe").opens(codes);
///     mapMenus::queued(map, "StarBottle", jar);
///
/// `finishMenus` knows these objects by name, where they exist, and gives them to the lessons, the consent rule and
/// the fitting to tall screens: "LivesPill", "CoinPill", "JarUI", "ShopButton" (in the menu),
/// "ExitDLCButton", "FacebookButton", "LikeUsButton" and "ShareButton".

#include "scenes/kit/window.h"
#include "scenes/map/map_scene.h"

class ButtonController;
class LoadTextMap;
class ManagerWindow_v2;
class ShowButtonUI;

namespace mapMenus {

enum class Tab { Store, Album, Contest };
enum class Side { Left, Right };

/// A tab of the bottom bar, which shows once it has been asked for. It takes a `.badge(...)`.
kit::Node tab(MapScene& map, Tab which);
/// What fills a tab's place for as long as the tab is hidden.
kit::Node standInTab(kit::Node tab, std::string name, Picture picture, const std::string& caption);
/// A picture ("Icon") over a caption ("Label"), next in the line that hangs under the counters.
kit::Node sideButton(MapScene& map, Side side, std::string name, Picture picture, kit::Words caption = {});
/// That line, for a button with a look of its own.
kit::Node sideLine(MapScene& map, Side side);
/// Gives a side button a "Lock" with a text in its caption's place, and wires both to its controller. No click is
/// bound.
void makeLockable(kit::Node button, ButtonController& controller);
/// A tile of the window behind the bar's last tab. The menu closes as it is pressed.
kit::Node menuButton(MapScene& map, std::string name, Picture picture, kit::Words caption);
/// A wide button ("Icon", "Label") of the settings window.
kit::Node settingsRow(MapScene& map, std::string name, Picture picture, kit::Words caption);

/// The window of an entry of the queue (assets/databases/stackwin.sql). `open` stands in for `ShowWindow`. When a
/// window that the queue opened closes, the next entry follows. A feature that asks for the next entry itself sets
/// `queue(map).windows[tag]` instead.
void queued(MapScene& map, const std::string& tag, kit::Node window, std::function<void()> open = {});

/// The map's translator: hand it the labels that it names.
LoadTextMap& translator(MapScene& map);
/// These two are the story map's alone.
ManagerWindow_v2& queue(MapScene& map);
ShowButtonUI& lessons(MapScene& map);

} // namespace mapMenus

namespace mapScene {

/// The bar, the menus, the level window and the queue: before every piece that joins them.
void addMenus(MapScene& map);
/// After them all.
void finishMenus(MapScene& map);

} // namespace mapScene
