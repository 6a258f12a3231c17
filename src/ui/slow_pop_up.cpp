/*
 * Sets a window's fade times and the scale of its first section before each opening, so the window
 * needs at least one section.
 */
#include "ui/slow_pop_up.h"

#include "engine/object.h"
#include "engine/screen.h"
#include "ui/window_animation.h"

#include <algorithm>

namespace {

constexpr float motionTime = 0.7f;

// Compares the longer and the shorter side, so 1125 by 2436 counts just as 2436 by 1125 does.
bool onVeryLargeScreen() {
    return std::max(screen::width(), screen::height()) >= 2436 && std::min(screen::width(), screen::height()) >= 1125;
}

} // namespace

void SlowPopUp::open() const {
    blockPanel->setActive(true);
    window->fadeInDuration = window->fadeOutDuration = motionTime;
    window->animatedSections.front().overrideTargetScale = onVeryLargeScreen() ? 0.8f : 1;
    window->ShowWindow();
}

void SlowPopUp::close() const {
    blockPanel->setActive(false);
    window->HideWindow();
}
