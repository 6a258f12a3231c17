#pragma once

#include "engine/object.h"

#include <string_view>

class Button;
class Toggle;
class WindowAnimation;

/// The consent screen of the first run. Playing needs the terms accepted and an age given; only a player of 16 or more
/// thereby consents to data collection.
class PrivacityScript : public Component {
public:
    Ref<Button> playEnable;
    /// Shown while play is not allowed.
    Ref<Object> playDisable;
    Ref<Toggle> AceptPolitc;
    Ref<Toggle> ageFifteen;
    Ref<Toggle> ageSixteen;
    /// The game's own pages, for when the publisher has set no web address or no browser opens.
    Ref<WindowAnimation> policyPage;
    Ref<WindowAnimation> termsPage;

    void SendPrivacy();
    void SendTerms();
    void evaluateToggle();
    void playGame();
    void ExitGame();

private:
    void onStart() override;
    Routine loadGameCoroutine();

    bool leaving = false;
};
