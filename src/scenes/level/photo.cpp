// The photo that the result window shares: the game's logo takes the place of the buttons.

#include "level/camera_controll.h"
#include "level/game_huds.h"
#include "online/sharing.h"
#include "scenes/kit/kit.h"
#include "scenes/level/level_scene.h"

void levelScene::addPhoto(LevelScene& level) {
    Object& holder = level.scene.add("Photographer");
    holder.add<ScreenshotRender>().sizeMultiplier = 2;
    auto& photo = holder.add<ScreenShoot>();
    level.rig.mainScreenShoot = photo;

    Object& buttons = *level.rig.gameHuds->fbOptions->parent();
    photo.disableItems = {buttons};
    photo.enableItems = {kit::Node(*buttons.parent()).image("PhotoLogo", "startup/logo", 280, 200).hidden()};
}
