#pragma once

/// The developers' short cuts: into levels and scenes, and through the player's lives and saves.

#include "engine/component.h"

#include <array>

class Store;
class Text;
class Toggle;

/// The level chooser. It acts on whichever of its flags and toggles is on.
class LevelControl : public Component {
public:
    /// Level 1 in the path mode, and in the tap mode.
    bool conquerStage = false;
    bool defendStage = false;
    bool quitGame = false;
    /// Levels 1 to 18, in the tap mode.
    std::array<Ref<Toggle>, 18> levels;

private:
    void onStart() override;
    void onUpdate() override;
};

/// Wipes the preferences and gives the older title's modes plenty of everything.
class Cheats : public Component {
public:
    static void cheatme();
};

class DeletePreferences : public Component {
public:
    /// Shows the stocks of the older powers.
    Ref<Store> store;

    static void DeleteData();
    /// Also puts the older title's coins and database back to their start.
    void cleanDB();
};

/// Takes a life away.
class Kill : public Component {
public:
    Ref<Text> lifes;

    /// Behind the director's back.
    void killLife();
    /// Through the director, which starts its countdown.
    static void startKill();
};

class TestLifeDirector : public Component {
public:
    static void click() { Kill::startKill(); }
};

class TestBack : public Component {
public:
    static void clickBack();
};

/// Leads to the hidden scene at once.
class GoToLevel : public Component {
public:
    static void loadLevel();
};

/// Leads there on the tenth call.
class EasterEgg : public Component {
public:
    int cont = 0;

    void callEaster();
};

/// In the hidden scene: the way back to the map.
class ExitEaster : public Component {
public:
    static void exit0() { TestBack::clickBack(); }
};

/// In the hidden scene: the tenth call shows who made the game.
class egs : public Component {
public:
    Ref<Text> texto;

    void east();

private:
    int calls = 0;
};
