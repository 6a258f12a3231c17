/*
 * Small inline helpers over the shared game state, used to choose what a finished level offers, to
 * play mascot clips and to write numbers into labels.
 */
#pragma once

/// What the files that make up `GameHuds` share.

#include "board/surroundings.h"
#include "data/texts.h"
#include "economy/get_coins.h"
#include "engine/canvas/text.h"
#include "engine/tween.h"
#include "level/effects/screens.h"
#include "level/game_huds.h"
#include "platform/connectivity.h"
#include "ui/window_animation.h"

namespace surroundings {

// False when an older level is replayed, as `level` is then below `maxLevel`.
inline bool onNewestLevel() {
    return game().level == game().maxLevel;
}
inline bool mayShowVideos() {
    return game().allowDataCollection && platform::connectivity().reachable();
}
inline void playMascotClip(int index) {
    audio::play(sounds().tigerSounds.at(index), sounds().tigerVolumen);
}
inline void show(const Ref<Text>& label, int number) {
    label->text = std::to_string(number);
}

} // namespace surroundings
