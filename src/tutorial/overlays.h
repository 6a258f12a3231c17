#pragma once

#include "engine/object.h"

class Fader;

/// An overlay with a pointing hand, which its scene's controls show and close. The roulette has one.
class TutorialRouletteScript : public Component {
public:
    Ref<Object> tutorial, hand;
    /// Dims the screen behind it.
    Ref<Fader> dark;

    void showTuto() { show(true); }
    void closeTuto() { show(false); }

private:
    void show(bool shown);
};

/// The overlay about the boosters. It shows itself once, on the first map of a player who has come far enough.
class ShowTutorialPower : public TutorialRouletteScript {
private:
    void onStart() override;
    Routine teach();
};
