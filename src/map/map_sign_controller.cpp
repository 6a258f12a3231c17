/*
 * Plays a banner in at most once until `checkInAnim` allows it again, and out on request. The
 * animator stays off until the first `PlayIn`.
 */
#include "map/map_sign_controller.h"

#include "engine/animation/animator.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/object.h"

void MapSignController::onCreate() {
    animator = object().get<Animator>();
}

void MapSignController::onStart() {
    animator->setEnabled(false);
}

void MapSignController::SetBaner(int level) {
    const int column = level / 2;
    // Levels run down each column first: level 5 is column 2, lower row, so the offset is -0.25,
    // -0.5.
    baner->look.uvOffset = {static_cast<float>(column) * -0.125f, level % 2 ? -0.5f : 0};
}

void MapSignController::PlayIn(int level) {
    // A leftover "SendOut" would send the banner straight out again.
    animator->resetTrigger("SendOut");
    if (!std::exchange(canPlayIn, false)) return;
    currentLevel = level;
    SetBaner(level);
    animator->setEnabled(true);
    animator->trigger("SendIn");
}

void MapSignController::PlayOut() {
    animator->trigger("SendOut");
}
