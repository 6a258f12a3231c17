#pragma once

#include "engine/component.h"
#include "level/pre_level_boosters.h"

#include <optional>
#include <string_view>

class HintsManager;
class PowerUpActivation;
class Text;

/// The level that a window's title names: its second word. 0 if that is no number.
int levelOfTitle(std::string_view title);

/// Fills the level window for the level in its title: goals, earned stars, hard-level sign and the play button to use.
class SetConditions : public Component {
public:
    Ref<Text> txtLvl;
    Ref<HintsManager> objetivos;
    Ref<Object> star1, star2, star3;
    Ref<PowerUpActivation> boosters;
    Ref<Object> dificultySign;
    /// The start boosters are locked until this story level is won.
    static constexpr int unclockLevel = 23;
    Ref<Object> buttonPlay, buttonPlayVideo;
    /// The booster that the video gives: arrows and bombs at three lives, five moves at two.
    Ref<Object> booster1Image, booster2Image;
    std::optional<PreLevelBooster> videoGift;

    void set();
    /// Anything but 0 to 3 changes nothing.
    void setStars(int stars);
    void setDificultySign(bool isItHard);
    /// Writes the running level into the title.
    void forceLevel();
    void ShowPlayBoosterByVideo();

private:
    void onEnable() override;
};
