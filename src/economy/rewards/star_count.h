#pragma once

#include "engine/component.h"

#include <vector>

class ButtonBeats;
class Slider;
class Text;
class WindowAnimation;

/// The star jar. As the story map loads, the stars won on it since the last count join the jar; thirty fill it, and its
/// window opens with a prize. Stars beyond the thirtieth are lost. It needs an object that stays active.
class StarCount : public Component {
public:
    static constexpr int capacity = 30;

    Ref<WindowAnimation> starBottleWindowAnimation;
    /// The count in the window, and on the map's button.
    Ref<Text> txt_StarCount, txt_StarCountBtn;
    Ref<Text> txt_Starjar, txt_StarDescription, reward_txt;
    Ref<Slider> starsSlider;
    /// The window shows the one or the other.
    Ref<Object> allactive, btn_REWARD;
    Ref<ButtonBeats> jarButtonBeats;
    /// Six layers in the jar, seven marks over it, and three stars that fly when they are activated.
    std::vector<Ref<Object>> StarsInside, pnl_UIStar, sprt_multipleStars;
    float delayBetweenStars = 0.5f;

    bool isPrizeWaiting() const { return giveprize; }
    /// The prize button.
    void reward();
    void setSlider();
    /// Counts the story map's stars anew.
    void Counter();
    static void EnablePickupStar(Object& star);
    /// Lets one star fly, for show.
    void pruebastar() { run(RoutineStar(1)); }

private:
    void onCreate() override;
    void onStart() override;

    void GiveStars();
    /// Counts a filling, and offers its prize.
    void BottleFlag();
    void PRIZE();
    void showFilling();
    void showCount();
    void land(int stars);

    Routine RoutineStar(int callstars);
    Routine GivePrizePause();

    int totalstar = 0;
    /// In the jar, and on display while new ones fly in.
    int uistarsbottle = 0;
    int lastStars = 0;
    bool giveprize = false;
};
