/*
 * Passes presses of the power buttons to the path camera, and on every update rewrites the stock
 * counts and the stamina gauge.
 */
#include "level/legacy/path_hud.h"

#include "board/surroundings.h"
#include "engine/canvas/button.h"
#include "engine/canvas/slider.h"
#include "engine/canvas/text.h"
#include "level/legacy/path_camera.h"

using namespace surroundings;

namespace {

/// Its lesson has the player push before the level starts.
constexpr int pushLessonLevel = 6;

} // namespace

void PathHud::onPower(const Power& power) {
    // Before the level starts, a push on level 6 is the one press let through.
    if (!game().gameStarted && !(power.use == &PathCamera::onPush && game().level == pushLessonLevel)) return;
    (*camera.*power.use)();
    tutorial().tutorialCleanPowerUp(power.name);
}

void PathHud::hidePush() {
    for (const PowerButton& each : buttons)
        if (each.power.use == &PathCamera::onPush) each.button->object().setActive(false);
}

void PathHud::onUpdate() {
    for (const PowerButton& each : buttons) each.count->text = std::to_string(game().*each.power.stock);

    const float left = camera->actualStamina;
    stamina->setValue(left / game().maxStamina);
    // The new value is stored even on the early return, so a refill stays silent. A fall from 5 to
    // 4 gives the drain effects, one from 1.5 to 1 the depleted ones.
    if (left >= std::exchange(lastStamina, left)) return;
    if (left > 1) {
        hud().energyDrainSpark();
        sounds().playStaminaDrain();
    } else {
        hud().energyDepleatedSpark();
        sounds().playStaminaDepleated();
    }
}
