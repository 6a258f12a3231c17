#pragma once

#include "engine/component.h"

#include <vector>

class Button;
class GameControll;
class PathCamera;
class Slider;
class Text;

/// What the path mode adds to a level's HUD: the buttons of the six older powers, and the stamina gauge.
class PathHud : public Component {
public:
    struct Power {
        /// As the tutorial knows it.
        const char* name;
        void (PathCamera::*use)();
        int GameControll::* stock;
    };
    struct PowerButton {
        Power power;
        Ref<Button> button;
        Ref<Text> count;
    };

    Ref<PathCamera> camera;
    Ref<Slider> stamina;
    std::vector<PowerButton> buttons;

    void onPower(const Power& power);
    /// The buttons after it close the gap.
    void hidePush();

private:
    void onUpdate() override;

    float lastStamina = 0;
};
