/*
 * Takes a map screenshot when an unlocked button opens its window, and lets the button be locked
 * without words.
 */
#include "online/screen_shot_button.h"

#include "engine/canvas/text.h"
#include "ui/post_cards_controller.h"

void ScreenShotButton::ShowWindow() {
    ButtonController::ShowWindow();
    if (!IsLocked()) postCardController->TakeMapScreenshoot();
}

void ScreenShotButton::SetLocks(bool locked) {
    ButtonController::SetLocks(locked);
    // Comes after the base call, to wipe any text left there.
    if (afterLock) lockText().text.clear();
}

void ScreenShotButton::lock(bool wordless) {
    afterLock = wordless;
    ButtonState(ButtonStates::Locked);
}
