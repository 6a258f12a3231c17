#pragma once

/// The window as the game sees it. Screen coordinates are pixels from the bottom left corner.

#include "engine/math.h"

enum class Orientation { Portrait, Landscape };

namespace screen {

int width();
int height();
inline Vec2 size() {
    return {width(), height()};
}
inline float aspect() {
    return size().x / size().y;
}
/// The window's shape is the orientation.
inline bool isLandscape() {
    return width() > height();
}
inline Orientation orientation() {
    return isLandscape() ? Orientation::Landscape : Orientation::Portrait;
}

/// The game learns of a new size through `input::post`; this is for the launch.
void setSize(int width, int height);

} // namespace screen
