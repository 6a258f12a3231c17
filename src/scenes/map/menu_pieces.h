#pragma once

/// The pieces that `mapScene::addMenus` is made of.

#include "scenes/map/map_menus.h"

class PopIn;

namespace mapMenus {

/// The bottom bar with its "MenuWindow", and the two lines of side buttons.
void addBar(MapScene& map);
/// The gear, the settings and the windows behind them.
void addSettings(MapScene& map);
/// The stocks of the pre-level boosters.
void addInventory(MapScene& map);
/// The sliding tab with the endless level and the extra map.
void addModes(MapScene& map);
void addLessons(MapScene& map);

/// A square button with a caption across its foot.
kit::Node captionedButton(kit::Node parent, std::string name, Picture picture, kit::Words caption, kit::Hue hue);
/// Leaves the opening of a window to a pop-in, which gets its body, ribbon and close button.
void stage(kit::Window window, PopIn& popIn);

} // namespace mapMenus
