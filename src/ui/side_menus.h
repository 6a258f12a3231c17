#pragma once

/// The map's menus and its sliding tab.

#include "engine/audio.h"
#include "engine/component.h"
#include "engine/draw/picture.h"
#include "engine/signal.h"

class AchivementComponent;
class Image;
class Text;

/// The buttons that bring up the menus.
class SlideMenuRight : public Component {
public:
    /// The settings, which carry an `InSelectLevel`.
    Ref<Object> menu;
    Ref<Object> mapsMenu, blockPanel1;
    Ref<Object> btns;
    /// Optional.
    Ref<AchivementComponent> achievements;
    Sound movingSound = "ui/move";

    void click();
    void clickShowSettings();
    void clickShowMaps();
    /// Has the cards built before their window is asked for.
    void reloadAchievemnts();
};

/// The ways in which a menu leaves the screen.
class CloseSettings : public Component {
public:
    Ref<Object> menu;
    /// The place to which it slides, on its right.
    Ref<Object> menuHide;
    /// Optional, like the two panels. It carries a `Group`.
    Ref<Object> btns;
    Ref<Object> blockPanel, blockPanel1;
    Sound movingSound = "ui/move";
    /// When it has shrunk away.
    Signal<> closed;

    /// Slides it away.
    void click();
    /// Shrinks it, at once and after a pause.
    void clickClose() { shrink(0); }
    void clickClose2() { shrink(0.4f); }
    /// Switches it off.
    void clickClosePolicys();

private:
    void shrink(float delay);
};

/// A tab that slides up into view and down out of it.
class OpenTab : public Component {
public:
    /// The tab and its two places, all under one parent.
    Ref<Object> tabMenu, showTab, hideTab;
    Ref<Image> iconBtn;
    /// The icon while the tab is hidden, and while it shows.
    Picture openImg, closeImg;
    bool open = false;

    void clickOpenTab();
    /// Hides it, unless it is on its way.
    void clickOpenTab2();

private:
    bool move = false;
};

/// The two pages of the lives inbox. Each button switches the other page off.
class changetab : public Component {
public:
    Ref<Object> recibir, enviar;
    Ref<Text> txtenviar, txtrecibir, txtbandeja;

    void onrecibir();
    void onenviar();

private:
    void onStart() override;
};
