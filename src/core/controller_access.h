#pragma once

/// Short names for the game's controller and its bank of sounds. For `.cpp` files, in scenes that have the controller.

#include "core/game_controll.h"
#include "core/sound_control.h"

namespace surroundings {

inline GameControll& game() {
    return *GameControll::instance;
}
inline SoundControl& sounds() {
    return *game().soundControll;
}

} // namespace surroundings
