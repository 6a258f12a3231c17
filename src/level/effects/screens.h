#pragma once

/// Small components of the screens that lie over a level.

#include "engine/object.h"

class Text;

/// The HUD's handle on the `WindowAnimation` beside it.
class InGameWindow : public Component {
public:
    void openWindow();
    void closeWindow();
};

/// The word that opens a level. Its animation calls these steps.
class VanishingTitle : public Component {
public:
    Ref<Text> introText;

    void crashOne();
    void crashTwo();
    void titleShow();
    void disablePanel() { object().setActive(false); }
};

/// A counter that grows with each harvest.
class HarvestGem : public Component {
public:
    Ref<Text> expCounter;
    int counter = 0;
    int cantExp = 100;

    void HarvestExperience();
};
