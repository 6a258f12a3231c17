#pragma once

/// The controllers around the board in a level scene, for the files that make up `TowerControll`.

#include "board/block.h"
#include "board/tower_controll.h"
#include "core/controller_access.h"
#include "core/data_base.h"
#include "level/camera_controll.h"
#include "level/game_huds.h"
#include "level/tiger_control.h"
#include "level/vfx_controll.h"
#include "tutorial/game_tutorial.h"

namespace surroundings {

inline DataBase& levelData() {
    return *game().dataBase;
}
inline TowerControll& theBoard() {
    return *game().towerControll;
}
inline VFXControll& vfx() {
    return *game().vfxControll;
}
inline CameraControll& rig() {
    return *game().cameraControll;
}
inline GameHuds& hud() {
    return *rig().gameHuds;
}
inline TigerControl& mascot() {
    return *rig().tigerControl;
}
inline GameTutorial& tutorial() {
    return *game().gameTutorial;
}

inline bool inPathMode() {
    return game().typeGameplay == GameControll::gamplayType::Conquer;
}
inline bool inEndlessMode() {
    return game().arcadeMode > 0;
}
inline int movesLeft() {
    return levelData().looseConditions["moves"];
}
inline float blockFallTime(int units) {
    return static_cast<float>(units) * game().timeForBlockFall;
}

/// In its cell and staying there: not moving, opening or leaving.
inline bool isAtRest(const Block& cube) {
    return !cube.isBussyFalling && !cube.open;
}
inline Cell cellOf(const Block& cube) {
    return {cube.ren, cube.col};
}

/// The turn of an effect that is made to rise from the ground.
inline Quat upright() {
    return fromEuler({-90, 0, 0});
}

} // namespace surroundings
