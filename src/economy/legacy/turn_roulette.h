#pragma once

#include "economy/gifts/gift.h"
#include "economy/roulette/wheel_controller.h"

class Animator;
class Button;
class InSelectLevel;
class Text;
class WindowAnimation;

/// The older roulette's window, which is open while this object is active. Unlike its successor it draws nothing: the
/// wheel runs down, and the prize is the sector that then lies under the pointer. A player's first two spins are
/// steered to the coins.
class TurnRoulette : public SpinSounds {
public:
    struct Sector {
        const char* title;
        /// Null for none.
        const char* description;
        Gift prize;
    };
    /// Sector i lies under the pointer while the wheel's angle is between 45 i and 45 (i + 1) degrees.
    static std::vector<Sector> sectors();

    /// What grows and shrinks.
    Ref<Object> windowRoulette;
    Ref<Object> m_wheelObject;
    /// Degrees a second; negative.
    float m_velocity = -720;
    /// The blur over the wheel, with the triggers "FadeInTrigger" and "FadeOutTrigger".
    Ref<Animator> m_wheelVelocityImage;
    Ref<Button> m_stopButton, m_videoButton, m_closeButton;
    Ref<Object> m_notAvailabeObject;
    Ref<Text> m_messageText;
    Ref<WindowAnimation> noConnectionWin;
    /// This object's height when it is shown and when it is put away.
    float m_to1 = 0, m_to2 = 0;

    /// The prize panel, whose `AudioSource` holds the fanfare, and the blocker behind it.
    Ref<InSelectLevel> m_itemPanel;
    Ref<Object> blockPanel1;
    /// A picture for each sector.
    std::vector<Ref<Object>> m_itemsGetted;
    Ref<Text> titleTXT, descriptionTXT;

    void ShowWindow();
    void hideRoulette();
    /// The stop button, the prize panel's button and the video button.
    void decelerateRoulette();
    void getItem();
    void ShowAd();

private:
    void onEnable() override { Initialize(); }
    void onUpdate() override;

    void Initialize();
    void startSpining();
    void checkItem();
    int sectorUnderPointer() const;

    Routine decelerateRouletteCoroutine();
    Routine decelerateRouletteFirstTime();

    float speed = 0;
    /// The prizes collected before this one.
    int timesOpen = 0;
};
