#pragma once

#include "engine/component.h"

#include <vector>

class WindowAnimation;

/// The back key of a scene: it answers what is on top, be it a window or a `ScreenHolder`, or with nothing there asks
/// whether to quit. Disable the component to silence the key.
class ExitScript : public Component {
public:
    /// The quit window; by default the one on this object. Since a closed window is inactive, the handler is best kept
    /// on an object of its own.
    Ref<WindowAnimation> exitAnimations;

    /// The newest is last. Windows add and remove themselves.
    const std::vector<Ref<WindowAnimation>>& OpenWindows() const { return openWindows; }

    /// Opens the quit window.
    void click();
    void NoExit();
    void YesExit();

private:
    friend class WindowAnimation;

    void onCreate() override;
    void onEnable() override { keySpent = false; }
    void onUpdate() override;

    std::vector<Ref<WindowAnimation>> openWindows;
    /// The press that is held has opened a window, as it does the pause window: its release must not close that again.
    bool keySpent = false;
};
