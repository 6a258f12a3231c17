#pragma once

/// The map's tests of the screen's shape. Neither depends on the orientation.

#include "engine/screen.h"

#include <algorithm>

namespace screenShape {

inline float elongation() {
    return std::max(screen::aspect(), 1 / screen::aspect());
}

/// Stricter than `GameControll::extraLargeDevice`.
inline bool isTall() {
    return std::max(screen::width(), screen::height()) >= 2 * std::min(screen::width(), screen::height());
}

inline bool isNearSquare() {
    return elongation() <= 1.4f;
}

} // namespace screenShape
