#pragma once

#include "engine/component.h"

#include <string>

class Text;
class UIObjectShaker;
class UIUVShineController;
class WindowAnimation;

/// A menu button that its owner can lock. While locked it shows a lock in place of its label, and answers a press with
/// a shine and a shake. Until a state is written it counts as open.
class ButtonController : public Component {
public:
    /// `Spin` and `Video` are both unlocked; the roulette tells them apart.
    enum class ButtonStates { Locked, Spin, Video };

    Ref<Object> lockObject;
    /// Optional. Hidden whenever a state is written.
    Ref<Object> buttonObject;
    Ref<Text> buttonText;
    std::string buttonTextKey;
    Ref<WindowAnimation> windowToManage;
    Ref<UIUVShineController> shineController;
    Ref<UIObjectShaker> shakerController;
    /// Kept for the owner.
    int unlockLvl = 10;

    void ButtonState(ButtonStates state);
    bool IsLocked() const { return isLocked; }
    /// The first text in the lock.
    Text& lockText() const;

    /// The press.
    virtual void ShowWindow();

protected:
    void onStart() override;
    virtual void SetLocks(bool locked);

    ButtonStates buttonState = ButtonStates::Locked;

private:
    bool isLocked = false;
};
