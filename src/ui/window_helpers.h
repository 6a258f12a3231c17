#pragma once

/// Small actions for the controls of the map's windows.

#include "engine/object.h"

#include <string>

class Text;

/// Puts one thing's name and description into a panel that several share.
class ShowDescription : public Component {
public:
    Ref<Object> desc;
    Ref<Text> description, tittle;
    std::string descripcion, Titulo;

    void showDesc();
};

class CloseDescription : public Component {
public:
    Ref<Object> desc;

    void closeDesc() { desc->setActive(false); }
};

/// Takes something off the screen while a window is open.
class HideShowGO : public Component {
public:
    Ref<Object> goToHideOnEscape;

    void HideGo() { goToHideOnEscape->setActive(false); }
    void ShowGO() { goToHideOnEscape->setActive(true); }
};

/// The link to the publisher's other game.
class OpenHoofrun : public Component {
public:
    /// Empty where the publisher has set none.
    static std::string address();
    void ShowGmeInTheStore();
};
