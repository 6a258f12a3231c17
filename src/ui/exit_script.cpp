/*
 * Answers a release of the back key by walking the open windows from the newest down, then turning
 * to the holder, and last to the quit window.
 */
#include "ui/exit_script.h"

#include "engine/input.h"
#include "engine/loop.h"
#include "engine/object.h"
#include "ui/foreground.h"
#include "ui/window_animation.h"

void ExitScript::onCreate() {
    if (!exitAnimations) exitAnimations = object().find<WindowAnimation>();
}

void ExitScript::onUpdate() {
    // The exchange is reached only on a release, so keySpent outlasts the frames in which the key
    // is still held.
    if (!input::keyReleased(Key::Back) || std::exchange(keySpent, false)) return;
    std::erase_if(openWindows, [](const Ref<WindowAnimation>& window) { return !window; });

    const ScreenHolder* holder = foreground::holder();
    // A window inside something that has been switched off is not there for the player.
    for (auto each = openWindows.rbegin(); each != openWindows.rend(); ++each) {
        WindowAnimation& window = **each;
        if (!window.object().isActiveInTree()) continue;
        if (holder && holder->covers(window)) break;
        // A window that is not up still swallows the key, so that nothing beneath it answers.
        if (window.IsClosed() || !window.isUp()) return;
        return window.backAction ? window.backAction() : window.HideWindow();
    }
    if (holder) {
        if (holder->backAction) holder->backAction();
    } else if (exitAnimations && exitAnimations->IsClosed()) {
        click();
    }
}

void ExitScript::click() {
    exitAnimations->ShowWindow();
}

void ExitScript::NoExit() {
    exitAnimations->HideWindow();
}

void ExitScript::YesExit() {
    loop::requestQuit();
}
