/*
 * Holds the window's size in pixels, at least 1 by 1, so that `screen::aspect` cannot divide by
 * zero.
 */
#include "engine/screen.h"

#include <algorithm>

namespace {

glm::ivec2 pixels{540, 960};

} // namespace

int screen::width() {
    return pixels.x;
}
int screen::height() {
    return pixels.y;
}
void screen::setSize(int width, int height) {
    pixels = {std::max(width, 1), std::max(height, 1)};
}
