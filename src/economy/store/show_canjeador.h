#pragma once

/// Small components that show and hide a notice for the buttons on it.

#include "engine/component.h"

class ShowCanjeador : public Component {
public:
    /// The window. `openWindow` needs an `InSelectLevel` on it.
    Ref<Object> canjeador;
    /// May carry the map's `Loading`.
    Ref<Object> screenLoad;

    void openWindow();
    void showCanjeador();
    /// Shrinks it, then `hideBlackPanel`.
    void hideWindow();
    /// The same, and loads the map anew if the backend has changed the player's progress.
    void hideWindow2();
    /// Hides it at once and loads the map anew.
    void hideWindow3();
    /// Switches it off at its full size, ready for the next opening.
    void hideBlackPanel();
    /// Shrinks it and leaves it so.
    void hideWin();
    /// The same, and dismisses the last reward link.
    void hideWinExpired();

private:
    void reloadMap();
};

/// Opens a window over a panel that takes the pointer from the rest.
class ShowCanjeador_V2 : public Component {
public:
    /// Carries an `InSelectLevel`.
    Ref<Object> canjeador;
    Ref<Object> blockPanel1;

    void openWindow();
};

class CloseCoinsMessage : public Component {
public:
    Ref<Object> message;

    void close();
};
