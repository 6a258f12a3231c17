#pragma once

/// The buttons that start a level.

#include "engine/component.h"
#include "level/pre_level_boosters.h"

#include <optional>

class ChangeOrder;
class OpenTab;
class PowerUpActivation;
class SetConditions;
class Text;
class WindowAnimation;

/// Whether a rewarded video could be shown now.
bool canOfferVideo();
/// What a video before the level gives a player with this many lives.
std::optional<PreLevelBooster> boosterForVideo(int lives);

/// The play buttons of the level window.
class LoadLevel : public Component {
public:
    Ref<Text> txtLvl;
    Ref<SetConditions> conditions;
    int numberLvl = 0;

    /// Takes the level from the title.
    void SetLevel();
    void click();
    /// A video first, for a free booster.
    void clickByVideo();
    void clickByVideoSuccess();

private:
    /// A second press must not pay for the boosters again.
    bool starting = false;
    bool watching = false;
};

/// The play and close buttons of the endless window.
class LoadEndlessMode : public Component {
public:
    Ref<ChangeOrder> tabMenu;
    Ref<OpenTab> tabBtn;
    Ref<WindowAnimation> window;

    void clickEndless();
    void closeWindow();

private:
    bool starting = false;
};

/// Opens the endless window, a little smaller on a tall screen.
class ShowEndless : public Component {
public:
    Ref<WindowAnimation> windowEndless;
    Ref<PowerUpActivation> boosters;
    float normalScale = 1;
    float eLDlScale = 0.85f;

    void showEndless();
};

/// Makes a play button beat.
class PlayGame : public Component {
public:
    void beatCoroutine();

private:
    void onEnable() override { beatCoroutine(); }
    void onDisable() override;
};
