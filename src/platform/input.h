#pragma once

/// The one form in which input enters the game.

#include <string>

enum class Key { Back, Backspace, Enter, Capture };

/// One thing that the player or the desktop did. The window and the test driver both speak to the game in these.
struct InputEvent {
    enum class Kind {
        PointerDown,
        PointerMove,
        PointerUp,
        Wheel,
        KeyDown,
        KeyUp,
        Text,
        Resize,
        FocusLost,
        FocusGained,
        LinkDropped,
        Close,
    };

    Kind kind;
    /// Pointer: pixels from the window's top left corner. Resize: the size in pixels. Wheel: notches, y away from us.
    float x = 0;
    float y = 0;
    Key key = Key::Back;
    /// What was typed (UTF-8), or the link.
    std::string text;
};
