/*
 * Keeps a button's label and lock in step with the state its owner writes, and routes a press by
 * it: the shine and shake while locked, otherwise the window, if one is set.
 */
#include "ui/button_controller.h"

#include "data/texts.h"
#include "engine/canvas/text.h"
#include "level/effects/shakes.h"
#include "level/effects/shines.h"
#include "ui/window_animation.h"

void ButtonController::onStart() {
    // Without a key the label keeps the text it already has.
    if (!buttonTextKey.empty()) buttonText->text = texts::game(buttonTextKey);
}

void ButtonController::ButtonState(ButtonStates state) {
    buttonState = state;
    isLocked = state == ButtonStates::Locked;
    SetLocks(isLocked);
}

Text& ButtonController::lockText() const {
    return *Ref<Text>(lockObject->findBelow<Text>());
}

void ButtonController::ShowWindow() {
    if (isLocked) {
        shineController->IsEffectActive(true);
        shakerController->Shake(0);
    } else if (windowToManage) {
        windowToManage->ShowWindow();
    }
}

void ButtonController::SetLocks(bool locked) {
    buttonText->object().setActive(!locked);
    lockObject->setActive(locked);
    if (buttonObject) buttonObject->setActive(false);
}
