#pragma once

#include "engine/component.h"

/// The splash that `Corvane::SplashSceneLoader` replaced: after a set time, the next scene of the list takes its place.
class SplashScreen : public Component {
public:
    float delaytime = 1;

private:
    void onStart() override;
    void onUpdate() override;

    float timer = 0;
    bool done = false;
};
