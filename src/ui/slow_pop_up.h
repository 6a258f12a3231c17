#pragma once

/// How the map's rare notices come and go: more slowly than other windows, and smaller on a very large screen.

#include "engine/ref.h"

class Object;
class WindowAnimation;

struct SlowPopUp {
    Ref<WindowAnimation> window;
    /// Keeps the pointer from the map, and goes at once when the window closes.
    Ref<Object> blockPanel;

    void open() const;
    void close() const;
};
