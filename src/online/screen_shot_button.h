#pragma once

#include "ui/button_controller.h"

class PostCardsController;

/// The map's button that takes a post card, unless it is locked.
class ScreenShotButton : public ButtonController {
public:
    Ref<PostCardsController> postCardController;

    void ShowWindow() override;
    void UnlockButton() { ButtonState(ButtonStates::Spin); }
    /// Locks it without a word, and with the lock's text as it stands.
    void LockButton() { lock(true); }
    void StartLockButton() { lock(false); }

private:
    void SetLocks(bool locked) override;
    void lock(bool wordless);

    bool afterLock = false;
};
